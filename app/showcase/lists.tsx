/*
 * Shows a list of orders that is searched and grows five at a time. What is typed settles into a
 * second value, and that value goes into the address the paged list loads from. The list in turn
 * feeds the rows, the count and the buttons below. Only the settled value reaches the address, so
 * a keystroke alone asks for nothing.
 */
import { useState } from 'react';
import { usePagedList } from '#app/foundation/service/use-paged-list.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Row, Section } from './section.tsx';

type Order = { id: string; orderNo: string; customerName: string };

/** The sandbox's orders, a few at a time. */
export function Lists() {
  const [typed, setTyped] = useState('');
  // Enter calls searchNow, so a search needn't wait for the rest to end.
  const [search, searchNow] = useSettled(typed, 400);
  // The search is encoded because it may hold signs with a meaning in an address: "A&B" goes out
  // as A%26B, where a bare & would end the parameter after the A.
  const orders = usePagedList<Order>(
    (page) => `/orders?page=${page}&limit=5&status=ALL&search=${encodeURIComponent(search)}`,
    { keepPrevious: true },
  );
  // Typed and settled text differ from the first keystroke until the rest is over, so the list
  // dims before a request is under way; isReloading covers the request after that.
  const isSearching = typed !== search || orders.isReloading;
  return (
    <Section title="A list that grows">
      <SearchBox
        label="Search a growing list"
        placeholder="Searches after a rest, or on Enter…"
        value={typed}
        onChange={setTyped}
        onEnter={searchNow}
      />
      <FailedLoad loads={{ 'the orders': orders }} />
      {!orders.data && orders.isReloading && <Loading />}
      <ul aria-label="Orders" aria-busy={isSearching} className={isSearching ? 'opacity-50' : ''}>
        {orders.data?.map(({ id, orderNo, customerName }) => (
          <li key={id}>
            {orderNo} · {customerName}
          </li>
        ))}
      </ul>
      <Row>
        {isSearching ? 'Searching…' : `Showing ${orders.data?.length ?? 0} of ${orders.total}`}
        {orders.hasMore && (
          <Button small busy={orders.isLoadingNext} onClick={orders.loadNext}>
            Load next 5 orders
          </Button>
        )}
        <Button small onClick={orders.reload}>
          Reload
        </Button>
      </Row>
    </Section>
  );
}
