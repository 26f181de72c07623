import { appUsage } from '#app/foundation/native/call-manager.ts';
import type { AppUsageEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { apiFetch, apiMutate } from '#app/foundation/service/api.ts';

/** The stretches of time in which the service wants this phone measured. */
type UsageWindows = { monitored: boolean; windows: { date: string; startMs: number; endMs: number }[] };

type UsageDay = {
  date: string;
  apps: { package: string; label: string; category: string; foregroundSec: number }[];
};

let isSyncing = false;

/**
 * Tells the service whether the phone grants usage access and, only of a monitored user, how long each app was open.
 * Fails when the phone can't measure, and has then sent nothing.
 */
export async function syncPhoneUsage(): Promise<void> {
  if (isSyncing) return;
  isSyncing = true;
  try {
    const usageAccess = await appUsage.access();
    if (usageAccess === null) return;
    const wanted = await apiFetch<UsageWindows>('/app-usage/windows');
    if (!wanted) return;

    const days: UsageDay[] = [];
    if (usageAccess && wanted.monitored === true) {
      for (const { date, startMs, endMs } of wanted.windows) {
        days.push(usageDay(date, await appUsage.measure(startMs, endMs)));
      }
    }
    await apiMutate('/app-usage/sync', 'POST', { usageAccess, days });
  } finally {
    isSyncing = false;
  }
}

export function usageDay(date: string, apps: AppUsageEntry[]): UsageDay {
  return {
    date,
    apps: apps.map(({ package: packageName, label, category, foregroundMs }) => ({
      package: packageName,
      label,
      category,
      foregroundSec: Math.round(foregroundMs / 1000),
    })),
  };
}
