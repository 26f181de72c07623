/*
 * Draws a dashboard card with the website's visitor numbers for four fixed periods. The panel asks
 * `/web-analytics/visitors` and picks one of four bodies: a failure notice with a retry, a loading
 * line, the tiles, or a hint that analytics isn't connected. The tiles are laid out from the fixed
 * list of periods and not from the answer, so a period that the service leaves out still keeps its
 * place.
 */
import { Link } from 'react-router';
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { formatDay } from '#app/dashboards/dashboard/figures.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/**
 * The keys are the names under which the answer files its periods, and their order here is the
 * order of the tiles.
 */
const VISITOR_PERIODS = {
  today: 'Today (so far)',
  yesterday: 'Yesterday',
  last7: 'Last 7 Days',
  last30: 'Last 30 Days',
} as const;

type VisitorPeriod = keyof typeof VISITOR_PERIODS;

export type WebsiteVisitors = {
  /** The website's analytics account is connected. */
  configured: boolean;
  /** Present when the service couldn't fetch the numbers. */
  error?: unknown;
  /** The dates are bare days. */
  periods?: Partial<
    Record<VisitorPeriod, { users: number; sessions: number; pageViews: number; startDate: string; endDate: string }>
  >;
  fetchedAt?: string;
};

/** How many people came to the website. */
export function WebsiteVisitorsPanel({ showDetailsLink }: { showDetailsLink: boolean }) {
  // `null` is an answer without content and counts as a failure below, while `undefined` means
  // that nothing has come yet.
  const { data, error, isReloading, reload } = useServiceData<WebsiteVisitors | null>('/web-analytics/visitors', {
    on401: 'refuse',
  });
  // Failure is tested first, since an answer can be connected and still carry an error: `{
  // configured: true, error: 'x' }` gets the retry notice, not tiles without numbers. The key
  // alone counts, whatever its value. Beside `configured: false` an error is passed over, and the
  // hint about connecting shows.
  return (
    <Card
      title="🌐 Website Visitors"
      note="Google Analytics · visitors = users"
      aside={
        showDetailsLink && (
          <Link to="/web-analytics" className="font-medium text-sky-800 hover:underline">
            Full Web Analytics →
          </Link>
        )
      }
    >
      {/* As high as its figures, so that nothing below moves when they come. */}
      <div className="min-h-27">
        {error || data === null || (data?.configured && 'error' in data) ? (
          <RetryNotice busy={isReloading} onRetry={reload}>
            Couldn't load visitor numbers. Try again later.
          </RetryNotice>
        ) : !data ? (
          <p className="text-slate-500">Loading visitors…</p>
        ) : data.configured ? (
          <VisitorTiles visitors={data} />
        ) : (
          <p className="text-slate-600">
            Website visitor numbers aren't connected yet. Ask your ERP admin to connect Google Analytics.
          </p>
        )}
      </div>
    </Card>
  );
}

function VisitorTiles({ visitors: { periods, fetchedAt } }: { visitors: WebsiteVisitors }) {
  return (
    <>
      <dl className="grid grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] gap-2">
        {(Object.keys(VISITOR_PERIODS) as VisitorPeriod[]).map((period) => {
          // A missing period gives `{}`, so that all five values reach the formatters as
          // `undefined`. A second date is drawn only if it differs from the first: a period of one
          // day shows one date, seven days show a range.
          const { users, sessions, pageViews, startDate, endDate } = periods?.[period] ?? {};
          return (
            <div key={period} className="min-w-0 rounded-lg bg-slate-50 px-3 py-2">
              <dt className="text-slate-600 text-xs">{VISITOR_PERIODS[period]}</dt>
              <dd className="font-bold text-lg tabular-nums">{formatNumber(users, 0)}</dd>
              <dd className="text-slate-600 text-xs">
                {formatNumber(sessions, 0)} sessions · {formatNumber(pageViews, 0)} views
              </dd>
              <dd className="text-slate-500 text-xs">
                {formatDay(startDate)}
                {startDate !== endDate && ` – ${formatDay(endDate)}`}
              </dd>
            </div>
          );
        })}
      </dl>
      <p className="mt-2 text-slate-500 text-xs">
        Updated {formatDate(fetchedAt, 'time')} · Today's count can lag Google by a few hours.
      </p>
    </>
  );
}
