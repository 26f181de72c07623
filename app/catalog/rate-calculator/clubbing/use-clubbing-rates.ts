import type { ClubbingVendorRates } from '#app/catalog/rate-calculator/records.ts';
import { useWorkingCopy } from '#app/catalog/rate-calculator/use-working-copy.ts';

/** The outside press's rate card, read each time its tab is pressed. */
export function useClubbingRates() {
  return useWorkingCopy<ClubbingVendorRates>('/rate-calculator/clubbing-rates', { accept: completeCard, saveFailure });
}

/** Before the first save the service may have no card, or one without rates. */
function completeCard(card: ClubbingVendorRates | null): ClubbingVendorRates {
  return { ...card, vendorName: card?.vendorName ?? '', rates: card?.rates ?? {} };
}

function saveFailure(status: number | null): string {
  return status === null ? 'Save failed — check connection.' : `Save failed (HTTP ${status}).`;
}
