import type { PhoneContact } from '#app/foundation/native/call-manager-plugin.ts';
import { loadCallManager } from '#app/foundation/native/load-call-manager.ts';
import type { PhoneCall } from '#app/foundation/native/phone-call.ts';
import { loadFailureText } from '#app/foundation/service/api.ts';
import { isRecord, readPlain, readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { CallRow, Matches } from '#app/sales/phone/records.ts';
import { matchesOf, rowsOfPhone, rowsOfService } from './call-rows.ts';
import { lookupMatches, readMatch } from './match-service.ts';

/** What the phone's user has allowed. Null where the app is too old for it, or the phone can't do it. */
export type PhonePermissions = {
  /** The phone's maker, as far as the phone tells. */
  brand: string;
  callLog: boolean;
  contacts: boolean | null;
  recordings: boolean | null;
  deleteRecordings: boolean | null;
};

export type LoadedCalls = { rows: readonly CallRow[]; matches: Matches; contacts: readonly PhoneContact[] };

const LOG_LENGTH = 400;

/** The calls of the phone in hand, or why there are none. What is missing is asked for first: the phone asks its user. */
export async function loadPhoneCalls(
  userId: string,
  onPermissions: (permissions: PhonePermissions) => void,
): Promise<LoadedCalls | string> {
  const phone = await loadCallManager();
  if (!phone) return "Couldn't reach the phone's calls. Check your internet connection and try again.";
  const { callRecordings, dialer, getRecentCallLogs, phoneContacts, requestCallLogPermission } = phone;
  const callLog = await requestCallLogPermission();
  const recordings = await callRecordings.permission();
  const deleteRecordings = await callRecordings.deletePermission();
  const known = await phoneContacts.permission();
  const mayReadContacts = known === false ? await phoneContacts.requestPermission() : known;
  const brand = await dialer.checkPermissions().then(
    (permissions) => readText(permissions.brand),
    () => '',
  );
  onPermissions({ brand, callLog, recordings, deleteRecordings, contacts: mayReadContacts });

  const contacts = mayReadContacts ? await phoneContacts.list() : [];
  const [log, stored] = await Promise.all([callLog ? getRecentCallLogs(LOG_LENGTH) : [], readCalls(userId)]);
  const rows = rowsOfPhone(log, stored.ok ? stored.calls : [], contacts);
  return { rows, contacts, matches: await lookupMatches(rows.map(({ phone }) => phone)) };
}

/** The stored calls of one agent, or of all of them; or why they couldn't be loaded. */
export async function loadStoredCalls(agentId: string): Promise<LoadedCalls | string> {
  const stored = await readCalls(agentId);
  if (!stored.ok) return stored.error;
  return { rows: rowsOfService(stored.calls), matches: matchesOf(stored.calls), contacts: [] };
}

async function readCalls(agentId: string): Promise<{ ok: true; calls: PhoneCall[] } | { ok: false; error: string }> {
  const query = agentId && `?agentId=${encodeURIComponent(agentId)}`;
  const answer = await request<{ calls: PhoneCall[] }>(`/crm/phone/calls${query}`, { attempts: 2 });
  if (!answer.ok) return { ok: false, error: loadFailureText(answer) };
  try {
    return { ok: true, calls: asList(answer.body.calls).map(readCall) };
  } catch (failure) {
    return { ok: false, error: loadFailureText({ ...answer, failure }) };
  }
}

function readCall(call: PhoneCall): PhoneCall {
  const { phone, contactName, match } = call;
  return {
    ...readPlain(call),
    phone: readText(phone),
    contactName: readText(contactName),
    match: isRecord(match) ? readMatch(match) : null,
  };
}
