/*
 * Shows the debits to be decided as a table, and defines the props that the cards use as well.
 * `DebitTable` splits the rows up and gives each `DebitRow` its debit, its mark and the shared
 * selection, editing, decisions and rights. A row shows inputs until the debit is checked or
 * verified, then plain text. What is typed, picked or pressed goes to those shared objects and
 * comes back as new props.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { DecidedRows, RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { MonthBox, NoteBox, PayeeBox } from './debit-boxes.tsx';
import { CheckedMark, VerifiedMark } from './debit-marks.tsx';
import type { Rights } from './decisions.ts';
import type { Debit } from './records.ts';
import { SelectBox, SelectPageBox } from './select-box.tsx';
import type { Decisions } from './use-decisions.ts';
import type { Editing } from './use-editing.ts';
import type { Selection } from './use-selection.ts';

/**
 * Shared with `DebitCards`, so that either look can be drawn from the same values.
 */
export type DebitListProps = {
  /**
   * Brings the rows to draw and, through `markOf`, the props for each row's outer element.
   */
  decided: DecidedRows<Debit>;
  selection: Selection;
  editing: Editing;
  decisions: Decisions;
  rights: Rights;
};

/**
 * Has to equal the number of header cells: the select box, date, description, amount, payee,
 * month, payment description, checked and verified make 9. With a smaller number, the note in
 * place of a row would not span the table.
 */
const COLUMNS = 9;

export function DebitTable({ decided, ...rest }: DebitListProps) {
  // The box in the head gets `decided.rows`, so it deals with the rows drawn here and no others.
  // Each `Boundary` is outside the `<tr>`, so its note needs a row and a cell of its own: a table
  // body can't hold loose text.
  return (
    <TableBox label="Payments">
      <table className="data-table last-two mobile-stack [&_td]:px-1.5 [&_th]:px-1.5">
        <thead>
          <tr>
            <th aria-label="Select">
              <SelectPageBox debits={decided.rows} selection={rest.selection} />
            </th>
            <th>Date</th>
            <th>Description</th>
            <th className="amount">Amount</th>
            <th>Vendor / Expense</th>
            <th>Expense Month</th>
            <th>Payment Description</th>
            <th>Checked</th>
            <th>Verified</th>
          </tr>
        </thead>
        <tbody>
          {decided.rows.map((debit) => (
            <Boundary
              key={debit.id}
              what={debit.description}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS}>{note}</td>
                </tr>
              )}
            >
              <DebitRow debit={debit} mark={decided.markOf(debit.id)} {...rest} />
            </Boundary>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The list's props with the whole of `decided` exchanged for one debit and its mark. The cards
 * take their props from here too.
 */
export type DebitRowProps = Omit<DebitListProps, 'decided'> & {
  debit: Debit;
  mark: RowMark;
};

function DebitRow({ debit, mark, selection, editing, decisions, rights }: DebitRowProps) {
  // Decides for all three inputs at once, so a row is never half editable.
  const isOpen = !debit.isChecked && !debit.isVerified;
  // Goes on the `<tr>`, together with the mark, and follows decisions on this debit alone.
  const row = useRestWhileSending<HTMLTableRowElement>(decisions.isDeciding(debit));
  // The boxes get no `box` prop here, as there is no `Field` around them, and so name themselves
  // by their `aria-label`. The commission stands under the payee in both states, outside the
  // choice between input and text, and an empty one draws nothing.
  return (
    <tr ref={row} {...mark}>
      <td>
        <SelectBox debit={debit} selection={selection} />
      </td>
      <td className="whitespace-nowrap">{formatDate(debit.txnDate) || '—'}</td>
      <td className="w-full min-w-32 max-w-0 phone:basis-full!">
        <div className="truncate break-words phone:whitespace-normal" title={debit.description}>
          {debit.description}
        </div>
      </td>
      <td className="amount whitespace-nowrap text-red-700">{formatMoney(-debit.amount)}</td>
      <td className="min-w-44 phone:basis-full!">
        {isOpen ? <PayeeBox debit={debit} editing={editing} /> : debit.payee || '—'}
        {debit.commission && <div className="text-slate-500 text-xs">{debit.commission}</div>}
      </td>
      <td className="min-w-32">{isOpen ? <MonthBox debit={debit} editing={editing} /> : debit.monthLabel || '—'}</td>
      <td className="min-w-32">{isOpen ? <NoteBox debit={debit} editing={editing} /> : debit.note || '—'}</td>
      <td>
        {/* "Undo" has its place from the start, or each checked row would move the next. */}
        <div className="flex items-center desk:min-h-11 desk:touch:min-h-16">
          <CheckedMark debit={debit} rights={rights} decisions={decisions} />
        </div>
      </td>
      <td>
        <VerifiedMark debit={debit} rights={rights} decisions={decisions} />
      </td>
    </tr>
  );
}
