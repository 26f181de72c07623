import { callRecordings } from '#app/foundation/native/call-manager.ts';
import type { CallLogSyncAnswer } from '#app/foundation/native/phone-call.ts';
import { request } from '#app/foundation/service/request.ts';
import { getAuthHeaders } from '#app/foundation/session/session.ts';
import { API_BASE_URL } from '#app/foundation/settings.ts';

const MAX_RECORDINGS = 5;

type Recording = { callId: string; uri: string; fileName: string; mimeType?: string };

/** How often each call's recording was refused. */
const refusals = new Map<string, number>();

/**
 * A few recordings a run, so that a backlog drains from its oldest call on; what was refused before goes last, or a
 * few such files would hold up all others. A file never goes to two calls.
 */
export async function sendRecordings({ needsRecording, usedRecordings }: CallLogSyncAnswer): Promise<void> {
  const usedAddresses: string[] = [];
  const usedFiles = (usedRecordings ?? []).map(({ fileName, sizeBytes }) => ({ name: fileName, size: sizeBytes }));
  const oldestFirst = needsRecording
    .map((call) => ({ ...call, startedAt: Date.parse(call.calledAt) }))
    .sort((one, other) => one.startedAt - other.startedAt);

  let left = MAX_RECORDINGS;
  const refusedBefore: Recording[] = [];
  for (const { id, phone, startedAt, durationSec } of oldestFirst) {
    if (left === 0) return;
    const match = await callRecordings.find(phone, startedAt, durationSec, usedAddresses, usedFiles);
    if (!match.found || !match.uri) continue;
    usedAddresses.push(match.uri);
    if (match.name && match.size) usedFiles.push({ name: match.name, size: match.size });

    const recording = {
      callId: id,
      uri: match.uri,
      fileName: match.name || 'recording.m4a',
      mimeType: match.mimeType,
    };
    if (refusals.has(id)) {
      refusedBefore.push(recording);
    } else {
      left--;
      await sendRecording(recording);
    }
  }
  const refusalsOf = ({ callId }: Recording) => refusals.get(callId) ?? 0;
  refusedBefore.sort((one, other) => refusalsOf(one) - refusalsOf(other));
  for (const recording of refusedBefore.slice(0, left)) await sendRecording(recording);
}

/** What doesn't arrive is asked for again by the service in a later run. */
async function sendRecording(recording: Recording): Promise<void> {
  const { callId } = recording;
  if (!(await isAccepted(recording))) refusals.set(callId, (refusals.get(callId) ?? 0) + 1);
}

async function isAccepted({ callId, uri, fileName, mimeType }: Recording): Promise<boolean> {
  const path = `/crm/phone/calls/${encodeURIComponent(callId)}/recording`;
  const authorization = getAuthHeaders().Authorization ?? '';
  const sent = await callRecordings.upload(uri, API_BASE_URL + path, authorization, fileName, mimeType);
  if (sent !== null) return sent;

  // The installed app can't send files yet, so the page does.
  const file = await callRecordings.read(uri, mimeType);
  if (!file) return false;
  const form = new FormData();
  form.append('file', file, fileName);
  return (await request(path, { form, on401: 'refuse' })).ok;
}
