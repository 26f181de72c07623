/*
 * Loads the last twelve months, holds the spend typed for them, and saves one month or uploads a
 * contacts file. Typed texts lie in `drafts` by month key, on top of the loaded records; `spendOf`
 * combines the two for the boxes, `typeSpend` changes the draft, and `saveSpend` sends it and
 * drops it once stored. Saves are marked busy per month, whereas an upload has one mark for all.
 * Both tell how they went through the same notice, which each clears before it starts.
 */
import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { isSame, layEdits, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { actionFailure } from '#app/marketing/broadcasts/action-failure.ts';
import { readRoiMonths } from '#app/marketing/broadcasts/read-records.ts';
import type { AdSpend, ProviderContactsImportResult, RoiMonth } from '#app/marketing/broadcasts/records.ts';
import { lastingOutcome } from '#app/marketing/outcome.tsx';
import { isSpendChanged, readSpend, type SpendTexts, spendTexts, storedSpend } from './ad-spend.ts';
import { uploadOutcome } from './contacts-upload.ts';

const MONTHS = '/marketing/roi/months';
/**
 * Used for the first load and again when a save reads the stored spend, so both look at the same
 * months.
 */
const LAST_MONTHS = `${MONTHS}?count=12`;
const UPLOAD = 'upload';

const useReturnsOutcome = lastingOutcome({ at: 'end' });

/** The months, what is typed as their spend, and the contacts that they are counted from. */
export function useAdReturns() {
  const load = useServiceData(LAST_MONTHS, { accept: readRoiMonths, on401: 'refuse' });
  /** The spend of each month that is being changed, and what stood there at first. No reload takes it away. */
  const [drafts, setDrafts] = useState<Record<string, SpendDraft>>({});
  const outcome = useReturnsOutcome();
  const { run, isBusy } = useBusy();
  const longRuns = useLongRuns('broadcasts');
  // A month without a draft gets the stored texts on both sides, so it counts as unchanged until
  // something is typed.
  const draftOf = (month: RoiMonth): SpendDraft => {
    const stored = spendTexts(month);
    return drafts[month.monthKey] ?? { before: stored, edited: stored };
  };
  // The two sides are compared as `readSpend` reads them and not as raw texts, so what counts as
  // unsaved is a different amount, not a different spelling of it.
  useLeaveGuard(
    Object.values(drafts).some(({ before, edited }) => !isSame(readSpend(before), readSpend(edited))),
    "The ad spend you typed hasn't been saved yet.",
  );

  return {
    load,
    notice: outcome.notice,

    /** What stands in a month's boxes, and whether that can be saved. */
    spendOf: (month: RoiMonth) => {
      const { before, edited } = draftOf(month);
      // Three states meet here: what was typed, what stood there when typing began, and what the
      // record says now. The last is needed because a reload can bring a newer spend while a draft
      // is open.
      const texts = layEdits(edited, before, spendTexts(month));
      const isSaving = isBusy(month.monthKey);
      // It stays savable during its own save, even if the record already equals the texts by then.
      return { texts, isSaving, canSave: isSpendChanged(month, texts) || isSaving };
    },
    typeSpend: (month: RoiMonth, part: Partial<SpendTexts>) =>
      setDrafts((latest) => {
        // `before` is set by the first change and then carried along. With 400 stored, typing 500
        // gives before 400, edited 500; going on to 5000 leaves before at 400. Taking it from the
        // latest record each time would lose what the typist started from.
        const { before, edited } = latest[month.monthKey] ?? draftOf(month);
        return { ...latest, [month.monthKey]: { before, edited: { ...edited, ...part } } };
      }),
    saveSpend: (month: RoiMonth) =>
      run(month.monthKey, async () => {
        const { monthKey } = month;
        outcome.clear();
        const { before, edited } = draftOf(month);
        const saved = await saveWhole<RoiMonth[], AdSpend, RoiMonth>({
          path: LAST_MONTHS,
          // A month that is absent from the answer falls back to the record the save began with.
          accept: (months) => storedSpend(readRoiMonths(months).find((other) => other.monthKey === monthKey) ?? month),
          before: readSpend(before),
          edited: readSpend(edited),
          write: (json) =>
            request(`${MONTHS}/${encodeURIComponent(monthKey)}/spend`, { method: 'PATCH', json, on401: 'refuse' }),
          on401: 'refuse',
        });
        // A failed save returns before the draft is removed, so the typed spend stays in the boxes
        // for another try.
        if (!saved.ok) return outcome.fail(actionFailure(saved, 'Save'), `Ad spend for ${month.label}`);
        // The answer is taken as the new record only if it names the same month; otherwise the
        // whole list is loaded again.
        const stored = saved.body?.monthKey === monthKey ? saved.body : null;
        if (stored) load.change((months) => months.map((other) => (other?.monthKey === monthKey ? stored : other)));
        else await load.reload();
        // Comes after the list has its new record, since without a draft the boxes show the stored
        // spend: dropped earlier, they would jump back to the old amount for a moment.
        setDrafts(({ [monthKey]: _, ...others }) => others);
        outcome.succeed(`Saved spend for ${stored?.label ?? month.label}.`);
      }),

    isUploading: longRuns.isBusy(UPLOAD),
    upload: (file: File) =>
      longRuns.run(UPLOAD, async () => {
        outcome.clear();
        // The name is lowered first, so "Contacts.CSV" passes as well.
        if (!file.name.toLowerCase().endsWith('.csv')) {
          return outcome.fail("Please choose a .csv file (the AiSensy 'Export Contacts' download).");
        }
        const form = new FormData();
        form.set('file', file);
        const answer = await request<ProviderContactsImportResult | null>('/marketing/roi/contacts/import', {
          form,
          on401: 'refuse',
        });
        if (answer.ok) outcome.tell(uploadOutcome(answer.body), file.name);
        else outcome.fail(failureText(answer, `Upload failed with status ${answer.status}`), file.name);
        // A lost answer doesn't tell whether the import took place, so the months are read again
        // then too; a plain refusal leaves them as they are.
        if (answer.ok || answer.isLost) load.reload();
      }),
  };
}

type SpendDraft = { before: SpendTexts; edited: SpendTexts };

export type AdReturns = ReturnType<typeof useAdReturns>;
