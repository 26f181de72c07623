/*
 * Shows the online shop's orders, filtered by status and by a search text. The filter is turned
 * into a request path, and that path decides what is loaded: a new status or search changes the
 * path, and with it the list. The text in the search box is kept apart from the filter and joins
 * it only on Enter, on the button or on a change of status.
 */
import { Link } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { readShopOrders, SHOP_ORDER_STATUSES, type ShopOrderRow } from './records.ts';
import { ShopLoading } from './shop-loading.tsx';

type StatusFilter = keyof typeof SHOP_ORDER_STATUSES | '';

/**
 * The order here is the order of the tabs. "All" has an empty status, which still goes into the
 * path as `status=`.
 */
const STATUS_FILTERS: { id: StatusFilter; label: string }[] = [
  ...(['NEW', 'APPROVED', 'REJECTED', 'CANCELLED'] as const).map((id) => ({
    id,
    label: SHOP_ORDER_STATUSES[id].label,
  })),
  { id: '', label: 'All' },
];

type Filter = { status: StatusFilter; search: string };

const FIRST_FILTER: Filter = { status: 'NEW', search: '' };

/**
 * The first filter gives `/shopify/inbox/orders?status=NEW&search=`, and a search for "ravi k"
 * ends in `search=ravi+k`. The parameters come in the order of the object's keys, so a filter
 * should be built with `status` first: otherwise the same filter would have two different paths.
 */
const pathOf = (filter: Filter) => `/shopify/inbox/orders?${new URLSearchParams(filter)}`;

export const FIRST_SHOP_ORDERS = pathOf(FIRST_FILTER);

/** The shop's orders. Each opens its review. */
export function OrdersTab() {
  // What stands in the box, untrimmed. Typing alone asks for nothing, since the path is made from
  // `filter`.
  const [typed, setTyped] = useListView('search', '');
  const [filter, setFilter] = useListView('filter', FIRST_FILTER);
  const path = pathOf(filter);
  const orders = useServiceData<ShopOrderRow[], ShopOrderRow[]>(path, {
    accept: readShopOrders,
    remember: 'until-write',
    on401: 'refuse',
  });
  const searchTyped = () => {
    const search = typed.trim();
    // The same search again leaves the path as it is, so nothing new would be read without the
    // reload. With "98" already searched, " 98 " is trimmed to the same text and reloads.
    if (search === filter.search) orders.reload();
    else setFilter({ ...filter, search });
  };

  // A change of status takes along what is typed, even if it was never searched for.
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        small
        label="Status"
        tabs={STATUS_FILTERS}
        active={filter.status}
        onChange={(status) => setFilter({ status, search: typed.trim() })}
      >
        <div className="flex max-w-xl gap-2">
          <div className="min-w-0 flex-1">
            <SearchBox
              label="Search shop orders"
              placeholder="Name, phone, order no."
              value={typed}
              onChange={setTyped}
              onEnter={searchTyped}
            />
          </div>
          <Button onClick={searchTyped}>Search</Button>
        </div>
        <FailedLoad loads={{ 'the shop orders': orders }} />
        {orders.data ? <OrderTable orders={orders.data} view={path} /> : orders.isLoading && <ShopLoading />}
      </Tabs>
    </div>
  );
}

/**
 * `view` is the path asked for, so it changes with the status and with the search.
 */
function OrderTable({ orders, view }: { orders: ShopOrderRow[]; view: string }) {
  const { shown, end } = useGrowingList(orders, view);
  if (orders.length === 0) return <p className="py-10 text-center text-slate-600">No orders found.</p>;
  // The link's `after` layer is stretched over the nearest positioned ancestor. That is the row,
  // because of its `relative`; without it the layer would spread beyond the row and take clicks
  // meant for others.
  return (
    <div>
      <TableBox label="Shop orders">
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>Order</th>
              <th>Date</th>
              <th>Customer</th>
              <th>Phone</th>
              <th className="amount">Total</th>
              <th>Status</th>
            </tr>
          </thead>
          <tbody>
            {shown.map((order) => (
              // The link answers on the whole row.
              <tr key={order.id} className="relative hover:bg-slate-50">
                <td>
                  <Link
                    to={`/shopify/review?id=${encodeURIComponent(order.id)}`}
                    className="font-semibold text-brand after:absolute after:inset-0"
                  >
                    {order.shopifyName || 'No number'}
                  </Link>{' '}
                  {order.isTest && <Badge tone="purple">TEST</Badge>}
                </td>
                <td>{formatDate(order.orderDate, 'date time') || '—'}</td>
                <td>{order.customer.name || '—'}</td>
                <td>{order.customer.phone || '—'}</td>
                <td className="amount">{formatMoney(order.totalPrice, 'up-to-two')}</td>
                <td>
                  <CodeBadge code={order.status} table={SHOP_ORDER_STATUSES} />
                </td>
              </tr>
            ))}
          </tbody>
        </table>
        <div ref={end} />
      </TableBox>
    </div>
  );
}
