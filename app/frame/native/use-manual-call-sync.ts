import { useEffect } from 'react';
import { getRecentCallLogs } from '#app/foundation/native/call-manager.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { followUpWait, outgoingCalls, syncedSince } from '#app/foundation/native/phone-call.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { apiMutate } from '#app/foundation/service/api.ts';
import { reportAppVersion } from './report-app-version.ts';
import { syncPhoneCallLog } from './sync-phone-call-log.ts';
import { syncPhoneUsage } from './sync-phone-usage.ts';

const INTERVAL_MS = 600_000;
const MAX_CALLS = 2000;

/** Each page opens with a sync of its own. They share one run: on a slow line the next page comes before it is over. */
let openPages = 0;
let isBusy = false;
let followUp: number | undefined;

/** Keeps the service up to date with the phone's calls, recordings and usage. */
export function useManualCallSync(): void {
  useEffect(() => {
    openPages++;
    run();
    const stopWatching = watchAppReturn(run);
    const interval = window.setInterval(run, INTERVAL_MS);
    return () => {
      openPages--;
      stopWatching();
      window.clearInterval(interval);
      window.clearTimeout(followUp);
    };
  }, []);
}

/** Every failure waits for the next run. */
async function run(): Promise<void> {
  if (isBusy || !isPageVisible()) return;
  isBusy = true;
  const calls = await syncOutgoingCalls().finally(() => {
    isBusy = false;
  });
  for (const sync of [() => syncPhoneCallLog(calls), syncPhoneUsage, reportAppVersion]) {
    if (openPages === 0) return;
    await sync().catch(() => {});
  }
}

async function syncOutgoingCalls(): Promise<CallLogEntry[]> {
  const since = syncedSince(Date.now());
  const calls = (await getRecentCallLogs(MAX_CALLS, since)).filter((call) => call.date >= since);
  const outgoing = outgoingCalls(calls);
  if (outgoing.length > 0) {
    const answer = await apiMutate<{ logged: number | boolean }>('/crm/phone-calls/sync', 'POST', { calls: outgoing });
    if (answer?.logged) tellLoggedCalls();
  }
  planFollowUp(followUpWait(outgoing, Date.now()));
  return calls;
}

function planFollowUp(wait: number | null): void {
  window.clearTimeout(followUp);
  if (wait !== null && openPages > 0) followUp = window.setTimeout(run, wait);
}
