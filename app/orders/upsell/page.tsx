/*
 * Loads the eligible orders and the products, and shows either the list to pick an order from or
 * the form for the picked one. The choice is kept in the page's state, and clearing it leads back
 * to the list.
 */
import { useState } from 'react';
import { useProducts } from '#app/business/products/use-products.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { FormHeader } from '#app/orders/change-form/form-header.tsx';
import { FormLoading } from '#app/orders/change-form/form-loading.tsx';
import { useWasLoaded } from '#app/orders/change-form/use-was-loaded.ts';
import { OrderChoice } from './order-choice.tsx';
import { readEligibleOrders, type UpsellEligibleOrder } from './records.ts';
import { UpsellForm } from './upsell-form.tsx';

export default function UpsellPage() {
  return (
    <DashboardShell>
      <UpsellOrder />
    </DashboardShell>
  );
}

function UpsellOrder() {
  const orders = useServiceData<UpsellEligibleOrder[], UpsellEligibleOrder[]>('/orders/upsell/eligible', {
    accept: readEligibleOrders,
  });
  const products = useProducts();
  // Kept here and not in the list, which is unmounted while the form is open, so the search is
  // still there after changing the order.
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<UpsellEligibleOrder | null>(null);
  // Prefers the order as last loaded, so a reload reaches the open form. An order that has dropped
  // out of the list falls back to the one that was picked, which keeps the form and what was typed
  // in it.
  const picked = chosen && (orders.data?.find(({ id }) => id === chosen.id) ?? chosen);
  if (!useWasLoaded(orders, products)) return <FormLoading />;

  return (
    <div className="flex flex-col gap-3 p-3 pb-0">
      <FormHeader
        title={picked ? `Upsell Order #${picked.orderNo}` : 'Upsell Order'}
        text="Increase quantity/rate or add items to an approved order. Goes to Accounts for approval."
      />
      {picked ? (
        <UpsellForm order={picked} products={products} reload={orders.reload} onChangeOrder={() => setChosen(null)} />
      ) : (
        <OrderChoice orders={orders} search={search} onSearch={setSearch} onPick={setChosen} />
      )}
    </div>
  );
}
