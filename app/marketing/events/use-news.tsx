import { useCallback, useEffect, useState } from 'react';
import { headBar } from '#app/foundation/ui/edge-bars.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import { ClosableNotice } from '#app/marketing/outcome.tsx';

const SUCCESS_MS = 4000;

/** What the tabs tell the page: how their actions went, and what would be lost with it. */
export function useNews() {
  const [error, setError] = useState<string | null>(null);
  const [success, setSuccess] = useState('');
  const { isShown: isSuccessShown, show: showSuccess, hide: hideSuccess } = useDoneMark(SUCCESS_MS);
  const [unsaved, setUnsaved] = useState<readonly string[]>([]);
  useLeaveGuard(unsaved.length > 0, "What you changed here hasn't been saved yet.");
  return {
    error,
    success: isSuccessShown ? success : null,
    /** Stays until it is closed, or the next action begins. */
    fail: (text: string) => setError(text),
    clearError: () => setError(null),
    succeed: (text: string) => {
      setSuccess(text);
      showSuccess();
    },
    clearSuccess: hideSuccess,
    setUnsaved: useCallback(
      (work: string, isUnsaved: boolean) =>
        setUnsaved((before) => [...before.filter((other) => other !== work), ...(isUnsaved ? [work] : [])]),
      [],
    ),
  };
}

export type News = ReturnType<typeof useNews>;

/** Lets the page ask before it is left with this work in it. */
export function useUnsavedWork({ setUnsaved }: News, work: string, isUnsaved: boolean): void {
  useEffect(() => {
    if (!isUnsaved) return;
    setUnsaved(work, true);
    return () => setUnsaved(work, false);
  }, [setUnsaved, work, isUnsaved]);
}

/**
 * The messages, in sight wherever the page is scrolled to. They lie over its title, so that nothing moves under the hand:
 * the page is a grid with both in its one cell.
 */
export function NewsBanners({ news }: { news: News }) {
  const { error, success, clearError, clearSuccess } = news;
  return (
    <div
      ref={headBar}
      className="layer-page sticky top-(--page-top) col-start-1 row-start-1 flex flex-col gap-1 self-start px-4 phone:px-3"
    >
      {error && (
        <ClosableNotice tone="error" className="mt-1 shadow-md" onClose={clearError}>
          {error}
        </ClosableNotice>
      )}
      {success && (
        <ClosableNotice tone="success" className="mt-1 shadow-md" onClose={clearSuccess}>
          {success}
        </ClosableNotice>
      )}
    </div>
  );
}
