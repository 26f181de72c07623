/*
 * Searches the receipt vouchers and shows what the service answers. The typed text is kept by
 * useListView, settles in useSettled or at once on Enter, and only then becomes part of the path
 * that useServiceData loads. The answer is read into full vouchers, and SearchedRows decides
 * between them, a failure, the loading sign and the empty text.
 */
import { RefreshCw } from 'lucide-react';
import { countText } from '#app/billing/count-text.ts';
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { ReceiptList } from './receipt-list.tsx';
import { type ReceiptVoucher, readReceiptVoucher } from './records.ts';

/** What was received for each invoice. */
export function ReceiptsTab() {
  const [typed, setTyped] = useListView('receipts', '');
  const [search, searchNow] = useSettled(typed, 400);
  // Without a search this is the empty string, so the plain list is asked for. "a&b" gives
  // "?search=a%26b"; unencoded, the "&" would start another parameter.
  const query = search && `?search=${encodeURIComponent(search)}`;
  const list = useServiceData(`/billing/receipts${query}`, {
    on401: 'refuse',
    accept: readReceiptVouchers,
    keepPrevious: true,
    remember: 'until-write',
  });
  // Undefined until there is data, which is not the same as 0: only a real 0 shows the empty text.
  const count = list.data?.length;
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-wrap items-center gap-3 phone:gap-2">
        <div className="min-w-0 max-w-md flex-1 basis-80 phone:max-w-none phone:basis-full">
          <SearchBox
            label="Search receipts"
            placeholder="Search invoice #, customer, phone…"
            value={typed}
            onChange={setTyped}
            onEnter={searchNow}
          />
        </div>
        <Button onClick={() => list.reload()}>
          <RefreshCw className={classNames('size-4', list.isReloading && 'animate-spin')} aria-hidden />
          Refresh
        </Button>
        {count !== undefined && <span className="text-slate-500 tabular-nums">{countText(count, 'receipt')}</span>}
      </div>
      <p className="text-slate-500">
        One receipt voucher per invoiced order, listing its verified payments. Orders appear here once Accounts has
        verified at least one payment.
      </p>
      <SearchedRows list={list} what="the receipts" isEmpty={count === 0} empty="No receipt vouchers found.">
        <ReceiptList vouchers={list.data ?? NONE} view={search} />
      </SearchedRows>
    </div>
  );
}

/**
 * Satisfies the prop while there is no data; SearchedRows doesn't draw the list then.
 */
const NONE: ReceiptVoucher[] = [];
/**
 * Stands outside the component so that `accept` is the same function at each drawing.
 */
const readReceiptVouchers = (rows: Partial<ReceiptVoucher>[]) => asList(rows).map(readReceiptVoucher);
