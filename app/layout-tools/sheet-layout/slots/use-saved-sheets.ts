/*
 * Keeps the list of saved sheets in step with the browser's store and carries out saving, opening
 * and deleting. Each action asks or checks first, then touches the store, and only then changes
 * the state and tells the parent. The id and time of the current record, noted on saving and
 * opening, later show whether a record of the same name is still the one this window knows.
 * Failures end in a message, except those of loading the list.
 */
import { useCallback, useEffect, useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { findChanged } from '#app/layout-tools/image-kit/changed-files.ts';
import { newId } from '../new-id.ts';
import { findPattern } from '../slot-patterns.ts';
import {
  deleteSavedSheet,
  getSavedSheet,
  listSavedSheets,
  putSavedSheet,
  type SavedSheet,
  type SavedSheetSummary,
} from './saved-sheets.ts';
import { chosenDesigns, keptSlots, openedSheet, type SlotSheet } from './slot-sheet.ts';

/** The sheets that this browser keeps, and what can be done with them. */
export function useSavedSheets(onKept: (sheet: SlotSheet) => void, onOpen: (sheet: SlotSheet, name: string) => void) {
  const [saved, setSaved] = useState<SavedSheetSummary[]>([]);
  /** The sheet that was last opened or saved, as it was then. */
  const [current, setCurrent] = useState<Pick<SavedSheet, 'id' | 'updatedAt'> | null>(null);
  // Set only after the question about replacing is answered, so waiting for the user doesn't show
  // as saving.
  const [isSaving, setIsSaving] = useState(false);
  const { run, isBusy } = useBusy();

  const reload = useCallback(async () => {
    // Without an answer, the list stays as it is.
    await listSavedSheets().then(setSaved, () => {});
  }, []);
  useEffect(() => {
    reload();
  }, [reload]);

  const save = async (sheet: SlotSheet, typedName: string) => {
    const { pattern } = sheet;
    const name = typedName.trim();
    if (!pattern) return;
    if (!name) return showMessage('Enter a Sheet Number first — that is the name the sheet is saved under.');
    // A message from this check ends the save before the store is touched.
    const changed = await findChanged(chosenDesigns(sheet.slots));
    if (changed) return showMessage(changed);
    try {
      // Another window may have saved or changed one meanwhile.
      const kept = await listSavedSheets();
      const same = kept.find((other) => other.name.toLowerCase() === name.toLowerCase());
      // Opened at time 1000 and saved elsewhere at 2000, the record has the same id but another
      // time, so the user is asked. Names are compared without regard to case.
      const isOurs = same?.id === current?.id && same?.updatedAt === current?.updatedAt;
      if (same && !isOurs && !(await askQuestion(`A saved sheet named "${name}" already exists. Replace it?`))) return;
      setIsSaving(true);
      // A known name reuses its id and overwrites that record. A new name gets a new id, so saving
      // an opened sheet under another name leaves the old record in place.
      const record: SavedSheet = {
        id: same?.id ?? newId('sheet'),
        name,
        sheetSize: sheet.sheetSize,
        patternId: pattern.id,
        gapMm: sheet.gapMm,
        ...keptSlots(sheet.slots),
        updatedAt: Date.now(),
      };
      // The sheet counts as kept only after this has succeeded; a failure skips the lines below.
      await putSavedSheet(record);
      setCurrent(record);
      onKept(sheet);
      await reload();
    } catch (failure) {
      showMessage(`Could not save this sheet: ${(failure as Error).message}`);
    } finally {
      setIsSaving(false);
    }
  };

  const open = async (id: string) => {
    try {
      const record = await getSavedSheet(id);
      if (!record) {
        showMessage('That saved sheet is no longer available.');
        // The list still showed a record that is gone, so it is loaded again.
        return reload();
      }
      const pattern = findPattern(record.patternId);
      if (!pattern) return showMessage(`This sheet used layout "${record.patternId}", which no longer exists.`);
      const opened = openedSheet(record, pattern);
      // Nothing on the screen is replaced until the record has been read and its pattern found.
      // Both callbacks get the same object.
      onKept(opened);
      onOpen(opened, record.name);
      setCurrent(record);
    } catch (failure) {
      showMessage(`Could not open that sheet: ${(failure as Error).message}`);
    }
  };

  const remove = async ({ id, name }: SavedSheetSummary) => {
    const question = `Delete saved sheet "${name}"? This cannot be undone.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    try {
      await deleteSavedSheet(id);
      // The sheet on the screen stays, but without a current record the next save is treated as a
      // new one.
      setCurrent((now) => (now?.id === id ? null : now));
      await reload();
    } catch (failure) {
      showMessage(`Could not delete that sheet: ${(failure as Error).message}`);
    }
  };

  // One after another: none of them may decide on a list that the one before is just changing.
  return {
    saved,
    currentId: current?.id ?? null,
    isSaving,
    isBusy: isBusy(),
    save: (sheet: SlotSheet, name: string) => run('storage', () => save(sheet, name)),
    open: (id: string) => run('storage', () => open(id)),
    remove: (sheet: SavedSheetSummary) => run('storage', () => remove(sheet)),
  };
}
