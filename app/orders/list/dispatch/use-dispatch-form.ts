import { type Dispatch, type SetStateAction, useCallback, useEffect } from 'react';
import type { Batch } from './batch.ts';
import { type DispatchForm, type Draft, draftFor, keepDraft, markSent, setAside } from './dispatch-form.ts';

/** Changes some fields; a function is given the form as it then stands. */
export type ChangeForm = (part: Partial<DispatchForm> | ((form: DispatchForm) => Partial<DispatchForm>)) => void;

/** What the page keeps of the forms while the dialog is closed. */
export type KeptDrafts = [readonly Draft[], Dispatch<SetStateAction<readonly Draft[]>>];

/** The form of the batch that the dialog is open for. */
export function useDispatchForm([kept, keep]: KeptDrafts, batch: Batch) {
  useEffect(() => keep((latest) => keepDraft(latest, draftFor(latest, batch))), [keep, batch]);
  return {
    form: draftFor(kept, batch).form,
    /** A photo or a price may arrive when the person is already at work on another batch. */
    change: useCallback<ChangeForm>(
      (part) =>
        keep((latest) =>
          latest.map((draft) => {
            if (draft.batch !== batch) return draft;
            return { ...draft, form: { ...draft.form, ...(typeof part === 'function' ? part(draft.form) : part) } };
          }),
        ),
      [keep, batch],
    ),
    /** For "Cancel": nobody is asked about it any more. */
    setAside: () => keep((latest) => setAside(latest, batch)),
    /** The batch is at accounts: the next form starts anew. */
    markSent: () => keep((latest) => markSent(latest, batch)),
  };
}
