/*
 * Lists the readings and lets the latest one be taken back, in one step or two. The table hands
 * its reload callback to the first row only, and that callback is what makes the button appear
 * there. The button picks one of two action records by whether the reading is paid, asks for a
 * confirmation, sends the request and then has the page load again. If the outcome is in doubt,
 * the stored readings are read afresh and the action record judges them.
 */
import { LoaderCircle, Trash2, TriangleAlert, Undo2 } from 'lucide-react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import type { MachineReading } from './records.ts';
import { READINGS, STORED_READINGS } from './stored-readings.ts';

type ReadingsTableProps = { readings: readonly MachineReading[]; onChanged: () => Promise<void> };

/** Every reading, the latest first. Only that one can be taken back. */
export function ReadingsTable({ readings, onChanged }: ReadingsTableProps) {
  // Nothing is sorted here, so the list must come with the latest reading first. The row that can
  // be taken back is found by comparing objects with readings[0], so shown must hold the same
  // objects and not copies.
  const { shown, end } = useGrowingList(readings, '', 50);
  return (
    <div>
      <TableBox label="Readings">
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>Date</th>
              <th className="amount">Reading</th>
              <th className="amount">Diff</th>
              <th className="amount">Amount</th>
              <th>Recorded By</th>
              <th>Payment</th>
              <th>Actions</th>
            </tr>
          </thead>
          <tbody>
            {readings.length === 0 && (
              <tr>
                <td colSpan={7} className="py-8! text-center! text-slate-600">
                  No readings recorded yet.
                </td>
              </tr>
            )}
            {shown.map((reading) => (
              <Boundary
                key={reading.id}
                around={(note) => (
                  <tr>
                    <td colSpan={7}>{note}</td>
                  </tr>
                )}
              >
                <ReadingRow reading={reading} onChanged={reading === readings[0] ? onChanged : undefined} />
              </Boundary>
            ))}
          </tbody>
        </table>
        <div ref={end} />
      </TableBox>
    </div>
  );
}

/** `onChanged` makes it the row that can be taken back. */
function ReadingRow({ reading, onChanged }: { reading: MachineReading; onChanged?: () => Promise<void> }) {
  // Null means there is nothing to compare with and shows as a dash. A difference of 0 is a real
  // result and is printed, hence the tests for null below and not for a falsy value.
  const { diffFromPrevious: diff, amountFromPrevious: amount } = reading;
  return (
    <tr>
      <td>
        <span className="flex flex-wrap items-center gap-1.5">
          {formatDate(reading.readingDate, 'day month year')}
          {reading.wasReset && (
            <Badge tone="amber" title="Machine was reset before this reading">
              reset
            </Badge>
          )}
        </span>
        {reading.notes && <span className="block break-words font-normal text-slate-500 text-xs">{reading.notes}</span>}
      </td>
      <td className="amount font-medium">{formatNumber(reading.readingValue)}</td>
      <td className="amount">
        {diff === null ? '—' : formatNumber(diff)}
        {reading.suspiciousReset && <SuspiciousMark />}
      </td>
      <td className="amount">{amount === null ? '—' : formatMoney(amount, 'up-to-two')}</td>
      <td>{reading.recordedBy || '—'}</td>
      <td>{reading.isPaid ? <Payment reading={reading} /> : 'Unpaid'}</td>
      <td>{onChanged && <TakeBackButton reading={reading} onDone={onChanged} />}</td>
    </tr>
  );
}

/**
 * The icon has no text, so the sentence is given both as the label for screen readers and as the
 * tooltip.
 */
function SuspiciousMark() {
  const text = "Reading dropped from the previous one but 'machine was reset' wasn't ticked — double check this row.";
  return (
    <span role="img" aria-label={text} title={text} className="ml-1 inline-block align-text-bottom text-red-700">
      <TriangleAlert className="size-4" />
    </span>
  );
}

/**
 * A paid reading may come without an amount, and then the badge says only "Paid". An amount of 0
 * is still shown.
 */
function Payment({ reading: { paidAmount, paidAt, paidBy, paidNote } }: { reading: MachineReading }) {
  return (
    <div className="flex flex-col items-start gap-0.5">
      <Badge tone="green">Paid {paidAmount !== null && formatMoney(paidAmount, 'up-to-two')}</Badge>
      <span className="text-slate-500 text-xs">
        {formatDate(paidAt, 'day month year')}
        {paidBy && ` · ${paidBy}`}
      </span>
      {paidNote && (
        <span title="Description / bill number" className="break-words text-slate-600 text-xs">
          📝 {paidNote}
        </span>
      )}
    </div>
  );
}

/**
 * Has the same fields as DELETE_READING, so the button can work with either. The path is put after
 * the reading's id.
 */
const UNDO_PAYMENT = {
  label: 'Undo this payment',
  Glyph: Undo2,
  question: 'Undo this payment? Only allowed if no later reading has been marked paid.',
  yes: 'Undo',
  method: 'POST',
  path: '/unmark-paid',
  failure: 'Could not undo payment',
  // The reading must still be there and be unpaid. If it is gone, the comparison gives false, so a
  // deleted reading doesn't pass for an undone payment.
  isDone: (stored: MachineReading | undefined) => stored?.isPaid === false,
};

const DELETE_READING = {
  label: 'Delete this reading',
  Glyph: Trash2,
  question: 'Delete this reading? Only the most recently recorded, unpaid reading can be removed.',
  yes: 'Delete',
  method: 'DELETE',
  path: '',
  failure: 'Could not delete reading',
  // Here absence is the proof, so this may only be asked about a list that was really loaded.
  isDone: (stored: MachineReading | undefined) => stored === undefined,
};

/** A paid reading must lose its payment before it can be deleted. */
function TakeBackButton({ reading, onDone }: { reading: MachineReading; onDone: () => Promise<void> }) {
  // Taking back a paid reading needs two rounds: the first undoes the payment, and once the
  // reloaded row comes back unpaid, the same button deletes it.
  const action = reading.isPaid ? UNDO_PAYMENT : DELETE_READING;
  const { run, isBusy } = useBusy();

  const takeBack = async () => {
    const answer = await request(`${READINGS}/${encodeURIComponent(reading.id)}${action.path}`, {
      method: action.method,
      on401: 'refuse',
      // A second press would take back the reading before.
      wasDone: async () => {
        const { data } = await STORED_READINGS.reload();
        // Without a list the answer is undefined, neither yes nor no. Otherwise a failed reload
        // would look like a finished deletion, since the reading wouldn't be found either. With a
        // loaded list that lacks the id, find gives undefined and a deletion counts as done.
        return data ? action.isDone(data.find(({ id }) => id === reading.id)) : undefined;
      },
    });
    // Told before onDone, which is awaited and would hold the message back until the list has
    // loaded.
    if (!answer.ok) showFailure(answer, action.failure, `Reading ${formatNumber(reading.readingValue)}`);
    // Someone else may have been faster. The row is to be pressed again only once it tells what stands there.
    if (answer.ok || answer.isLost || answer.status !== null) await onDone();
  };

  return (
    <IconButton
      label={action.label}
      disabled={isBusy()}
      onClick={async () => {
        // The question comes before run, so a "no" sends nothing and the button isn't busy while
        // the question is open.
        if (await askQuestion(action.question, { yes: action.yes, danger: true })) run('take back', takeBack);
      }}
    >
      {isBusy() ? (
        <LoaderCircle className="size-4 animate-spin" aria-hidden />
      ) : (
        <action.Glyph className="size-4" aria-hidden />
      )}
    </IconButton>
  );
}
