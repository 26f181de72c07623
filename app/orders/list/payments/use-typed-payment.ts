import { useState } from 'react';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

/** What is typed into the box of a new payment, as text. The date is empty until one is chosen. */
export type TypedPayment = { amount: string; paymentDate: string; referenceNumber: string; notes: string };

const NOTHING: TypedPayment = { amount: '', paymentDate: '', referenceNumber: '', notes: '' };

/**
 * Keeps what is typed into the "Add Payment" dialog while it is closed. The page holds it, so that it stands in the
 * next order's dialog too, until a payment is saved.
 */
export function useTypedPayment(dialog: { isOpen: boolean; close: () => void }) {
  const [typed, setTyped] = useState(NOTHING);
  const tries = useTries();
  const cancel = useKeptText(isChanged(NOTHING, typed), "The payment that you typed hasn't been saved yet.", dialog);
  return {
    typed,
    /** Which orders' payments may have arrived. The typed sum goes on to the next order, the doubt doesn't. */
    tries,
    change: (part: Partial<TypedPayment>) => setTyped((before) => ({ ...before, ...part })),
    cancel,
    /** Empties what was saved. The person may have typed other things since, for another order. */
    forget: (saved: TypedPayment) => setTyped((latest) => withoutSaved(latest, saved)),
  };
}

function withoutSaved(latest: TypedPayment, saved: TypedPayment): TypedPayment {
  const left = { ...latest };
  for (const name of Object.keys(NOTHING) as (keyof TypedPayment)[]) {
    if (latest[name] === saved[name]) left[name] = '';
  }
  return left;
}
