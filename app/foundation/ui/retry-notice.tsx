import type { ReactNode } from 'react';
import { Button } from './button.tsx';
import { Notice } from './notice.tsx';

type RetryNoticeProps = {
  onRetry: () => unknown;
  /** It is being tried. */
  busy?: boolean;
  className?: string;
  children: ReactNode;
};

/** Says what couldn't be loaded, beside the way to try it again. `FailedLoad` finds the words by itself. */
export function RetryNotice({ onRetry, busy, className, children }: RetryNoticeProps) {
  return (
    <Notice
      tone="error"
      className={className}
      actions={
        <Button small busy={busy} onClick={() => onRetry()}>
          Try again
        </Button>
      }
    >
      {children}
    </Notice>
  );
}
