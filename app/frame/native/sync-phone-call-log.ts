import { callRecordings, getRecentCallLogs } from '#app/foundation/native/call-manager.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { type CallLogSyncAnswer, callLogRecords, syncedSince } from '#app/foundation/native/phone-call.ts';
import { apiMutate } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { getAuthHeaders } from '#app/foundation/session/session.ts';
import { API_BASE_URL } from '#app/foundation/settings.ts';

const MAX_CALLS = 500;
const MAX_RECORDINGS = 5;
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

/** A few recordings a run, so that a backlog drains from its oldest call on. A file never goes to two calls. */
async function sendRecordings({ needsRecording, usedRecordings }: CallLogSyncAnswer): Promise<void> {
  const usedAddresses: string[] = [];
  const usedFiles = (usedRecordings ?? []).map(({ fileName, sizeBytes }) => ({ name: fileName, size: sizeBytes }));
  const oldestFirst = needsRecording
    .map((call) => ({ ...call, startedAt: Date.parse(call.calledAt) }))
    .sort((one, other) => one.startedAt - other.startedAt);

  for (const { id, phone, startedAt, durationSec } of oldestFirst) {
    if (usedAddresses.length === MAX_RECORDINGS) break;
    const match = await callRecordings.find(phone, startedAt, durationSec, usedAddresses, usedFiles);
    if (!match.found || !match.uri) continue;
    usedAddresses.push(match.uri);
    if (match.name && match.size) usedFiles.push({ name: match.name, size: match.size });
    await sendRecording(id, match.uri, match.name || 'recording.m4a', match.mimeType);
  }
}

/** What doesn't arrive is asked for again by the service in a later run. */
async function sendRecording(callId: string, uri: string, fileName: string, mimeType?: string): Promise<void> {
  const path = `/crm/phone/calls/${encodeURIComponent(callId)}/recording`;
  const authorization = getAuthHeaders().Authorization ?? '';
  const sent = await callRecordings.upload(uri, API_BASE_URL + path, authorization, fileName, mimeType);
  if (sent !== null) return;

  // The installed app can't send files yet, so the page does.
  const file = await callRecordings.read(uri, mimeType);
  if (!file) return;
  const form = new FormData();
  form.append('file', file, fileName);
  await request(path, { form, on401: 'refuse' });
}
