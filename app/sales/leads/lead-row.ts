import type { Lead, LeadContact } from '#app/business/leads/leads.ts';
import type { LeadActions, LeadWork } from './use-lead-actions.ts';

/** What a lead is drawn with in each view. */
export type LeadRowProps = {
  lead: Lead;
  /** What is under way for it, as one text, so that only a row that changes is drawn anew. */
  work: string;
  actions: LeadActions;
  calls: LeadCallActions;
};

export type LeadCallActions = {
  /** Rings the lead, and has the call logged afterwards. */
  call: (lead: LeadContact) => void;
  /** Opens the sheet for a call that was made. */
  log: (lead: LeadContact) => void;
};

export type RowWork = LeadWork | 'open';

export const isUnderWay = (work: string, what: RowWork): boolean => work.split(' ').includes(what);
