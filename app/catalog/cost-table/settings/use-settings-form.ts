import { useState } from 'react';
import type { CostTableSettings } from '#app/catalog/cost-table/records.ts';
import type { SettingsState } from '#app/catalog/cost-table/use-settings.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

type Edits = {
  values: Partial<CostTableSettings>;
  /** Which load they were saved after. The next one brings them as stored, and they can go. */
  savedAfter?: number;
};

const SAVED_MARK_MS = 2000;

/** The stored settings under what is typed over them. A reload changes only what nobody has edited. */
export function useSettingsForm({ data, active, loadedAt, change: changeStored }: SettingsState) {
  const { run, isBusy } = useBusy();
  const [edits, setEdits] = useState<Edits>({ values: {} });
  if (edits.savedAfter !== undefined && edits.savedAfter !== loadedAt) setEdits({ values: {} });
  const savedMark = useDoneMark(SAVED_MARK_MS);

  const values: CostTableSettings = { ...active, ...edits.values };
  return {
    values,
    change: (part: Partial<CostTableSettings>) => setEdits((before) => ({ values: { ...before.values, ...part } })),
    /** Not before the stored settings were read: the defaults would be written over them. */
    canSave: data !== undefined,
    save: () =>
      run('save', async () => {
        const answer = await request<CostTableSettings>('/cost-table/settings', { method: 'PUT', json: values });
        if (!answer.ok) {
          showMessage(answer.message || 'The settings could not be saved. Please try again.');
          return;
        }
        await changeStored(() => answer.body ?? values);
        // Unless more was typed meanwhile.
        setEdits((current) => (current === edits ? { ...edits, savedAfter: loadedAt } : current));
        savedMark.show();
      }),
    isSaving: isBusy(),
    /** For a moment after each save. */
    isSaved: savedMark.isShown,
  };
}
