/*
 * Draws one order as a table row, followed by further rows for its open panels. A draft takes a
 * single full-width row instead. Which cells exist depends on the `view`: margins and commissions
 * on rights, the selection box and the ready count on the dispatch tab. `FullRow` spans them all
 * by way of `columnCount`, so the cells here and that count must change together. `OrderRows` also
 * uses `FullRow` for its notes and for an empty list.
 */
import { memo, type ReactNode } from 'react';
import { ItemBox } from '#app/business/orders/item-box.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SelectionBox } from '#app/orders/list/dispatch-selection/selection-box.tsx';
import { ActionStrip } from '#app/orders/list/row-actions/action-strip.tsx';
import { ItemLines } from './item-lines.tsx';
import { MergedDraftSummary } from './merged-draft.tsx';
import { marginLook, marginText, percentText, readyText } from './order-figures.ts';
import { OrderMarks } from './order-marks.tsx';
import { OrderPanels } from './order-panels.tsx';
import type { OrderRowProps, OrderView } from './order-row.ts';

/** An order in the table, with what is open under it. */
export const OrderTableRow = memo(function OrderTableRow({ isSelected, ...props }: OrderRowProps) {
  const { order, view } = props;
  const { isDispatchTab, rights, actions } = view;
  // Returns before any cell is built, so a draft can't be ticked and offers no actions.
  if (order.draft) {
    return (
      <FullRow view={view}>
        <MergedDraftSummary order={order} draft={order.draft} />
      </FullRow>
    );
  }
  // Colours the whole row. Selection wins for the background, so a selected cancelled order is
  // indigo, but its text stays red. The cell marked `own-colours` is spared, which lets the action
  // buttons keep their tones.
  const isCancelled = order.status === 'CANCELLED';
  // A fragment, because the order's row and the rows of its panels have to be siblings in the
  // table body.
  return (
    <>
      <tr
        className={classNames(
          isSelected ? 'bg-indigo-50' : isCancelled ? 'bg-red-50' : 'hover:bg-slate-50',
          isCancelled && '[&>td:not(.own-colours)_*]:text-red-700 [&>td:not(.own-colours)]:text-red-700',
        )}
      >
        {isDispatchTab && (
          <td>
            <SelectionBox order={order} isSelected={isSelected} onToggle={actions.toggleSelection} />
          </td>
        )}
        <td className="text-slate-600">{formatDate(order.date, 'day month short year') || '—'}</td>
        <td>
          <Badge tone={orderAgeTone(order.date)}>{orderAgeText(order.date)}</Badge>
        </td>
        <td className="break-words">
          <strong className="font-bold text-slate-900">{order.orderNo}</strong> <OrderMarks {...order} />
        </td>
        <td className="name text-slate-900">{order.customerName}</td>
        <td className="text-slate-600 tabular-nums">
          <Phone number={order.customerPhone} />
        </td>
        <td className="*:whitespace-normal">{order.salesAgentName ? <Badge>{order.salesAgentName}</Badge> : '—'}</td>
        <td>
          <ItemBox count={order.itemDetails?.length}>
            <ItemLines order={order} editsItems={rights.editsItems} />
          </ItemBox>
        </td>
        <td className="amount font-medium text-slate-900">{formatMoney(order.totalAmount)}</td>
        <td className="amount text-green-700">{formatMoney(order.advancePaid)}</td>
        <td className="amount font-medium text-red-700">{formatMoney(order.balanceDue)}</td>
        {rights.seesMargins && (
          <td className={classNames('amount font-bold', marginLook(order.marginPct))}>{marginText(order.marginPct)}</td>
        )}
        {rights.seesCommissions && (
          <td className="amount">
            <Commission {...order} />
          </td>
        )}
        <td className="own-colours">
          <ActionStrip {...props} />
        </td>
        {isDispatchTab && (
          <td>
            <Badge tone="green">{readyText(order)}</Badge>
          </td>
        )}
      </tr>
      <OrderPanels {...props} layout="table" around={(panel) => <FullRow view={view}>{panel}</FullRow>} />
    </>
  );
});

/** A row of one cell, for what isn't a row of figures. */
export function FullRow({ view, children }: { view: OrderView; children: ReactNode }) {
  // The `view` serves only to count the columns. Content goes into an inner `div`, which carries
  // the padding.
  return (
    <tr className="bg-slate-50">
      <td colSpan={columnCount(view)}>
        <div className="px-3 py-2 [&_.data-table]:text-xs">{children}</div>
      </td>
    </tr>
  );
}

/**
 * Has to equal the number of cells that `OrderTableRow` draws for the same view, or the full rows
 * end short of the table's edge or stretch past it.
 */
function columnCount({ rights, isDispatchTab }: OrderView): number {
  // Eleven cells are drawn for everyone, from the date to the actions. The dispatch tab adds two,
  // the selection box in front and the ready count at the end. With margins but no commissions on
  // that tab it comes to 11 + 1 + 0 + 2 = 14.
  return 11 + Number(rights.seesMargins) + Number(rights.seesCommissions) + (isDispatchTab ? 2 : 0);
}

/** In two halves where it doesn't fit into one line. */
function Phone({ number }: { number: string | null | undefined }) {
  if (!number) return '—';
  // The break is allowed before the last five characters: "5550001234" may wrap as "55500" and
  // "01234". A number of five characters or fewer leaves the first half empty and stays whole.
  return (
    <>
      {number.slice(0, -5)}
      <wbr />
      {number.slice(-5)}
    </>
  );
}

function Commission({ commissionTotal, commissionPctOfSale }: OrderRowProps['order']) {
  // Only null and undefined count as unknown. A commission of 0 goes on to be written as an
  // amount, with its share of the sale below, where a missing percentage reads "0.0%".
  if (commissionTotal === null || commissionTotal === undefined) return <span className="text-slate-500">No cost</span>;
  return (
    <>
      {formatMoney(commissionTotal)}
      <span className="block text-slate-500">{percentText(commissionPctOfSale)}</span>
    </>
  );
}
