import { formatDate } from '#app/foundation/text/dates.ts';
import type { InstalledApp, StaffAppVersion } from './records.ts';
import { formatSeenAt } from './usage-texts.ts';

/** How far the newest release has come, in the order of the list: who has to do something stands first. */
const STATUSES = ['OLD', 'UPDATE', 'NONE', 'LATEST'] as const;

export type AppStatus = (typeof STATUSES)[number];

const APP_ID_LABELS: Record<string, string> = {
  'com.quenvale.crm': 'Quenvale app',
  'com.tollarex.app': 'Tollarex app',
};

/** `newest` is the version code of the newest release. */
function appStatus(app: InstalledApp | null, newest: number): AppStatus {
  if (!app) return 'NONE';
  if (typeof app.versionCode !== 'number') return 'OLD';
  return app.versionCode >= newest ? 'LATEST' : 'UPDATE';
}

export type VersionLine = StaffAppVersion & { status: AppStatus };

export function versionLines(staff: readonly StaffAppVersion[], newest: number): VersionLine[] {
  return staff
    .map((member) => ({ ...member, status: appStatus(member.app, newest) }))
    .sort(
      (one, other) =>
        STATUSES.indexOf(one.status) - STATUSES.indexOf(other.status) || one.name.localeCompare(other.name),
    );
}

/** Of a release that is known by its day alone there is no time to tell. */
export function formatReleaseDate(time: string | null | undefined): string {
  return formatDate(time, time?.length === 10 ? 'short day month year' : 'short day month year time');
}

export function installedText({ app, status }: VersionLine): string {
  if (!app) return "Hasn't opened the app since this list started";
  const name = Object.hasOwn(APP_ID_LABELS, app.appId ?? '') ? APP_ID_LABELS[app.appId ?? ''] : 'App';
  const installed =
    status === 'OLD'
      ? 'Old app (released before 27 Nov 2026)'
      : `${name} · released ${formatReleaseDate(app.releaseDate) || app.versionName || '—'}`;
  return `${installed} · last opened ${formatSeenAt(app.lastSeenAt)}`;
}
