/*
 * Builds the list of numbers that an agent's dialer works through. Leads and imported contacts are
 * first narrowed to the agent and to phones not dialed today, then the requested list is put
 * together from one or more parts. Each part turns its records into items of one shape, and
 * repeated phones are dropped at the end.
 */
import { DIAL_LISTS, type DialerQueueItem, type DialList } from '#app/business/calls/dialer.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { nextFollowUp } from '#sandbox/business/leads.ts';
import type { Business, StoredContact, StoredLead } from '#sandbox/business/records.ts';

/** The numbers of an agent that nobody has called today, in the order of the list. */
export function dialerQueue(business: Business, agentId: string, query: URLSearchParams): DialerQueueItem[] {
  const list = (query.get('list') ?? 'ALL') as DialList;
  // An unknown list gives an empty queue. Own keys alone count, so "toString" is unknown too.
  if (!Object.hasOwn(DIAL_LISTS, list)) return [];
  const importedOn = query.get('importedOn');
  // Calls of earlier days don't count, so a number can come back the next day in India.
  const called = new Set(
    business.dialerCalls
      .filter(({ startedAt }) => indiaDay(startedAt) === indiaToday())
      .map(({ number }) => lastTenDigits(number)),
  );
  const isOpen = ({ phone }: { phone: string }) => !called.has(lastTenDigits(phone));
  // The import day narrows the leads alone. Contacts are kept whatever it says.
  const leads = business.leads
    .filter((lead) => lead.agentId === agentId && isOpen(lead))
    .filter(({ createdAt }) => !importedOn || indiaDay(createdAt) === importedOn);
  const contacts = business.importedContacts.filter(
    (contact) => contact.agentId === agentId && contact.status === 'NEW' && isOpen(contact),
  );
  // Two lists are made of several parts, in this order of priority. Any other list is its own
  // single part.
  const parts = { ALL: ['FOLLOW_UPS', 'NEW', 'NOT_CONTACTED', 'RESERVED'], NEW_LEADS: ['NEW', 'RESERVED'] } as Partial<
    Record<DialList, string[]>
  >;
  const queue = (parts[list] ?? [list]).flatMap((part) => queueOf(part, leads, contacts));
  // The first item with a phone wins, so a lead with a due follow-up goes before a contact with
  // the same number.
  return queue.filter(({ phone }, index) => queue.findIndex((one) => one.phone === phone) === index);
}

function queueOf(part: string, leads: StoredLead[], contacts: StoredContact[]): DialerQueueItem[] {
  const isFresh = ({ status, lastDialerReply }: StoredLead) => status === 'NEW' && !lastDialerReply;
  switch (part) {
    case 'FOLLOW_UPS':
      return leads.flatMap((lead) => {
        const next = nextFollowUp(lead);
        // Days are compared as text, and overdue follow-ups count as due.
        const isDue = next !== null && indiaDay(next.scheduledAt) <= indiaToday();
        return isDue ? [{ ...leadItem(lead, 'FOLLOW_UP_DUE'), followUpId: next.id }] : [];
      });
    case 'NEW':
      return leads.filter((lead) => lead.list === 'NEW' && isFresh(lead)).map((lead) => leadItem(lead, 'FRESH_LEAD'));
    case 'RESERVED':
    case 'RESERVED_LEADS':
      return leads
        .filter((lead) => lead.list === 'RESERVED' && isFresh(lead))
        .map((lead) => leadItem(lead, 'RESERVED_LEAD'));
    case 'NOT_CONTACTED':
      return contacts.map(contactItem);
    default: {
      // NI_ marks a reason for not being interested: "NI_ABC" looks for the reason "ABC". Any
      // other part is compared with the outcome of the last reply.
      const reason = part.startsWith('NI_') ? part.slice(3) : null;
      return leads
        .filter(({ lastDialerReply: reply }) =>
          reason ? reply?.notInterestedReason === reason : reply?.outcome === part,
        )
        .map((lead) => leadItem(lead, part));
    }
  }
}

function leadItem(lead: StoredLead, source: string): DialerQueueItem {
  const { id, phone, name, businessName, productInterest, tags, status, activities } = lead;
  // Takes the first call or note in the order in which the activities are stored.
  const lastNote = activities.find(({ type }) => type === 'CALL_MADE' || type === 'NOTE_ADDED')?.description ?? '';
  const about = { phone, name: name.trim(), businessName, productInterest, tags, status, lastNote, source };
  return { leadId: id, importedContactId: null, followUpId: null, ...about };
}

function contactItem({ id, phone, name, tagRaw, status }: StoredContact): DialerQueueItem {
  const about = { phone, name, businessName: '', productInterest: '', lastNote: '', status, source: 'NOT_CONTACTED' };
  return { leadId: null, importedContactId: id, followUpId: null, ...about, tags: tagRaw ? [tagRaw] : [] };
}
