/*
 * Narrows the loaded history by the search text and shows the result as cards or as a table. Two
 * things are drawn from `found`: `shown`, the part that is on the screen, and the total of the
 * verified receipts. Both looks get the same three values, so switching between them changes no
 * numbers.
 */
import { useMemo } from 'react';
import { Listed } from '#app/accounts/desk/listed.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { findReceipts, verifiedOf } from './find-receipts.ts';
import { HistoryCards } from './history-cards.tsx';
import { HistoryTable } from './history-table.tsx';

/** Every receipt that was decided on: by whom, when, and what came in. */
export function ReceiptHistoryTab({ desk: { receiptHistory } }: { desk: Desk }) {
  // Kept as typed, while `findReceipts` trims it: a search of spaces alone brings up the Clear
  // button but still finds every receipt.
  const [search, setSearch] = useListView('receipt history', '');
  // The empty fallback is made inside the memo, so it isn't a new dependency on each render, and
  // `found` stays the same array for the memo below.
  const found = useMemo(() => findReceipts(receiptHistory.data ?? [], search), [receiptHistory.data, search]);
  const { shown, end } = useGrowingList(found, search, 50);
  const { isCompact, lookSwitch } = useCompactSwitch();
  // Counts over `found`, not `shown`, so receipts that aren't drawn yet are included. Those not
  // verified are left out: of 3 found with 1 rejected, the line above says 3 receipts and the
  // total says 2.
  const { count, total } = useMemo(() => verifiedOf(found), [found]);
  const totalText = { label: `Total Verified (${formatNumber(count)} receipts)`, amount: formatMoney(total) };
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-3">
        <div className="min-w-0 max-w-md flex-1 basis-64 phone:max-w-none">
          <SearchBox
            label="Search receipts"
            placeholder="Search order, customer, phone, agent, ref..."
            value={search}
            onChange={setSearch}
          />
        </div>
        {search !== '' && <Button onClick={() => setSearch('')}>Clear</Button>}
        {receiptHistory.data && (
          <span className="text-slate-600 tabular-nums">{formatNumber(found.length)} receipts</span>
        )}
        {found.length > 0 && lookSwitch}
      </div>
      <Listed
        list={receiptHistory}
        what="the receipts"
        empty={search === '' ? 'No verified receipts yet.' : 'No matching receipts.'}
      >
        {() => {
          // `Listed` is given the whole history and not the search result, so a search without a
          // match has to be answered here.
          if (found.length === 0) return <p className="py-12 text-center text-slate-500">No matching receipts.</p>;
          return isCompact ? (
            <HistoryCards receipts={shown} end={end} total={totalText} />
          ) : (
            <HistoryTable receipts={shown} end={end} total={totalText} />
          );
        }}
      </Listed>
    </div>
  );
}
