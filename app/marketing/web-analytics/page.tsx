import { RefreshCw } from 'lucide-react';
import { PRINTED_BY_DOMAIN } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { type Period, useWebReport, type WebReport } from './use-web-report.ts';

const PERIODS: { value: Period; label: string }[] = [
  { value: '7', label: '7 days' },
  { value: '28', label: '28 days' },
  { value: '90', label: '90 days' },
];

export default function WebAnalyticsPage() {
  return (
    <DashboardShell>
      <WebAnalytics />
    </DashboardShell>
  );
}

function WebAnalytics() {
  const { period, choose, load, synced, isBusy, refresh } = useWebReport();
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-start justify-between gap-3">
        <div className="min-w-0 flex-1 basis-72 phone:basis-full">
          <h1 className="font-semibold text-xl">Web Analytics</h1>
          <p className="break-words text-slate-500 phone:text-xs">
            {PRINTED_BY_DOMAIN} · Google Analytics last synced {syncTime(synced?.analyticsSyncedAt)} · Search Console
            last synced {syncTime(synced?.searchConsoleSyncedAt)}
          </p>
        </div>
        <div className="flex gap-2">
          <ChoiceButtons
            label="Period"
            hidesLabel
            small
            className="grid-cols-3"
            choices={PERIODS}
            value={period}
            onChange={choose}
          />
          <Button small busy={isBusy} onClick={refresh}>
            <RefreshCw className="size-4" aria-hidden /> Refresh now
          </Button>
        </div>
      </header>
      <FailedLoad loads={{ 'the figures': load }} />
      {load.isLoading && <LoadingLine />}
      {load.data && <Report report={load.data} />}
    </div>
  );
}

function Report({ report }: { report: WebReport }) {
  const figures = [
    { label: 'Visitors', value: formatNumber(report.users) },
    { label: 'Sessions', value: formatNumber(report.sessions) },
    { label: 'Page views', value: formatNumber(report.pageViews) },
    { label: 'Clicks from Google', value: formatNumber(report.searchClicks) },
    { label: 'Shown on Google', value: formatNumber(report.searchImpressions) },
  ];
  return (
    <>
      <FigureCards figures={figures} className="grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))]" />
      <div className="grid grid-cols-3 items-start gap-4 phone:grid-cols-1 phone:gap-3">
        <Ranks
          title="Most read pages"
          counted="Views"
          rows={report.pages.map(({ path, views }) => ({ name: path, count: views }))}
        />
        <Ranks
          title="Where visitors come from"
          counted="Visitors"
          rows={report.sources.map(({ name, users }) => ({ name, count: users }))}
        />
        <Ranks
          title="What they searched on Google"
          counted="Clicks"
          rows={report.searches.map(({ query, clicks }) => ({ name: query, count: clicks }))}
        />
      </div>
    </>
  );
}

type RanksProps = { title: string; counted: string; rows: readonly { name: string; count: number }[] };

function Ranks({ title, counted, rows }: RanksProps) {
  return (
    <FormSection title={title}>
      {rows.length === 0 ? (
        <p className="text-slate-500">Nothing in this period.</p>
      ) : (
        <table className="data-table">
          <thead>
            <tr>
              <th>Name</th>
              <th className="amount">{counted}</th>
            </tr>
          </thead>
          <tbody>
            {rows.map(({ name, count }) => (
              <tr key={name}>
                <td className="name">{name}</td>
                <td className="amount">{formatNumber(count)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
    </FormSection>
  );
}

function syncTime(instant: string | null | undefined): string {
  return formatDate(instant, 'short day month year time', 'device') || 'never';
}
