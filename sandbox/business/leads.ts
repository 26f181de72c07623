/*
 * Keeps the rules for what happens to a lead, from its creation through calls and dialer replies
 * to its end. Calls and replies first close the follow-ups that are due, then write to the
 * history, then plan the next call or move the status. The functions change the stored lead in
 * place, and the views work out score, duplicates and next follow-up anew from it at each reading.
 */
import { randomUUID } from 'node:crypto';
import { DIALER_OUTCOMES, type DialerResult } from '#app/business/calls/dialer.ts';
import {
  type FullLead,
  isOverdue,
  LEAD_STATUSES,
  type Lead,
  type LeadCallOutcome,
  type LeadStatus,
} from '#app/business/leads/leads.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { type Call, Refusal, type Store } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { sampleBusiness } from './business.ts';
import type { Business, StoredLead } from './records.ts';

/** What is done about leads, at whatever desk. Each step stands in the lead's history. */

type Agent = Pick<Call['user'], 'id' | 'fullName'>;

/** Forms of a lead that its readers get. */
export function leadView(store: Store) {
  const { leads } = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const agentOf = ({ agentId }: StoredLead) => {
    const agent = users.find(({ id }) => id === agentId);
    return agent ? { fullName: agent.fullName } : null;
  };
  // The lead itself drops out because it has its own agent's id; a second lead of the same agent
  // with that number isn't counted either.
  const sharedWith = (lead: StoredLead) =>
    leads.filter((other) => other.agentId !== lead.agentId && isSamePhone(other, lead));

  // The score starts from the status and gains 10 for an estimated value and 5 for tags: a QUOTED
  // lead with both gets 75 + 10 + 5 = 90. An estimated value of 0 adds nothing.
  const summary = (lead: StoredLead): Lead => ({
    id: lead.id,
    name: lead.name,
    businessName: lead.businessName,
    phone: lead.phone,
    status: lead.status,
    score: SCORES[lead.status] + (lead.estimatedValue ? 10 : 0) + (lead.tags.length > 0 ? 5 : 0),
    isDuplicate: sharedWith(lead).length > 0,
    productInterest: lead.productInterest,
    tags: lead.tags,
    agent: agentOf(lead),
    nextFollowUp: nextFollowUp(lead),
    activityCount: lead.activities.length,
    createdAt: lead.createdAt,
    lastDialerReply: lead.lastDialerReply,
  });
  const full = (lead: StoredLead): FullLead => {
    // The list and the bare agent id are taken out here, so readers of the full form get the agent
    // by name only.
    const { list: _, agentId: __, ...details } = lead;
    const others = sharedWith(lead).map((other) => ({ id: other.id, agent: agentOf(other), status: other.status }));
    return { ...details, ...summary(lead), sharedWith: others };
  };
  return { summary, full };
}

const SCORES: Record<LeadStatus, number> = {
  NEW: 25,
  CONTACTED: 45,
  INTERESTED: 70,
  QUOTED: 75,
  WON: 85,
  LOST: 5,
  RECYCLED: 15,
};

export function isSamePhone(one: { phone: string }, other: { phone: string }): boolean {
  return lastTenDigits(one.phone) === lastTenDigits(other.phone);
}

/** The first that is still open. */
export function nextFollowUp({ followUps }: StoredLead) {
  // The filter makes a new array, so sorting leaves the stored order alone. Times are compared as
  // text, which follows the clock only while they are all written in the same ISO form.
  const [next] = followUps
    .filter(({ status }) => status !== 'DONE')
    .sort((one, other) => one.scheduledAt.localeCompare(other.scheduledAt));
  return next ?? null;
}

export function noteInLead(lead: StoredLead, type: string, description: string, user: Agent): void {
  // The newest entry stands first.
  lead.activities.unshift({
    id: randomUUID(),
    type,
    description,
    createdBy: { fullName: user.fullName },
    createdAt: new Date().toISOString(),
  });
}

export function changeLeadStatus(lead: StoredLead, status: unknown, user: Agent): void {
  const next = readLeadStatus(status);
  // Setting the status a lead already has leaves no trace in its history and ends no follow-ups.
  if (lead.status === next) return;
  // Has to be put together before the status is overwritten, as it names the old one.
  const words = `Status changed from ${LEAD_STATUSES[lead.status].label} to ${LEAD_STATUSES[next].label}`;
  lead.status = next;
  // With these three statuses nothing is left to follow up, so open calls end whether due or not.
  if (['WON', 'LOST', 'RECYCLED'].includes(next)) endFollowUps(lead);
  noteInLead(lead, 'STATUS_CHANGED', words, user);
}

export function readLeadStatus(status: unknown): LeadStatus {
  // Looks at own keys only, so that an inherited name such as "toString" doesn't pass as a status.
  if (typeof status !== 'string' || !Object.hasOwn(LEAD_STATUSES, status)) {
    throw new Refusal(400, 'This status is not known.');
  }
  return status as LeadStatus;
}

const CALLS: Record<LeadCallOutcome, { type: string; words: string }> = {
  ANSWERED: { type: 'CALL_MADE', words: 'Call answered' },
  BUSY: { type: 'CALL_BUSY', words: 'The line was busy' },
  NO_ANSWER: { type: 'CALL_MISSED', words: 'Nobody answered' },
};

/** Writes down a call by hand. What was to be followed up today is done by it, and who wasn't reached is called again. */
export function logLeadCall(business: Business, lead: StoredLead, body: Call['body'], user: Agent): void {
  // Comes first because it refuses an unknown outcome; the lead is then still untouched.
  const call = logCall(business, lead.phone, body, user);
  const { type, words } = CALLS[call.outcome];
  // Due follow-ups are closed before a new one is planned, so this step can't close the new one.
  endFollowUps(lead, ({ scheduledAt }) => isOverdue({ scheduledAt }));
  noteInLead(lead, type, call.note ? `${words}: ${call.note}` : words, user);
  if (call.outcome !== 'ANSWERED') scheduleFollowUp(lead, 'Call again', user);
  else if (lead.status === 'NEW') changeLeadStatus(lead, 'CONTACTED', user);
}

/** Writes down the reply of a dialled call. What was due is done by it; who wants another call gets one. */
export function replyToLead(lead: StoredLead, result: DialerResult, user: Agent): void {
  const { outcome, notInterestedReason = null, note, callbackAt, answered } = result;
  const { label } = DIALER_OUTCOMES[outcome];
  lead.lastDialerReply = { outcome, notInterestedReason };
  endFollowUps(lead, ({ scheduledAt }) => isOverdue({ scheduledAt }));
  noteInLead(lead, 'CALL_MADE', note ? `${label}: ${note}` : label, user);
  if (callbackAt) scheduleFollowUp(lead, 'Call back', user, callbackAt);
  // Interest lifts only a lead at an early stage; one that is already QUOTED stays there. Any
  // other answered call takes a NEW lead to CONTACTED.
  if (outcome === 'INTERESTED' && ['NEW', 'CONTACTED'].includes(lead.status)) changeLeadStatus(lead, outcome, user);
  else if (answered && lead.status === 'NEW') changeLeadStatus(lead, 'CONTACTED', user);
}

/** A call to whoever has the number. */
export function logCall({ salesCalls }: Business, phone: string, body: Call['body'], user: Agent) {
  const outcome: unknown = body?.outcome;
  // The outcome later serves as a key to the type and words of the history entry, so it must be
  // one of the known ones.
  if (typeof outcome !== 'string' || !Object.hasOwn(CALLS, outcome)) throw new Refusal(400, 'How did the call go?');
  const call = {
    agentId: user.id,
    phone: lastTenDigits(phone),
    at: new Date().toISOString(),
    outcome: outcome as LeadCallOutcome,
    note: String(body.note ?? '').trim(),
  };
  salesCalls.push(call);
  return call;
}

export type NewLead = Pick<StoredLead, 'phone'> & Partial<Omit<StoredLead, 'id' | 'followUps' | 'activities'>>;

/** The first call to a new lead is planned at once; a reserved one waits for the dialer. */
export function addLead({ leads }: Business, details: NewLead, user: Agent): StoredLead {
  // Given details replace the defaults, but follow-ups and activities come after them and so start
  // empty whatever is passed.
  const lead: StoredLead = {
    id: randomUUID(),
    name: '',
    businessName: '',
    email: '',
    city: '',
    productInterest: '',
    tags: [],
    estimatedQty: null,
    estimatedValue: null,
    notes: '',
    source: 'MANUAL',
    status: 'NEW',
    agentId: user.id,
    list: 'NEW',
    lastDialerReply: null,
    createdAt: new Date().toISOString(),
    ...details,
    followUps: [],
    activities: [],
  };
  leads.unshift(lead);
  // Looks at the finished lead, so a list given in the details decides, and NEW applies when none
  // was given.
  if (lead.list === 'NEW') scheduleFollowUp(lead, 'First call', user);
  return lead;
}

const DAY_MS = 86_400_000;

/** At the same hour tomorrow, unless a time was agreed on. */
function scheduleFollowUp(lead: StoredLead, note: string, user: Agent, agreedAt?: string): void {
  const scheduledAt = agreedAt ?? new Date(Date.now() + DAY_MS).toISOString();
  lead.followUps.push({ id: randomUUID(), scheduledAt, note, status: 'PENDING' });
  noteInLead(lead, 'FOLLOW_UP_SCHEDULED', `Follow-up scheduled: ${note}`, user);
}

/**
 * Without a condition every follow-up is ended.
 */
function endFollowUps({ followUps }: StoredLead, which = (_: StoredLead['followUps'][number]) => true): void {
  for (const followUp of followUps) if (which(followUp)) followUp.status = 'DONE';
}
