/*
 * Shows a retry notice once a load has failed, and words a failure without a status differently
 * from one with.
 */
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

export function LoadProblem({ error, onRetry }: { error: LoadError | null; onRetry: () => void }) {
  if (!error) return null;
  return (
    <RetryNotice onRetry={onRetry}>
      {error.status === null ? 'Network error' : 'Could not load machine readings'}
    </RetryNotice>
  );
}
