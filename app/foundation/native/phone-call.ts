import { CALL_DIRECTIONS, type CallDirection, type CallLogEntry } from './call-manager-plugin.ts';

/** A staff member's phone call, as the service keeps it. */
export type PhoneCall = {
  id: string;
  /** The other party's last ten digits. */
  phone: string;
  direction: CallDirection;
  /** Start of the call: to the millisecond the `date` of its entry in the phone's call log. */
  calledAt: string;
  durationSec: number;
  /** In the phone's contacts; can be empty. */
  contactName: string | null;
  hasRecording: boolean;
  agentId: string;
  agentName: string;
  match?: CrmMatch | null;
};

/** Whose number it is, as far as the sales desk knows it. Who is in several lists counts as the first of these. */
export type CrmMatch = {
  /** A lead, one of the contacts that nobody has called yet, or a customer. */
  type: 'LEAD' | 'CONTACT' | 'CUSTOMER';
  name: string;
  /** Of a lead; its status is one of `LEAD_STATUSES`. */
  leadId?: string | null;
  leadStatus?: string | null;
  leadAgentId?: string | null;
  leadAgentName?: string | null;
  /** Of an imported contact. */
  importedContactId?: string | null;
  importedContactAgentId?: string | null;
};

/** What the service answers to the phone's call log. */
export type CallLogSyncAnswer = {
  /** How many of the calls were new. */
  stored: number;
  needsRecording: Pick<PhoneCall, 'id' | 'phone' | 'calledAt' | 'durationSec'>[];
  /** Files that belong to other calls already. */
  usedRecordings: { fileName: string; sizeBytes: number }[];
  /** For the phone's own clean-up, which alone reads it. */
  savedRecordings: unknown[];
};

/** The finer direction that some phones tell, where it is one that the calls know. */
export function callDirection({ type, kind }: CallLogEntry): CallDirection {
  return CALL_DIRECTIONS.find((direction) => direction === kind) ?? type;
}

/** Fired on the window when the service has logged new outgoing calls. */
export const CALLS_SYNCED_EVENT = 'erp:calls-synced';

const SYNCED_MS = 7 * 24 * 60 * 60 * 1000;
const SETTLING_MS = 150_000;
const LONGEST_WAIT_MS = 600_000;

/** The phone's calls are sent again and again for a week. */
export const syncedSince = (now: number): number => now - SYNCED_MS;

/** What the outgoing-call feed tells of the calls. */
export function outgoingCalls(calls: CallLogEntry[]) {
  return calls
    .filter((call) => call.type === 'OUTGOING')
    .map(({ number, type, duration, date }) => ({ number, type, duration, date }));
}

/** What the call-log feed tells of the calls. */
export function callLogRecords(calls: CallLogEntry[]): CallLogEntry[] {
  return calls.map(({ number, type, kind, name, duration, date }) => ({ number, type, kind, name, duration, date }));
}

/**
 * How long until the next outgoing call has settled and the log is worth another look. A phone whose clock was wrong
 * dates calls months ahead, longer than a timer can wait.
 */
export function followUpWait(outgoing: Pick<CallLogEntry, 'date' | 'duration'>[], now: number): number | null {
  const waits = outgoing.map((call) => call.date + 1000 * call.duration + SETTLING_MS - now).filter((wait) => wait > 0);
  return waits.length > 0 ? Math.min(...waits, LONGEST_WAIT_MS) : null;
}
