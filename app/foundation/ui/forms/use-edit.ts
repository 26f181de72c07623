import { useState } from 'react';
import { isSame, layEdits, saveWhole, type WholeRecord } from '#app/foundation/service/save-whole.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

type EditOptions<Loaded, Whole, Answered> = Omit<
  WholeRecord<Loaded, Whole, Answered>,
  'accept' | 'before' | 'edited'
> & {
  /** Finds the record in what is read from `path`; undefined where it has gone, which the service then says. */
  find: (loaded: Loaded) => Whole | undefined;
  /** What the question on leaving says of it. */
  unsaved?: string;
};

/**
 * Edits a record that others edit too:
 *
 *     const edit = useEdit(formOf(payment), {
 *       path: `/orders/${order.id}/payments`,
 *       find: (payments: Payment[]) => formOf(asList(payments).find(({ id }) => id === payment.id)),
 *       write: (json) => request(`/accounts/payments/${payment.id}`, { method: 'PATCH', json }),
 *     });
 *     <input value={edit.form.notes} onChange={({ target }) => edit.change({ notes: target.value })} />
 *     const saved = await edit.save();
 *
 * It remembers what the editing began with. What nobody has touched here follows `record`, also while it is reloaded, and
 * is never written over a colleague's change (see `saveWhole`). Nothing is sent when nothing has changed, and every way
 * out of the page asks before an edit is lost. Draw it with the record's id as its key.
 */
export function useEdit<Loaded, Whole extends object | null, Answered = unknown>(
  record: Whole,
  { find, unsaved, ...options }: EditOptions<Loaded, Whole, Answered>,
) {
  const { before, edited, ...draft } = useDraft(record, unsaved);
  return {
    ...draft,
    /**
     * Saves it, and keeps the edits: `drop` them, or close the form, once `record` holds what was saved. Then nothing
     * jumps back for a moment.
     */
    save: () =>
      saveWhole<Loaded, Whole, Answered>({
        ...options,
        accept: (loaded) => find(loaded) ?? before,
        before,
        edited,
      }),
  };
}

/**
 * The first half of `useEdit`, for the few records of which the service takes any fields: what differs between `before`
 * and `edited` is then sent alone.
 */
export function useDraft<Whole extends object | null>(record: Whole, unsaved?: string) {
  const [draft, setDraft] = useState<{ before: Whole; edited: Whole } | null>(null);
  const form = draft ? layEdits(draft.edited, draft.before, record) : record;
  // Once the record holds the edits, as after a save, nothing would be lost with them.
  const isChanged = !isSame(form, record);
  useLeaveGuard(isChanged, unsaved);

  return {
    /** As it was when the editing began, and as it was edited. */
    before: draft?.before ?? record,
    edited: draft?.edited ?? record,
    /** The record with the own edits over it. */
    form,
    isChanged,
    change: (change: Partial<Whole> | ((form: Whole) => Whole)) =>
      setDraft((latest) => {
        const { before, edited } = latest ?? { before: record, edited: record };
        return { before, edited: typeof change === 'function' ? change(edited) : { ...edited, ...change } };
      }),
    /** Forgets the edits: after "Cancel", or once the saved record has been read anew. */
    drop: () => setDraft(null),
  };
}
