/*
 * Draws the balances as a table with the selected party marked, and gives the colour rule for
 * amounts due that the cards use too. It keeps no state: the rows, the selection and what happens
 * on a click come from the parent.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import type { PartyBalance } from './records.ts';

type PartyTableProps = {
  parties: readonly PartyBalance[];
  /**
   * Belongs on an element after the last row. That element is inside the box, because it is the
   * box that scrolls and not the page.
   */
  end: ListEnd;
  /**
   * Null when no party is selected; then no row is marked.
   */
  selectedId: string | null;
  onOpen: (customerId: string) => void;
};

/** Scrolls in its own box, so that the statement below or beside it stays near. */
export function PartyTable({ parties, end, selectedId, onOpen }: PartyTableProps) {
  // The button has no handler of its own. Its click, also one made with Enter or Space, bubbles up
  // to the row and calls onOpen once; a second handler on the button would call it twice.
  return (
    <TableBox label="Parties" height="max-h-[50dvh] xl:max-h-[70dvh]">
      <table className="data-table xl:[&_:is(td,th)]:px-2">
        <thead>
          <tr>
            <th>Party</th>
            <th className="amount">Billed</th>
            <th className="amount">Received</th>
            <th className="amount">Balance Due</th>
          </tr>
        </thead>
        <tbody>
          {parties.map((party) => (
            <tr
              key={party.customerId}
              // The keyboard reaches it by the button with the name.
              onClick={() => onOpen(party.customerId)}
              className={classNames(
                'cursor-pointer',
                party.customerId === selectedId ? 'bg-indigo-50' : 'hover:bg-slate-50',
              )}
            >
              <td className="name">
                <button
                  type="button"
                  aria-pressed={party.customerId === selectedId}
                  className="break-words text-left font-medium"
                >
                  {party.customerName}
                </button>
                {party.phone && <p className="text-slate-500 text-xs">{party.phone}</p>}
              </td>
              <td className="amount">{formatMoney(party.totalBilled)}</td>
              <td className="amount">{formatMoney(party.totalReceived)}</td>
              <td className={classNames('amount font-semibold', dueLook(party.balanceDue))}>
                {formatMoney(party.balanceDue)}
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <div ref={end} />
    </TableBox>
  );
}

/** The colour of what a party still owes. */
export function dueLook(balanceDue: number): string {
  // Zero and less count as settled: 0.01 is red, while 0 and an overpaid -200 are green.
  return balanceDue > 0 ? 'text-red-700' : 'text-green-700';
}
