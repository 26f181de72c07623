import { Search } from 'lucide-react';
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { AddRateSlabDialog } from './add-rate-slab-dialog.tsx';
import type { SlabGap } from './add-slab-dialog.tsx';
import { AuditNote } from './audit-note.tsx';
import { ItemWithoutSlabLine } from './item-line.tsx';
import { OrderList } from './order-list.tsx';
import type { OrderWithoutRate } from './records.ts';
import { searchOrders } from './search-orders.ts';
import { withoutProduct } from './without-product.ts';

/** The orders that give no commission, since the sale rate of a product isn't known. */
export function OrdersWithoutRateTab({ isOpen }: { isOpen: boolean }) {
  const load = useServiceData<OrderWithoutRate[]>('/cost-table/orders-without-rate', { enabled: isOpen });
  const [search, setSearch] = useState('');
  const [gap, setGap] = useState<SlabGap | null>(null);
  return (
    <div className="flex flex-col gap-3">
      <AuditNote tone="amber" title="All orders missing rate sheet data">
        Every order that has one or more products with no rate slabs is shown here — across all statuses. Without rate
        data, agent commission cannot be calculated. Click <strong>"Add Rate"</strong> on any product to add its rate
        slab.
      </AuditNote>
      <label className="relative block">
        <Search className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-slate-400" aria-hidden />
        <input
          type="search"
          aria-label="Search orders"
          placeholder="Search by order no., customer, phone, agent, status, SKU or product…"
          value={search}
          onChange={({ target }) => setSearch(target.value)}
          className="field-box pl-9"
        />
      </label>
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
          <ItemWithoutSlabLine item={item} action="Add Rate" onAdd={() => setGap({ item, orderNo })} />
        )}
      </OrderList>
      {gap && (
        <AddRateSlabDialog
          gap={gap}
          onClose={() => setGap(null)}
          onSaved={() => {
            // Closed by hand in the meantime, another product's dialog may stand in this one's place.
            setGap((current) => (current === gap ? null : current));
            load.change((orders) => withoutProduct(orders, 'itemsWithNoRate', gap.item.productId));
          }}
        />
      )}
    </div>
  );
}
