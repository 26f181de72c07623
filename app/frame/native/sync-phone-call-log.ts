import { callRecordings, getRecentCallLogs } from '#app/foundation/native/call-manager.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { type CallLogSyncAnswer, callLogRecords, syncedSince } from '#app/foundation/native/phone-call.ts';
import { apiMutate } from '#app/foundation/service/api.ts';
import { sendRecordings } from './send-recordings.ts';

const MAX_CALLS = 500;
const KEEP_ON_PHONE_MS = 60 * 60 * 1000;

let isSyncing = false;

/**
 * Sends the last week's calls and the recordings that the service still lacks. `calls` spares reading the log again;
 * newest first. Gives how many calls were new, or null when a sync was under way or the service refused.
 */
export async function syncPhoneCallLog(calls?: CallLogEntry[]): Promise<number | null> {
  if (isSyncing) return null;
  isSyncing = true;
  try {
    const since = syncedSince(Date.now());
    const newest = calls?.slice(0, MAX_CALLS) ?? (await getRecentCallLogs(MAX_CALLS, since));
    const answer = await apiMutate<CallLogSyncAnswer>('/crm/phone/calls/sync', 'POST', {
      calls: callLogRecords(newest.filter((call) => call.date >= since)),
    });
    if (!answer) return null;

    if (answer.needsRecording?.length > 0 && (await callRecordings.permission())) await sendRecordings(answer);
    if (Array.isArray(answer.savedRecordings)) {
      await callRecordings.cleanUp(answer.savedRecordings, KEEP_ON_PHONE_MS);
    }
    return answer.stored;
  } finally {
    isSyncing = false;
  }
}
