/*
 * Loads the order named by `id` in the address, together with the products, and opens the edit
 * form on it. The answer passes through `readOrderDetail`, so the form gets the fields in their
 * read shape and not as the service sent them.
 */
import { useSearchParams } from 'react-router';
import { useProducts } from '#app/business/products/use-products.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { FormHeader } from '#app/orders/change-form/form-header.tsx';
import { FormLoading } from '#app/orders/change-form/form-loading.tsx';
import { FormNotLoaded } from '#app/orders/change-form/form-not-loaded.tsx';
import { useWasLoaded } from '#app/orders/change-form/use-was-loaded.ts';
import { EditForm } from './edit-form.tsx';
import { type LoadedOrder, type OrderDetail, readOrderDetail } from './records.ts';

export default function EditOrderPage() {
  const [address] = useSearchParams();
  const id = address.get('id');
  // The key mounts `EditOrder` afresh for another id, so no state of one order is carried into the
  // next. Without an id nothing is requested.
  return <DashboardShell>{id ? <EditOrder key={id} id={id} /> : <FormLoading />}</DashboardShell>;
}

function EditOrder({ id }: { id: string }) {
  const order = useServiceData<OrderDetail, LoadedOrder>(`/orders/${encodeURIComponent(id)}/detail`, {
    accept: readOrderDetail,
  });
  const products = useProducts();
  const wasLoaded = useWasLoaded(order, products);
  // Once past this, the form and the error can both be there: each depends on its own field.
  if (!wasLoaded || !(order.data || order.error)) return <FormLoading />;

  return (
    <div className="flex flex-col gap-3 p-3 pb-0">
      <FormHeader
        title={order.data ? `Edit Order #${order.data.orderNumber}` : 'Edit Order'}
        text="Only editable before accounts approval"
      />
      {order.data && <EditForm id={id} order={order.data} products={products} />}
      {order.error && <FormNotLoaded error={order.error} refused="Could not load order" onRetry={order.reload} />}
    </div>
  );
}
