/*
 * Draws the reports page: filters, a CSV button, one notice at most, and the rows. All state comes
 * from a single useReport call, whose result the filters get whole and the results in parts.
 */
import { Download, FileSpreadsheet } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { ReportFilters } from './report-filters.tsx';
import { ReportResults } from './report-results.tsx';
import { useReport } from './use-report.ts';

export default function ReportsPage() {
  return (
    <DashboardShell>
      <Reports />
    </DashboardShell>
  );
}

function Reports() {
  // Call this once only and pass it on: a second call in a child would have its own state, and the
  // filters would no longer steer these rows.
  const report = useReport();
  // A download problem hides a load problem while both stand. The results aren't told of loading
  // while a load problem stands, so a retry shows as busy in the notice and not as a second
  // loading sign below it.
  return (
    <div className="mx-auto flex max-w-7xl flex-col gap-4 p-4 phone:p-3">
      <header className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h1 className="flex items-center gap-2 font-semibold text-xl">
            <FileSpreadsheet className="size-5 text-slate-500" aria-hidden />
            Reports
          </h1>
          <p className="text-slate-500">
            Generate order, vendor, and production stage reports for review or Excel work.
          </p>
        </div>
        <Button onClick={report.download} busy={report.isDownloading}>
          {!report.isDownloading && <Download className="size-4" aria-hidden />}
          CSV
        </Button>
      </header>
      <ReportFilters report={report} />
      {report.downloadProblem ? (
        <Notice tone="error">{report.downloadProblem}</Notice>
      ) : (
        report.loadProblem && (
          <RetryNotice busy={report.isLoading} onRetry={report.load}>
            {report.loadProblem}
          </RetryNotice>
        )
      )}
      <ReportResults
        rows={report.rows}
        isLoading={report.isLoading && !report.loadProblem}
        isOutdated={report.isOutdated}
      />
    </div>
  );
}
