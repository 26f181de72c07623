/**
 * The rows of a comma-separated text, each a list of trimmed fields; blank rows are left out.
 * A field in double quotes may hold commas, line ends and doubled quotes.
 *
 * A quote opens such a part anywhere in a field, or with `quotesAtStart` only at its start: for texts in which people
 * write inches, where one `12" boards` would otherwise swallow all that follows.
 */
export function parseCsv(text: string, { quotesAtStart = false } = {}): string[][] {
  const rows: string[][] = [];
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
    if (character === '"' && (inQuotes || !quotesAtStart || field.trim() === '')) {
      if (inQuotes && text[index + 1] === '"') {
        field += '"';
        index++;
      } else {
        inQuotes = !inQuotes;
      }
    } else if (inQuotes) {
      field += character;
    } else if (character === ',') {
      endField();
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

export type CsvValue = string | number | null | undefined;

/** Every field in quotes, as spreadsheet programs read it best; nothing after the last row. */
export function writeCsv(rows: readonly (readonly CsvValue[])[], lineEnd: '\n' | '\r\n' = '\n'): string {
  const quote = (value: CsvValue) => `"${String(value ?? '').replaceAll('"', '""')}"`;
  return rows.map((row) => row.map(quote).join(',')).join(lineEnd);
}
