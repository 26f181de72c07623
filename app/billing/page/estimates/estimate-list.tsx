/*
 * Draws the estimates that a search has found: as cards in the compact layout, as a table
 * otherwise. The outer component gives the state of the load to SearchedRows and just the
 * estimates to a memoized inner one, which draws the part of them that its growing list lets
 * through. Both layouts share the same action buttons and status badge. Nothing is fetched or
 * stored here: the list comes from the tab, and a wish to edit goes back to it as an id.
 */
import { memo, type ReactNode } from 'react';
import { countText } from '#app/billing/count-text.ts';
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import type { ListedEstimate } from '#app/business/books/estimates.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { EstimateActions } from './estimate-actions.tsx';

type RowsProps = {
  /** What was searched. Another list starts at its top. */
  search: string;
  /** The estimate that is on its way into the editor. */
  openingId: string;
  /**
   * Has to stay the same function between renders. One made anew each time would count as a
   * changed prop and have all the shown rows drawn again.
   */
  onEdit: (id: string) => void;
};

/**
 * One array for as long as there is no data. Writing `?? []` in its place would make a new array
 * on each render, which the memo of the rows would take for changed estimates.
 */
const NONE: ListedEstimate[] = [];

/**
 * While nothing is loaded, `list.data?.length` is undefined and not 0, so the list isn't declared
 * empty too early. The tab builds the `list` object anew on each render; it stops here, and only
 * its data goes on to the rows, or their memo would never hold.
 */
export function EstimateList({ list, ...rest }: RowsProps & { list: ServiceLoad<ListedEstimate[]> }) {
  return (
    <SearchedRows list={list} what="the estimates" isEmpty={list.data?.length === 0} empty="No estimates yet.">
      <EstimateRows estimates={list.data ?? NONE} {...rest} />
    </SearchedRows>
  );
}

type EstimateRowsProps = RowsProps & { estimates: readonly ListedEstimate[] };

/** Drawn anew only when the estimates change, not with each key in the search. */
const EstimateRows = memo(function EstimateRows({ estimates, search, openingId, onEdit }: EstimateRowsProps) {
  const isCompact = useCompactLayout();
  // `end` marks the place behind the last shown row. Each layout has its own div for it, and just
  // one of the two is drawn: inside the TableBox for the table, after the list for the cards.
  const { shown, end } = useGrowingList(estimates, search, 50);
  // Both layouts get their buttons from here. While nothing is being opened, `openingId` is empty
  // and matches no estimate that has an id.
  const actions = (estimate: ListedEstimate) => (
    <EstimateActions estimate={estimate} isOpening={estimate.id === openingId} onEdit={onEdit} />
  );
  // Only one layout is built, rather than both with one hidden by styles, so an estimate has a
  // single set of buttons on the page.
  return (
    <>
      {isCompact ? (
        <ul className="flex flex-col gap-2">
          {shown.map((estimate) => (
            <EstimateCard key={estimate.id} estimate={estimate} actions={actions(estimate)} />
          ))}
        </ul>
      ) : (
        <TableBox label="Estimates">
          <table className="data-table [&_:is(td,th)]:px-2">
            <thead>
              <tr>
                <th>Estimate</th>
                <th>Date</th>
                <th>Party</th>
                <th className="amount">Items</th>
                <th className="amount">Total</th>
                <th>Status</th>
                <th className="min-w-40">Actions</th>
              </tr>
            </thead>
            <tbody>
              {shown.map((estimate) => (
                <tr key={estimate.id} className="hover:bg-slate-50">
                  <td className="whitespace-nowrap font-medium">{estimate.estimateNumber}</td>
                  <td className="whitespace-nowrap">{formatDate(estimate.estimateDate, 'day month year')}</td>
                  <td className="name">
                    {estimate.customerName}
                    <p className="text-slate-500 text-xs">{estimate.customerPhone}</p>
                  </td>
                  <td className="amount">{formatNumber(estimate.itemCount)}</td>
                  <td className="amount font-medium">{formatMoney(estimate.totalAmount)}</td>
                  <td>
                    <EstimateStatus estimate={estimate} />
                  </td>
                  <td>{actions(estimate)}</td>
                </tr>
              ))}
            </tbody>
          </table>
          <div ref={end} />
        </TableBox>
      )}
      {isCompact && <div ref={end} />}
    </>
  );
});

function EstimateCard({ estimate, actions }: { estimate: ListedEstimate; actions: ReactNode }) {
  const { estimateNumber, estimateDate, customerName, customerPhone, itemCount, totalAmount } = estimate;
  // An empty phone is filtered out before the parts are joined, so the small line then holds the
  // count alone, without a dangling dot.
  return (
    <li className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">
            {estimateNumber} · {formatDate(estimateDate, 'day month year')}
          </p>
          <p>{customerName}</p>
          <p className="text-slate-500 text-xs">
            {[countText(itemCount, 'item'), customerPhone].filter(Boolean).join(' · ')}
          </p>
        </div>
        <div className="flex shrink-0 flex-col items-end gap-1">
          <span className="font-semibold tabular-nums">{formatMoney(totalAmount)}</span>
          <EstimateStatus estimate={estimate} />
        </div>
      </div>
      {actions}
    </li>
  );
}

/**
 * CONVERTED is the only status that is told apart. Whatever else the service sends is shown as
 * Open, so a further status needs its own case here.
 */
function EstimateStatus({ estimate: { status, convertedOrderNumber } }: { estimate: ListedEstimate }) {
  return status === 'CONVERTED' ? (
    <Badge tone="green">{`Order ${convertedOrderNumber}`}</Badge>
  ) : (
    <Badge tone="blue">Open</Badge>
  );
}
