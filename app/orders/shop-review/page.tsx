/*
 * Shows the shop order whose id stands in the address, inside the dashboard frame. The id is read
 * once the page is alive in the browser; then the order and the products are loaded side by side
 * and handed to the review. The same reload serves the retry button and the refresh after a
 * decision.
 */
import { useSearchParams } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ShopLoading } from '#app/orders/shop-inbox/shop-loading.tsx';
import { InboxButton } from './inbox-button.tsx';
import {
  type ListedProduct,
  readListedProducts,
  readShopOrder,
  type SentProduct,
  type SentShopOrder,
  type ShopifyInboxOrder,
} from './records.ts';
import { Review } from './review.tsx';

export default function ShopReviewPage() {
  useStackedTables();
  return (
    <DashboardShell>
      <div className="p-3">
        <ChosenOrder />
      </div>
    </DashboardShell>
  );
}

function ChosenOrder() {
  const isAlive = useIsAlive();
  const [address] = useSearchParams();
  const id = address.get('id');
  // Only the browser knows the whole address.
  if (!isAlive) return <ShopLoading />;
  // The key mounts a fresh component for another id, so choices made for one order can't carry
  // over to the next.
  if (id) return <LoadedOrder key={id} id={id} />;
  return (
    <Notice tone="error" actions={<InboxButton />}>
      No order selected
    </Notice>
  );
}

function LoadedOrder({ id }: { id: string }) {
  // The id comes from the address and is encoded to stay one path segment: 'a/b' becomes 'a%2Fb'.
  const order = useServiceData<SentShopOrder, ShopifyInboxOrder>(`/shopify/inbox/orders/${encodeURIComponent(id)}`, {
    accept: readShopOrder,
    on401: 'refuse',
  });
  const products = useServiceData<(SentProduct & { name: string })[], ListedProduct[]>('/products', {
    accept: readListedProducts,
    on401: 'refuse',
  });
  // Reloads both at once and waits for both, but returns only the order, which is what onDecided
  // promises to its caller.
  const reload = async () => {
    const [{ data }] = await Promise.all([order.reload(), products.reload()]);
    return data;
  };

  // Only the order is waited for. The products may still be loading when the review appears, and
  // LineTable copes with that.
  if (!order.data && !order.error) return <ShopLoading />;
  return (
    <>
      {order.error && (
        <RetryNotice busy={order.isReloading} onRetry={reload}>
          {order.error.message || 'Could not load this Shopify order'}
        </RetryNotice>
      )}
      {order.data && (
        // Also after a decision that was taken: what is known from before could be decided once more. What was chosen stays.
        <div hidden={order.error !== null}>
          <Review order={order.data} products={products} onDecided={reload} />
        </div>
      )}
    </>
  );
}
