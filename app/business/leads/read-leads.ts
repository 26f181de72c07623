/*
 * Turns the service's lead records into the shapes that `leads.ts` declares, filling gaps with
 * empty texts, zeros or null. Lists, full records and due follow-ups all go through `readLead` for
 * the part they have in common, and the latter two add their own fields to it. People and
 * follow-ups have one reader each, shared by the records that carry them.
 */
import { rowReader } from '#app/foundation/service/accept-once.ts';
import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { DueFollowUp, FullLead, Lead, LeadFollowUp, Person } from './leads.ts';

/**
 * Made once for the module, so that each call of `readLeads` goes through the same reader.
 */
const readListed = rowReader(readLead);

export function readLeads(leads: readonly Lead[]): Lead[] {
  return asList(leads).map((lead) => readListed(lead));
}

/** Also of the lead that the service offers next to a dialer, which is a shorter record. */
export function readFullLead(lead: FullLead): FullLead {
  return {
    ...readLead(lead),
    email: readText(lead.email),
    city: readText(lead.city),
    estimatedQty: readAmount(lead.estimatedQty),
    estimatedValue: readAmount(lead.estimatedValue),
    notes: readText(lead.notes),
    source: readText(lead.source),
    sharedWith: readRecords(lead.sharedWith).map(({ id, agent, status }) => ({
      id: readText(id),
      agent: readPerson(agent),
      status: readText(status),
    })),
    followUps: readRecords(lead.followUps).map(readFollowUp),
    activities: readRecords(lead.activities).map((activity) => ({
      id: readText(activity.id),
      type: readText(activity.type),
      description: readText(activity.description),
      createdBy: readPerson(activity.createdBy),
      createdAt: readText(activity.createdAt),
    })),
  };
}

export function readDueFollowUps(followUps: readonly DueFollowUp[]): DueFollowUp[] {
  // Drops an entry without a lead, because `readLead` reads properties straight off it and would
  // throw. The test for null is needed as well, since `typeof null` is 'object' too.
  return asList(followUps)
    .filter(({ lead }) => lead !== null && typeof lead === 'object')
    .map((followUp) => ({ ...readFollowUp(followUp), lead: readLead(followUp.lead) }));
}

function readLead(lead: Lead): Lead {
  const reply = lead.lastDialerReply;
  // An unreadable score or count becomes 0, and nothing but a literal `true` marks a duplicate.
  return {
    id: readText(lead.id),
    name: readText(lead.name),
    businessName: readText(lead.businessName),
    phone: readText(lead.phone),
    status: readText(lead.status),
    score: readAmount(lead.score) ?? 0,
    isDuplicate: lead.isDuplicate === true,
    productInterest: readText(lead.productInterest),
    tags: readTexts(lead.tags).filter(Boolean),
    agent: readPerson(lead.agent),
    nextFollowUp: lead.nextFollowUp ? { scheduledAt: readText(lead.nextFollowUp.scheduledAt) } : null,
    activityCount: readAmount(lead.activityCount) ?? 0,
    createdAt: readText(lead.createdAt),
    lastDialerReply: reply
      ? { outcome: readText(reply.outcome), notInterestedReason: readText(reply.notInterestedReason) || null }
      : null,
  };
}

function readFollowUp({ id, scheduledAt, note, status }: LeadFollowUp): LeadFollowUp {
  return { id: readText(id), scheduledAt: readText(scheduledAt), note: readText(note), status: readText(status) };
}

function readPerson(person: Person | null | undefined): Person | null {
  // Someone without a readable name counts as nobody, so a lead whose agent has an empty
  // `fullName` reads as one that nobody has.
  const fullName = readText(person?.fullName);
  return fullName ? { fullName } : null;
}
