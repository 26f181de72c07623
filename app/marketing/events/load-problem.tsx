import { failureText } from '#app/foundation/service/request.ts';
import type { Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/** What couldn't be loaded, the first of several, each with its words for a refusal that has none. */
export function LoadProblem({ loads }: { loads: readonly (readonly [load: Load, refused: string])[] }) {
  const failed = loads.flatMap(([load, refused]) => (load.error ? [{ ...load, error: load.error, refused }] : []));
  const [first] = failed;
  if (!first) return null;
  return (
    <RetryNotice
      busy={failed.some(({ isReloading }) => isReloading)}
      onRetry={() => {
        for (const { reload } of failed) reload();
      }}
    >
      {failureText(first.error, first.refused)}
    </RetryNotice>
  );
}
