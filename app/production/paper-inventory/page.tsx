/*
 * Shows the paper inventory behind four tabs and keeps the state that outlives a change of tab.
 * The vendors and the purchase orders are requested whichever tab is open, while the statement and
 * the transactions are enabled only while their own tab is. The open tab picks both the element
 * beside the title and the content under the tabs. The purchase order form lies over all of this:
 * its subject is 'new' or the order to edit, and saving closes it and reloads the orders and the
 * statement.
 */
import { Plus } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { readVendors } from '#app/business/vendors/vendors.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { type Tab, Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { PaperHeader } from './paper-header.tsx';
import { usePressRecords } from './press-stock/use-press-records.ts';
import { PurchasesTab } from './purchases/purchases-tab.tsx';
import { type PaperPurchaseOrder, readPaperTransactions, readPurchaseOrders, readStatements } from './records.ts';

/**
 * The dynamic imports keep the form and three of the tabs out of the page's own module.
 * PurchasesTab is imported directly, as the page opens with it.
 */
const PurchaseOrderForm = late(async () => (await import('./purchases/purchase-order-form.tsx')).PurchaseOrderForm);
const StatementTab = late(async () => (await import('./press-stock/statement-tab.tsx')).StatementTab);
const TransactionsTab = late(async () => (await import('./press-stock/transactions-tab.tsx')).TransactionsTab);
const StickerStockTab = late(async () => (await import('./sticker-stock/sticker-stock-tab.tsx')).StickerStockTab);

type PaperTab = 'purchases' | 'statement' | 'transactions' | 'in-house';

const TABS: Tab<PaperTab>[] = [
  { id: 'purchases', label: 'Purchase Orders' },
  { id: 'statement', label: 'Press Statement' },
  { id: 'transactions', label: 'Transaction History' },
  { id: 'in-house', label: 'In-House Stock' },
];

export default function PaperInventoryPage() {
  return (
    <DashboardShell>
      <PaperInventory />
    </DashboardShell>
  );
}

function PaperInventory() {
  useStackedTables();
  // The Tabs handler is the one place that sets it. It ignores the tab that is already open and
  // waits for mayLeave, whose refusal leaves the tab as it was.
  const [tab, setTab] = useState<PaperTab>('purchases');
  const vendorList = useServiceData('/paper-inventory/vendors', { accept: readVendors });
  // Until the vendors have come this is an empty list, so the tabs can draw at once and their
  // press filter offers no more than All Presses.
  const vendors = vendorList.data ?? [];
  const orders = useServiceData('/paper-inventory/purchase-orders', { accept: readPurchaseOrders });
  const statement = usePressRecords('/paper-inventory/statement', tab === 'statement', readStatements);
  const transactions = usePressRecords('/paper-inventory/transactions', tab === 'transactions', readPaperTransactions);
  const form = useOpenDialog<PaperPurchaseOrder | 'new'>();
  const reloadPaper = () => {
    orders.reload();
    statement.reload();
  };

  // Keyed by PaperTab, so a new tab id does not compile until it has an entry here and in content;
  // null means nothing beside the title.
  const beside: Record<PaperTab, ReactNode> = {
    purchases: (
      <Button tone="primary" onClick={() => form.open('new')}>
        <Plus className="size-4" aria-hidden /> New Purchase Order
      </Button>
    ),
    statement: (
      <Button busy={statement.isReloading} onClick={statement.reload}>
        Refresh
      </Button>
    ),
    transactions: null,
    'in-house': <Badge tone="yellow">12×18 Sticker Sheets</Badge>,
  };
  // Functions and not elements: Boundary is handed the open tab's alone, so the other tabs are not
  // even built.
  const content: Record<PaperTab, () => ReactNode> = {
    purchases: () => <PurchasesTab orders={orders} onEdit={form.open} />,
    statement: () => <StatementTab statement={statement} vendors={vendors} />,
    transactions: () => <TransactionsTab transactions={transactions} vendors={vendors} />,
    'in-house': () => <StickerStockTab />,
  };

  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <PaperHeader>{beside[tab]}</PaperHeader>
      <FailedLoad loads={{ 'the vendors': vendorList }} />
      <Tabs
        label="Paper Inventory"
        tabs={TABS}
        active={tab}
        onChange={async (next) => next !== tab && (await mayLeave('Discard')) && setTab(next)}
      >
        <Boundary view={tab}>{content[tab]}</Boundary>
      </Tabs>
      {form.subject && (
        <PurchaseOrderForm
          order={form.subject === 'new' ? null : form.subject}
          orders={orders}
          vendorList={vendorList}
          onClose={form.close}
          onSaved={() => {
            form.close();
            // onLost runs the same reload but does not close the form.
            reloadPaper();
          }}
          onLost={reloadPaper}
        />
      )}
    </div>
  );
}
