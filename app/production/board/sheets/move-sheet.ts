/*
 * Changes a sheet's status at the service first and on the board only after a yes, so a refused
 * move leaves the board as it was. The answer is returned either way, for the caller to report.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import type { SheetStatus } from '#app/business/production/vocabularies.ts';
import type { Answer, RequestOptions } from '#app/foundation/service/request.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { SHEET_STAGE_FOR_ITEM } from '#app/production/records/sheet-chain.ts';
import { sendSheetStatus } from './sheet-requests.ts';

/** Sends a sheet one step on. When the service agrees, its items follow on the whole board. */
export async function moveSheet(
  board: Board,
  { id, items }: PrintSheet,
  status: SheetStatus,
  options?: Pick<RequestOptions, 'joinMessages'>,
): Promise<Answer<unknown>> {
  const answer = await sendSheetStatus(id, status, {
    ...options,
    // Reloads and compares the stored status with the wanted one, which tells whether the step was
    // taken even when no clear answer came.
    wasDone: async () => (await board.sheets.reload()).data?.find((sheet) => sheet.id === id)?.status === status,
  });
  if (answer.ok) {
    // The time is this device's own until the next load replaces it.
    board.changeSheet(id, () => ({ status, updatedAt: new Date().toISOString() }));
    board.changeItem(
      items.map(({ orderItem }) => orderItem.id),
      { itemProductionStage: SHEET_STAGE_FOR_ITEM[status] },
    );
  }
  return answer;
}
