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

/** A month in which contacts were given to agents: as the service knows it, and in words. */
export type AssignedMonth = { month: string; label: string };
