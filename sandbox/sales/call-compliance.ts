/*
 * Answers which imported contacts were never called, by holding their phone numbers against three
 * sources of calls. Contacts, leads and calls are read from the shared stores on each request, so
 * the list follows every change. The two writing routes find a contact first and answer with the
 * same view that the list uses.
 */
import type { AssignedMonth } from '#app/business/calls/assigned-month.ts';
import { formatDate, indiaDay } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type { NotContactedContact } from '#app/sales/leads/not-contacted/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { isSamePhone, logCall, nextFollowUp, readLeadStatus } from '#sandbox/business/leads.ts';
import type { StoredContact } from '#sandbox/business/records.ts';
import { sampleLoggedCalls } from '#sandbox/frame/phone-calls.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** Whom the business tagged at its WhatsApp provider, held against the calls that were made. */
export const callCompliance: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const phoneCalls = store.use(sampleLoggedCalls);

  const find = ({ params }: Call): StoredContact => {
    const contact = business.importedContacts.find(({ id }) => id === params.id);
    if (!contact) throw new Refusal(404, 'This contact no longer exists.');
    return contact;
  };
  // The month comes from the day in India, so 2025-03-14 gives 2025-03.
  const monthOf = ({ createdOnAt }: StoredContact) => indiaDay(createdOnAt).slice(0, 7);

  const show = (contact: StoredContact): NotContactedContact => {
    const { followUpAt, ...details } = contact;
    // A lead with the same phone takes precedence: its status and its next follow-up are shown,
    // and the contact's own followUpAt counts just when there is no such lead.
    const lead = business.leads.find((candidate) => isSamePhone(candidate, contact));
    const next = lead ? nextFollowUp(lead) : followUpAt && { scheduledAt: followUpAt };
    return {
      ...details,
      leadId: lead?.id ?? null,
      agentName: users.find(({ id }) => id === contact.agentId)?.fullName ?? null,
      status: lead?.status ?? contact.status,
      nextFollowUp: next ? { scheduledAt: next.scheduledAt } : null,
    };
  };

  on('GET', '/call-compliance/not-contacted', ({ query }) => {
    // Contacts are looked up here by their last ten digits. Dialer numbers are cut to that form
    // first, the other phones enter as they are stored.
    const called = new Set([
      ...[...business.salesCalls, ...phoneCalls].map(({ phone }) => phone),
      ...business.dialerCalls.map(({ number }) => lastTenDigits(number)),
    ]);
    const month = query.get('month');
    return business.importedContacts
      .filter((contact) => !called.has(lastTenDigits(contact.phone)) && (!month || monthOf(contact) === month))
      .map(show);
  });

  on('GET', '/call-compliance/months', (): AssignedMonth[] => {
    const months = new Set(business.importedContacts.map(monthOf).filter(Boolean));
    // Months written as 2025-03 sort by date as plain text, so reversing them puts the newest
    // first.
    return [...months]
      .sort()
      .reverse()
      .map((month) => ({ month, label: formatDate(`${month}-01`, 'month year') }));
  });

  on('PUT', '/call-compliance/contacts/:id/status', (call) => {
    const contact = find(call);
    contact.status = readLeadStatus(call.body?.status);
    return show(contact);
  });

  on('POST', '/call-compliance/contacts/:id/call', (call) => {
    const contact = find(call);
    logCall(business, contact.phone, call.body, call.user);
    return show(contact);
  });
};
