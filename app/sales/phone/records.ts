import type { LeadStatus } from '#app/business/leads/leads.ts';
import type { CallDirection } from '#app/foundation/native/call-manager-plugin.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** A call of the list: of the phone in hand, or as the service has stored it. */
export type CallRow = {
  key: string;
  /** Its last ten digits, or all that there is of a shorter one. */
  phone: string;
  /** As the phone's log has it; this is dialled. */
  rawNumber: string;
  direction: CallDirection;
  /** The start, in epoch milliseconds. */
  at: number;
  durationSec: number;
  /** In the phone's contacts, or empty. */
  contactName: string;
  /** Null while the service hasn't stored the call. */
  serverId: string | null;
  hasRecording: boolean;
  /** Whose phone it was; null for the phone in hand. */
  agentId: string | null;
  agentName: string | null;
};

/** By the ten digits of a number. Who isn't here isn't in the CRM. */
export type Matches = ReadonlyMap<string, CrmMatch>;

/** A lead's stages under the names that callers use for them. */
export const LEAD_CATEGORIES = {
  NEW: { label: 'New', tone: 'slate' },
  CONTACTED: { label: 'Contacted', tone: 'blue' },
  INTERESTED: { label: 'Interested', tone: 'green' },
  QUOTED: { label: 'Quoted', tone: 'purple' },
  WON: { label: 'Won', tone: 'emerald' },
  LOST: { label: 'Lost / Not interested', tone: 'red' },
  RECYCLED: { label: 'Recycled', tone: 'grey' },
} as const satisfies Record<LeadStatus, BadgeTable[string]>;

export const CALL_DIRECTION_LABELS: Record<CallDirection, string> = {
  INCOMING: 'Incoming',
  OUTGOING: 'Outgoing',
  MISSED: 'Missed',
  REJECTED: 'Rejected',
  BLOCKED: 'Blocked',
};

export const CALL_FILTERS = {
  ALL: 'All',
  MISSED: 'Missed',
  INCOMING: 'Incoming',
  OUTGOING: 'Outgoing',
  LEADS: 'Leads',
  UNKNOWN: 'Not in CRM',
} as const;

export type CallFilter = keyof typeof CALL_FILTERS;
