/*
 * Loads the payment history for the chosen filter and shows one page of it, as cards or as a
 * table. The filter goes into the load, the loaded debits are cut into pages, and the list gets
 * `pages.shown` alone.
 */
import { Listed } from '#app/accounts/desk/listed.tsx';
import { DebitPages, usePages } from '#app/accounts/desk/payment-verification/pages.tsx';
import type { Debit } from '#app/accounts/desk/payment-verification/records.ts';
import { usePayees } from '#app/accounts/desk/payment-verification/use-payees.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { HistoryCards } from './history-cards.tsx';
import { HistoryFilters } from './history-filters.tsx';
import { HistoryTable } from './history-table.tsx';
import { ALL_PAYMENTS, usePaymentHistory } from './use-payment-history.ts';

/**
 * Kept outside the component so that `usePages` gets the same array on each render without data.
 */
const NONE: Debit[] = [];

/** The bank debits that the owner has verified. Nothing can be changed here. */
export function PaymentHistoryTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const [filter, setFilter] = useListView('payment history', ALL_PAYMENTS);
  // Empty ids are left out of the query: a vendor "v1" without a category asks for `vendorId=v1`
  // alone. `isOpen` goes along to the load.
  const history = usePaymentHistory(filter, isOpen);
  useToldLoad(desk, 'payment_history', history);
  const payees = usePayees(isOpen);
  const debits = history.data ?? NONE;
  // Pages are cut from the loaded debits, so turning a page needs no new filter.
  const pages = usePages(debits, 'payment history page');
  const { isCompact, lookSwitch } = useCompactSwitch();
  // Both take the same `debits`, so they can be swapped. The capital letter matters, as JSX would
  // read `list` as an HTML tag.
  const List = isCompact ? HistoryCards : HistoryTable;
  return (
    <div className="flex flex-col gap-3">
      <HistoryFilters
        filter={filter}
        payees={payees}
        onChange={(changed) => {
          // Back to the first page with each change, because the narrowed list may have fewer
          // pages than the one now open.
          setFilter(changed);
          pages.open(1);
        }}
      />
      {lookSwitch && debits.length > 0 && (
        <div className="flex items-center justify-between gap-3">
          <span className="text-slate-600 tabular-nums">{`${formatNumber(debits.length)} entries`}</span>
          {lookSwitch}
        </div>
      )}
      <Listed list={history} what="the payment history" empty="No rechecked entries yet.">
        {() => <List debits={pages.shown} />}
      </Listed>
      <DebitPages pages={pages} />
    </div>
  );
}
