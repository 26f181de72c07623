import { useState } from 'react';
import type { CostTableSettings } from '#app/catalog/cost-table/records.ts';
import { SETTINGS_PATH, type SettingsState, withDefaults } from '#app/catalog/cost-table/use-settings.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

const SAVED_MARK_MS = 2000;

/** The stored settings under what is typed over them. A reload changes only what nobody has edited. */
export function useSettingsForm({ data, active, change: changeStored }: SettingsState) {
  const [edits, setEdits] = useState<Partial<CostTableSettings>>({});
  const savedMark = useDoneMark(SAVED_MARK_MS);

  const values: CostTableSettings = { ...active, ...edits };
  useLeaveGuard(isChanged(active, values), "Your changes to the settings haven't been saved yet.");
  return {
    values,
    change: (part: Partial<CostTableSettings>) => setEdits((before) => ({ ...before, ...part })),
    /** Not before the stored settings were read: the defaults would be written over them. */
    canSave: data !== undefined,
    save: async () => {
      const saved = await saveWhole<CostTableSettings, CostTableSettings, CostTableSettings | null>({
        path: SETTINGS_PATH,
        accept: withDefaults,
        before: active,
        edited: values,
        write: (json) => request(SETTINGS_PATH, { method: 'PUT', json }),
      });
      if (!saved.ok) {
        showMessage(failureText(saved, 'The settings could not be saved. Please try again.'), { title: 'Cost table' });
        return;
      }
      changeStored(() => ({ ...saved.whole, ...saved.body }));
      setEdits({});
      savedMark.show();
    },
    /** For a moment after each save. */
    isSaved: savedMark.isShown,
  };
}
