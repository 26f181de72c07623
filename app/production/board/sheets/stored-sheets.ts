import { showMessage } from '#app/foundation/ui/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';
import type { PrintSheet } from '#app/production/records/sheets.ts';

/**
 * The sheets to decide by, before an item is printed or a vendor paid. After a failed load the shown ones may lack what
 * was just stored, and it would be done twice: then they are loaded again. Null, and said so, when that fails as well.
 */
export async function storedSheets({ sheets }: Board): Promise<PrintSheet[] | null> {
  const { data, error } = sheets.error ? await sheets.reload() : sheets;
  if (data && !error) return data;
  await showMessage("Couldn't load the sheets, so nothing was sent. Try again in a minute.");
  return null;
}
