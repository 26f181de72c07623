import { useCallback, useRef, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';

const SAVED_MARK_MS = 3000;

type WorkingCopyOptions<Copy> = {
  /** Completes what the service sent. */
  accept?: (body: Copy | null) => Copy | null;
  /** What a refused save says; the status is null when the service wasn't reached. */
  saveFailure: (status: number | null) => string;
  onSaved?: () => void;
};

/**
 * A record that is read, edited on the screen and written back whole, so that keys unknown here survive. It can't be
 * edited or saved before it was read; a failed load or save keeps the edits.
 */
export function useWorkingCopy<Copy extends object>(path: string, options: WorkingCopyOptions<Copy>) {
  const { accept, saveFailure, onSaved } = options;
  const [record, setRecord] = useState<Copy | null>(null);
  const [isLoading, setIsLoading] = useState(true);
  const [loadFailure, setLoadFailure] = useState<{ status: number | null } | null>(null);
  const [isSaving, setIsSaving] = useState(false);
  const [saveError, setSaveError] = useState<string | null>(null);
  const savedMark = useDoneMark(SAVED_MARK_MS);
  const newestLoad = useRef(0);

  /** Reads the record afresh; only a success replaces the copy. Tells whether it did. */
  const load = useCallback(async (): Promise<boolean> => {
    newestLoad.current += 1;
    const own = newestLoad.current;
    setIsLoading(true);
    setLoadFailure(null);
    const answer = await request<Copy | null>(path, { on401: 'refuse' });
    if (own !== newestLoad.current) return false;
    setIsLoading(false);
    if (answer.ok) setRecord(accept ? accept(answer.body) : answer.body);
    else setLoadFailure({ status: answer.failure ? null : answer.status });
    return answer.ok;
  }, [path, accept]);

  const save = async () => {
    if (!record || isSaving) return;
    setIsSaving(true);
    setSaveError(null);
    savedMark.hide();
    const answer = await request(path, { json: record, on401: 'refuse', read: 'text' });
    setIsSaving(false);
    if (!answer.ok) {
      setSaveError(saveFailure(answer.status));
      return;
    }
    savedMark.show();
    onSaved?.();
  };

  return {
    /** Null until it was read, and when the service has none. */
    record,
    isLoading,
    loadFailure,
    load,
    edit: (change: (record: Copy) => Copy) => setRecord((current) => current && change(current)),
    save,
    isSaving,
    /** For a moment after each save. */
    isSaved: savedMark.isShown,
    saveError,
  };
}
