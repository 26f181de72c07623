/*
 * Edits the return reason of one parcel and saves it through sendValue. The box follows the stored
 * reason until the user types; from then on it holds a draft together with the stored text that
 * the draft began from. A successful save reports the stored reason to the parent, which passes it
 * back in through the row.
 */
import { type FormEvent, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { ParcelReport, ParcelReportRow } from './parcel-report.ts';

type RtoReasonEditorProps = {
  row: ParcelReportRow;
  /** Gives the reason as it is stored now. */
  onSaved: (reason: string | null) => void;
  report: Pick<ServiceLoad<ParcelReport>, 'reload' | 'reloadIfOld'>;
};

const MARKS = { saved: 'Saved', failed: 'Not saved, try again' } as const;

/** Why a parcel comes back. */
export function RtoReasonEditor({ row, onSaved, report }: RtoReasonEditorProps) {
  const stored = row.rtoReason ?? '';
  /** Null while the box follows what is stored. `seen` stood there when the typing began. */
  const [typed, setTyped] = useState<{ seen: string; text: string } | null>(null);
  const [mark, setMark] = useState<keyof typeof MARKS | null>(null);
  const { run, isBusy } = useBusy();
  // A draft keeps its first `seen` even when the row changes under it. If "refused" was stored
  // when typing began and a reload brings "wrong address", `seen` is still "refused", and that is
  // what save hands on.
  const { seen, text } = typed ?? { seen: stored, text: stored };
  // Spaces at the ends don't count: "refused " over a stored "refused" is no change, so it neither
  // triggers a save nor holds the user on the page.
  const isChanged = text.trim() !== stored;
  useLeaveGuard(typed !== null && isChanged, "An RTO reason that you typed hasn't been saved yet.");

  const save = (event: FormEvent) => {
    event.preventDefault();
    if (!isChanged) return;
    run('save', async () => {
      setMark(null);
      const tellIfGone = watchPage(`RTO reason for ${row.orderNo ?? 'an order'}`);
      const answer = await sendValue({
        load: report,
        // Keeps two cases apart: undefined when the parcel is no longer in the list, and an empty
        // string when it is there without a reason.
        find: ({ rto }) => {
          const latest = rto.find(({ shipmentId }) => shipmentId === row.shipmentId);
          return latest && (latest.rtoReason ?? '');
        },
        seen: [seen],
        own: text.trim(),
        send: (options) =>
          request<{ rtoReason?: string | null } | null>(
            `/dispatch/shipments/${encodeURIComponent(row.shipmentId)}/parcel-status`,
            { json: { rtoReason: text }, on401: 'refuse', ...options },
          ),
      });
      // The colleague's stands there then.
      if (!answer) return setTyped(null);
      tellIfGone(answer);
      if (answer.ok) {
        // The default applies only if the field is absent. A null from the service stays null and
        // clears the reason.
        const { rtoReason = text.trim() } = answer.body ?? {};
        onSaved(rtoReason);
        // What was typed meanwhile stays.
        setTyped((current) => (!current || current.text === text ? null : { ...current, seen: rtoReason ?? '' }));
      }
      setMark(answer.ok ? 'saved' : 'failed');
    });
  };
  // After a lost answer the report may show that it was saved all the same.
  const shown = mark === 'failed' && !isChanged ? 'saved' : mark === 'saved' && isChanged ? null : mark;
  return (
    <form onSubmit={save} className="mt-2 flex flex-wrap items-center gap-2">
      <input
        aria-label={`RTO reason for order ${row.orderNo ?? ''}`}
        placeholder="RTO reason, e.g. customer refused, wrong address"
        maxLength={300}
        autoComplete="off"
        value={text}
        onChange={({ target }) => {
          // Hands on the current `seen` rather than reading the stored reason anew, so it is fixed
          // at the first keystroke.
          setTyped({ seen, text: target.value });
          setMark(null);
        }}
        className="field-box min-w-0 max-w-120 flex-1 basis-60"
      />
      <Button type="submit" small disabled={!isChanged && !isBusy()} busy={isBusy()} busyText="Saving…">
        Save
      </Button>
      <span role="status" className={shown === 'failed' ? 'text-red-700' : 'text-green-700'}>
        {shown && MARKS[shown]}
      </span>
    </form>
  );
}
