/*
 * Lists the orders that have at least one unassigned item and opens the dialog that assigns them.
 * Only the order's id is kept for the open dialog; the order itself is looked up in the board's
 * data on each render, so a reload reaches the dialog while it is open. Writing is left to the
 * dialog, and the list follows from the changed data.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { EmptyList } from '#app/production/board/empty-list.tsx';
import { ItemProduct } from '#app/production/board/items/item-product.tsx';
import { isUnassigned } from '#app/production/board/items/item-states.ts';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { countUnread } from '#app/production/board/unread-records.ts';
import type { Board } from '#app/production/board/use-board.ts';
import type { ProductionOrder } from '#app/production/records/orders.ts';

/**
 * Brought in by a dynamic import, so the dialog's code isn't a static dependency of this tab. The
 * import gives the whole module, from which the component is picked.
 */
const AssignProductionDialog = late(
  async () => (await import('./assign-production-dialog.tsx')).AssignProductionDialog,
);

/** The orders of which an item still waits to be given to somebody. */
export function UnassignedTab({ board }: { board: Board }) {
  const waiting = board.orders.data?.filter(({ items }) => items.some(isUnassigned));
  // Hooks have to run on every render, so this one gets an empty list until the orders are there,
  // and the early return comes only after the hooks.
  const { shown, end } = useGrowingList(waiting ?? [], '');
  const dialog = useOpenDialog<string>();
  // Searches all orders, not just `waiting`: if a colleague assigns the last item meanwhile, the
  // order leaves the list but the dialog stays and can say so. If the order is gone altogether,
  // the dialog goes as well.
  const order = board.orders.data?.find(({ id }) => id === dialog.subject);
  const assign = (orderId: string) => {
    // Opens at once with the data at hand; the reload isn't awaited.
    dialog.open(orderId);
    // A colleague may have assigned some of it since.
    board.orders.reload();
  };
  // Undefined means not loaded yet, which differs from an empty list.
  if (!waiting) return null;
  // The good news needs both no waiting order and no unread record, since an unread one may hide
  // unassigned items. Each card has its own boundary, with the note wrapped in `li` to keep the
  // list valid.
  return (
    <>
      {waiting.length === 0 && countUnread(board.orders) === 0 && <EmptyList>✅ All items assigned.</EmptyList>}
      <ul className="flex flex-col gap-3">
        {shown.map((waitingOrder) => (
          <Boundary key={waitingOrder.id} around={(note) => <li>{note}</li>}>
            <OrderCard order={waitingOrder} onAssign={() => assign(waitingOrder.id)} />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
      {order && <AssignProductionDialog order={order} board={board} onClose={dialog.close} />}
    </>
  );
}

/**
 * Shows only the items still unassigned: an order of three with one assigned lists two.
 */
function OrderCard({ order, onAssign }: { order: ProductionOrder; onAssign: () => void }) {
  const { orderNo, orderDate, customerName, customerPhone, salesAgentName, notes, items } = order;
  return (
    <li className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2">
        <p className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1">
          <strong className="font-bold text-slate-900">{orderNo}</strong>
          <Badge tone={orderAgeTone(orderDate)}>{orderAgeText(orderDate, 'short')}</Badge>
          <span className="break-words font-medium text-slate-800">{customerName}</span>
          {customerPhone && <span className="text-slate-500 tabular-nums">{customerPhone}</span>}
          {salesAgentName && <Badge>{salesAgentName}</Badge>}
        </p>
        <Button small tone="primary" onClick={onAssign} className="phone:w-full">
          Assign Production
        </Button>
      </div>
      <OrderNoteBox notes={notes} />
      <ul className="flex flex-col divide-y divide-slate-100 border-slate-100 border-t">
        {items.filter(isUnassigned).map((item) => (
          <li key={item.id} className="flex flex-wrap items-center gap-x-4 gap-y-1 pt-2 not-last:pb-2">
            <div className="min-w-0 flex-1 basis-60">
              <ItemProduct item={item} paper={['size', 'gsm', 'sides']} />
            </div>
            <span className="text-slate-900 tabular-nums">Qty: {formatNumber(item.quantity)}</span>
            <Badge tone="red">Not Assigned</Badge>
          </li>
        ))}
      </ul>
    </li>
  );
}
