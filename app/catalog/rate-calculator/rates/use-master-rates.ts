import type { MasterRates } from '#app/catalog/rate-calculator/records.ts';
import { useWorkingCopy } from '#app/catalog/rate-calculator/use-working-copy.ts';

/** The master rates: read when the page opens; edits count in every preview before they are saved. */
export function useMasterRates({ onSaved }: { onSaved: () => void }) {
  const { loadFailure, load, ...rates } = useWorkingCopy<MasterRates>('/rate-calculator/rates', {
    isReadAtOnce: true,
    saveFailure,
    onSaved,
  });
  return {
    ...rates,
    error: loadFailure && loadFailureText(loadFailure.cause ? null : loadFailure.status),
    reload: load,
  };
}

function loadFailureText(status: number | null): string {
  return status === null ? 'Unable to load master rates. Please refresh.' : `Failed to load rates: ${status}`;
}

function saveFailure(status: number | null): string {
  return status === null ? 'Save failed — check your connection.' : `Save failed (HTTP ${status}). Try again.`;
}
