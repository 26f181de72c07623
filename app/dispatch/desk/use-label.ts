import { useState } from 'react';

/** The label of a parcel that was just booked: a PDF at the courier's. */
export type CourierLabel = { url: string; orderNo: string };

/** The newest label, until somebody dismisses it. */
export function useLabel() {
  const [shown, setShown] = useState<CourierLabel | null>(null);
  return { shown, show: setShown, dismiss: () => setShown(null) };
}
