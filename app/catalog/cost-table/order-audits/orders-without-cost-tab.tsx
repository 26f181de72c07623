/*
 * Lists the orders with products that lack a cost slab, and lets the slab be added on the spot.
 * The button of a product puts the item and its order number into gap, and that opens
 * AddCostSlabDialog. After a save the product is taken out of the loaded orders without asking the
 * service again; after a failed or abandoned one the list is reloaded.
 */
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { AddCostSlabDialog } from './add-cost-slab-dialog.tsx';
import type { SlabGap } from './add-slab-dialog.tsx';
import { AuditNote } from './audit-note.tsx';
import { ItemWithoutSlabLine } from './item-line.tsx';
import { OrderList } from './order-list.tsx';
import type { OrderWithoutCost } from './records.ts';
import { withoutProduct } from './without-product.ts';

/** The orders that can't be approved, since the cost of a product isn't known. */
export function OrdersWithoutCostTab({ isOpen, onSaved }: { isOpen: boolean; onSaved: () => void }) {
  // The address is asked only in step with isOpen, and readOrders prepares the answer before it is
  // drawn.
  const load = useServiceData<OrderWithoutCost[]>('/cost-table/orders-without-cost', {
    accept: readOrders,
    enabled: isOpen,
  });
  // The subject is both the content of the dialog and the sign that it is open. Without one the
  // dialog is unmounted, so its boxes start empty the next time.
  const gap = useOpenDialog<SlabGap>();
  return (
    <div className="flex flex-col gap-3">
      <AuditNote tone="blue" title="All orders missing cost data">
        Every order from the order book that has one or more products with no cost slabs is shown here — across all
        statuses. Orders in <strong>Pending Approval</strong> cannot be approved until cost is added. Click{' '}
        <strong>"Add Cost"</strong> on any product to add its cost slab.
      </AuditNote>
      <OrderList
        load={load}
        allGood={{
          title: 'All orders have cost data!',
          text: 'No orders in the order book are missing cost slabs.',
        }}
        badge={({ itemsWithNoCost }) => <Badge tone="red">{itemsWithNoCost.length} missing</Badge>}
        itemsTitle="Products with no cost slabs"
        itemsOf={({ itemsWithNoCost }) => itemsWithNoCost}
      >
        {(item, { orderNo }) => (
          <ItemWithoutSlabLine item={item} action="Add Cost" onAdd={() => gap.open({ item, orderNo })} />
        )}
      </OrderList>
      {gap.subject && (
        <AddCostSlabDialog
          gap={gap.subject}
          onClose={gap.close}
          onReload={load.reload}
          onSaved={(productId) => {
            // The dialog doesn't close itself after a save; it only reports the product.
            gap.close();
            // The slab belongs to the product and not to the order, so one save settles every
            // order that holds it. If one order lacks a and b and another only a, saving a leaves
            // the first with b and takes the second off the list.
            load.change((orders) => withoutProduct(orders, 'itemsWithNoCost', productId));
            // Tells the parent of a stored slab; closing or a refusal doesn't come this way.
            onSaved();
          }}
        />
      )}
    </div>
  );
}

/**
 * The badge reads itemsWithNoCost.length and the card maps over it, so the field has to be a list
 * before the orders are drawn.
 */
const readOrders = (orders: OrderWithoutCost[]) =>
  asList(orders).map((order) => readPlain(order, { itemsWithNoCost: readPlainList }));
