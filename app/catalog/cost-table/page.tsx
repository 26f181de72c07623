/*
 * Puts the cost table's tabs on one page and holds what they share: the products, the settings,
 * the open tab and the search text. Other tabs reach the slabs through `showSlabs`, which sets the
 * search and the tab together. Each render calls every tab's function with whether that tab is
 * open, and the tabs that load data of their own pass this on to their loads. Saving in an audit
 * tab reloads the products, which the slab list and the margin checker also read.
 */
import type { ReactNode } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { CostSlabsTab } from './cost-slabs/cost-slabs-tab.tsx';
import { CostTableHeader } from './cost-table-header.tsx';
import { COST_TABLE_TABS, type CostTableTab } from './records.ts';
import { useSlabImport } from './slab-import/use-slab-import.ts';
import { PRODUCTS_PATH, useProducts } from './use-products.ts';
import { useSettings } from './use-settings.ts';

/**
 * The tabs wrapped in `late` are fetched by dynamic import, while the slab list, the default tab,
 * comes with the page. They are made once at module level: made inside the component, each render
 * would give a new component type, and React would discard the tab's state.
 */
const OrdersWithoutCostTab = late(
  async () => (await import('./order-audits/orders-without-cost-tab.tsx')).OrdersWithoutCostTab,
);
const OrdersWithoutRateTab = late(
  async () => (await import('./order-audits/orders-without-rate-tab.tsx')).OrdersWithoutRateTab,
);
const IncreasedCostTab = late(async () => (await import('./order-audits/increased-cost-tab.tsx')).IncreasedCostTab);
const AgencyRatesTab = late(async () => (await import('./agency-rates/agency-rates-tab.tsx')).AgencyRatesTab);
const ProfitTab = late(async () => (await import('./profit/profit-tab.tsx')).ProfitTab);
const MarginCheckerTab = late(async () => (await import('./margin-checker/margin-checker-tab.tsx')).MarginCheckerTab);
const SettingsTab = late(async () => (await import('./settings/settings-tab.tsx')).SettingsTab);

export const handle = { firstPath: PRODUCTS_PATH };

export default function CostTablePage() {
  return (
    <DashboardShell>
      <CostTable />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each key in the search. */
function CostTable() {
  const products = useProducts();
  const settings = useSettings();
  const [openTab, setOpenTab] = useListView<CostTableTab>('tab', 'table');
  const [search, setSearch] = useListView('search', '');
  useStackedTables();

  // Starts both loads at once and settles when both have; the header, the import and the slab list
  // all use it.
  const reloadProducts = () => Promise.all([products.reload(), settings.reload()]);
  // The result of an import shows above the products.
  const slabImport = useSlabImport(products.list, () => setOpenTab('table'), reloadProducts);
  // The profit tab passes a product's code to find that product, or an empty text, which clears an
  // earlier search and so shows the whole list.
  const showSlabs = (text: string) => {
    setSearch(text);
    setOpenTab('table');
    // Whoever was further down would land in the middle of the list.
    window.scrollTo(0, 0);
  };

  // The `Record` over the tab ids makes a tab added to `COST_TABLE_TABS` a type error until it has
  // an entry here. They are functions, not elements, so that each can be told whether it is open:
  // with 'rates' open, `rates` gets true and `profit` gets false.
  const tabs: Record<CostTableTab, (isOpen: boolean) => ReactNode> = {
    table: () => (
      <CostSlabsTab
        products={products}
        settings={settings}
        importResult={slabImport.result}
        search={search}
        onSearch={setSearch}
        onReload={reloadProducts}
        onShowSettings={() => setOpenTab('settings')}
      />
    ),
    // A slab saved here changes only products, so the settings aren't loaded again.
    orders: (isOpen) => <OrdersWithoutCostTab isOpen={isOpen} onSaved={products.reload} />,
    rates: (isOpen) => <OrdersWithoutRateTab isOpen={isOpen} onSaved={products.reload} />,
    increased: (isOpen) => <IncreasedCostTab isOpen={isOpen} />,
    agencyRates: (isOpen) => <AgencyRatesTab isOpen={isOpen} />,
    profit: (isOpen) => <ProfitTab isOpen={isOpen} onShowSlabs={showSlabs} />,
    checker: () => <MarginCheckerTab products={products.list} />,
    settings: () => <SettingsTab settings={settings} />,
  };

  // The order of `COST_TABLE_TABS` rules both the tab strip and the contents below it. The id as
  // key ties each content's state to its tab.
  return (
    <div className="mx-auto flex max-w-7xl flex-col gap-4 p-4 phone:p-3">
      <CostTableHeader products={products} slabImport={slabImport} onReload={reloadProducts} />
      <Tabs label="Cost table" tabs={COST_TABLE_TABS} active={openTab} onChange={setOpenTab}>
        <FailedLoad loads={{ 'the products': products, 'the settings': settings }} />
        {COST_TABLE_TABS.map(({ id }) => (
          <KeptTab key={id} isOpen={id === openTab}>
            {tabs[id](id === openTab)}
          </KeptTab>
        ))}
      </Tabs>
    </div>
  );
}
