import type { PrintSheet } from '#app/business/production/sheets.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';

/**
 * The sheets to decide by, before an item is printed: what others have placed counts too. Null, and said so, when they
 * can't be read.
 */
export async function storedSheets(read: Board['sheets']['reload']): Promise<PrintSheet[] | null> {
  const { data, isSuccess } = await read();
  if (data && isSuccess) return data;
  await showMessage("Couldn't load the sheets, so nothing was sent. Try again in a minute.");
  return null;
}

/** Whether a sheet is still as it was drawn, before it is sent on or taken apart. Says what has changed. */
export async function isSheetAsSeen({ sheets }: Board, sheet: PrintSheet): Promise<boolean> {
  return (await checkRows([sheet], sheets, sheetFacts, titleOf)).stand;
}

export function sheetFacts({ status, quantity, actualPrintedQuantity, items }: PrintSheet) {
  return { 'the status': status, 'the run': actualPrintedQuantity ?? quantity, 'the number of items': items.length };
}

/** Stands over what is told of a sheet, on whatever page the person is by then. */
export function titleOf({ sheetNo }: Pick<PrintSheet, 'sheetNo'>): string {
  return `Sheet ${sheetNo}`;
}

/**
 * Says why a write failed, or `what` did, and shows the sheets as they are stored: one whose answer got lost is done all
 * the same. `title` names what was done.
 */
export async function reportFailure(
  { sheets }: Board,
  answer: FailedAnswer,
  title: string,
  what?: string,
): Promise<void> {
  const text = failureText(answer, what ?? 'Failed', what);
  showMessage(answer.isLost && what ? `${what}. ${text}` : text, { title });
  await sheets.reload();
}
