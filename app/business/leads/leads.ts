import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** The stages of a lead, in this order. The service alone sets RECYCLED: see `CHOSEN_LEAD_STATUSES`. */
export const LEAD_STATUSES = {
  NEW: { label: 'New', tone: 'slate' },
  CONTACTED: { label: 'Contacted', tone: 'blue' },
  /** Counts as hot. */
  INTERESTED: { label: 'Interested', tone: 'amber' },
  QUOTED: { label: 'Quoted', tone: 'purple' },
  WON: { label: 'Won', tone: 'green' },
  LOST: { label: 'Lost', tone: 'red' },
  RECYCLED: { label: 'Recycled', tone: 'grey' },
} as const satisfies BadgeTable;

export type LeadStatus = keyof typeof LEAD_STATUSES;

/** The stages that the sales desk offers and filters by. */
export const CHOSEN_LEAD_STATUSES = [
  'NEW',
  'CONTACTED',
  'INTERESTED',
  'QUOTED',
  'WON',
  'LOST',
] as const satisfies LeadStatus[];

/** How a call went that is logged by hand, in the order of the buttons. */
export const LEAD_CALL_OUTCOMES = {
  ANSWERED: { label: 'Answered', tone: 'green' },
  BUSY: { label: 'Busy', tone: 'amber' },
  NO_ANSWER: { label: 'No answer', tone: 'red' },
} as const satisfies BadgeTable;

export type LeadCallOutcome = keyof typeof LEAD_CALL_OUTCOMES;

/** Where imported leads go. The auto dialer calls reserved ones once the agent's new leads run out. */
export type LeadImportList = 'NEW' | 'RESERVED';

/** Whom a lead is about: enough to name and to call them. A text that isn't known is empty, here and below. */
export type LeadContact = {
  id: string;
  name: string;
  businessName: string;
  phone: string;
};

/** An enquiry, as lists carry it. */
export type Lead = LeadContact & {
  /** One of `LEAD_STATUSES`, or one that a newer service knows. */
  status: string;
  /** 0 to 100. */
  score: number;
  /** Another agent holds a lead with the same phone. */
  isDuplicate: boolean;
  productInterest: string;
  tags: string[];
  /** Nobody has it yet when there is none. */
  agent: Person | null;
  nextFollowUp: { scheduledAt: string } | null;
  activityCount: number;
  createdAt: string;
  /** In the dialer's words; none for a lead that it never called. */
  lastDialerReply: { outcome: string; notInterestedReason: string | null } | null;
};

/** All that is known of one lead. */
export type FullLead = Lead & {
  email: string;
  city: string;
  /** In pieces, and in rupees. */
  estimatedQty: number | null;
  estimatedValue: number | null;
  notes: string;
  source: string;
  /** The leads of other agents with the same phone. */
  sharedWith: { id: string; agent: Person | null; status: string }[];
  followUps: LeadFollowUp[];
  /** Its history, in the service's order. */
  activities: LeadActivity[];
};

export type LeadFollowUp = {
  id: string;
  scheduledAt: string;
  note: string;
  /** "DONE", or else it is open. */
  status: string;
};

/** A follow-up on the list of the day. */
export type DueFollowUp = LeadFollowUp & { lead: Lead };

export type LeadActivity = {
  id: string;
  /** What was done: "CALL_MADE", "NOTE_ADDED" … */
  type: string;
  description: string;
  createdBy: Person | null;
  createdAt: string;
};

export type Person = { fullName: string };

/** Where the service keeps a lead. */
export function leadPath(id: string): string {
  return `/crm/leads/${encodeURIComponent(id)}`;
}

/** What a lead is called wherever it is shown. */
export function leadDisplayName({ name, businessName, phone }: Omit<LeadContact, 'id'>): string {
  return name.trim() || businessName.trim() || (phone ? `📞 ${phone}` : 'Unknown');
}

/** The line under the name; empty when the business is the name already. */
export function leadBusinessLine({ name, businessName }: Pick<LeadContact, 'name' | 'businessName'>): string {
  return name.trim() && businessName.trim();
}

export function isHotLead({ status }: Pick<Lead, 'status'>): boolean {
  return status === 'INTERESTED';
}

/** By the device's clock. */
export function isOverdue(followUp: { scheduledAt: string } | null): boolean {
  return followUp !== null && Date.parse(followUp.scheduledAt) < Date.now();
}
