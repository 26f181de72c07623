import { useEffect } from 'react';
import { getRecentCallLogs } from '#app/foundation/native/call-manager.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { CALLS_SYNCED_EVENT, nextFollowUp, outgoingCalls, syncedSince } from '#app/foundation/native/phone-call.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { apiMutate } from '#app/foundation/service/api.ts';
import { reportAppVersion } from './report-app-version.ts';
import { syncPhoneCallLog } from './sync-phone-call-log.ts';
import { syncPhoneUsage } from './sync-phone-usage.ts';

const INTERVAL_MS = 600_000;
const MAX_CALLS = 2000;

/** Keeps the service up to date with the phone's calls, recordings and usage. */
export function useManualCallSync(): void {
  useEffect(startPhoneSync, []);
}

/** Every failure waits for the next run. Gives what ends the cycle. */
function startPhoneSync(): () => void {
  let isBusy = false;
  let isStopped = false;
  let followUp: number | undefined;

  async function run(): Promise<void> {
    if (isBusy || isStopped || !isPageVisible()) return;
    isBusy = true;
    const calls = await syncOutgoingCalls().finally(() => {
      isBusy = false;
    });
    for (const sync of [() => syncPhoneCallLog(calls), syncPhoneUsage, reportAppVersion]) {
      if (isStopped) return;
      await sync().catch(() => {});
    }
  }

  async function syncOutgoingCalls(): Promise<CallLogEntry[]> {
    const since = syncedSince(Date.now());
    const calls = (await getRecentCallLogs(MAX_CALLS, since)).filter((call) => call.date >= since);
    const outgoing = outgoingCalls(calls);
    if (outgoing.length > 0) {
      const answer = await apiMutate<{ logged: number | boolean }>('/crm/phone-calls/sync', 'POST', {
        calls: outgoing,
      });
      if (answer?.logged) window.dispatchEvent(new Event(CALLS_SYNCED_EVENT));
    }
    planFollowUp(nextFollowUp(outgoing, Date.now()));
    return calls;
  }

  function planFollowUp(at: number | null): void {
    window.clearTimeout(followUp);
    if (at !== null && !isStopped) followUp = window.setTimeout(run, at - Date.now());
  }

  run();
  const stopWatching = watchAppReturn(run);
  const interval = window.setInterval(run, INTERVAL_MS);
  return () => {
    isStopped = true;
    stopWatching();
    window.clearInterval(interval);
    window.clearTimeout(followUp);
  };
}
