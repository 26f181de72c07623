/*
 * Shows how the sending stands: the settings and use of the queue, its latest failure, and the
 * headline counts. Diagnostics and overview are two separate loads, so either can appear, or fail,
 * without the other. Both come ready from the marketing object, and nothing is requested or
 * changed here.
 */
import { ChartColumn, type LucideIcon, Megaphone, RefreshCw, Send, Users } from 'lucide-react';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LatePlace } from '#app/foundation/ui/loading/late-place.tsx';
import type { MarketingOverview, QueueDiagnostics } from '#app/marketing/broadcasts/records.ts';
import type { Marketing } from '#app/marketing/broadcasts/use-marketing.ts';

/**
 * The order here is the order on the screen. Each name is a field of the overview and serves as
 * the key of its tile as well, so it may stand here once.
 */
const FIGURES: { name: keyof MarketingOverview; label: string; Glyph: LucideIcon }[] = [
  { name: 'contacts', label: 'Contacts', Glyph: Users },
  { name: 'activeCampaigns', label: 'Active', Glyph: Megaphone },
  { name: 'queued', label: 'Queued', Glyph: RefreshCw },
  { name: 'sentToday', label: 'Sent Today', Glyph: Send },
  { name: 'repliesToday', label: 'Replies', Glyph: ChartColumn },
  { name: 'hotLeads', label: 'Hot Leads', Glyph: Users },
];

/** How the sending goes, above all tabs. */
export function QueueState({ marketing: { diagnostics, overview } }: { marketing: Marketing }) {
  // The usual heights of 24 and 16 match the least heights of the section and the tiles below.
  // Change them together, or the page jumps when the records arrive.
  return (
    <>
      <FailedLoad loads={{ "the queue's state": diagnostics, 'the figures': overview }} />
      <LatePlace name="marketing diagnostics" isComing={diagnostics.isLoading} usual="h-24 phone:h-33">
        {diagnostics.data && <Diagnostics diagnostics={diagnostics.data} />}
      </LatePlace>
      <LatePlace name="marketing figures" isComing={overview.isLoading} usual="h-16 max-lg:h-33">
        {overview.data && <Figures overview={overview.data} />}
      </LatePlace>
    </>
  );
}

/**
 * The jobs are drawn as one badge for each status that the service names, so a new status appears
 * without a change here. Without jobs the list is empty.
 */
function Diagnostics({ diagnostics }: { diagnostics: QueueDiagnostics }) {
  const { aisensyApiKeyConfigured, dailyRun, dailyLimit, todayAttempts, sendBatchSize, batchIntervalMs, batchRunner } =
    diagnostics;
  // Missing fields still give a readable line: no limit is shown as ten thousand, no runner as
  // "Manual", and no interval as 0s. A limit of 0 stays 0, since the default steps in just for
  // null and undefined. The interval comes in milliseconds, so 120000 reads as "120s" and 1500 as
  // "1.5s".
  const state = [
    `AiSensy key: ${aisensyApiKeyConfigured ? 'Configured' : 'Missing'}`,
    `Daily run: ${dailyRun ?? ''}`,
    `Daily limit: ${formatNumber(dailyLimit ?? 10_000)}`,
    `Today used: ${formatNumber(todayAttempts)}`,
    `Batch: ${sendBatchSize ?? ''}`,
    `Interval: ${(readAmount(batchIntervalMs) ?? 0) / 1000}s`,
    `Runner: ${batchRunner ?? 'Manual'}`,
  ];
  // The list has the latest failure first, so the first entry is the one to show. An empty list
  // leaves this undefined, and the red box is left out. Taking it apart needs a list, which is why
  // readDiagnostics passes this field through its own reader.
  const [failure] = diagnostics.recentFailures;
  return (
    <section
      aria-label="Queue Diagnostics"
      className="min-h-24 rounded-xl border border-slate-200 bg-white px-4 py-3 phone:px-3"
    >
      <div className="flex flex-wrap items-start justify-between gap-2">
        <div className="min-w-0 flex-1 basis-72">
          <h2 className="font-semibold text-slate-900">Queue Diagnostics</h2>
          <p className="break-words text-slate-600">{state.join(' · ')}</p>
        </div>
        <ul className="flex flex-wrap gap-1.5">
          {Object.entries(diagnostics.jobs ?? {}).map(([status, count]) => (
            <li key={status}>
              <Badge>
                {status}: {formatNumber(count)}
              </Badge>
            </li>
          ))}
        </ul>
      </div>
      {failure && (
        <div className="mt-2 rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800">
          <h3 className="font-semibold">Latest send failure</h3>
          <p className="break-words">
            {failure.aisensyCampaignName} · {failure.mobile} · {failure.errorMessage}
          </p>
        </div>
      )}
    </section>
  );
}

/**
 * Looks each count up by its name in the overview, so a further field of the overview gets a tile
 * once it has an entry in the list above.
 */
function Figures({ overview }: { overview: MarketingOverview }) {
  return (
    <dl className="grid grid-cols-6 gap-3 max-lg:grid-cols-3 phone:gap-2">
      {FIGURES.map(({ name, label, Glyph }) => (
        <div key={name} className="min-h-16 min-w-0 rounded-xl border border-slate-200 bg-white px-3 py-2">
          <dt className="truncate font-semibold text-slate-500 text-xs uppercase">{label}</dt>
          <dd className="flex items-center justify-between gap-1 font-semibold text-lg tabular-nums">
            {formatNumber(overview[name])} <Glyph className="size-4 shrink-0 text-slate-400" aria-hidden />
          </dd>
        </div>
      ))}
    </dl>
  );
}
