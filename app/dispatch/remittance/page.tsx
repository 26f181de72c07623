/*
 * Puts together the COD remittance page: header, import panel, counts, and a tab for each state of
 * the rows and for the past imports. `useView` holds which tab, import and search are shown; its
 * `list` drives `useRows` and its `sessionId` drives `useOverview`. Posting, attaching and
 * importing work on top of these loads and have them read again after a change. Their hooks are
 * called here and not in the tabs or the panel, so what they hold outlasts a change of tab.
 */
import { Upload } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { tabCount } from '#app/foundation/ui/lists/tab-count.ts';
import { type Tab, Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ImportResult } from './import/import-result.tsx';
import { useImport } from './import/use-import.ts';
import { FixUnmatchedButton } from './import-history/fix-unmatched-button.tsx';
import { useAttach } from './import-history/use-attach.ts';
import { PostedTab } from './posted-tab.tsx';
import { usePosting } from './ready-to-post/use-posting.ts';
import { countOf } from './records.ts';
import { RejectedTab } from './rejected-tab.tsx';
import { RemittanceHeader } from './remittance-header.tsx';
import { ReviewTab } from './review/review-tab.tsx';
import { RowPaging } from './rows/row-paging.tsx';
import { useRows } from './rows/use-rows.ts';
import { SummaryCards } from './summary-cards.tsx';
import { useOverview } from './use-overview.ts';
import { type RemittanceTab, useView } from './use-view.ts';

/**
 * These three parts are named only inside `import()`, so that their code can be loaded apart from
 * the page. A static import of one of them here would pull it back into the page's own code.
 */
const ImportPanel = late(async () => (await import('./import/import-panel.tsx')).ImportPanel);
const ReadyTab = late(async () => (await import('./ready-to-post/ready-tab.tsx')).ReadyTab);
const ImportHistoryTab = late(async () => (await import('./import-history/import-history-tab.tsx')).ImportHistoryTab);

export default function RemittancePage() {
  return (
    <DashboardShell>
      <RemittanceImport />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with the rows. */
function RemittanceImport() {
  useStackedTables();
  const view = useView();
  // Depends on the view, so `useView` has to run first; the rows and the overview in turn come
  // before the hooks that reload them.
  const overview = useOverview(view.sessionId);
  const { sessions, summary } = overview;
  const rows = useRows(view.list);
  const posting = usePosting(rows, overview);
  // An attach can match rows that needed review, which changes both the listed rows and the
  // counts. Both are loaded again, and the promise covers the two together.
  const attach = useAttach(() => Promise.all([rows.reload(), overview.reload()]));
  // Governs only whether the panel is drawn. The chosen files live in `upload` below, so they are
  // still there when the panel is opened again.
  const [isImportOpen, setIsImportOpen] = useState(false);
  const upload = useImport({
    sessions,
    // Leads the user to the next piece of work: with `needsReview` at 2 the tab "Needs Review"
    // opens for the new import, with 0 it is "Ready to Post".
    onImported: ({ sessionId, needsReview }) => {
      view.open(needsReview > 0 ? 'NEEDS_REVIEW' : 'MATCHED', sessionId);
      sessions.reload();
    },
    // Whether the service took the import is open here, so the rows and the overview are both read
    // again. The view stays where it is, as there is no result to lead to.
    onLost: () => Promise.all([rows.reload(), overview.reload()]),
  });

  // The ids are what the content below compares with `view.tab`, so a new tab needs an entry here
  // and a branch there. Only "Needs Review" carries a count, taken from the summary.
  const tabs: Tab<RemittanceTab>[] = [
    {
      id: 'NEEDS_REVIEW',
      label: 'Needs Review',
      count: tabCount(summary, (counts) => countOf(counts, 'NEEDS_REVIEW')),
    },
    { id: 'MATCHED', label: 'Ready to Post' },
    { id: 'POSTED', label: 'Posted' },
    { id: 'REJECTED', label: 'Rejected' },
    { id: 'IMPORT_HISTORY', label: 'Import History' },
  ];
  // What the four tabs of rows have in common. The import history takes none of it, as it lists
  // `sessions`.
  const listed = { rows, search: view.search };
  // The summary cards are drawn while the counts are still loading, and stay if a later load fails
  // but older counts are at hand. They are left out only when there is an error and no data, where
  // `FailedLoad` speaks for them. The search box goes with the rows: it is left out when
  // `view.list` is null.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <RemittanceHeader sessions={sessions.data ?? []} sessionId={view.sessionId} onSession={view.setSessionId}>
        <FixUnmatchedButton attach={attach} />
        <Button
          boxes="unused"
          tone="primary"
          aria-expanded={isImportOpen}
          onClick={() => setIsImportOpen(!isImportOpen)}
        >
          <Upload className="size-4" aria-hidden /> Import Reports
        </Button>
      </RemittanceHeader>
      {isImportOpen && <ImportPanel upload={upload} />}
      {upload.result && <ImportResult result={upload.result} onClose={upload.closeResult} />}
      <FailedLoad loads={{ 'the imports': sessions, 'the counts': summary }} />
      {(summary.data || !summary.error) && <SummaryCards summary={summary.data} />}
      <Tabs label="COD remittance" tabs={tabs} active={view.tab} onChange={view.setTab}>
        {view.list !== null && (
          <div className="max-w-md phone:max-w-none">
            <SearchBox
              label="Search the rows"
              placeholder="Search AWB, mobile, name, order #..."
              value={view.typed}
              onChange={view.setTyped}
              onEnter={view.searchNow}
              clearable
            />
          </div>
        )}
        {/* Another list starts afresh: nothing selected, no panel open. */}
        <Boundary key={view.list}>
          {view.tab === 'NEEDS_REVIEW' && <ReviewTab {...listed} overview={overview} />}
          {view.tab === 'MATCHED' && <ReadyTab {...listed} posting={posting} />}
          {view.tab === 'POSTED' && <PostedTab {...listed} />}
          {view.tab === 'REJECTED' && <RejectedTab {...listed} />}
          {view.tab === 'IMPORT_HISTORY' && (
            <ImportHistoryTab
              sessions={sessions}
              attach={attach}
              onOpen={(sessionId) => view.open('NEEDS_REVIEW', sessionId)}
            />
          )}
        </Boundary>
        <RowPaging rows={rows} />
      </Tabs>
    </div>
  );
}
