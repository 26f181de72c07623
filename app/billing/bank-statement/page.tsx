/*
 * Puts together the bank statement page: header, import banners, totals, tabs and the mapping
 * dialog. `BankStatement` holds what these share, namely the statement, the running import, the
 * rules and the line being mapped, and hands it down. The ledger and the review queue both pass a
 * line up through `mapping.open`, which brings up the same dialog, and a sent mapping is reported
 * back to the statement through `tellChange`.
 */
import type { ReactNode } from 'react';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ImportBanners } from './import-banners.tsx';
import { LedgerTab } from './ledger/ledger-tab.tsx';
import type { StatementLine } from './records.ts';
import { useRules } from './rules/use-rules.ts';
import { StatementHeader } from './statement-header.tsx';
import { SummaryCards } from './summary-cards.tsx';
import { useImport } from './use-import.ts';
import { useStatement } from './use-statement.ts';

/**
 * Each of these modules is loaded by its own dynamic import, whereas the ledger, the default tab,
 * comes with the page. The loaders pick the component by name because `late` is given the
 * component, not the module.
 */
const ReviewTab = late(async () => (await import('./review/review-tab.tsx')).ReviewTab);
const RuleMapTab = late(async () => (await import('./rules/rule-map-tab.tsx')).RuleMapTab);
const ExpenseMapTab = late(async () => (await import('./rules/expense-map-tab.tsx')).ExpenseMapTab);
const ImportHistoryTab = late(async () => (await import('./import-history-tab.tsx')).ImportHistoryTab);
const MapTransactionDialog = late(
  async () => (await import('./mapping/map-transaction-dialog.tsx')).MapTransactionDialog,
);

/**
 * Each id needs an entry in `tabs` below, since the active tab is found by comparing ids.
 */
type StatementTab = 'ledger' | 'review' | 'vendor-mapping' | 'expense-mapping' | 'user-mapping' | 'sessions';

export default function BankStatementPage() {
  return (
    <DashboardShell>
      <BankStatement />
    </DashboardShell>
  );
}

function BankStatement() {
  const [tab, setTab] = useListView<StatementTab>('tab', 'ledger');
  const statement = useStatement();
  const fileImport = useImport(statement);
  const rules = useRules();
  // The line being mapped. Without a subject the dialog is unmounted, so the next line starts with
  // a draft of its own.
  const mapping = useOpenDialog<StatementLine>();
  useStackedTables();

  const { accounts, summary } = statement;
  // Zero until the summary has come; the tab then gets null as its count.
  const needsReview = summary.data?.needsReview ?? 0;
  // The tabs that get `statement` are also told whether they are the open one.
  const tabs: { id: StatementTab; label: string; count?: number | null; body: ReactNode }[] = [
    {
      id: 'ledger',
      label: 'Ledger',
      body: <LedgerTab statement={statement} rules={rules} isOpen={tab === 'ledger'} onMap={mapping.open} />,
    },
    {
      id: 'review',
      label: 'Review Queue',
      count: needsReview > 0 ? needsReview : null,
      body: <ReviewTab statement={statement} isOpen={tab === 'review'} onMap={mapping.open} />,
    },
    { id: 'vendor-mapping', label: 'Vendor Map', body: <RuleMapTab {...rules.ofVendors} /> },
    { id: 'expense-mapping', label: 'Expense Map', body: <ExpenseMapTab categories={rules.categories} /> },
    { id: 'user-mapping', label: 'Employee Map', body: <RuleMapTab {...rules.ofEmployees} /> },
    {
      id: 'sessions',
      label: 'Import History',
      body: <ImportHistoryTab statement={statement} isOpen={tab === 'sessions'} />,
    },
  ];

  // The cards show while the summary is still loading, and stay if a later loading fails but data
  // is there. They are left out only after an error with nothing to show.
  return (
    <div className="mx-auto flex max-w-7xl flex-col gap-4 p-4 phone:p-3">
      <StatementHeader statement={statement} fileImport={fileImport} />
      <ImportBanners fileImport={fileImport} />
      <FailedLoad loads={{ 'the accounts': accounts, 'the balance and the totals': summary }} />
      {(summary.data || !summary.error) && <SummaryCards summary={summary.data} />}
      <Tabs label="Bank Statement" tabs={tabs} active={tab} onChange={setTab}>
        {tabs.map(({ id, body }) => (
          <KeptTab key={id} isOpen={id === tab}>
            {body}
          </KeptTab>
        ))}
      </Tabs>
      {mapping.subject && (
        <MapTransactionDialog
          line={mapping.subject}
          rules={rules}
          onClose={mapping.close}
          onSent={statement.tellChange}
        />
      )}
    </div>
  );
}
