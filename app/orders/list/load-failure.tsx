import { failureText } from '#app/foundation/service/request.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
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
    <RetryNotice busy={isReloading} onRetry={onRetry} retryText="Retry">
      {failureText(error, `Could not load ${what} (server returned ${error.status}).`)}
    </RetryNotice>
  );
}
