/*
 * Loads the shop's abandoned carts and shows them as a table, one row for each cart. `CartsTab`
 * reads them through `readCarts` and decides between failure, loading and table; `CartTable`
 * renders the rows that the growing list hands it.
 */
import { CallLink } from '#app/foundation/native/call-link.tsx';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { readCarts, type ShopCart } from './records.ts';
import { ShopLoading } from './shop-loading.tsx';

/** What was put into the shop's carts and never ordered. */
export function CartsTab() {
  const carts = useServiceData<ShopCart[], ShopCart[]>('/shopify/inbox/carts', { accept: readCarts, on401: 'refuse' });
  // Carts that are there are shown even when a load has failed, with the failure above them. An
  // empty list counts as loaded too and goes on to `CartTable`, which has the words for it.
  return (
    <div className="flex flex-col gap-3">
      <FailedLoad loads={{ 'the carts': carts }} />
      {carts.data ? <CartTable carts={carts.data} /> : carts.isLoading && <ShopLoading />}
    </div>
  );
}

function CartTable({ carts }: { carts: ShopCart[] }) {
  // Has to stay above the early return: React needs the same hooks in the same order at every
  // render, also when the carts go from none to some.
  const { shown, end } = useGrowingList(carts, '');
  if (carts.length === 0) return <p className="py-10 text-center text-slate-600">No abandoned carts.</p>;
  // The lines of a cart become one text: two cards and one banner read "Card x2, Banner x1". A
  // cart without lines gets a dash, as do a missing phone, email and date.
  return (
    <div>
      <TableBox label="Abandoned carts">
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              <th>Customer</th>
              <th>Phone</th>
              <th>Email</th>
              <th>Date</th>
              <th>Items</th>
              <th className="amount">Total</th>
            </tr>
          </thead>
          <tbody>
            {shown.map(({ id, customer, updatedAt, lines, totalPrice }) => (
              <tr key={id}>
                <td>{customer.name || 'No name'}</td>
                <td>{customer.phone ? <CallLink number={customer.phone} /> : '—'}</td>
                <td>{customer.email || '—'}</td>
                <td>{formatDate(updatedAt, 'date time') || '—'}</td>
                <td>{lines.map(({ title, quantity }) => `${title} x${formatNumber(quantity)}`).join(', ') || '—'}</td>
                <td className="amount">{formatMoney(totalPrice, 'up-to-two')}</td>
              </tr>
            ))}
          </tbody>
        </table>
        <div ref={end} />
      </TableBox>
    </div>
  );
}
