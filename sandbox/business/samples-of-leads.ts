/*
 * Tells one story of the sales leads from several sides. The LEADS table is the source:
 * sampleLeads fills it out into records, and the sales calls, dialer calls and imported contacts
 * are then derived from the leads that the caller passes in. Calls in a lead's history become
 * sales calls, while its last dialer reply becomes a dialer call. The contacts begin with leads
 * and go on with made-up people, so that some numbers are found in both places. Times are relative
 * to now, and ids come from positions.
 */
import type { DialerOutcome, NotInterestedReason } from '#app/business/calls/dialer.ts';
import type { LeadActivity, LeadStatus } from '#app/business/leads/leads.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { instant, planned } from '#sandbox/sample-times.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';
import type { StoredContact, StoredDialerCall, StoredLead, StoredSalesCall } from './records.ts';

const RITU = sampleUser('ritu').id;
const SORELI = sampleUser('soreli').id;

/**
 * The hour is on the 24-hour clock. The type decides whether the step also counts as a call,
 * through OUTCOMES.
 */
type Step = [daysAgo: number, hour: number, type: string, description: string];

/**
 * Follow-ups and activities are left out because sampleLeads makes them from next and history.
 * Phone, status and age are required; whatever else is missing gets a default there.
 */
type Plan = Partial<Omit<StoredLead, 'followUps' | 'activities'>> & {
  phone: string;
  status: LeadStatus;
  daysAgo: number;
  /** What was done about it, the newest first. */
  history?: Step[];
  /** The next follow-up, so many days from now. */
  next?: { days: number; hour?: number; note?: string };
};

/** The newest first. */
const LEADS: Plan[] = [
  {
    name: 'Aarti Deshpande',
    businessName: 'Deshpande Sarees',
    phone: '9700010001',
    email: 'aarti@deshpande.example',
    city: 'Pune',
    productInterest: 'ENVELOPE',
    tags: ['hot', 'repeat'],
    estimatedQty: 5000,
    estimatedValue: 12500,
    notes: 'Wants gold foil, needs them before the wedding season.',
    source: 'WEBSITE',
    status: 'NEW',
    agentId: RITU,
    daysAgo: 0,
    next: { days: 1, note: 'First call' },
  },
  {
    name: '',
    phone: '9700010002',
    source: 'WHATSAPP',
    status: 'NEW',
    agentId: RITU,
    daysAgo: 1,
    next: { days: -1, hour: 17, note: 'First call' },
  },
  {
    name: 'Iqbal Ansari',
    businessName: 'Ansari Footwear',
    phone: '9700010003',
    city: 'Agra',
    productInterest: 'BOX',
    source: 'EXHIBITION',
    status: 'NEW',
    agentId: null,
    daysAgo: 2,
  },
  {
    name: ' ',
    businessName: 'Nilgiri Tea House',
    phone: '9700010004',
    city: 'Coonoor',
    productInterest: 'BOX',
    tags: ['export', 'urgent', 'samples', 'monthly', 'premium'],
    estimatedQty: 20000,
    estimatedValue: 340000,
    source: 'INDIAMART',
    status: 'INTERESTED',
    agentId: RITU,
    daysAgo: 4,
    lastDialerReply: { outcome: 'INTERESTED', notInterestedReason: null },
    history: [
      [1, 16, 'WHATSAPP_SENT', 'Rate list sent on WhatsApp'],
      [1, 15, 'STATUS_CHANGED', 'Status changed from Contacted to Interested'],
      [1, 15, 'CALL_MADE', 'Call answered: wants a sample box first'],
      [3, 11, 'CALL_MADE', 'Call answered'],
    ],
    next: { days: 0, hour: 20, note: 'Ask whether the sample has come' },
  },
  {
    name: 'Suresh Pillai',
    businessName: 'Pillai Ayurveda',
    phone: '9700010005',
    city: 'Thrissur',
    productInterest: 'LABEL',
    tags: ['repeat'],
    estimatedQty: 10000,
    source: 'REFERRAL',
    status: 'CONTACTED',
    agentId: RITU,
    daysAgo: 6,
    lastDialerReply: { outcome: 'CALLBACK', notInterestedReason: null },
    history: [
      [2, 12, 'CALL_BUSY', 'The line was busy'],
      [4, 17, 'CALL_MADE', 'Call answered: call again after the 10th'],
    ],
    next: { days: -1, note: 'Call again' },
  },
  {
    // Ritu and Soreli both have this number.
    name: 'Farida Merchant',
    businessName: 'Merchant Perfumes',
    phone: '9700010006',
    city: 'Surat',
    productInterest: 'BOX',
    tags: ['premium'],
    estimatedQty: 3000,
    estimatedValue: 96000,
    source: 'WEBSITE',
    status: 'QUOTED',
    agentId: RITU,
    daysAgo: 9,
    history: [
      [3, 13, 'QUOTE_SENT', 'Quotation for 3,000 boxes sent'],
      [5, 11, 'NOTE_ADDED', 'Compares three printers, decides by the feel of the paper.'],
      [6, 15, 'CALL_MADE', 'Call answered'],
    ],
    next: { days: 2, note: 'Ask about the quotation' },
  },
  {
    name: 'Farida M.',
    phone: '+91 97000 10006',
    productInterest: 'BOX',
    source: 'WHATSAPP',
    status: 'CONTACTED',
    agentId: SORELI,
    daysAgo: 10,
    lastDialerReply: { outcome: 'NOT_INTERESTED', notInterestedReason: 'RATE' },
    history: [[8, 12, 'CALL_MADE', 'Call answered: finds us too dear']],
  },
  {
    name: 'Baldev Gill',
    businessName: 'Gill Tractors',
    phone: '9700010008',
    city: 'Ludhiana',
    productInterest: 'FILE',
    estimatedQty: 2000,
    estimatedValue: 18000,
    source: 'REFERRAL',
    status: 'WON',
    agentId: SORELI,
    daysAgo: 15,
    lastDialerReply: { outcome: 'INTERESTED', notInterestedReason: null },
    history: [
      [5, 18, 'STATUS_CHANGED', 'Status changed from Quoted to Won'],
      [9, 12, 'QUOTE_SENT', 'Quotation for 2,000 files sent'],
    ],
  },
  {
    name: 'Charu Saxena',
    businessName: 'Saxena Coaching',
    phone: '9700010009',
    city: 'Kota',
    productInterest: 'FILE',
    tags: ['school'],
    source: 'EXHIBITION',
    status: 'INTERESTED',
    agentId: SORELI,
    daysAgo: 16,
    lastDialerReply: { outcome: 'NOT_INTERESTED', notInterestedReason: null },
    history: [[7, 16, 'CALL_MADE', 'Call answered: the new batch needs 800 files']],
    next: { days: 4 },
  },
  {
    name: 'Dorji Tamang',
    phone: '9700010010',
    city: 'Gangtok',
    source: 'WEBSITE',
    status: 'LOST',
    agentId: RITU,
    daysAgo: 21,
    lastDialerReply: { outcome: 'NOT_INTERESTED', notInterestedReason: 'TRUST' },
    history: [[12, 13, 'CALL_MADE', 'Call answered: buys from his cousin']],
  },
  {
    name: 'Elias Fernandes',
    businessName: 'Fernandes Bakery',
    phone: '9700010011',
    city: 'Panaji',
    productInterest: 'BOX',
    source: 'INDIAMART',
    status: 'LOST',
    agentId: SORELI,
    daysAgo: 24,
    lastDialerReply: { outcome: 'WRONG_NUMBER', notInterestedReason: null },
  },
  {
    name: 'Gauri Kamat',
    businessName: 'Kamat Events',
    phone: '9700010012',
    city: 'Hubballi',
    productInterest: 'CARD',
    source: 'CSV_IMPORT',
    status: 'NEW',
    agentId: RITU,
    list: 'RESERVED',
    daysAgo: 30,
  },
  {
    name: 'Hemant Joshi',
    phone: '9700010013',
    city: 'Nashik',
    source: 'CSV_IMPORT',
    status: 'CONTACTED',
    agentId: RITU,
    daysAgo: 34,
    lastDialerReply: { outcome: 'NOT_ANSWERED', notInterestedReason: null },
    history: [[20, 11, 'CALL_MISSED', 'Nobody answered']],
  },
  {
    name: 'Jaya Menon',
    businessName: 'Menon Dental',
    phone: '9700010014',
    city: 'Kochi',
    source: 'WEBSITE',
    status: 'RECYCLED',
    agentId: SORELI,
    daysAgo: 95,
    lastDialerReply: { outcome: 'BUSY', notInterestedReason: null },
  },
];

/**
 * The id is the place in LEADS, so a row put in the middle renumbers all leads after it, while one
 * added at the end changes none. The details are spread over the defaults, which means that a
 * blank name, such as the single space of lead-4, is kept as it is.
 */
export const sampleLeads = (): StoredLead[] =>
  LEADS.map(({ daysAgo, history = [], next, ...details }, index) => {
    const id = `lead-${index + 1}`;
    // A lead without an agent finds no user here, and its activities would then have no author.
    const agent = sampleUsers().find((user) => user.id === details.agentId);
    return {
      id,
      name: '',
      businessName: '',
      email: '',
      city: '',
      productInterest: '',
      tags: [],
      estimatedQty: null,
      estimatedValue: null,
      notes: '',
      source: '',
      agentId: null,
      list: 'NEW',
      lastDialerReply: null,
      ...details,
      createdAt: instant(daysAgo, 10),
      followUps: next ? [{ id: `${id}-next`, note: next.note ?? '', status: 'PENDING', scheduledAt: dueAt(next) }] : [],
      activities: history.map(
        ([since, hour, type, description], step): LeadActivity => ({
          id: `${id}-step-${step + 1}`,
          type,
          description,
          createdBy: agent ? { fullName: agent.fullName } : null,
          createdAt: instant(since, hour),
        }),
      ),
    };
  });

/**
 * The past and the future need different helpers, and instant counts backwards, hence the changed
 * sign: -1 at 17 becomes instant(1, 17), yesterday at five. Today counts as planned, even if the
 * hour has passed.
 */
function dueAt({ days, hour = 11 }: NonNullable<Plan['next']>): string {
  return days < 0 ? instant(-days, hour) : planned(days, hour);
}

/**
 * Its keys are also the test of what a call is: sampleImportedContacts looks them up to tell
 * whether a lead was ever called. A new type of call added here changes both the sales calls and
 * the contacts.
 */
const OUTCOMES = { CALL_MADE: 'ANSWERED', CALL_BUSY: 'BUSY', CALL_MISSED: 'NO_ANSWER' } as const;

/** The calls that the leads' histories tell of. */
export const sampleSalesCalls = (leads: StoredLead[]): StoredSalesCall[] =>
  leads
    .flatMap(({ agentId, phone, activities }) =>
      activities.flatMap(({ type, createdAt }) => {
        // Steps that are no call, such as WHATSAPP_SENT, find nothing here and are dropped. The
        // cast only quiets the compiler, so the check for an outcome on the next line has to stay.
        const outcome = OUTCOMES[type as keyof typeof OUTCOMES];
        return agentId && outcome ? { agentId, phone: lastTenDigits(phone), at: createdAt, outcome, note: '' } : [];
      }),
    )
    .sort((one, other) => one.at.localeCompare(other.at));

/** The calls that left the leads with a reply, over the last days. */
export const sampleDialerCalls = (leads: StoredLead[]): StoredDialerCall[] =>
  leads.flatMap(({ id, agentId, phone, lastDialerReply: reply }, index) => {
    // Skipped leads still use up their index, so a call's time and length depend on the lead's
    // place in the whole list.
    if (!agentId || !reply) return [];
    const outcome = reply.outcome as DialerOutcome;
    // Whatever is neither busy nor unanswered counts as a conversation, a wrong number included.
    const answered = !['BUSY', 'NOT_ANSWERED'].includes(outcome);
    // Six slots make a day, from 18 back to 10.5 in steps of an hour and a half. Index 3 falls on
    // today at 13.5 and, if answered, lasts 45 + 21 = 66 seconds; index 6 begins the day before at
    // 18. The reason is left out, not set to null, when there is none.
    return {
      agentId,
      leadId: id,
      number: phone,
      startedAt: instant(Math.floor(index / 6), 18 - (index % 6) * 1.5),
      durationSec: answered ? 45 + index * 7 : 0,
      answered,
      outcome,
      ...(reply.notInterestedReason && { notInterestedReason: reply.notInterestedReason as NotInterestedReason }),
    };
  });

/**
 * The empty name is there on purpose of the lists below: it gives a contact without any name, not
 * one called only by a shop. With 11 names and 7 shops, a pair comes back after 77 contacts.
 */
const NAMES = ['Kiran', 'Lakshmi', 'Mohan', 'Nafisa', '', 'Omkar', 'Priya', 'Qadir', 'Rekha', 'Sanjay', 'Tara'];
const SHOPS = ['Silks', 'Sweets', 'Clinic', 'Traders', 'Studio', 'Motors', 'Academy'];
const TAGS = ['Ritu', 'Soreli', 'Ritu wedding cards', null];
const UNCALLED = 250;

/** So many whom nobody has called yet, two of them leads by now, and before them all leads that were called. */
export const sampleImportedContacts = (leads: StoredLead[]): StoredContact[] => {
  // Either trace is enough: a reply from the dialer, or a call in the history. One lead here has
  // calls but no reply.
  const isCalled = ({ activities, lastDialerReply }: StoredLead) =>
    lastDialerReply !== null || activities.some(({ type }) => type in OUTCOMES);
  const called = leads.filter((lead) => lead.agentId === RITU && isCalled(lead));
  const uncalled = leads.filter((lead) => !isCalled(lead)).slice(0, 2);
  // The called leads come first, then the two uncalled ones. With the leads of sampleLeads that is
  // 5 + 2, so of 255 contacts the first seven are leads and the other 248 are made up; the two
  // count towards the 250 uncalled.
  const known = [...called, ...uncalled];
  return Array.from({ length: called.length + UNCALLED }, (_, index) => {
    // Undefined once the leads are used up, which is what switches to the made-up name and number.
    const lead = known[index];
    const name = NAMES[index % NAMES.length] ?? '';
    const tagRaw = TAGS[index % TAGS.length] ?? null;
    const daysAgo = Math.floor(index / 3);
    // A lead's empty name is kept, since ?? replaces only null and undefined. Made-up phones have
    // ten digits: index 7 gives 9900000008. The tag decides the agent, and no tag means no agent.
    // Follow-ups fall on index 4, 29, 54 and so on, the even ones two days ago and the odd ones in
    // two days.
    return {
      id: `contact-${index + 1}`,
      name: lead?.name ?? (name && `${name} ${SHOPS[index % SHOPS.length]}`),
      phone: lead?.phone ?? `99000${String(index + 1).padStart(5, '0')}`,
      agentId: tagRaw && (tagRaw.startsWith('Ritu') ? RITU : SORELI),
      tagRaw,
      createdOnAt: index % 40 === 39 ? null : instant(daysAgo, 12),
      lastActiveAt: index % 9 === 8 ? null : instant(daysAgo + 1, 17.75),
      status: index % 12 === 11 ? 'CONTACTED' : 'NEW',
      followUpAt: index % 25 === 4 ? dueAt({ days: index % 2 ? 2 : -2 }) : null,
    };
  });
};
