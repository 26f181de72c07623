/*
 * Opens the correction form for the item named by `itemId` in the address. `useItem` and
 * `useProducts` load side by side, and the form appears once the loading has settled. If the
 * service can't be reached, an error with a retry is shown; if it refuses the item, `useItem`
 * leads away.
 */
import { useSearchParams } from 'react-router';
import { useProducts } from '#app/business/products/use-products.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { FormHeader } from '#app/orders/change-form/form-header.tsx';
import { FormLoading } from '#app/orders/change-form/form-loading.tsx';
import { FormNotLoaded } from '#app/orders/change-form/form-not-loaded.tsx';
import { useWasLoaded } from '#app/orders/change-form/use-was-loaded.ts';
import { ItemForm } from './item-form.tsx';
import { NO_ITEM } from './records.ts';
import { useItem } from './use-item.ts';

export default function SuperEditPage() {
  const [address] = useSearchParams();
  const itemId = address.get('itemId') ?? '';
  // The first view knows no address.
  const isAlive = useIsAlive();
  // The key makes another item start from scratch. `ItemForm` keeps the item it opened with in its
  // state and would otherwise go on showing the old one.
  return <DashboardShell>{isAlive ? <SuperEdit key={itemId} itemId={itemId} /> : <FormLoading />}</DashboardShell>;
}

function SuperEdit({ itemId }: { itemId: string }) {
  const item = useItem(itemId);
  const products = useProducts();
  const wasLoaded = useWasLoaded(item, products);
  // Without an id the form still appears, filled from `NO_ITEM`, and has nothing to wait for.
  const shown = itemId ? item.data : NO_ITEM;
  // A refused item has neither data nor `isOutOfReach`, so the loading view stays until the order
  // list takes over.
  if (itemId && !(wasLoaded && (shown || item.isOutOfReach))) return <FormLoading />;

  return (
    <div className="flex flex-col gap-3 p-3 pb-0">
      <FormHeader
        title={`Super-admin Edit — Order #${shown?.orderNo ?? ''}`}
        text="Editable any time before this item is dispatched."
      />
      {shown && <ItemForm itemId={itemId} item={shown} products={products} />}
      {item.error && <FormNotLoaded error={item.error} refused="Could not load item" onRetry={item.reload} />}
    </div>
  );
}
