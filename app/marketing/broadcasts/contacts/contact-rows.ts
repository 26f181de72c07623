import { parseCsv } from '#app/foundation/text/csv.ts';

/** What the service reads of a contact. Other columns may stand beside them. */
export const CONTACT_COLUMNS = 'mobile,shopName,ownerName,city,state,productCategory,tags';

export const SAMPLE_CONTACTS = `${CONTACT_COLUMNS}\n9876543210,Lotus Sarees,Meera,Surat,Gujarat,Packaging,wedding`;

/** By the headings of the file, as they are written there. */
export type ContactRow = Record<string, string>;

/** Either the rows of a pasted text, or what is wrong with it. */
export function readContactRows(text: string): { rows: ContactRow[] } | { problem: string } {
  const lines = text
    .split(/[\r\n]+/)
    .map((line) => line.trim())
    .filter(Boolean);
  const [headings, ...others] = lines.map(readLine);
  if (!headings || others.length === 0) {
    return { problem: 'Paste your CSV contacts first, or click Use sample to test the import.' };
  }
  if (!headings.includes('mobile') && !headings.includes('phone')) {
    return { problem: 'CSV must include a mobile or phone column.' };
  }
  return {
    rows: others.map((fields) => Object.fromEntries(headings.map((heading, index) => [heading, fields[index] ?? '']))),
  };
}

/** Each line is a contact of its own, so that no quote in one of them can take in the next. */
function readLine(line: string): string[] {
  const [fields = []] = parseCsv(line, { quotesAtStart: true });
  return fields;
}
