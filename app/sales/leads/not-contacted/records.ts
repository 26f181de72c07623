import { readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** Somebody tagged at the business's WhatsApp provider whom no logged call has reached yet. */
export type NotContactedContact = {
  id: string;
  /** The lead that was made of them, which then takes the status and the calls. */
  leadId: string | null;
  name: string;
  phone: string;
  agentId: string | null;
  agentName: string | null;
  /** The provider's tag, as it is written there. */
  tagRaw: string | null;
  /** When they were given to the agent. */
  createdOnAt: string | null;
  lastActiveAt: string | null;
  /** One of `LEAD_STATUSES`. */
  status: string;
  nextFollowUp: { scheduledAt: string } | null;
};

/** Where the service keeps a contact who is no lead. */
export function contactPath(id: string): string {
  return `/call-compliance/contacts/${encodeURIComponent(id)}`;
}

export function readContacts(contacts: readonly NotContactedContact[]): NotContactedContact[] {
  return asList(contacts).map((contact) => ({
    id: readText(contact.id),
    leadId: readText(contact.leadId) || null,
    name: readText(contact.name).trim(),
    phone: readText(contact.phone),
    agentId: readText(contact.agentId) || null,
    agentName: readText(contact.agentName) || null,
    tagRaw: readText(contact.tagRaw) || null,
    createdOnAt: readText(contact.createdOnAt) || null,
    lastActiveAt: readText(contact.lastActiveAt) || null,
    status: readText(contact.status),
    nextFollowUp: contact.nextFollowUp ? { scheduledAt: readText(contact.nextFollowUp.scheduledAt) } : null,
  }));
}
