import type { ReactNode } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from './button.tsx';
import { Notice } from './notice.tsx';

type RetryNoticeProps = {
  /** Absent where another try wouldn't help, or has its button beside. */
  onRetry?: () => unknown;
  retryText?: string;
  /** It is being tried by something else than a press here. */
  busy?: boolean;
  className?: string;
  children: ReactNode;
};

/** Says what couldn't be loaded, beside the way to try it again. `FailedLoad` finds the words by itself. */
export function RetryNotice({ onRetry, retryText = 'Try again', busy, className, children }: RetryNoticeProps) {
  const { run, isBusy } = useBusy();
  return (
    <Notice
      tone="error"
      className={className}
      actions={
        onRetry && (
          <Button boxes="unused" small busy={busy || isBusy()} onClick={() => run('retry', async () => onRetry())}>
            {retryText}
          </Button>
        )
      }
    >
      {children}
    </Notice>
  );
}
