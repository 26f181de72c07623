import { type Dispatch, type SetStateAction, useCallback, useEffect } from 'react';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import { type DispatchForm, type Draft, draftFor } from './dispatch-form.ts';

/** Changes some fields; a function is given the form as it then stands. */
export type ChangeForm = (part: Partial<DispatchForm> | ((form: DispatchForm) => Partial<DispatchForm>)) => void;

/** What the page keeps of the form while the dialog is closed; null before the first time. */
export type KeptDraft = [Draft | null, Dispatch<SetStateAction<Draft | null>>];

/** The form of the batch that the dialog is open for. */
export function useDispatchForm([kept, keep]: KeptDraft, batch: Batch, accounts: readonly PaymentAccount[]) {
  useEffect(() => keep((latest) => draftFor(latest, batch, accounts)), [keep, batch, accounts]);
  return {
    form: draftFor(kept, batch, accounts).form,
    /** A photo or a price may arrive when the person is already at work on another batch. It is then dropped. */
    change: useCallback<ChangeForm>(
      (part) =>
        keep((latest) => {
          if (latest?.batch !== batch) return latest;
          return { ...latest, form: { ...latest.form, ...(typeof part === 'function' ? part(latest.form) : part) } };
        }),
      [keep, batch],
    ),
    /** The batch is at accounts: the next form starts anew. */
    markSent: () => keep((latest) => (latest?.batch === batch ? { ...latest, isSent: true } : latest)),
  };
}
