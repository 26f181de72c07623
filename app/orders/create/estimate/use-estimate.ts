/*
 * Loads an estimate and decides whether an order may still be made from it. A failed load and an
 * already converted estimate both end as one refusal text, which is shown as a message and makes
 * the returned estimate null.
 */
import { useEffect } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** An estimate, if it can still become an order; otherwise a message says why not. */
export function useEstimate(id: string): { isLoading: boolean; estimate: Estimate | null } {
  const { data, error, isLoading } = useServiceData<Estimate, Estimate>(estimatePath(id), {
    on401: 'refuse',
    accept: readEstimate,
  });
  // A failed load wins over the data, and the empty text means there is nothing to refuse, also
  // while loading.
  const refusal = error ? ESTIMATE_FAILED : data ? convertedText(data) : '';
  // Showing a message is a side effect, so it waits for the effect; depending on the text keeps
  // rerenders from repeating it.
  useEffect(() => {
    if (refusal) showMessage(refusal);
  }, [refusal]);
  return { isLoading, estimate: data && !refusal ? data : null };
}

export const ESTIMATE_FAILED = 'Could not load the estimate to convert.';

export function estimatePath(id: string): string {
  return `/billing/estimates/${encodeURIComponent(id)}`;
}

export function readEstimate(estimate: Estimate): Estimate {
  const { id, estimateNumber, status, convertedOrderNumber } = estimate;
  return {
    ...estimate,
    id: readText(id),
    estimateNumber: readText(estimateNumber),
    status: readText(status),
    convertedOrderNumber: readText(convertedOrderNumber),
  };
}

/** Why it can't become an order any more; empty where it can. */
export function convertedText({ estimateNumber, status, convertedOrderNumber }: Estimate): string {
  // Any status other than OPEN counts as converted.
  if (status === 'OPEN') return '';
  return `Estimate ${estimateNumber} was already converted to order ${convertedOrderNumber}.`;
}
