import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { parseStored, readStored, removeStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';

/** The last call that was placed on this screen, until its reply is saved or skipped. */
export type PendingKeypadCall = {
  phone: string;
  /** The press, in epoch milliseconds. */
  at: number;
};

const PENDING_KEY = 'erp:keypad-pending-call';
const REPLIED_KEY = 'erp:keypad-replied-calls';
const KEPT_REPLIES = 50;

/** Fired on the window once a call is placed. */
export const KEYPAD_DIALED_EVENT = 'erp:keypad-dialed';

export function notePlacedCall(number: string): void {
  const phone = lastTenDigits(number);
  if (phone.length !== 10) return;
  writeStored(PENDING_KEY, JSON.stringify({ phone, at: Date.now() }));
  window.dispatchEvent(new Event(KEYPAD_DIALED_EVENT));
}

export function readPendingCall(): PendingKeypadCall | null {
  const { phone, at } = (parseStored(readStored(PENDING_KEY)) ?? {}) as Partial<PendingKeypadCall>;
  return typeof phone === 'string' && typeof at === 'number' ? { phone, at } : null;
}

/** Only this one: a newer call stays. */
export function removePendingCall(isIt: (pending: PendingKeypadCall) => boolean): void {
  const pending = readPendingCall();
  if (pending && isIt(pending)) removeStored(PENDING_KEY);
}

/** Calls that were answered for or skipped, by number and start. */
export function readRepliedCalls(): string[] {
  const stored = parseStored(readStored(REPLIED_KEY));
  return Array.isArray(stored) ? stored.filter((entry) => typeof entry === 'string') : [];
}

export function markReplied(phone: string, startedAt: number): void {
  const call = `${phone}|${startedAt}`;
  const replied = [...readRepliedCalls().filter((entry) => entry !== call), call];
  writeStored(REPLIED_KEY, JSON.stringify(replied.slice(-KEPT_REPLIES)));
}

const EARLIEST_MS = 1000;
const LATEST_MS = 300_000;

export const logStart = ({ at }: PendingKeypadCall): number => at - EARLIEST_MS;

/** The placed call in the phone's log: the first to the number soon after the press that nobody has answered for. */
export function findPlacedCall(
  log: readonly CallLogEntry[],
  pending: PendingKeypadCall,
  replied: readonly string[],
): CallLogEntry | undefined {
  return log
    .filter(
      ({ type, number, date }) =>
        type === 'OUTGOING' &&
        lastTenDigits(number) === pending.phone &&
        date >= logStart(pending) &&
        date <= pending.at + LATEST_MS &&
        !replied.includes(`${pending.phone}|${date}`),
    )
    .sort((one, other) => one.date - other.date)[0];
}
