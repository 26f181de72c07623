/*
 * Turns the service's counts for an uploaded contacts file into the message to show and its tone.
 */
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { ProviderContactsImportResult } from '#app/marketing/broadcasts/records.ts';
import type { Outcome } from '#app/marketing/outcome.tsx';

const NO_DATES =
  " Warning: none of these rows had a readable 'Created On' date — the ROI table below will show 0 contacts created until that's fixed. Please share this CSV's header row so it can be fixed.";

/** What came of an uploaded export. Without any day of creation no month has contacts of it. */
export function uploadOutcome(result: ProviderContactsImportResult | null): Outcome {
  // A missing count, or no result at all, is taken as 0.
  const [found, dated] = [readAmount(result?.rowsFound) ?? 0, readAmount(result?.rowsWithCreatedOnAt) ?? 0];
  const text = `Imported ${formatNumber(result?.created)} new, updated ${formatNumber(result?.updated)} AiSensy contacts (${formatNumber(dated)}/${formatNumber(found)} had a usable Created On date).`;
  // One dated row is enough for success. 10 rows with 0 dated are an error, while 0 rows found
  // stay a success, as there was no date to miss.
  return found > 0 && dated === 0 ? { tone: 'error', text: text + NO_DATES } : { tone: 'success', text };
}
