import type { ReactNode } from 'react';
import { Button } from './button.tsx';
import { Notice } from './notice.tsx';

type RetryNoticeProps = {
  /** Absent where another try wouldn't help, or has its button beside. */
  onRetry?: () => unknown;
  retryText?: string;
  /** It is being tried. */
  busy?: boolean;
  className?: string;
  children: ReactNode;
};

/** Says what couldn't be loaded, beside the way to try it again. `FailedLoad` finds the words by itself. */
export function RetryNotice({ onRetry, retryText = 'Try again', busy, className, children }: RetryNoticeProps) {
  return (
    <Notice
      tone="error"
      className={className}
      actions={
        onRetry && (
          <Button small busy={busy} onClick={() => onRetry()}>
            {retryText}
          </Button>
        )
      }
    >
      {children}
    </Notice>
  );
}
