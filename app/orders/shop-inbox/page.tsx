/*
 * The page of the online shop's inbox, with one tab for its orders and one for its abandoned
 * carts. The chosen tab is held here and decides which `KeptTab` is open; each tab's content loads
 * its own data.
 */
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { CartsTab } from './carts-tab.tsx';
import { FIRST_SHOP_ORDERS, OrdersTab } from './orders-tab.tsx';

const TABS = [
  { id: 'orders', label: 'Orders' },
  { id: 'carts', label: 'Abandoned Carts' },
] as const;

/**
 * The path comes from the orders tab itself, so that it is the very string which that tab asks for
 * with its first filter. Written out again here, the two could drift apart.
 */
export const handle = { firstPath: FIRST_SHOP_ORDERS };

export default function ShopInboxPage() {
  useStackedTables();
  const [tab, setTab] = useListView<(typeof TABS)[number]['id']>('tab', 'orders');
  return (
    <DashboardShell>
      <div className="flex flex-col gap-3 p-3">
        <header>
          <h1 className="font-semibold text-xl">Shopify</h1>
          <p className="text-slate-500">Orders become ERP orders only after approval</p>
        </header>
        <Tabs label="Shopify inbox" tabs={TABS} active={tab} onChange={setTab}>
          <KeptTab isOpen={tab === 'orders'}>
            <OrdersTab />
          </KeptTab>
          <KeptTab isOpen={tab === 'carts'}>
            <CartsTab />
          </KeptTab>
        </Tabs>
      </div>
    </DashboardShell>
  );
}
