import { parseCsv } from '#app/foundation/text/csv.ts';
import { DB_AUTO_COLUMNS, type DbValue } from './records.ts';

/** Columns whose values stay text, whatever they look like. */
const CSV_TEXT_COLUMNS = new Set(
  (
    'phone email name fullName address city state pincode role status sku description sizeInches sides printingType ' +
    'openSizeInches passwordHash notes slug type category unit uom businessName contactName gstNumber panNumber ifscCode ' +
    'accountNumber bankName accountType orderNumber'
  ).split(' '),
);

/** Made by the service, or names of other tables. */
const CSV_SKIPPED_KEYS = new Set([
  ...DB_AUTO_COLUMNS,
  ...(
    'category productCategory customer order vendor user product items payments costSlabs commissionRule paymentAccount ' +
    'jobWork printSheet shipment invoice commission productionJob tags'
  ).split(' '),
]);

export type ImportLine = { row: number; record: Record<string, DbValue> };

/** The records of a file, with the rows that messages call them by; the first has the row 2. */
export function readImport(text: string): ImportLine[] {
  const [columns = [], ...lines] = parseCsv(text, { quotesAtStart: true });
  return lines.map((values, index) => ({
    row: index + 2,
    record: Object.fromEntries(
      columns.flatMap((column, place) =>
        CSV_SKIPPED_KEYS.has(column) ? [] : [[column, readValue(column, values[place] ?? '')]],
      ),
    ),
  }));
}

/** Whether a file has any of a table's columns. Where it has none, each of its lines would become an empty record. */
export function fitsTable([line]: readonly ImportLine[], columns: readonly string[]): boolean {
  return !line || columns.length === 0 || columns.some((column) => Object.hasOwn(line.record, column));
}

/** More digits than a number can hold exactly. */
const MOST_DIGITS = 15;

function readValue(column: string, text: string): DbValue {
  if (text === '' || text === 'NULL' || text === 'null') return null;
  if (text === 'true' || text === 'TRUE') return true;
  if (text === 'false' || text === 'FALSE') return false;
  const isNumber = /^[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?$/i.test(text);
  const isExact = text.replace(/\D/g, '').length <= MOST_DIGITS;
  return isNumber && isExact && !CSV_TEXT_COLUMNS.has(column) ? Number(text) : text;
}

/** The file that shows which columns an import may have. */
export function sampleCsv(columns: readonly string[]): string {
  const own = columns.filter((column) => !DB_AUTO_COLUMNS.includes(column));
  return `${own.join(',')}\n${own.map(() => 'example_value').join(',')}`;
}

const MOST_SHOWN = 5;

export function importReport(imported: number, total: number, errors: readonly string[]): string {
  const summary = `✅ Imported: ${imported} / ${total}  |  ❌ Failed: ${errors.length}`;
  if (errors.length === 0) return summary;
  const left = errors.length - MOST_SHOWN;
  return [summary, '', 'Errors:', ...errors.slice(0, MOST_SHOWN), ...(left > 0 ? [`...and ${left} more`] : [])].join(
    '\n',
  );
}
