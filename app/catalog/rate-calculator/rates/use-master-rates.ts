/*
 * Sets up a working copy of the master rates and turns its load and save failures into sentences
 * for the screen.
 */
import type { MasterRates } from '#app/catalog/rate-calculator/records.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { useWorkingCopy } from '#app/foundation/ui/forms/use-working-copy.ts';

/** The master rates: read when the page opens; edits count in every preview before they are saved. */
export function useMasterRates({ onSaved }: { onSaved: () => void }) {
  // `loadFailure` and `load` are held back from the spread, because callers get them as `error`
  // and `reload`.
  const { loadFailure, load, ...rates } = useWorkingCopy<MasterRates>('/rate-calculator/rates', {
    name: 'Master rates',
    method: 'POST',
    isReadAtOnce: true,
    unsaved: "Your changes to the master rates haven't been saved yet.",
    saveFailure,
    onSaved,
  });
  // A failure with a `cause` counts as having no status; otherwise a 500 reads "Failed to load
  // rates: 500".
  return {
    ...rates,
    error: loadFailure && whyNotLoaded(loadFailure.cause ? null : loadFailure.status),
    reload: load,
  };
}

function whyNotLoaded(status: number | null): string {
  return status === null ? 'Unable to load master rates. Please refresh.' : `Failed to load rates: ${status}`;
}

/**
 * The answer's own message is blanked before `failureText` gets it.
 */
function saveFailure(answer: FailedAnswer): string {
  const refused = `Save failed (HTTP ${answer.status}). Try again.`;
  return failureText({ ...answer, message: '' }, refused, 'Save failed — check your connection.');
}
