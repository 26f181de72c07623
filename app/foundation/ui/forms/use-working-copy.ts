import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { useEdit } from './use-edit.ts';

type WorkingCopyOptions<Copy> = {
  /** Names it for whoever has gone on when a save fails. */
  name: string;
  /** How it is written. */
  method: 'POST' | 'PUT' | 'PATCH';
  /** Reads the record as soon as the page opens, not only when `load` is called. */
  isReadAtOnce?: boolean;
  /** Completes what the service sent. */
  accept?: (body: Copy | null) => Copy | null;
  /** What keeps the record from being saved, in words. */
  findProblem?: (record: Copy) => string | null;
  /** What a failed save says. */
  saveFailure: (answer: FailedAnswer) => string;
  /** What the question on leaving says of the edits. */
  unsaved?: string;
  /** Puts the whole record in order just before it is written, with what others have changed in it. */
  tidy?: (record: Copy) => Copy;
  /** The service answers with the record as it has stored it, as with ids for what is new in it. */
  isAnswered?: boolean;
  /** How long the mark of a save is shown. */
  markMs?: number;
  onSaved?: (record: Copy) => void;
};

/**
 * A record that is read, edited on the screen and written back whole, so that keys unknown here survive, and also what
 * someone else has changed meanwhile (see `useEdit`). It can't be edited or saved before it was read; a failed load or
 * save keeps the edits. Its form rests while it is saved: `useRestWhileSending(copy.isSaving)`.
 */
export function useWorkingCopy<Copy extends object>(path: string, options: WorkingCopyOptions<Copy>) {
  const {
    name,
    method,
    isReadAtOnce = false,
    accept = (body) => body,
    tidy = (whole) => whole,
    findProblem = () => null,
    saveFailure,
    unsaved,
    isAnswered = false,
    markMs = 3000,
    onSaved,
  } = options;
  const stored = useServiceData<Copy | null>(path, { enabled: isReadAtOnce, accept, on401: 'refuse' });
  const edit = useEdit<Copy | null, Copy | null, Copy | null>(stored.data ?? null, {
    path,
    find: accept,
    write: (whole) => request(path, { method, json: whole && tidy(whole), on401: 'refuse' }),
    on401: 'refuse',
    unsaved,
  });
  const record = edit.form;
  const { run, isBusy } = useBusy();
  const failure = useFailure();
  const savedMark = useDoneMark(markMs);
  const isSaving = isBusy();

  return {
    /** Null until it was read, and when the service has none. */
    record,
    isLoading: stored.isReloading,
    /** True until the first answer, good or not. */
    isFirstLoad: stored.isLoading,
    loadFailure: stored.error,
    /** For `FailedLoad`. */
    stored,
    /** Something on the screen isn't saved. */
    isChanged: edit.isChanged,
    /** Reads the record afresh; only a success replaces the copy. Tells whether it did. */
    load: async (): Promise<boolean> => {
      // What is being saved is newer than anything that could be read now.
      if (isSaving) return false;
      const { isSuccess } = await stored.reload();
      if (isSuccess) edit.drop();
      return isSuccess;
    },
    edit: (change: (record: Copy) => Copy) => edit.change((latest) => latest && change(latest)),
    save: () =>
      run('save', async () => {
        if (!record) return;
        const problem = findProblem(record);
        failure.clear();
        savedMark.hide();
        if (problem) return failure.tell(name, problem);
        const saved = await edit.save();
        if (!saved.ok) return failure.tell(name, saveFailure(saved));
        const answered = isAnswered && saved.body ? accept(saved.body) : null;
        const whole = answered ?? (saved.whole && tidy(saved.whole));
        if (isAnswered && !answered) await stored.reload();
        else stored.change(() => whole);
        edit.drop();
        savedMark.show();
        if (whole) onSaved?.(whole);
      }),
    isSaving,
    /** For a moment after each save. */
    isSaved: savedMark.isShown,
    /** Empty where the last save was none that failed. */
    saveError: failure.text,
  };
}
