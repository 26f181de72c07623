/*
 * Filters a month's contacts and writes them as CSV text. Both the dialog's table and the file
 * take their days from the same function, so they agree.
 */
import { writeCsv } from '#app/foundation/text/csv.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import type { RoiContact } from '#app/marketing/broadcasts/records.ts';

export function searchContacts(contacts: readonly RoiContact[], search: string): readonly RoiContact[] {
  // Only a truly empty search skips the filter; a single blank is searched for.
  if (!search) return contacts;
  return contacts.filter(({ name, phone, tagRaw, agentName }) => someHolds([name, tagRaw, agentName, phone], search));
}

/** As on the screen, without what stands there for a missing one. */
export function contactDay(instant: string | null | undefined): string {
  // The day is that of the device's time zone, so a contact made near midnight can show another
  // day elsewhere.
  return formatDate(instant, 'date', 'device');
}

/**
 * In the same order as the cells of a row below; change both together.
 */
const HEADINGS = ['Name', 'Phone', 'Tag', 'Agent', 'Created On', 'Last Active', 'Converted'];

export function contactsFile(contacts: readonly RoiContact[]): string {
  const rows = contacts.map(({ name, phone, tagRaw, agentName, createdOnAt, lastActiveAt, converted }) => [
    name,
    phone,
    tagRaw,
    agentName,
    contactDay(createdOnAt),
    contactDay(lastActiveAt),
    converted ? 'Yes' : 'No',
  ]);
  return writeCsv([HEADINGS, ...rows], '\r\n');
}
