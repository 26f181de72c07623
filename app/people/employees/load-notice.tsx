import { loadProblem } from '#app/foundation/service/load-problem.ts';
import type { Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/** Why a load failed, beside the way to try it again. */
export function LoadNotice({ load }: { load: Load }) {
  const problem = loadProblem(load.error);
  if (!problem) return null;
  return (
    <RetryNotice busy={load.isReloading} onRetry={load.reload}>
      {problem}
    </RetryNotice>
  );
}
