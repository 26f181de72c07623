/**
 * The rows of a comma-separated text, each a list of trimmed fields; blank rows are left out.
 * A field in double quotes may hold commas, line ends and doubled quotes. Where the first row has a tab, as in text
 * pasted from a sheet, tabs separate in place of commas.
 *
 * A quote opens such a part anywhere in a field, or with `quotesAtStart` only around a whole one: for texts in which
 * people write inches, where one `12" boards` would otherwise swallow all that follows. One that never closes is a
 * character like any other.
 */
export function parseCsv(text: string, { quotesAtStart = false } = {}): string[][] {
  const rows: string[][] = [];
  let separator = ',';
  let row: string[] = [];
  let field = '';
  let inQuotes = false;

  const endField = () => {
    row.push(field.trim());
    field = '';
  };
  const endRow = () => {
    endField();
    if (row.some((value) => value !== '')) rows.push(row);
    row = [];
  };

  for (let index = 0; index < text.length; index++) {
    const character = text[index];
    if (character === '"' && inQuotes) {
      if (text[index + 1] === '"') {
        field += '"';
        index++;
      } else {
        inQuotes = false;
      }
    } else if (
      character === '"' &&
      (!quotesAtStart || field.trim() === '') &&
      closes(text, index, separator, quotesAtStart, field.trim() !== '')
    ) {
      inQuotes = true;
    } else if (quotesAtStart && character === '"' && text[index + 1] === '"') {
      // Programs double quotes also where none stand around the field.
      field += '"';
      index++;
    } else if (inQuotes) {
      field += character;
    } else if (character === separator) {
      endField();
    } else if (character === '\t' && rows.length === 0) {
      separator = '\t';
      // Read the row anew.
      row = [];
      field = '';
      index = -1;
    } else if (character === '\n' || character === '\r') {
      // Of a CR LF pair the second makes a blank row, which is left out.
      endRow();
    } else {
      field += character;
    }
  }
  endRow();
  return rows;
}

/** Whether the quoted part that begins here ends: with `isAlone` as a whole field, and inside a field in its own line. */
function closes(text: string, start: number, separator: string, isAlone: boolean, isInside: boolean): boolean {
  let end = text.indexOf('"', start + 1);
  while (end >= 0 && text[end + 1] === '"') end = text.indexOf('"', end + 2);
  if (end < 0 || (isInside && /[\r\n]/.test(text.slice(start, end)))) return false;
  if (!isAlone) return true;
  do end++;
  while (text[end] === ' ');
  // While the first row is read, a tab may still come to separate.
  return [undefined, separator, '\t', '\r', '\n'].includes(text[end]);
}

/**
 * The records of such a text that people wrote, each with what stands under the headings of the first row:
 * an empty text where its row is too short. Of two columns of one name the later counts.
 */
export function readCsvRecords(text: string): Record<string, string>[] {
  const [headings = [], ...rows] = parseCsv(text, { quotesAtStart: true });
  return rows.map((row) => Object.fromEntries(headings.map((heading, index) => [heading, row[index] ?? ''])));
}

export type CsvValue = string | number | null | undefined;

/**
 * Every field in quotes, as spreadsheet programs read it best; nothing after the last row. A text that they would run as
 * a formula, as a customer may have typed it for a name, gets a `'` before it.
 */
export function writeCsv(rows: readonly (readonly CsvValue[])[], lineEnd: '\n' | '\r\n' = '\n'): string {
  const quote = (value: CsvValue) => `"${withoutFormula(String(value ?? '')).replaceAll('"', '""')}"`;
  return rows.map((row) => row.map(quote).join(',')).join(lineEnd);
}

function withoutFormula(text: string): string {
  const isFormula = /^[=+\-@\t\r\n]/.test(text);
  const isNumberOrPhone = /^[+-][\d ().,-]*$/.test(text);
  return isFormula && !isNumberOrPhone ? `'${text}` : text;
}
