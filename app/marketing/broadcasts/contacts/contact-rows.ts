import { readCsvRecords } from '#app/foundation/text/csv.ts';

/** What the service reads of a contact. Other columns may stand beside them. */
export const CONTACT_COLUMNS = 'mobile,shopName,ownerName,city,state,productCategory,tags';

export const SAMPLE_CONTACTS = `${CONTACT_COLUMNS}\n9876543210,Lotus Sarees,Meera,Surat,Gujarat,Packaging,wedding`;

/** By the headings of the file, as they are written there. */
export type ContactRow = Record<string, string>;

/** Either the rows of a pasted text, or what is wrong with it. */
export function readContactRows(text: string): { rows: ContactRow[] } | { problem: string } {
  const rows = readCsvRecords(text);
  const [first] = rows;
  if (!first) return { problem: 'Paste your CSV contacts first, or click Use sample to test the import.' };
  if (!Object.hasOwn(first, 'mobile') && !Object.hasOwn(first, 'phone')) {
    return { problem: 'CSV must include a mobile or phone column.' };
  }
  return { rows };
}
