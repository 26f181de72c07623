import { useEffect } from 'react';
import { getRecentCallLogs } from '#app/foundation/native/call-manager.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { followUpWait, outgoingCalls, syncedSince } from '#app/foundation/native/phone-call.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { apiMutate } from '#app/foundation/service/api.ts';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { reportAppVersion } from './report-app-version.ts';
import { syncPhoneCallLog } from './sync-phone-call-log.ts';
import { syncPhoneUsage } from './sync-phone-usage.ts';

const INTERVAL_MS = 600_000;
const MAX_CALLS = 2000;

/*
 * Each run sends the calls of a week. So the pages share them, also those that are loaded afresh: a page that opens waits
 * until the next one is due. A return to the app, as from a call, starts one at once. So does an app that the phone had
 * ended meanwhile, which has forgotten what the session's storage held.
 */

let openPages = 0;
let runsUnderWay = 0;
let isSendingCalls = false;
let nextRun: number | undefined;
/** When it is due. */
let dueAt = 0;

/** Keeps the service up to date with the phone's calls, recordings and usage. */
export function useManualCallSync(): void {
  useEffect(() => {
    openPages++;
    if (runsUnderWay === 0) runWhenDue();
    const stopWatching = watchAppReturn(run);
    return () => {
      openPages--;
      stopWatching();
    };
  }, []);
}

function runWhenDue(): void {
  const wait = Number(readStored(dueKey(), 'sessionStorage')) - Date.now();
  // The phone's clock can be set back since.
  if (wait > 0 && wait <= INTERVAL_MS) planRun(wait);
  else run();
}

function planRun(wait: number): void {
  dueAt = Date.now() + wait;
  window.clearTimeout(nextRun);
  nextRun = window.setTimeout(run, wait);
}

/** While one sends its recordings, the next may send newer calls. */
async function run(): Promise<void> {
  if (isSendingCalls || openPages === 0 || !isPageVisible()) return;
  runsUnderWay++;
  await sendAll().catch(() => {});
  runsUnderWay--;
}

/** What fails waits for the next run. Unless all calls have arrived, the next page starts it. */
async function sendAll(): Promise<void> {
  writeStored(dueKey(), '', 'sessionStorage');
  isSendingCalls = true;
  const { calls, nextAt } = await sendOutgoingCalls().finally(() => {
    isSendingCalls = false;
  });
  if (openPages === 0) return;
  const stored = await syncPhoneCallLog(calls).catch(() => null);
  // Another run may have begun meanwhile, with newer calls.
  if (stored !== null && nextAt === dueAt) writeStored(dueKey(), String(nextAt), 'sessionStorage');
  for (const sync of [syncPhoneUsage, reportAppVersion]) {
    if (openPages === 0) return;
    await sync().catch(() => {});
  }
}

/** Gives all calls, and when the next run is due; null after a refusal. */
async function sendOutgoingCalls(): Promise<{ calls: CallLogEntry[]; nextAt: number | null }> {
  const since = syncedSince(Date.now());
  const calls = (await getRecentCallLogs(MAX_CALLS, since)).filter((call) => call.date >= since);
  const outgoing = outgoingCalls(calls);
  const answer =
    outgoing.length === 0
      ? { logged: 0 }
      : await apiMutate<{ logged: number | boolean }>('/crm/phone-calls/sync', 'POST', { calls: outgoing });
  if (answer?.logged) tellLoggedCalls();
  planRun(followUpWait(outgoing, Date.now()) ?? INTERVAL_MS);
  return { calls, nextAt: answer && dueAt };
}

/** Another user of the phone sends its calls in his own name. */
function dueKey(): string {
  return `calls_due:${getStoredUser()?.id}`;
}
