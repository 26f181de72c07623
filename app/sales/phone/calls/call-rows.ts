import {
  CALL_DIRECTIONS,
  type CallDirection,
  type CallLogEntry,
  type PhoneContact,
} from '#app/foundation/native/call-manager-plugin.ts';
import type { PhoneCall } from '#app/foundation/native/phone-call.ts';
import { digitsOf, lastTenDigits } from '#app/foundation/text/phones.ts';
import type { CallFilter, CallRow, Matches } from '#app/sales/phone/records.ts';

/** What a number is looked up and grouped by. */
export function phoneKey(number: string): string {
  return lastTenDigits(number) || number;
}

/**
 * The phone's own log, with what the service has stored of it. A call is known by its number and its start, to the
 * millisecond.
 */
export function rowsOfPhone(
  log: readonly CallLogEntry[],
  stored: readonly PhoneCall[],
  contacts: readonly PhoneContact[],
): CallRow[] {
  const storedCalls = new Map(stored.map((call) => [`${call.phone}|${Date.parse(call.calledAt)}`, call]));
  const names = namesOf(contacts);
  const keys = new Map<string, number>();
  return log.flatMap((entry) => {
    const direction = directionOf(entry);
    if (!direction) return [];
    const phone = phoneKey(entry.number);
    const call = storedCalls.get(`${phone}|${entry.date}`);
    const key = `${entry.number}|${entry.date}`;
    const count = keys.get(key) ?? 0;
    keys.set(key, count + 1);
    return {
      // Some phones list a call twice.
      key: count === 0 ? key : `${key}|${count}`,
      phone,
      rawNumber: entry.number,
      direction,
      at: entry.date,
      durationSec: direction === 'INCOMING' || direction === 'OUTGOING' ? entry.duration : 0,
      contactName: entry.name || names.get(phone) || '',
      serverId: call?.id ?? null,
      hasRecording: call?.hasRecording === true,
      agentId: null,
      agentName: null,
    };
  });
}

/** A finer direction that nobody here knows is none of ours, whatever the coarse one says. */
function directionOf({ kind, type }: CallLogEntry): CallDirection | undefined {
  return CALL_DIRECTIONS.find((direction) => direction === (kind || type));
}

/** Of two contacts with one number the first gives the name. */
function namesOf(contacts: readonly PhoneContact[]): Map<string, string> {
  const names = new Map<string, string>();
  for (const { name, numbers } of contacts) {
    for (const phone of numbers.map(lastTenDigits)) {
      if (phone.length === 10 && name && !names.has(phone)) names.set(phone, name);
    }
  }
  return names;
}

export function rowsOfService(calls: readonly PhoneCall[]): CallRow[] {
  return calls.map((call) => ({
    key: call.id,
    phone: call.phone,
    rawNumber: call.phone,
    direction: call.direction,
    at: Date.parse(call.calledAt),
    durationSec: call.durationSec,
    contactName: call.contactName ?? '',
    serverId: call.id,
    hasRecording: call.hasRecording,
    agentId: call.agentId,
    agentName: call.agentName,
  }));
}

export function matchesOf(calls: readonly PhoneCall[]): Matches {
  return new Map(calls.flatMap(({ phone, match }) => (match ? [[phone, match]] : [])));
}

/** By kind of call, and by a name or number. */
export function findRows(
  rows: readonly CallRow[],
  matches: Matches,
  filter: CallFilter,
  search: string,
): readonly CallRow[] {
  const text = search.trim().toLowerCase();
  const digits = digitsOf(text);
  const isFound = ({ phone, contactName, rawNumber }: CallRow) =>
    `${matches.get(phone)?.name ?? ''} ${contactName}`.toLowerCase().includes(text) ||
    (digits !== '' && digitsOf(rawNumber).includes(digits));
  return rows.filter((row) => isOfKind(row, matches, filter) && (text === '' || isFound(row)));
}

function isOfKind({ direction, phone }: CallRow, matches: Matches, filter: CallFilter): boolean {
  if (filter === 'ALL') return true;
  if (filter === 'LEADS') return matches.get(phone)?.type === 'LEAD';
  if (filter === 'UNKNOWN') return !matches.has(phone);
  if (filter === 'MISSED') return direction !== 'INCOMING' && direction !== 'OUTGOING';
  return direction === filter;
}
