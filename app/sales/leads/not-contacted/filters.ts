/*
 * Narrows contacts that are already read, and gathers from them the agents and tags to choose
 * from. A contact has to meet all the filters at once. `month` is not looked at here, as it goes
 * to the service with the request.
 */
import { isOverdue } from '#app/business/leads/leads.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { ALL } from '#app/sales/leads/use-lead-filters.ts';
import type { NotContactedContact } from './records.ts';

export type ContactFilters = {
  /**
   * Blanks around it don't matter to what is found, but `isSameFilter` still tells ` a` from `a`.
   */
  search: string;
  /** Which the service filters by: when a contact was given to the agent. Empty for all time. */
  month: string;
  agent: string;
  status: string;
  tag: string;
  /** Only those whose next follow-up has passed. */
  isOverdue: boolean;
};

export const NO_FILTERS: ContactFilters = {
  search: '',
  month: '',
  agent: ALL,
  status: ALL,
  tag: ALL,
  isOverdue: false,
};

/**
 * Strict equality is enough while the fields are strings and booleans. An object or array among
 * them would be compared by reference.
 */
export function isSameFilter(one: ContactFilters, other: ContactFilters): boolean {
  return Object.entries(one).every(([name, value]) => other[name as keyof ContactFilters] === value);
}

export function filterContacts(
  contacts: readonly NotContactedContact[],
  { search, agent, status, tag, isOverdue: isOverdueOnly }: ContactFilters,
): NotContactedContact[] {
  const wanted = search.trim();
  return contacts.filter(
    (contact) =>
      (agent === ALL || contact.agentId === agent) &&
      (status === ALL || contact.status === status) &&
      (tag === ALL || contact.tagRaw === tag) &&
      (!isOverdueOnly || isOverdue(contact.nextFollowUp)) &&
      someHolds([contact.name, contact.phone, contact.tagRaw, contact.agentName], wanted),
  );
}

export function agentChoices(contacts: readonly NotContactedContact[]): SelectOption[] {
  // The id as key leaves one entry per agent. A contact without an agent name goes under null, so
  // it can't overwrite a name known from another contact, and `flatMap` then drops that entry.
  const names = new Map(contacts.map(({ agentId, agentName }) => [agentName ? agentId : null, agentName]));
  return [...names].flatMap(([value, label]) => (value && label ? { value, label } : [])).sort(byLabel);
}

export function tagChoices(contacts: readonly NotContactedContact[]): SelectOption[] {
  const tags = new Set(contacts.map(({ tagRaw }) => tagRaw));
  return [...tags].flatMap((tag) => (tag ? { value: tag, label: tag } : [])).sort(byLabel);
}

function byLabel(one: SelectOption, other: SelectOption): number {
  return one.label.localeCompare(other.label);
}
