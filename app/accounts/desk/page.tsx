/*
 * Puts the accounts desk into the dashboard frame and shows one of its tabs. The open tab comes
 * from `useDeskTab` and decides what `useDesk` is asked for; the resulting `desk` is then handed
 * to the tab counts, the load failures and most of the tab bodies. Receipt editing is held here
 * too, above the tabs, so that a tab can open a receipt and the editor is drawn once beside them
 * all. Tab bodies other than the order approval are imported on demand.
 */
import type { ReactNode } from 'react';
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ACCOUNTS_TABS, type AccountsTab, countedTabs, tabOptions } from './desk-tabs.ts';
import { LoadFailures } from './load-failures.tsx';
import { OrderApprovalTab } from './order-approval/order-approval-tab.tsx';
import { useReceiptEditing } from './receipt-editor/use-receipt-editing.ts';
import { PENDING_PATH, useDesk } from './use-desk.ts';
import { useDeskTab } from './use-desk-tab.ts';

/**
 * `late` gets a function and not a module, so the import starts when that function is called. Each
 * loader picks the named component out of the loaded module. `OrderApprovalTab` is imported
 * directly, as it is what the first view shows.
 */
const DispatchApprovalTab = late(
  async () => (await import('./dispatch-approval/dispatch-approval-tab.tsx')).DispatchApprovalTab,
);
const BillingGstTab = late(async () => (await import('./billing-gst/billing-gst-tab.tsx')).BillingGstTab);
const CustomerOutstandingTab = late(
  async () => (await import('./customer-outstanding/customer-outstanding-tab.tsx')).CustomerOutstandingTab,
);
const ReceiptsPendingTab = late(
  async () => (await import('./receipts-pending/receipts-pending-tab.tsx')).ReceiptsPendingTab,
);
const ReceiptHistoryTab = late(
  async () => (await import('./receipt-history/receipt-history-tab.tsx')).ReceiptHistoryTab,
);
const GatewayPaymentsTab = late(
  async () => (await import('./gateway-payments/gateway-payments-tab.tsx')).GatewayPaymentsTab,
);
const VendorStatementsTab = late(
  async () => (await import('./vendor-statements/vendor-statements-tab.tsx')).VendorStatementsTab,
);
const CommissionTab = late(async () => (await import('./commission/commission-tab.tsx')).CommissionTab);
const PaymentVerificationTab = late(
  async () => (await import('./payment-verification/payment-verification-tab.tsx')).PaymentVerificationTab,
);
const PaymentHistoryTab = late(
  async () => (await import('./payment-history/payment-history-tab.tsx')).PaymentHistoryTab,
);
const ExpenseTrackerTab = late(
  async () => (await import('./expense-tracker/expense-tracker-tab.tsx')).ExpenseTrackerTab,
);
/**
 * Needed once a receipt has been opened for editing, since it is drawn under that condition alone.
 */
const ReceiptEditor = late(async () => (await import('./receipt-editor/receipt-editor.tsx')).ReceiptEditor);

/**
 * React Router exposes a route's `handle` to code outside the page, which can thus learn the path
 * of the pending orders without drawing the page.
 */
export const handle = { firstPath: PENDING_PATH };

export default function AccountsPage() {
  return (
    <DashboardShell>
      <AccountsDesk />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each change of a tab. */
function AccountsDesk() {
  // `openTab` can be null, which means that no tab has been settled yet.
  const [openTab, setOpenTab] = useDeskTab();
  // Gets `openTab` itself, null included, and not the fallback `tab` below. The desk can therefore
  // tell an unsettled tab from a chosen "pending".
  const desk = useDesk(openTab);
  // One state for the orders, the receipts and the editor. Were each tab to call the hook itself,
  // a receipt opened there would not reach the editor at the foot of the page.
  const editing = useReceiptEditing();
  useStackedTables();

  // The first view shows the orders on their way.
  const tab = openTab ?? 'pending';
  // The tab bar and the phone's select are both made from this array, so their names and counts
  // can't drift apart.
  const tabs = countedTabs(desk);
  // The `Record` type demands a body for each tab id, so a new id without one doesn't compile. The
  // functions are called for all tabs on each render, which merely creates elements; whether one
  // is mounted is up to `KeptTab`.
  const bodies: Record<AccountsTab, () => ReactNode> = {
    pending: () => <OrderApprovalTab desk={desk} editing={editing} />,
    // Several tabs are told whether they are open, as being drawn and being in view aren't the
    // same here. The payment history, for one, passes it on to its loads.
    accounting: () => <BillingGstTab desk={desk} isOpen={tab === 'accounting'} />,
    outstanding: () => <CustomerOutstandingTab desk={desk} isOpen={tab === 'outstanding'} />,
    dispatch: () => <DispatchApprovalTab desk={desk} isOpen={tab === 'dispatch'} />,
    receipts: () => <ReceiptsPendingTab desk={desk} editing={editing} />,
    receipt_history: () => <ReceiptHistoryTab desk={desk} />,
    razorpay_payments: () => <GatewayPaymentsTab isOpen={tab === 'razorpay_payments'} />,
    // Gets the very object whose `choice` widens the page below.
    commission: () => <CommissionTab commission={desk.commission} />,
    vendors: () => <VendorStatementsTab desk={desk} isOpen={tab === 'vendors'} />,
    payment_verification: () => <PaymentVerificationTab desk={desk} isOpen={tab === 'payment_verification'} />,
    payment_history: () => <PaymentHistoryTab desk={desk} isOpen={tab === 'payment_history'} />,
    expense_tracker: () => <ExpenseTrackerTab isOpen={tab === 'expense_tracker'} />,
  };

  // A commission sheet has more columns than anything else here.
  const isWide = tab === 'commission' && desk.commission.choice !== null;

  // The width limit goes only when a commission sheet is chosen: on the commission tab with
  // `choice` null, the page keeps `max-w-7xl`. The phone's select shows "pending" while `openTab`
  // is null but is disabled until then. The editor is outside `Tabs`, so changing the tab doesn't
  // unmount it.
  return (
    <div className={classNames('mx-auto flex flex-col gap-4 p-4 phone:p-3', !isWide && 'max-w-7xl')}>
      <header>
        <h1 className="font-semibold text-xl">Accounts</h1>
        <p className="text-slate-500">Approve orders, dispatch, and manage vendor payments.</p>
      </header>
      <PoliciesWidget moduleTag="ACCOUNTS" />
      <LoadFailures desk={desk} />
      <Tabs
        cornerCounts
        label="Accounts"
        tabs={tabs}
        active={tab}
        onChange={setOpenTab}
        phoneChoice={
          <MobileSelect
            className="field-box"
            ariaLabel="Choose section"
            placeholder="Choose section"
            disabled={openTab === null}
            options={tabOptions(tabs)}
            value={tab}
            onChange={setOpenTab}
          />
        }
      >
        {ACCOUNTS_TABS.map(({ id }) => (
          <KeptTab key={id} isOpen={id === tab}>
            {bodies[id]()}
          </KeptTab>
        ))}
      </Tabs>
      {editing.receipt && <ReceiptEditor receipt={editing.receipt} editing={editing} desk={desk} />}
    </div>
  );
}
