import { useEffect, useRef } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { Failure } from '#app/foundation/ui/messages/use-failure.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

type DialogErrorProps = {
  /** Why the dialog's last action failed. */
  failure?: Failure | null;
  /** Shown when there is no failure. */
  loadError: string;
  onReload: () => Promise<unknown>;
};

/** The error box at the top of a catalogue dialog. */
export function DialogError({ failure, loadError, onReload }: DialogErrorProps) {
  const { run, isBusy } = useBusy();
  const box = useRef<HTMLDivElement>(null);
  // The button that failed stands at the dialog's other end.
  useEffect(() => {
    if (failure || loadError) box.current?.scrollIntoView({ block: 'nearest' });
  }, [failure, loadError]);

  if (!failure && !loadError) return null;
  return (
    <div ref={box}>
      <RetryNotice
        busy={isBusy()}
        onRetry={failure ? undefined : () => run('reload', onReload)}
        retryText="Retry"
        className="whitespace-pre-line"
      >
        {failure?.text ?? loadError}
      </RetryNotice>
    </div>
  );
}
