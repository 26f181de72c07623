import { useState } from 'react';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { OverTitle } from '#app/marketing/outcome.tsx';

const SUCCESS_MS = 4000;

/** What the tabs tell the page: how their actions went. */
export function useNews() {
  const failure = useFailure();
  const [success, setSuccess] = useState('');
  const { isShown: isSuccessShown, show: showSuccess, hide: hideSuccess } = useDoneMark(SUCCESS_MS);
  return {
    error: failure.text,
    success: isSuccessShown ? success : null,
    /** Stays until it is closed, or the next action begins. `what` names what was done, for whoever has gone on. */
    fail: (text: string, what = '') => failure.tell(what, text),
    clearError: () => failure.clear(),
    succeed: (text: string) => {
      setSuccess(text);
      showSuccess();
    },
    clearSuccess: hideSuccess,
  };
}

export type News = ReturnType<typeof useNews>;

export function NewsBanners({ news }: { news: News }) {
  const { error, success, clearError, clearSuccess } = news;
  return (
    <OverTitle>
      {error && (
        <ClosableNotice tone="error" className="shadow-md" onClose={clearError}>
          {error}
        </ClosableNotice>
      )}
      {success && (
        <ClosableNotice tone="success" className="shadow-md" onClose={clearSuccess}>
          {success}
        </ClosableNotice>
      )}
    </OverTitle>
  );
}
