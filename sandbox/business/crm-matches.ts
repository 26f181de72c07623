/*
 * Finds out who is behind a phone number. The outer function takes the records from the store
 * once, and the function it returns searches them for each number: leads first, then imported
 * contacts, then customers, stopping at the first kind that matches.
 */
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type { Call, Store } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { sampleBusiness } from './business.ts';

/** Whose number it is. Of several leads with the same number the asking user's own comes first. */
export function crmMatches(store: Store) {
  const { leads, importedContacts, customers } = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  return (phone: string, user: Pick<Call['user'], 'id'>): CrmMatch | null => {
    const isTheirs = (other: { phone: string }) => lastTenDigits(other.phone) === phone;
    // Only the stored numbers are cut to ten digits, so the caller must pass bare digits; one with
    // a country code in front gives null.
    if (phone.length !== 10) return null;

    const held = leads.filter(isTheirs);
    const lead = held.find(({ agentId }) => agentId === user.id) ?? held[0];
    if (lead) {
      return {
        type: 'LEAD',
        name: lead.name.trim() || lead.businessName,
        leadId: lead.id,
        leadStatus: lead.status,
        leadAgentId: lead.agentId,
        leadAgentName: users.find(({ id }) => id === lead.agentId)?.fullName ?? null,
      };
    }
    const contact = importedContacts.find(isTheirs);
    if (contact) {
      const { id: importedContactId, agentId: importedContactAgentId, name } = contact;
      return { type: 'CONTACT', name, importedContactId, importedContactAgentId };
    }
    // Customers alone are also searched by their second number.
    const customer = customers.find((one) => isTheirs(one) || lastTenDigits(one.phone2) === phone);
    return customer ? { type: 'CUSTOMER', name: customer.businessName } : null;
  };
}
