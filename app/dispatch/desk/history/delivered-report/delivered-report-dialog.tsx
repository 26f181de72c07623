/*
 * Shows how the rows of a delivery report were matched with shipments, and has the chosen ones
 * marked as delivered. The preview is only read; ticks and picks are kept beside it by row number,
 * starting from what startChoices proposes. Submitting turns them into shipment ids, asks once
 * more and posts them as the run 'confirm'. After a success the caller is told, the dialog closes
 * and the outcome is shown; a failure doesn't close it, so the choices can be sent again.
 */
import { type ReactNode, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import type { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import {
  chosenShipments,
  type DeliveredReportMatchStatus,
  type DeliveredReportPreview,
  type DeliveredReportRow,
  startChoices,
} from './delivered-report.ts';

type DeliveredReportDialogProps = {
  preview: DeliveredReportPreview;
  /** Lets only one be sent at a time, also when its page was left meanwhile: each customer gets one message. */
  runs: ReturnType<typeof useLongRuns>;
  onClose: () => void;
  /**
   * Called after a success, and also after a failure that is marked isLost. Nobody waits for its
   * promise here, so the message comes without delay.
   */
  onDelivered: () => Promise<unknown>;
};

/**
 * What the service answers. It is read as partial or null, and of failed only the length is used.
 */
type Outcome = { succeeded: number; total: number; failed?: unknown[] };

const TITLE = 'Delivered Orders Report';

/** Which of the reported parcels are marked as delivered. */
export function DeliveredReportDialog({ preview, runs, onClose, onDelivered }: DeliveredReportDialogProps) {
  // startChoices runs on the first draw only. Another preview needs a dialog that is mounted anew,
  // or it would be shown with the choices of the former one.
  const [choices, setChoices] = useState(() => startChoices(preview));
  const { totalRows, matched, ambiguous, unmatched } = preview;

  // The props that both kinds of row with a tick box share. A row without an entry in ticks counts
  // as not ticked.
  const tick = (row: DeliveredReportRow) => ({
    isTicked: choices.ticks[row.rowNumber] ?? false,
    // Both levels are copied: the ticks of other rows and all the picks have to stay as they are.
    onTick: (isTicked: boolean) => setChoices({ ...choices, ticks: { ...choices.ticks, [row.rowNumber]: isTicked } }),
  });

  const confirm = async () => {
    // The ids are taken once, before the question, so what is counted there is exactly what is
    // sent.
    const shipmentIds = chosenShipments(preview, choices);
    const count = shipmentIds.length;
    // Ends here, so that nobody is asked about 0 shipments and no empty list is sent.
    if (count === 0) {
      showMessage('No rows selected.');
      return;
    }
    const question = `Mark ${count} ${count === 1 ? 'shipment' : 'shipments'} as delivered and send each customer the feedback WhatsApp message?`;
    // The run starts only after the yes, so the button doesn't show "Marking delivered…" while the
    // question is open.
    if (await askQuestion(question)) await runs.run('confirm', () => send(shipmentIds));
  };

  // Declared below confirm, which can still use it: confirm is called only on submitting, when
  // both exist.
  const send = async (shipmentIds: string[]) => {
    const answer = await request<Partial<Outcome> | null>('/dispatch/delivered-report/confirm', {
      json: { shipmentIds },
      on401: 'refuse',
      toMany: true,
    });
    if (!answer.ok) {
      // The caller is told here as well, though the message below speaks of a failure; the dialog
      // isn't closed.
      if (answer.isLost) onDelivered();
      showMessage(`Failed: ${failureText(answer, 'Failed')}`, { title: TITLE });
      return;
    }
    onDelivered();
    onClose();
    // The outcome is shown after onClose, in a message of its own, so it doesn't need the dialog
    // any more.
    showMessage(outcomeText(answer.body), { title: TITLE });
  };

  return (
    <Dialog
      title={TITLE}
      width="medium"
      onClose={onClose}
      onSubmit={confirm}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText={runs.isBusy('confirm') && 'Marking delivered…'}>
            Mark Delivered & Send Feedback
          </Button>
        </>
      }
    >
      <p className="text-slate-600">
        {totalRows} delivered {totalRows === 1 ? 'row' : 'rows'} in file ·{' '}
        <span className="font-medium text-green-800">{matched} matched</span> ·{' '}
        <span className="font-medium text-amber-800">{ambiguous} need a pick</span> ·{' '}
        <span className="font-medium text-slate-500">{unmatched} no match</span>
      </p>
      <Rows title="✅ Matched — will be marked Delivered" of="MATCHED" preview={preview}>
        {(row) => <MatchedRow row={row} {...tick(row)} />}
      </Rows>
      <Rows title="⚠ Multiple possible matches — pick the right one" of="AMBIGUOUS" preview={preview}>
        {(row) => (
          <AmbiguousRow
            row={row}
            {...tick(row)}
            pick={choices.picks[row.rowNumber] ?? ''}
            onPick={(pick) => setChoices({ ...choices, picks: { ...choices.picks, [row.rowNumber]: pick } })}
          />
        )}
      </Rows>
      <Rows title="No match found — mark these delivered by hand if needed" of="UNMATCHED" preview={preview}>
        {({ awb, receiverName, receiverMobile, channelOrderId }) => (
          <p className="break-words text-slate-600">
            AWB {awb || '—'} · {receiverName || '—'} · {receiverMobile || '—'} · Channel Order Id:{' '}
            {channelOrderId || '—'}
          </p>
        )}
      </Rows>
    </Dialog>
  );
}

type RowsProps = {
  title: string;
  of: DeliveredReportMatchStatus;
  preview: DeliveredReportPreview;
  /**
   * Draws the content of one entry; the list and its key stay with Rows.
   */
  children: (row: DeliveredReportRow) => ReactNode;
};

/**
 * One part of the list, with its heading. Row numbers have to be unique in a preview: they are the
 * keys here and also hold the ticks and picks.
 */
function Rows({ title, of, preview, children }: RowsProps) {
  const rows = preview.rows.filter(({ matchStatus }) => matchStatus === of);
  // A status that no row has gets no heading either.
  if (rows.length === 0) return null;
  return (
    <section>
      <h3 className="mb-1 font-semibold text-slate-800">{title}</h3>
      <ul className="divide-y divide-slate-100 rounded-lg border border-slate-200">
        {rows.map((row) => (
          <li key={row.rowNumber} className="px-3 py-2">
            {children(row)}
          </li>
        ))}
      </ul>
    </section>
  );
}

type TickProps = { row: DeliveredReportRow; isTicked: boolean; onTick: (isTicked: boolean) => void };

/**
 * A phone mismatch only warns, with both numbers in the badge's title; the row can be ticked all
 * the same.
 */
function MatchedRow({ row, isTicked, onTick }: TickProps) {
  const { matched, matchMethod, phoneMismatch, receiverMobile } = row;
  return (
    <Tick isTicked={isTicked} onTick={onTick}>
      <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
        <span className="font-semibold">{matched?.orderNo}</span>
        <span>{matched?.customerName}</span>
        <Badge>via {matchMethod}</Badge>
        {phoneMismatch && (
          <Badge
            tone="red"
            title={`Report mobile ${receiverMobile} doesn't match this order's customer phone ${matched?.customerPhone || '—'}`}
          >
            ⚠ phone mismatch
          </Badge>
        )}
      </span>
      <span className="block text-slate-500 text-xs">{reportLine(row)}</span>
    </Tick>
  );
}

/**
 * A row with several possible shipments needs two things from the person, a tick and a pick. They
 * are kept apart: picking an order here doesn't tick the row.
 */
function AmbiguousRow({
  row,
  isTicked,
  onTick,
  pick,
  onPick,
}: TickProps & { pick: string; onPick: (id: string) => void }) {
  // The value is the shipment's id, which becomes the pick. Without candidates only the empty
  // option is left.
  const options = (row.candidates ?? []).map(({ shipmentId, orderNo, customerName, customerPhone }) => ({
    value: shipmentId,
    label: `${orderNo} — ${customerName} (${customerPhone || 'no phone'})`,
  }));
  // The select stands beside Tick, not in it: inside the label a press on it could tick the box
  // too.
  return (
    <div className="flex flex-col gap-2">
      <Tick isTicked={isTicked} onTick={onTick}>
        <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
          {reportLine(row)} <Badge>via {row.matchMethod}</Badge>
        </span>
      </Tick>
      <MobileSelect
        ariaLabel={`Order of AWB ${row.awb}`}
        placeholder="Select the right order…"
        className="field-box"
        value={pick}
        options={[{ value: '', label: 'Select the right order…' }, ...options]}
        onChange={onPick}
      />
    </div>
  );
}

/** The whole entry ticks its box. */
function Tick({ isTicked, onTick, children }: Omit<TickProps, 'row'> & { children: ReactNode }) {
  // The box shows only what it is given, so a press is seen once onTick has changed the choices.
  return (
    <label className="flex min-h-8 cursor-pointer items-center gap-3 phone:min-h-11">
      <input
        type="checkbox"
        className="size-4 shrink-0 accent-brand"
        checked={isTicked}
        onChange={({ target }) => onTick(target.checked)}
      />
      <span className="min-w-0 flex-1 break-words">{children}</span>
    </label>
  );
}

function reportLine({ awb, receiverName, receiverMobile }: DeliveredReportRow): string {
  return `AWB ${awb} · ${receiverName || '—'} · ${receiverMobile || '—'}`;
}

/**
 * With succeeded 3, total 5 and two entries in failed it says "Done — 3/5 marked delivered. 2
 * failed", followed by the reason in brackets.
 */
function outcomeText(outcome: Partial<Outcome> | null): string {
  const { succeeded, total, failed } = outcome ?? {};
  // Compared with undefined, since 0 is a count as well and has to be told as "0/5". An answer
  // without a body ends here.
  if (succeeded === undefined) return 'Done.';
  const text = `Done — ${succeeded}/${total} marked delivered.`;
  // A missing list and an empty one both add nothing.
  return failed?.length ? `${text} ${failed.length} failed (already delivered or removed since upload).` : text;
}
