import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

export const APP_GROUP_LABELS = {
  SOCIAL: { label: 'Social media', tone: 'red' },
  VIDEO: { label: 'Video', tone: 'orange' },
  GAMES: { label: 'Games', tone: 'purple' },
  MESSAGING: { label: 'Messaging', tone: 'blue' },
  WORK: { label: MOBILE_APP_NAME, tone: 'green' },
  OTHER: { label: 'Other', tone: 'grey' },
} as const satisfies BadgeTable;

export type AppGroup = keyof typeof APP_GROUP_LABELS;

type UsageApp = { packageName: string; label: string; group: string; seconds: number };

/** One person's phone on one day. */
export type UsageStaff = {
  id: string;
  name: string;
  phone: string;
  email: string;
  /** The usage permission as the phone told it last; NOT_SET_UP without a current app. */
  setup: 'ON' | 'OFF' | 'NOT_SET_UP';
  /** Only monitored phones send their usage. */
  monitored: boolean;
  lastSyncAt: string | null;
  totalSec: number;
  byGroup: Partial<Record<AppGroup, number>>;
  /** The top apps first. */
  apps: UsageApp[];
};

export type UsageReport = { staff: UsageStaff[] };

export function readReport({ staff }: Partial<UsageReport>): UsageReport {
  return {
    staff: readRecords(staff).map((member) => ({
      ...member,
      name: readText(member.name),
      totalSec: readAmount(member.totalSec) ?? 0,
      byGroup: member.byGroup ?? {},
      apps: readRecords(member.apps),
    })),
  };
}

/** The app as a phone reported it when it was opened. */
export type InstalledApp = {
  appId?: string;
  /** None of an app that is too old to tell it. */
  versionCode?: number | null;
  versionName?: string;
  releaseDate?: string | null;
  lastSeenAt: string;
};

export type StaffAppVersion = { id: string; name: string; app: InstalledApp | null };

export function readVersions({ staff }: { staff: StaffAppVersion[] }): StaffAppVersion[] {
  if (!Array.isArray(staff)) throw new TypeError('The answer has no list of staff.');
  return readRecords(staff).map((member) => ({ ...member, name: readText(member.name) }));
}
