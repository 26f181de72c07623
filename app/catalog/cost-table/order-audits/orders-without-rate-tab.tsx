/*
 * Draws the audit tab that lists orders holding products without rate slabs, and lets the user add
 * the slab on the spot. Loaded orders pass through the search into the list; the button on an item
 * opens one dialog shared by the whole tab. A saved slab is taken out of the loaded orders here,
 * so the list shrinks without a new request, and the parent is then told through `onSaved`.
 */
import { useState } from 'react';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { AddRateSlabDialog } from './add-rate-slab-dialog.tsx';
import type { SlabGap } from './add-slab-dialog.tsx';
import { AuditNote } from './audit-note.tsx';
import { ItemWithoutSlabLine } from './item-line.tsx';
import { OrderList } from './order-list.tsx';
import type { OrderWithoutRate } from './records.ts';
import { searchOrders } from './search-orders.ts';
import { withoutProduct } from './without-product.ts';

/** The orders that give no commission, since the sale rate of a product isn't known. */
export function OrdersWithoutRateTab({ isOpen, onSaved }: { isOpen: boolean; onSaved: () => void }) {
  // `isOpen` enables the load, and `readOrders` passes over the answer before the rest of the tab
  // sees it.
  const load = useServiceData<OrderWithoutRate[]>('/cost-table/orders-without-rate', {
    accept: readOrders,
    enabled: isOpen,
  });
  const [search, setSearch] = useState('');
  // Holds the item being filled in together with its order's number. The dialog is mounted only
  // while there is a subject, so closing it discards what was typed in it.
  const gap = useOpenDialog<SlabGap>();
  return (
    <div className="flex flex-col gap-3">
      <AuditNote tone="amber" title="All orders missing rate sheet data">
        Every order that has one or more products with no rate slabs is shown here — across all statuses. Without rate
        data, agent commission cannot be calculated. Click <strong>"Add Rate"</strong> on any product to add its rate
        slab.
      </AuditNote>
      <SearchBox
        label="Search orders"
        placeholder="Search by order no., customer, phone, agent, status, SKU or product…"
        value={search}
        onChange={setSearch}
      />
      <OrderList
        load={load}
        found={searchOrders(load.data ?? [], search)}
        search={search}
        allGood={{
          title: 'All orders have rate data!',
          text: 'No orders in the order book are missing rate slabs.',
        }}
        badge={({ itemsWithNoRate }) => <Badge tone="amber">{itemsWithNoRate.length} missing</Badge>}
        itemsTitle="Products with no rate slabs"
        itemsOf={({ itemsWithNoRate }) => itemsWithNoRate}
      >
        {(item, { orderNo }) => (
          <ItemWithoutSlabLine item={item} action="Add Rate" onAdd={() => gap.open({ item, orderNo })} />
        )}
      </OrderList>
      {gap.subject && (
        <AddRateSlabDialog
          gap={gap.subject}
          onClose={gap.close}
          onReload={load.reload}
          onSaved={(productId) => {
            gap.close();
            // A rate belongs to the product, not to one order, so all its items go at once. With
            // order A missing p1 and p2 and order B missing only p1, saving p1 leaves A with p2
            // and drops B from the list.
            load.change((orders) => withoutProduct(orders, 'itemsWithNoRate', productId));
            onSaved();
          }}
        />
      )}
    </div>
  );
}

/**
 * A `const` isn't usable before its line has run; the component above may still name it, since it
 * reads it while rendering, after the module has been evaluated.
 */
const readOrders = (orders: OrderWithoutRate[]) =>
  asList(orders).map((order) => readPlain(order, { itemsWithNoRate: readPlainList }));
