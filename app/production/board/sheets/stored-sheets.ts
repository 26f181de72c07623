import type { PrintSheet } from '#app/business/production/sheets.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';

/**
 * The sheets to decide by, before an item is printed or a vendor paid. After a failed load the shown ones may lack what
 * was just stored, and it would be done twice: then they are loaded again. Null, and said so, when that fails as well.
 * With `anew` they are always loaded, so that what a colleague has done meanwhile counts too.
 */
export async function storedSheets({ sheets }: Board, { anew = false } = {}): Promise<PrintSheet[] | null> {
  const { data, error } = anew || sheets.error ? await sheets.reload() : sheets;
  if (data && !error) return data;
  await showMessage("Couldn't load the sheets, so nothing was sent. Try again in a minute.");
  return null;
}

/**
 * Says why a write failed, or `what` did, and shows the sheets as they are stored: one whose answer got lost is done all
 * the same.
 */
export async function reportFailure({ sheets }: Board, answer: FailedAnswer, what?: string): Promise<void> {
  showMessage(failureText(answer, what ?? 'Failed', what));
  await sheets.reload();
}
