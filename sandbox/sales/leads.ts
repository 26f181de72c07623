/*
 * Serves the lead list of the sales desk, from searching and counting to importing, deleting and
 * logging. Routes that name a lead go through find, which looks among the leads visible to the
 * caller, and then change the stored record directly and answer with a view of it. Input from
 * forms and imported rows passes through readDetails, so both are cleaned in the same way. All
 * routes share one array of leads, which has to stay the same object.
 */
import type { DueFollowUp, LeadStatus } from '#app/business/leads/leads.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import {
  addLead,
  changeLeadStatus,
  isSamePhone,
  leadView,
  logLeadCall,
  type NewLead,
  nextFollowUp,
  noteInLead,
} from '#sandbox/business/leads.ts';
import type { StoredLead } from '#sandbox/business/records.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** The leads of the sales desk. Admins see all, everybody else their own and those that nobody has yet. */
export const leads: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const show = leadView(store);

  // Filtered anew for each request, since leads change hands.
  const visibleTo = (user: Call['user']) =>
    business.leads.filter(({ agentId }) => user.role === 'ADMIN' || agentId === null || agentId === user.id);
  const find = ({ params, user }: Call): StoredLead => {
    const lead = visibleTo(user).find(({ id }) => id === params.id);
    // A lead that belongs to somebody else gets the same answer as one that doesn't exist.
    if (!lead) throw new Refusal(404, 'This lead no longer exists.');
    return lead;
  };
  /** Open ones of today, and what was left undone before. */
  const isDue = (lead: StoredLead) => {
    const next = nextFollowUp(lead);
    return next !== null && indiaDay(next.scheduledAt) <= indiaToday();
  };
  const nameOf = (agentId: string | null) => users.find(({ id }) => id === agentId)?.fullName ?? 'Nobody';

  on('GET', '/crm/leads', ({ query, user }) => {
    const status = query.get('status');
    // An empty search keeps every lead, because each text includes the empty one. Otherwise one
    // matching field or tag is enough.
    const search = (query.get('search') ?? '').trim().toLowerCase();
    return visibleTo(user)
      .filter((lead) => !status || lead.status === status)
      .filter((lead) => query.get('myOnly') !== 'true' || lead.agentId === user.id)
      .filter(({ name, businessName, phone, city, tags }) =>
        [name, businessName, phone, city, ...tags].some((text) => text.toLowerCase().includes(search)),
      )
      .map(show.summary);
  });

  on('GET', '/crm/leads/stats', ({ user }) => {
    const visible = visibleTo(user);
    const byStatus: Partial<Record<LeadStatus, number>> = {};
    // Statuses that no lead has are left out. Two NEW leads and one INTERESTED give { NEW: 2,
    // INTERESTED: 1 } and 1 hot lead.
    for (const { status } of visible) byStatus[status] = (byStatus[status] ?? 0) + 1;
    return {
      total: visible.length,
      hotLeads: byStatus.INTERESTED ?? 0,
      todayFollowUps: visible.filter(isDue).length,
      byStatus,
    };
  });

  on('GET', '/crm/leads/today-followups', ({ user }): DueFollowUp[] =>
    visibleTo(user)
      .filter(isDue)
      .flatMap((lead) => {
        const next = nextFollowUp(lead);
        return next ? { ...next, lead: show.summary(lead) } : [];
      })
      .sort((one, other) => one.scheduledAt.localeCompare(other.scheduledAt)),
  );

  on('GET', '/crm/leads/duplicate-check', ({ query }) => {
    // Looks through all leads, not just the visible ones, since the point is to learn that a
    // colleague has the number. Names of agents and statuses are all that is told.
    const holders = business.leads.filter((lead) => isSamePhone(lead, { phone: query.get('phone') ?? '' }));
    if (holders.length === 0) return null;
    return { agents: holders.map(({ agentId, status }) => ({ agentName: nameOf(agentId), status })) };
  });

  // The agent's leads in the order of the list, from the one just called on.
  on('GET', '/crm/leads/dialer/next', ({ query, user }) => {
    const own = business.leads.filter(({ agentId }) => agentId === user.id);
    // With leads A, B, C and the current one A, the search goes on in B, C. An unknown or missing
    // id gives -1 + 1 = 0 and starts at the top. After the last lead it doesn't start over and the
    // answer is null.
    const after = own.slice(own.findIndex(({ id }) => id === query.get('currentLeadId')) + 1);
    const next = after.find(({ status }) => ['NEW', 'CONTACTED', 'INTERESTED'].includes(status));
    return next ? show.full(next) : null;
  });

  on('GET', '/crm/leads/:id', (call) => show.full(find(call)));

  on('POST', '/crm/leads', ({ body, user }) => {
    const details = readDetails(body);
    if (!details.phone) throw new Refusal(400, 'A lead needs a phone number.');
    return show.full(addLead(business, details, user));
  });

  on('POST', '/crm/leads/bulk-import', ({ body, user }) => {
    if (!Array.isArray(body?.rows)) throw new Refusal(400, 'There are no rows to import.');
    const result = { success: 0, alreadyExists: 0, duplicates: 0, skipped: 0, errors: [] as string[] };
    for (const [index, row] of body.rows.entries()) {
      const details = readDetails(row);
      // Looked up before the row is added, or the new lead would count as its own duplicate.
      const holders = business.leads.filter((lead) => isSamePhone(lead, details));
      if (!details.name?.trim() || lastTenDigits(details.phone).length < 10) {
        result.skipped++;
        // Rows are counted from 1 for the reader, without a heading line.
        result.errors.push(`Row ${index + 1}: a lead needs a name and a phone of 10 digits`);
      } else if (holders.some(({ agentId }) => agentId === user.id)) {
        // The user already has this number, so the row is left out.
        result.alreadyExists++;
      } else {
        // Anything but RESERVED goes to the NEW list.
        const list = body.list === 'RESERVED' ? 'RESERVED' : 'NEW';
        addLead(business, { ...details, list, source: 'CSV_IMPORT' }, user);
        result.success++;
        // A number held by others is imported all the same and counted twice. Four rows, one
        // invalid, one already the user's, one a colleague's and one new, give skipped 1,
        // alreadyExists 1, success 2 and duplicates 1.
        if (holders.length > 0) result.duplicates++;
      }
    }
    return result;
  });

  const remove = (gone: readonly StoredLead[]) => {
    // Empties and refills the array in place, so that everybody who holds it sees the change. The
    // leads to keep are gathered before splice starts removing.
    business.leads.splice(0, Number.POSITIVE_INFINITY, ...business.leads.filter((lead) => !gone.includes(lead)));
    return { deleted: gone.length };
  };
  on('POST', '/crm/leads/bulk-delete', ({ body, user }) => {
    const ids: unknown = body?.ids;
    if (!Array.isArray(ids)) throw new Refusal(400, 'ids must be a list.');
    // Ids that are unknown or not visible to the user are passed over, and the count tells how
    // many leads really went.
    return remove(visibleTo(user).filter(({ id }) => ids.includes(id)));
  });
  on('DELETE', '/crm/leads/:id', (call) => remove([find(call)]));

  on('PATCH', '/crm/leads/:id/status', (call) => {
    const lead = find(call);
    changeLeadStatus(lead, call.body?.status, call.user);
    return show.summary(lead);
  });

  on('POST', '/crm/leads/:id/note', (call) => {
    const lead = find(call);
    const note = String(call.body?.note ?? '').trim();
    if (!note) throw new Refusal(400, 'The note is empty.');
    noteInLead(lead, 'NOTE_ADDED', note, call.user);
    return show.summary(lead);
  });

  on('POST', '/crm/leads/:id/call', (call) => {
    const lead = find(call);
    logLeadCall(business, lead, call.body, call.user);
    return show.summary(lead);
  });

  on('POST', '/crm/leads/:id/send-to-aisensy', (call) => {
    const lead = find(call);
    // A short number is an ordinary answer with success false, not a refusal, and leaves no note
    // in the lead.
    if (lastTenDigits(lead.phone).length < 10) return { success: false, error: 'This number is not on WhatsApp.' };
    // The message goes out in the name of the lead's agent, or of the user when nobody has the
    // lead.
    const agentName = lead.agentId ? nameOf(lead.agentId) : call.user.fullName;
    noteInLead(lead, 'WHATSAPP_SENT', `Welcome message sent on WhatsApp for ${agentName}`, call.user);
    return { success: true, agentName };
  });
};

const TEXTS = ['name', 'email', 'businessName', 'city', 'productInterest', 'notes'] as const;

/** What a form or a row of a file says: all of it texts, and any of it can be missing. */
function readDetails(row: Record<string, unknown> | null): NewLead {
  const text = (name: string) => String(row?.[name] ?? '').trim();
  // "12" gives 12, while "0", "-3", "abc" and an empty text give null.
  const number = (name: string) => (Number(text(name)) > 0 ? Number(text(name)) : null);
  // Tags may be split by commas or semicolons, and empty ones are dropped: "vip, cards;;" gives
  // "vip" and "cards".
  return {
    ...Object.fromEntries(TEXTS.map((name) => [name, text(name)])),
    phone: text('phone'),
    tags: text('tags')
      .split(/[,;]/)
      .map((tag) => tag.trim())
      .filter(Boolean),
    estimatedQty: number('estimatedQty'),
    estimatedValue: number('estimatedValue'),
  };
}
