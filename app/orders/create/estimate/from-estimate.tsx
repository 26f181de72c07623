import type { ReactNode } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { EstimateNote } from './estimate-note.tsx';
import { orderOfEstimate } from './order-of-estimate.ts';
import { useEstimate } from './use-estimate.ts';

type FromEstimateProps = {
  id: string;
  /** Draws the form, with what the estimate gives it; with nothing when it can't become an order. */
  children: (estimate?: { estimate: Estimate; start: Partial<OrderEntry>; note: ReactNode }) => ReactNode;
};

/** An order that begins with an estimate. */
export function FromEstimate({ id, children }: FromEstimateProps) {
  const { isLoading, estimate } = useEstimate(id);
  // What is typed before the estimate is there would be lost.
  if (isLoading) return <p className="p-8 text-center text-slate-500">Loading the estimate…</p>;
  if (!estimate) return children();
  return children({
    estimate,
    start: orderOfEstimate(estimate),
    note: <EstimateNote estimateNumber={estimate.estimateNumber} />,
  });
}
