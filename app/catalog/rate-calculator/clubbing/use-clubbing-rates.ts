import type { ClubbingVendorRates } from '#app/catalog/rate-calculator/records.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { useWorkingCopy } from '#app/foundation/ui/forms/use-working-copy.ts';

/** The outside press's rate card, read each time its tab is pressed. */
export function useClubbingRates() {
  return useWorkingCopy<ClubbingVendorRates>('/rate-calculator/clubbing-rates', {
    name: 'Clubbing rates',
    method: 'POST',
    accept: completeCard,
    unsaved: "Your changes to the clubbing rates haven't been saved yet.",
    saveFailure,
  });
}

/** Before the first save the service may have no card, or one without rates. */
function completeCard(card: ClubbingVendorRates | null): ClubbingVendorRates {
  return { ...card, vendorName: card?.vendorName ?? '', rates: card?.rates ?? {} };
}

function saveFailure(answer: FailedAnswer): string {
  const refused = `Save failed (HTTP ${answer.status}).`;
  return failureText({ ...answer, message: '' }, refused, 'Save failed — check connection.');
}
