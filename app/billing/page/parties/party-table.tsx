import type { Ref } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useScrollStop } from '#app/foundation/ui/use-scroll-stop.ts';
import type { PartyBalance } from './records.ts';

type PartyTableProps = {
  parties: readonly PartyBalance[];
  /** Stands after the last row: see `useGrowingList`. */
  end: Ref<HTMLDivElement>;
  selectedId: string | null;
  onOpen: (customerId: string) => void;
};

/** Scrolls in its own box, so that the statement below or beside it stays near. */
export function PartyTable({ parties, end, selectedId, onOpen }: PartyTableProps) {
  const scrollStop = useScrollStop('Parties');
  return (
    <div
      {...scrollStop}
      className="max-h-[50dvh] overflow-auto rounded-xl border border-slate-200 bg-white xl:max-h-[70dvh]"
    >
      <table className="data-table xl:[&_:is(td,th)]:px-2">
        <thead className="layer-page sticky top-0">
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
              <td>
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
    </div>
  );
}

/** The colour of what a party still owes. */
export function dueLook(balanceDue: number): string {
  return balanceDue > 0 ? 'text-red-700' : 'text-green-700';
}
