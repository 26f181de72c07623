/*
 * Stores the calls that staff phones send, with their recordings, and answers who called whom. A
 * sync adds or updates calls and replies with those that still lack a recording; the phone can
 * then upload each one under its call id. Calls and recordings are separate collections, tied by
 * that id and by the hasRecording flag, which upload and delete keep in step. A second sync route
 * fills its own list, which shares nothing with the stored calls but the check of the sent
 * entries.
 */
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { type CallLogSyncAnswer, callDirection, type PhoneCall } from '#app/foundation/native/phone-call.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { crmMatches } from '#sandbox/business/crm-matches.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { samplesOfPhoneCalls, samplesOfRecordings } from './samples-of-phone-calls.ts';

export type SampleRecording = { fileName: string; savedAt: string; file: File };

/** The calls that staff phones have sent. */
export const samplePhoneCalls = (): PhoneCall[] => samplesOfPhoneCalls();
/** By the id of their call. */
export const sampleRecordings = (): Map<string, SampleRecording> => samplesOfRecordings();
/** The outgoing calls that count in the call figures, newest last. */
export const sampleLoggedCalls = (): { agentId: string; phone: string; calledAt: string; durationSec: number }[] => [];

export const phoneCalls: Family = (on, store) => {
  const calls = store.use(samplePhoneCalls);
  const recordings = store.use(sampleRecordings);
  const loggedCalls = store.use(sampleLoggedCalls);

  const matchOf = crmMatches(store);

  const findCall = (id: string | undefined) => {
    const call = calls.find((one) => one.id === id);
    if (!call) throw new Refusal(404, 'This call is not stored.');
    return call;
  };

  // All of them are for admins alone.
  on('GET', '/crm/phone/calls', ({ query, user }) => {
    // For anyone but an admin the agentId in the query is ignored and their own id is used. An
    // admin who names no agent gets all calls.
    const agentId = user.role === 'ADMIN' ? query.get('agentId') : user.id;
    const found = agentId ? calls.filter((call) => call.agentId === agentId) : calls;
    return {
      calls: found
        .toSorted((one, other) => other.calledAt.localeCompare(one.calledAt))
        .map((call) => ({ ...call, match: matchOf(call.phone, user) })),
    };
  });

  on('POST', '/crm/phone/lookup', ({ body, user }) => {
    const phones: unknown = body?.phones;
    // Exactly 500 phones are accepted, 501 are refused.
    if (!Array.isArray(phones) || phones.length > 500) throw new Refusal(400, 'Send at most 500 phones.');
    const found = phones.flatMap((phone) => {
      const match = matchOf(String(phone), user);
      // Phones without a match are left out of the answer instead of being listed as null. The key
      // is the phone as it was sent, so a caller can look it up unchanged, and duplicates fall
      // together.
      return match ? [[String(phone), match]] : [];
    });
    return { matches: Object.fromEntries(found) };
  });

  on(
    'GET',
    '/crm/phone/recording-health',
    () => {
      // 86,400,000 ms are 24 hours, so this is a sliding day and not the calendar day. A call
      // counts as answered when it lasted longer than 0 seconds.
      const dayAgo = Date.now() - 86_400_000;
      const answered = calls.filter((call) => call.durationSec > 0 && Date.parse(call.calledAt) >= dayAgo);
      return {
        agents: [...new Set(answered.map(({ agentId }) => agentId))].flatMap((agentId) => {
          const own = answered.filter((call) => call.agentId === agentId);
          const missing = own.filter(({ hasRecording }) => !hasRecording);
          // An agent with every recording in place drops out, as flatMap adds nothing for an empty
          // list. With 5 answered calls, 2 of them unrecorded and 1 of these from a saved contact,
          // the entry says missing 2, answered 5 and missingSavedContact 1.
          if (missing.length === 0) return [];
          return {
            agentId,
            agentName: own[0]?.agentName,
            missing: missing.length,
            answered: own.length,
            missingSavedContact: missing.filter(({ contactName }) => contactName).length,
          };
        }),
      };
    },
    { roles: ['ADMIN'] },
  );

  on('POST', '/crm/phone/calls/sync', ({ user, body }): CallLogSyncAnswer => {
    // A separate array of the same call objects: updates made through it reach the store, but a
    // new call must be pushed to both lists.
    const own = calls.filter((call) => call.agentId === user.id);
    let stored = 0;
    for (const entry of sentCalls(body)) {
      const phone = lastTenDigits(entry.number);
      const calledAt = new Date(entry.date).toISOString();
      // Within one agent, the last ten digits and the exact time identify a call. A phone may
      // therefore send its log again: known calls get their new duration and name, and are not
      // counted as stored.
      const known = own.find((call) => call.phone === phone && call.calledAt === calledAt);
      if (known) {
        known.durationSec = entry.duration;
        known.contactName = entry.name;
        continue;
      }
      const call: PhoneCall = {
        id: `phone-call-${calls.length + 1}`,
        phone,
        direction: callDirection(entry),
        calledAt,
        durationSec: entry.duration,
        contactName: entry.name,
        hasRecording: false,
        agentId: user.id,
        agentName: user.fullName,
        match: null,
      };
      calls.push(call);
      // Lets a duplicate later in the same body be recognised, and puts the new call into the
      // needsRecording answer below.
      own.push(call);
      stored++;
    }
    // Calls without a recording yield an empty list and vanish, so both lists below hold only
    // files that are really kept.
    const kept = own.flatMap((call) => recordings.get(call.id) ?? []);
    return {
      stored,
      needsRecording: own
        .filter((call) => call.durationSec > 0 && !call.hasRecording)
        .map(({ id, phone, calledAt, durationSec }) => ({ id, phone, calledAt, durationSec })),
      usedRecordings: kept.map(({ fileName, file }) => ({ fileName, sizeBytes: file.size })),
      savedRecordings: kept.map(({ fileName, file, savedAt }) => ({ fileName, sizeBytes: file.size, savedAt })),
    };
  });

  on('POST', '/crm/phone-calls/sync', ({ user, body }) => {
    let logged = 0;
    for (const entry of sentCalls(body)) {
      const phone = lastTenDigits(entry.number);
      const calledAt = new Date(entry.date).toISOString();
      // The list holds every agent's calls, so the agent is part of the comparison: two agents may
      // have called the same number at the same moment.
      const known = loggedCalls.find(
        (call) => call.agentId === user.id && call.phone === phone && call.calledAt === calledAt,
      );
      if (known) {
        known.durationSec = entry.duration;
      } else {
        loggedCalls.push({ agentId: user.id, phone, calledAt, durationSec: entry.duration });
        logged++;
      }
    }
    return { logged };
  });

  on('POST', '/crm/phone/calls/:id/recording', ({ params, form }) => {
    const call = findCall(params.id);
    const file = form?.get('file');
    if (!(file instanceof File)) throw new Refusal(400, 'Send the recording as "file".');
    // A second upload for the same call replaces the first.
    recordings.set(call.id, { fileName: file.name, savedAt: new Date().toISOString(), file });
    // Must change together with the map: the sync answer and the recording health read this flag,
    // not the map.
    call.hasRecording = true;
    return { ok: true };
  });

  on('GET', '/crm/phone/calls/:id/recording', ({ params }) => {
    // An unknown call is refused by findCall first, so the 404 below means that the call exists
    // without a recording.
    const recording = recordings.get(findCall(params.id).id);
    if (!recording) throw new Refusal(404, 'This call has no recording.');
    return new Response(recording.file, { headers: { 'Content-Type': recording.file.type } });
  });

  on('DELETE', '/crm/phone/calls/:id/recording', ({ params }) => {
    const call = findCall(params.id);
    recordings.delete(call.id);
    call.hasRecording = false;
    return { ok: true };
  });
};

/**
 * Checks the whole list before either sync stores anything, so one bad entry refuses all of them
 * and no half of a log is kept. An empty list passes. Number.isFinite also refuses NaN and numbers
 * sent as text, which would spoil the dates and durations.
 */
function sentCalls(body: Call['body']): CallLogEntry[] {
  const calls: unknown = body?.calls;
  const isCall = (call: Partial<CallLogEntry> | null) =>
    typeof call?.number === 'string' && Number.isFinite(call.date) && Number.isFinite(call.duration);
  if (!Array.isArray(calls) || !calls.every(isCall)) {
    throw new Refusal(400, ['calls must be a list of call-log entries']);
  }
  return calls;
}
