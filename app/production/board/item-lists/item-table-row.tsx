/*
 * Draws one item as a table row and, right after it, the row of its files. Order, age, customer
 * and agent are shown only in the first row of an order; the others leave that space blank. Which
 * cells follow depends on `list` and `canUndo`, by the same rules that ItemHeadings and
 * columnCount use, so the three have to change together. Files can be deleted from here, which the
 * card doesn't offer.
 */
import { memo } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FilesButton } from '#app/production/board/design-files/files-button.tsx';
import { FilesRow } from '#app/production/board/design-files/files-row.tsx';
import { UploadFileButton } from '#app/production/board/design-files/upload-file-button.tsx';
import { CategoryBadge } from '#app/production/board/items/category-badge.tsx';
import { ItemProduct } from '#app/production/board/items/item-product.tsx';
import { saveProcessingFollowUp } from '#app/production/board/items/item-requests.ts';
import { isReady } from '#app/production/board/items/item-states.ts';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { StageSelect } from '#app/production/board/items/stage-select.tsx';
import type { ProductionOrder } from '#app/production/records/orders.ts';
import type { ItemRowProps } from './item-row.ts';
import { columnCount, hasActions } from './item-table.tsx';
import { PlacementBadges } from './placement-badges.tsx';
import { UndoButton } from './undo-button.tsx';

/** An item in the table, with its files under it while they are open. */
export const ItemTableRow = memo(function ItemTableRow(props: ItemRowProps) {
  const { order, item, isFirstOfOrder, isTinted, list, canUndo, placements, mark } = props;
  // The cells must add up to columnCount: four for the order and seven that are always there make
  // 11, and either the type on the list of all items or the Undo on the inhouse list makes 12. A
  // ready item is green even in a tinted order. The name `group/row` is what UndoButton's small
  // cross watches for the pointer; without it the cross would stay hidden from a mouse.
  return (
    <>
      <tr
        {...mark}
        className={classNames(
          'group/row',
          isReady(item) ? 'bg-green-50' : isTinted ? 'bg-slate-50' : 'bg-white',
          isFirstOfOrder && '[&:not(:first-child)>td]:border-t-2 [&:not(:first-child)>td]:border-t-slate-300',
        )}
      >
        {isFirstOfOrder ? <OrderCells order={order} /> : <td colSpan={4} />}
        <td className="max-w-36">
          <ItemProduct item={item} paper={['size', 'gsm']} compact />
          {isFirstOfOrder && <OrderNoteBox notes={order.notes} compact />}
        </td>
        <td className="amount font-medium text-slate-900">{formatNumber(item.quantity)}</td>
        {list === 'all' && (
          <td>
            <span className="flex items-center gap-0.5">
              <CategoryBadge category={item.productionCategory} />
              {canUndo && item.productionCategory && <UndoButton item={item} look="mark" />}
            </span>
          </td>
        )}
        <td>
          <StageSelect item={item} />
        </td>
        <td>
          {item.itemProductionStage === 'PROCESSING' ? (
            <ScheduleDate
              layout="table"
              name={item.productName}
              date={item.processingFollowUpDate}
              save={(day) => saveProcessingFollowUp(item.id, day)}
            />
          ) : (
            '—'
          )}
        </td>
        <td>
          {placements.length === 0 && '—'}
          <PlacementBadges placements={placements} />
        </td>
        <td>
          <FilesButton item={item} layout="table" />
        </td>
        <td>
          <UploadFileButton item={item} layout="table" />
        </td>
        {hasActions(props) && (
          <td>
            <UndoButton item={item} look="table" />
          </td>
        )}
      </tr>
      <FilesRow item={item} columns={columnCount(props)} canDelete />
    </>
  );
});

/**
 * Gives exactly four cells, the same number as the `colSpan={4}` that stands in for them in the
 * order's further rows. With another number the cells of those rows would no longer stand under
 * their headings.
 */
function OrderCells({ order }: { order: ProductionOrder }) {
  const { orderNo, orderDate, customerName, customerPhone, salesAgentName } = order;
  // The agent's cell is there even when the order has no agent, or all cells after it would move
  // one column to the left.
  return (
    <>
      <td>
        <strong className="whitespace-nowrap font-bold text-slate-900">{orderNo}</strong>
        <span className="block whitespace-nowrap text-slate-500">{formatDate(orderDate, 'day month')}</span>
      </td>
      <td>
        <Badge tone={orderAgeTone(orderDate)}>{orderAgeText(orderDate, 'short')}</Badge>
      </td>
      <td className="name max-w-32">
        <span className="font-medium text-slate-900">{customerName}</span>
        <span className="block text-slate-500 tabular-nums">{customerPhone}</span>
      </td>
      <td className="*:whitespace-normal">{salesAgentName && <Badge>{salesAgentName}</Badge>}</td>
    </>
  );
}
