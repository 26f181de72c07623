/*
 * Lays out one item for narrow screens: the order's facts on top, then product, stage, schedule,
 * sheets and files. It holds no state and gets what it draws from ItemList. What people do here
 * goes through the smaller parts, which use the board's shared item actions; only the processing
 * date is given its request directly. FilesButton and FileList stand apart in the card but meet in
 * the same open id.
 */
import { memo } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FileList } from '#app/production/board/design-files/file-list.tsx';
import { FilesButton } from '#app/production/board/design-files/files-button.tsx';
import { UploadFileButton } from '#app/production/board/design-files/upload-file-button.tsx';
import { CategoryBadge } from '#app/production/board/items/category-badge.tsx';
import { ItemProduct, SpecBadges } from '#app/production/board/items/item-product.tsx';
import { saveProcessingFollowUp } from '#app/production/board/items/item-requests.ts';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { StageSelect } from '#app/production/board/items/stage-select.tsx';
import { resolveItemSpecs } from '#app/production/records/item-specs.ts';
import type { ItemRowProps } from './item-row.ts';
import { PlacementBadges } from './placement-badges.tsx';
import { UndoButton } from './undo-button.tsx';

/** An item on a phone. */
export const ItemCard = memo(function ItemCard(props: ItemRowProps) {
  // `memo` compares these props one by one, so a card is spared a new drawing only while each of
  // them stays the same value or object.
  const { order, item, isFirstOfOrder, list, canUndo, placements, mark } = props;
  // Each card repeats the order's number, age and customer, as it must be readable alone; only the
  // note waits for the first item of the order. The way back needs a category to take away, so an
  // unassigned item has no Undo. A date is asked for only in PROCESSING. Without placements the
  // whole paragraph is left out, or the column's gap would show twice.
  return (
    <li {...mark} className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <div className="flex flex-col gap-1 bg-slate-50 px-3 py-2.5">
        <p className="flex flex-wrap items-center gap-1.5">
          <strong className="font-bold text-slate-900">{order.orderNo}</strong>
          <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
          {list === 'all' && <CategoryBadge category={item.productionCategory} />}
        </p>
        <p className="break-words font-medium text-slate-800">{order.customerName}</p>
        <p className="flex flex-wrap items-center gap-1.5 text-slate-500 text-xs">
          {order.customerPhone || 'No phone'}
          {order.salesAgentName && <Badge>{order.salesAgentName}</Badge>}
        </p>
      </div>
      <div className="flex flex-col gap-3 p-3">
        {isFirstOfOrder && <OrderNoteBox notes={order.notes} />}
        <div className="flex flex-col gap-1">
          <ItemProduct item={item} />
          <p className="font-medium text-slate-900 text-xs">Qty: {formatNumber(item.quantity)}</p>
          {!item.variations && (
            <p className="flex flex-wrap gap-1.5">
              <SpecBadges specs={resolveItemSpecs(item)} namesSize />
            </p>
          )}
        </div>
        <div className="flex items-center gap-2">
          <StageSelect item={item} />
          {canUndo && item.productionCategory && <UndoButton item={item} look="card" />}
        </div>
        {item.itemProductionStage === 'PROCESSING' && (
          <ScheduleDate
            layout="card"
            name={item.productName}
            date={item.processingFollowUpDate}
            save={(day) => saveProcessingFollowUp(item.id, day)}
          />
        )}
        {placements.length > 0 && (
          <p className="flex flex-wrap gap-1.5">
            <PlacementBadges placements={placements} />
          </p>
        )}
        <div className="flex gap-2">
          <FilesButton item={item} layout="card" />
          <UploadFileButton item={item} layout="card" />
        </div>
        <FileList item={item} />
      </div>
    </li>
  );
});
