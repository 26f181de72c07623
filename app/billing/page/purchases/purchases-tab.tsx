/*
 * Lays out the purchases tab: the two entry forms side by side, and below them the searchable list
 * of bills. A single usePurchases feeds all three, so a reload after an entry reaches the list as
 * well as the bills that a payment can be for. In the list the loaded bills are first narrowed by
 * the search, then cut to the part shown so far, then drawn as cards or as a table. Failed loads
 * of vendors and accounts are reported above the forms, those of the bills within the list.
 */
import { RefreshCw, ShoppingBag } from 'lucide-react';
import { useMemo } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { BillCards } from './bill-cards.tsx';
import { BillTable } from './bill-table.tsx';
import { findBills } from './find-bills.ts';
import { PurchaseBillForm } from './purchase-bill-form.tsx';
import { type Purchases, usePurchases } from './use-purchases.ts';
import { VendorPaymentForm } from './vendor-payment-form.tsx';

/** What the business buys from its vendors, and what it pays them. */
export function PurchasesTab({ onEntered }: { onEntered: () => void }) {
  const purchases = usePurchases();
  const { vendors, accounts, reload } = purchases;
  // The page around the tab is told first, without waiting for the lists. The promise of reload is
  // returned so that a form can wait until bills, vendors and accounts have been loaded again.
  const onSaved = () => {
    onEntered();
    return reload();
  };
  return (
    <div className="flex flex-col gap-4">
      <FailedLoad loads={{ 'the vendors': vendors, 'the payment accounts': accounts }} />
      <div className="grid grid-cols-[repeat(auto-fit,minmax(18rem,1fr))] gap-4">
        <PurchaseBillForm purchases={purchases} onSaved={onSaved} />
        <VendorPaymentForm purchases={purchases} onSaved={onSaved} />
      </div>
      <BillList purchases={purchases} />
    </div>
  );
}

function BillList({ purchases: { bills, isReloading, reload } }: { purchases: Purchases }) {
  const [search, setSearch] = useListView('purchase bills', '');
  // The memo keeps the same array until the bills or the search change; filtering on every render
  // would hand useGrowingList a new one each time. Before the bills are there it works on an empty
  // list, so the count and the "none found" text below also check bills.data.
  const found = useMemo(() => findBills(bills.data ?? [], search), [bills.data, search]);
  // Only shown is drawn, while the count above the list is that of found, so it gives all matches
  // and not just the visible ones.
  const { shown, end } = useGrowingList(found, search, 50);
  // The name is capitalised because JSX would take a lowercase one for an HTML tag.
  const Bills = usePhoneLayout() ? BillCards : BillTable;
  return (
    <section aria-label="Purchase bills" className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-3">
        <div className="min-w-0 max-w-md flex-1 basis-56">
          <SearchBox
            label="Search purchase bills"
            placeholder="Search bill #, vendor…"
            value={search}
            onChange={setSearch}
          />
        </div>
        <Button aria-busy={isReloading} onClick={reload}>
          <RefreshCw className={classNames('size-4', isReloading && 'animate-spin')} aria-hidden /> Refresh
        </Button>
        {bills.data && (
          <span className="text-slate-600 tabular-nums" aria-live="polite">
            {`${formatNumber(found.length)} ${found.length === 1 ? 'bill' : 'bills'}`}
          </span>
        )}
      </div>
      <FailedLoad loads={{ 'the purchase bills': bills }} />
      {bills.isLoading && <Loading />}
      {bills.data && found.length === 0 && (
        <p className="flex flex-col items-center gap-2 py-12 text-slate-500">
          <ShoppingBag className="size-8 text-slate-400" aria-hidden />
          No purchase bills found.
        </p>
      )}
      {found.length > 0 && <Bills bills={shown} end={end} />}
    </section>
  );
}
