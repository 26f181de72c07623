/*
 * Draws the billing page inside the dashboard shell and decides which tabs a user gets. Below the
 * header stands a loading sign until the session user is known; the role then picks between the
 * estimates alone and the full set. The tab component holds what one tab body has to tell another
 * part of the page: the address reported by the company profile drives the warning above the
 * bodies, and the count of purchase changes goes through the parties tab to the creditors' view.
 */
import { type ReactNode, useState } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { BILLING_TABS, type BillingTab } from './billing-tabs.ts';
import { InvoicesTab } from './invoices/invoices-tab.tsx';

/**
 * The loaders stand at module level because a component made during a render would be a new type
 * every time, and React would throw away its state. The modules have named exports, so every
 * loader picks its component out of the import. InvoicesTab is imported directly, as it is the
 * default tab for most roles.
 */
const ReceiptsTab = late(async () => (await import('./receipts/receipts-tab.tsx')).ReceiptsTab);
const EstimatesTab = late(async () => (await import('./estimates/estimates-tab.tsx')).EstimatesTab);
const CompanyProfileTab = late(
  async () => (await import('./company-profile/company-profile-tab.tsx')).CompanyProfileTab,
);
const PartiesTab = late(async () => (await import('./parties/parties-tab.tsx')).PartiesTab);
const GstSummaryTab = late(async () => (await import('./gst-summary/gst-summary-tab.tsx')).GstSummaryTab);
/**
 * Not a tab of its own: it is handed to PartiesTab as the side of the creditors.
 */
const CreditorsView = late(async () => (await import('./creditors/creditors-view.tsx')).CreditorsView);
const PurchasesTab = late(async () => (await import('./purchases/purchases-tab.tsx')).PurchasesTab);

export default function BillingPage() {
  return (
    <DashboardShell>
      <Billing />
    </DashboardShell>
  );
}

function Billing() {
  const user = useSessionUser();
  // Also false while there is no user yet, so the header starts with the wording for the full set.
  // The tabs wait for the user, so their default is picked with the role known.
  const onlyEstimates = user?.role === 'SALES_AGENT';
  return (
    <div className="mx-auto flex max-w-7xl flex-col gap-4 p-4 phone:p-3">
      <header>
        <h1 className="font-semibold text-xl">Billing</h1>
        <p className="text-slate-500">
          {onlyEstimates
            ? 'Create and share estimates.'
            : 'Invoices, purchases, party ledgers, company profile, and GST reporting.'}
        </p>
      </header>
      {/* Who may see what is known once the page has come alive. */}
      {user ? <BillingTabs onlyEstimates={onlyEstimates} /> : <Loading />}
    </div>
  );
}

function BillingTabs({ onlyEstimates }: { onlyEstimates: boolean }) {
  // The default has to be a tab that passes the filter below. With 'invoices' for a user who has
  // the estimates alone, no id would equal the open tab and no body would show.
  const [tab, setTab] = useListView<BillingTab>('tab', onlyEstimates ? 'estimates' : 'invoices');
  /** As it stands in the company profile, also before it is saved; null until the profile has come. */
  const [companyAddress, setCompanyAddress] = useState<string | null>(null);
  /** How often the books of the vendors have changed since the page was opened. */
  const [purchaseCount, setPurchaseCount] = useState(0);
  useStackedTables();

  // Each tab loads its own records and keeps what is typed.
  const bodies: Record<BillingTab, ReactNode> = {
    invoices: <InvoicesTab />,
    receipts: <ReceiptsTab />,
    estimates: <EstimatesTab />,
    company_profile: <CompanyProfileTab onAddress={setCompanyAddress} />,
    purchases: <PurchasesTab onEntered={() => setPurchaseCount((count) => count + 1)} />,
    parties: <PartiesTab creditors={(search) => <CreditorsView {...search} purchaseCount={purchaseCount} />} />,
    gst_summary: <GstSummaryTab />,
  };

  // An element in bodies does nothing until it is rendered, so for a user with estimates alone the
  // other bodies are never mounted.
  const tabs = BILLING_TABS.filter(({ id }) => !onlyEstimates || id === 'estimates');
  // The address has three states: null means still coming, '' shows the warning, and a text such
  // as 'MG Road' shows nothing. The profile's body has to be there from the start, or its address
  // would be unknown until somebody opened that tab.
  return (
    <Tabs
      label="Billing"
      tabs={tabs.map(({ id, label, Glyph }) => ({
        id,
        label: (
          <>
            <Glyph className="size-4 shrink-0" aria-hidden />
            {label}
          </>
        ),
      }))}
      active={tab}
      onChange={setTab}
    >
      <LatePlace name="profile warning" isComing={companyAddress === null} usual="hidden">
        {companyAddress === '' && (
          <Notice tone="warning">
            Company Profile isn't filled in yet — invoices will print with blank company details until you set it up in
            the{' '}
            <button type="button" className="font-semibold underline" onClick={() => setTab('company_profile')}>
              Company Profile
            </button>{' '}
            tab.
          </Notice>
        )}
      </LatePlace>
      {tabs.map(({ id }) => (
        // The purchases are asked for when somebody looks at them, all else with the page.
        <KeptTab key={id} isOpen={id === tab} fromStart={id !== 'purchases'}>
          {bodies[id]}
        </KeptTab>
      ))}
    </Tabs>
  );
}
