import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/**
 * What phone, desk and service tell each other while an agent calls a queue of numbers. Phone and desk never talk
 * directly: the phone posts the state of its call and reads the desk's reply, the desk reads the call and posts the reply.
 */

/** How a call went, in the order of the reply buttons. */
export const DIALER_OUTCOMES = {
  INTERESTED: { label: 'Interested', tone: 'green' },
  CALLBACK: { label: 'Callback', tone: 'blue' },
  NOT_ANSWERED: { label: 'Not answered', tone: 'slate' },
  BUSY: { label: 'Busy', tone: 'amber' },
  WRONG_NUMBER: { label: 'Wrong number', tone: 'rose' },
  NOT_INTERESTED: { label: 'Not interested', tone: 'red' },
} as const satisfies BadgeTable;

export type DialerOutcome = keyof typeof DIALER_OUTCOMES;

/** Goes with the outcome NOT_INTERESTED alone. */
export const NOT_INTERESTED_REASONS = {
  RATE: 'Rate problem',
  QUANTITY: 'Quantity problem',
  TRUST: 'Trust problem',
  NO_REQUIREMENT: 'No requirement',
} as const;

export type NotInterestedReason = keyof typeof NOT_INTERESTED_REASONS;

/** The queues that an agent can call. The service builds them. */
export const DIAL_LISTS = {
  ALL: 'All (follow-ups, new leads, not contacted, then reserved)',
  NEW_LEADS: 'New leads, newest first (then reserved when new run out)',
  RESERVED_LEADS: 'Reserved leads',
  NOT_CONTACTED: 'Not contacted',
  FOLLOW_UPS: 'Follow-ups due',
  INTERESTED: 'Interested',
  BUSY: 'Busy (last call)',
  NOT_ANSWERED: 'Not answered (last call)',
  NOT_INTERESTED: 'Not interested',
  CALLBACK: 'Callback (last call)',
  NI_RATE: 'Not interested · Rate problem',
  NI_QUANTITY: 'Not interested · Quantity problem',
  NI_TRUST: 'Not interested · Trust problem',
  NI_NO_REQUIREMENT: 'Not interested · No requirement',
} as const;

export type DialList = keyof typeof DIAL_LISTS;

/** Why a number stands in the queue. */
export const DIALER_SOURCE_LABELS = {
  CALLBACK: 'Callback last time',
  NI_RATE: 'Rate problem last time',
  NI_QUANTITY: 'Quantity problem last time',
  NI_TRUST: 'Trust problem last time',
  NI_NO_REQUIREMENT: 'No requirement last time',
  FOLLOW_UP_DUE: 'Follow-up due',
  FRESH_LEAD: 'New lead',
  RESERVED_LEAD: 'Reserved lead',
  NOT_CONTACTED: 'Not contacted',
  OLD_CALLBACK: 'Older follow-up',
  INTERESTED: 'Interested',
  NOT_INTERESTED: 'Not interested',
  BUSY: 'Busy last time',
  NOT_ANSWERED: 'Not answered last time',
} as const;

export type DialerSource = keyof typeof DIALER_SOURCE_LABELS;

/** Where the phone's call stands, as the desk says it. */
export const DIALER_LIVE_STATES = {
  DIALING: 'Ringing',
  ON_CALL: 'On call',
  WRAP_UP: 'Call ended — save the reply',
} as const;

export type DialerLiveState = keyof typeof DIALER_LIVE_STATES;

/** What the phone does once it has saved a reply from the desk. */
export const DESK_THEN_CHOICES = {
  NEXT: 'then call next',
  PAUSE: 'then pause',
  STOP: 'then stop',
} as const;

export type DeskThen = keyof typeof DESK_THEN_CHOICES;

/** What is known of a customer before a call. Name and business can be empty, and so can the texts. */
export type DialedCustomer = {
  /** As stored; dialled and sent back unchanged. */
  phone: string;
  name: string;
  businessName: string;
  productInterest: string;
  lastNote: string;
  tags: string[];
  status: string;
};

/** The number that the phone dials next: `item` of GET /dialer/next. */
export type DialerQueueItem = DialedCustomer & {
  leadId: string | null;
  /** Of a number that is no lead. */
  importedContactId: string | null;
  /** The due follow-up that put the number in the queue. */
  followUpId: string | null;
  /** One of `DIALER_SOURCE_LABELS`, or one that a newer service knows. */
  source: string;
};

/** A product that a call was about. */
export type ReplyProduct = {
  productId: string;
  /** A whole number above 0. */
  quantity: number | null;
  /** In rupees a piece. */
  rate: number | null;
};

/** The same as the service sends it back. */
export type NamedReplyProduct = ReplyProduct & { productName: string };

/** What a reply says of the customer's wishes, beyond its outcome. */
export type ReplyDetails = {
  notInterestedReason?: NotInterestedReason;
  products?: ReplyProduct[];
};

type Reply = ReplyDetails & {
  number: string;
  outcome: DialerOutcome;
  /** At most `REPLY_NOTE_LENGTH` characters; left out when empty. */
  note?: string;
  /** An ISO time, with CALLBACK alone. */
  callbackAt?: string;
};

export const REPLY_NOTE_LENGTH = 2000;

/** A call that is over: the body of POST /dialer/result. Reason and products come from the desk alone. */
export type DialerResult = Reply & {
  leadId?: string;
  importedContactId?: string;
  followUpId?: string;
  startedAt: string;
  durationSec: number;
  answered: boolean;
  /** A call that was dialled by hand. The auto dialer leaves it out. */
  manual?: true;
};

/** The reply typed at the desk: the body of POST /dialer/desk-response. */
export type DeskResponse = Reply & { then: DeskThen };

/** What the phone reads while it waits for the desk: GET /dialer/desk-response?phone= */
export type DeskAnswer = {
  endCallRequested: boolean;
  /** Without `then` it means NEXT. Number and `submittedAt` tell one reply from another. */
  response: SavedDeskReply | null;
};

export type SavedDeskReply = {
  submittedAt: string;
  then?: DeskThen | null;
  outcome: DialerOutcome;
  note?: string | null;
  callbackAt?: string | null;
  notInterestedReason?: NotInterestedReason | null;
  products?: ReplyProduct[] | null;
};

/** The body of POST /dialer/live-state. NONE means that no call is going on, nor one to come. */
export type LiveStateReport = { state: DialerLiveState; number: string } | { state: 'NONE' };

/** The call that the desk shows: `item` of GET /dialer/live. */
export type DialerLiveCall = DialedCustomer & {
  /** When the service gave the number to the phone. With the phone number it tells one call from another. */
  lockedAt: string;
  callHistory?: DialerPastCall[];
  deskResponse: (Omit<SavedDeskReply, 'submittedAt' | 'products'> & { products?: NamedReplyProduct[] | null }) | null;
  /** ON_CALL when it is missing. */
  liveState?: DialerLiveState;
  endCallRequested: boolean;
  /** Signs the texts to the customer. */
  agent: { name: string; phone: string };
};

export type DialerPastCall = {
  at: string;
  /** "CRM" for a call that was logged by hand; all else is the auto dialer. */
  via: string;
  agentName: string;
  outcome: string | null;
  answered: boolean;
  notInterestedReason: string | null;
  durationSec: number;
  products: NamedReplyProduct[];
  note: string;
};

export type DialerSettings = {
  rateLists: RateList[];
  /** The WhatsApp campaign that a customer gets after a call. A reason's own campaign goes before that of its outcome. */
  outcomeCampaigns: Partial<Record<CampaignKey, string>>;
};

export type CampaignKey = Exclude<DialerOutcome, 'WRONG_NUMBER'> | `NI_${NotInterestedReason}`;

export type RateList = {
  /** Empty until the service has saved it. */
  id: string;
  /** At most 80 characters. */
  name: string;
  /** At most 3000 characters, with any of `RATE_LIST_PLACEHOLDERS`. */
  message: string;
};

export const RATE_LIST_PLACEHOLDERS = '{name}, {business}, {agent}, {agentPhone}';

/** The agent's own day: GET /dialer/session-stats. */
export type DialerSessionStats = {
  /** By the dialer and by hand. */
  callsMade: number;
  autoDialerCalls?: number;
  manualCalls?: number;
  connected: number;
  talkTimeSec: number;
};

/** Whether a seller is asked for a reply after calls dialled by hand. */
export type ReplyPopupAgent = {
  id: string;
  name: string;
  /** As it holds now. */
  enabled: boolean;
  /** Without one, the seller's own switch decides. */
  override: 'on' | 'off' | null;
  own: boolean;
};

export function outcomeLabel(outcome: string): string {
  return Object.hasOwn(DIALER_OUTCOMES, outcome) ? DIALER_OUTCOMES[outcome as DialerOutcome].label : outcome;
}

export function sourceLabel(source: string): string {
  return labelOf(source, DIALER_SOURCE_LABELS);
}

export function notInterestedReasonLabel(reason: string | null | undefined): string {
  return reason ? labelOf(reason, NOT_INTERESTED_REASONS) : '';
}

/** What a newer service added to a vocabulary is shown as it comes. */
function labelOf(value: string, labels: Record<string, string>): string {
  return (Object.hasOwn(labels, value) && labels[value]) || value;
}
