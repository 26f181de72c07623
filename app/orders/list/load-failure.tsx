import { failureText } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { OrderPages } from './use-order-lists.ts';

type LoadFailureProps = {
  list: OrderPages;
  /** What it was to bring. */
  what: string;
  /** Absent where the button that asked for it stands beside. */
  onRetry?: () => void;
};

/** Says that a list couldn't be loaded. What was loaded before stays under it. */
export function LoadFailure({ list: { error, isReloading }, what, onRetry }: LoadFailureProps) {
  if (!error) return null;
  return (
    <Notice
      tone="error"
      actions={
        onRetry && (
          <Button small busy={isReloading} onClick={onRetry}>
            Retry
          </Button>
        )
      }
    >
      {failureText(error, `Could not load ${what} (server returned ${error.status}).`)}
    </Notice>
  );
}
