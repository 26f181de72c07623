/*
 * Shows the debits to be decided as cards, with the same props, boxes and marks as the table. A
 * card offers inputs while its debit is neither checked nor verified, and afterwards the saved
 * values as plain text. Selection, editing and decisions are shared objects from above, so a card
 * keeps no state of its own.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { MonthBox, NoteBox, PayeeBox } from './debit-boxes.tsx';
import { CheckedMark, VerifiedMark } from './debit-marks.tsx';
import type { DebitListProps, DebitRowProps } from './debit-table.tsx';
import { SelectBox } from './select-box.tsx';

/**
 * `decided` is taken out here, as a card needs just its own debit and mark. The rest is passed to
 * each card unchanged.
 */
export function DebitCards({ decided, ...rest }: DebitListProps) {
  // The `Boundary` is outside the `<li>`, since `DebitCard` draws that itself. `around` therefore
  // wraps the boundary's note in an `<li>`, without which it would be a bare child of the `<ul>`.
  return (
    <ul className="flex flex-col gap-2">
      {decided.rows.map((debit) => (
        <Boundary key={debit.id} what={debit.description} around={(note) => <li>{note}</li>}>
          <DebitCard debit={debit} mark={decided.markOf(debit.id)} {...rest} />
        </Boundary>
      ))}
    </ul>
  );
}

function DebitCard({ debit, mark, selection, editing, decisions, rights }: DebitRowProps) {
  const { description, amount, txnDate, payee, commission, monthLabel, note } = debit;
  // Either mark closes the card, so a debit that is verified but not checked can't be edited
  // either. The table row uses the same test, and the two have to stay alike.
  const isOpen = !debit.isChecked && !debit.isVerified;
  // The ref has to be on the card's outer element. It is tied to decisions on this debit, so other
  // cards aren't affected by them.
  const card = useRestWhileSending<HTMLLIElement>(decisions.isDeciding(debit));
  // Empty without a commission, else the name in brackets after a space. An open card adds it to
  // the label of the payee box, a closed one to the payee itself.
  const label = commission && ` (${commission})`;
  // `mark` is spread before `className`, so the card's own classes win if both carry some. In the
  // last row the verified mark is left out just when the viewer can't check and the debit is
  // neither checked nor verified; the checked mark is drawn in any case.
  return (
    <li ref={card} {...mark} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex items-start gap-3">
        <SelectBox debit={debit} selection={selection} />
        <div className="min-w-0 flex-1">
          <p className="break-words font-medium">{description}</p>
          <p className="text-slate-500 text-xs">{formatDate(txnDate) || '—'}</p>
        </div>
        <p className="shrink-0 font-semibold text-red-700 tabular-nums">{formatMoney(-amount)}</p>
      </div>
      {isOpen ? (
        <>
          <Field label={`Vendor / Expense${label}`}>
            {(box) => <PayeeBox debit={debit} editing={editing} box={box} />}
          </Field>
          <div className="grid grid-cols-2 gap-2">
            <Field label="Expense Month">{(box) => <MonthBox debit={debit} editing={editing} box={box} />}</Field>
            <Field label="Note">{(box) => <NoteBox debit={debit} editing={editing} box={box} />}</Field>
          </div>
        </>
      ) : (
        <dl className="grid grid-cols-2 gap-2">
          <Saved label="Vendor / Expense" text={`${payee || '—'}${label}`} className="col-span-2" />
          <Saved label="Expense Month" text={monthLabel} />
          <Saved label="Note" text={note} />
        </dl>
      )}
      <div className="flex flex-wrap items-center justify-between gap-2">
        <CheckedMark debit={debit} rights={rights} decisions={decisions} />
        {(rights.canCheck || debit.isChecked || debit.isVerified) && (
          <VerifiedMark debit={debit} rights={rights} decisions={decisions} />
        )}
      </div>
    </li>
  );
}

function Saved({ label, text, className }: { label: string; text: string; className?: string }) {
  // Turns an empty month or note into a dash. The payee brings its own dash, because its text may
  // have a commission attached and would then not be empty.
  return (
    <div className={className}>
      <dt className="font-medium text-slate-700 text-xs">{label}</dt>
      <dd className="break-words">{text || '—'}</dd>
    </div>
  );
}
