/*
 * Shows which app release each staff phone has reported, measured against APP_RELEASE.
 * `versionLines` turns the loaded records into lines that already have a status and an order; the
 * components here only count and draw them.
 */
import { APP_RELEASE } from '#app/foundation/app-release.ts';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { type AppStatus, formatReleaseDate, installedText, type VersionLine, versionLines } from './app-versions.ts';
import type { StaffAppVersion } from './records.ts';

export function AppVersionsCard({ versions }: { versions: ServiceLoad<StaffAppVersion[]> }) {
  // `data` and `error` are looked at separately, so when both are there the retry notice stands
  // above the list. "Loading…" needs both to be missing; an empty array counts as loaded and gives
  // zero counts.
  const { data, error, isReloading, reload } = versions;
  return (
    <section className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold">App on staff phones</h2>
      <p className="text-slate-600 text-sm">
        Newest release: <b>{formatReleaseDate(APP_RELEASE.releaseDate) || '—'}</b>. Each phone reports its app when the
        app is opened.
      </p>
      {error && (
        <RetryNotice className="mt-3" busy={isReloading} onRetry={reload}>
          {loadProblem(error)}
        </RetryNotice>
      )}
      {!data && !error && <p className="mt-3 text-slate-500">Loading…</p>}
      {data && <Versions lines={versionLines(data, APP_RELEASE.versionCode)} />}
    </section>
  );
}

function Versions({ lines }: { lines: VersionLine[] }) {
  // Counts the lines with any of the given statuses. One line each of OLD, UPDATE and NONE with
  // two of LATEST gives 2 latest, 2 needing an update and 1 not reported.
  const count = (...statuses: AppStatus[]) => lines.filter(({ status }) => statuses.includes(status)).length;
  return (
    <>
      <p className="mt-2 font-medium text-sm">
        <span className="text-green-700">{count('LATEST')} latest</span> ·{' '}
        <span className="text-amber-700">{count('UPDATE', 'OLD')} need update</span> ·{' '}
        <span className="text-slate-500">{count('NONE')} not reported yet</span>
      </p>
      <ul className="mt-2 divide-y divide-slate-100">
        {lines.map((line) => (
          <li key={line.id} className="flex items-center justify-between gap-3 py-2">
            <div className="min-w-0">
              <p className="font-medium">{line.name}</p>
              <p className="text-slate-500 text-xs">{installedText(line)}</p>
            </div>
            <StatusBadge status={line.status} />
          </li>
        ))}
      </ul>
    </>
  );
}

/**
 * UPDATE and OLD share the amber badge, just as they are counted together above; `installedText`
 * tells them apart.
 */
function StatusBadge({ status }: { status: AppStatus }) {
  if (status === 'LATEST') return <Badge tone="green">Latest</Badge>;
  return status === 'NONE' ? <Badge>No report</Badge> : <Badge tone="amber">Update needed</Badge>;
}
