/*
 * Shows the tick box of one order and passes a press on with the whole order. It keeps no state of
 * its own: the tick follows `isSelected`, so a press that the owner refuses leaves the box as it
 * was.
 */
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { readyText } from '#app/orders/list/rows/order-figures.ts';
import { canSelectForDispatch } from './selection.ts';

type SelectionBoxProps = { order: OrderListRow; isSelected: boolean; onToggle: (order: OrderListRow) => void };

/** Ticks an order for the next shipment. One without ready items can't be ticked, and says why. */
export function SelectionBox({ order, isSelected, onToggle }: SelectionBoxProps) {
  // A count of 0, null or undefined fails this test alike, which disables the box.
  const isReady = canSelectForDispatch(order);
  return (
    <label
      title={isReady ? undefined : `No items ready yet — ${readyText(order)} items done.`}
      className="inline-flex size-5 items-center justify-center phone:size-11 touch:size-11"
    >
      <input
        type="checkbox"
        aria-label={`Select ${order.orderNo}`}
        disabled={!isReady}
        checked={isSelected}
        onChange={() => onToggle(order)}
        className="size-4 accent-indigo-700 disabled:opacity-35 phone:size-5"
      />
    </label>
  );
}
