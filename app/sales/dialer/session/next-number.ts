import { DIAL_LISTS, type DialerQueueItem, type DialList } from '#app/business/calls/dialer.ts';
import { readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { deviceDay } from '#app/foundation/text/dates.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';

/** When the leads to call were added. */
export const ADDED_ON = {
  ANY: 'Any date',
  TODAY: 'Today',
  YESTERDAY: 'Yesterday',
  DATE: 'Pick a date',
} as const;

export type AddedOn = keyof typeof ADDED_ON;

/** Whom the dialer is to call. */
export type CallingChoice = {
  list: DialList;
  addedOn: AddedOn;
  /** Counts with DATE alone; can be empty. */
  addedOnDate: string;
  /** The seller whose leads an admin calls; empty for the own ones. */
  agentId: string;
};

/** These lists can be narrowed to the leads of one day. */
export function isListByDay(list: DialList): boolean {
  return list === 'NEW_LEADS' || list === 'RESERVED_LEADS';
}

/** Where the next number is asked for. The days are those of the device. */
export function nextNumberPath({ list, addedOn, addedOnDate, agentId }: CallingChoice, now = new Date()): string {
  const yesterday = new Date(now);
  yesterday.setDate(now.getDate() - 1);
  const days = { ANY: '', TODAY: deviceDay(now), YESTERDAY: deviceDay(yesterday), DATE: addedOnDate };
  const query = new URLSearchParams();
  if (agentId) query.set('asAgentId', agentId);
  if (list !== 'ALL') query.set('list', list);
  if (isListByDay(list) && days[addedOn]) query.set('importedOn', days[addedOn]);
  return withQuery('/dialer/next', query);
}

/** "Reserved leads · added 2027-01-31" */
export function callingText({ list, addedOn, addedOnDate }: CallingChoice): string {
  if (!isListByDay(list) || addedOn === 'ANY') return DIAL_LISTS[list];
  return `${DIAL_LISTS[list]} · added ${addedOn === 'DATE' ? addedOnDate : ADDED_ON[addedOn].toLowerCase()}`;
}

export function readQueueItem(item: DialerQueueItem | null | undefined): DialerQueueItem | null {
  if (!item) return null;
  return {
    leadId: readText(item.leadId) || null,
    importedContactId: readText(item.importedContactId) || null,
    followUpId: readText(item.followUpId) || null,
    phone: readText(item.phone),
    name: readText(item.name),
    businessName: readText(item.businessName),
    source: readText(item.source),
    productInterest: readText(item.productInterest),
    lastNote: readText(item.lastNote),
    tags: readTexts(item.tags),
    status: readText(item.status),
  };
}
