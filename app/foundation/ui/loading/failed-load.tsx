import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

/** The answer of `useServiceData`. */
export type Load = { data: unknown; error: LoadError | null; isReloading: boolean; reload: () => unknown };

type FailedLoadProps = {
  /** By what each was to bring: `{ 'the orders': orders }`. */
  loads: Record<string, Load>;
  className?: string;
};

/** Tells what couldn't be loaded, so that an empty or old list doesn't pass for the stored one. */
export function FailedLoad({ loads, className }: FailedLoadProps) {
  const failed = Object.entries(loads).filter(([, { error }]) => error);
  if (failed.length === 0) return null;
  const missing = failed.filter(([, { data }]) => data === undefined).map(([what]) => what);
  const old = failed.filter(([, { data }]) => data !== undefined).map(([what]) => what);
  const sentences = [
    missing.length > 0 && `Couldn't load ${missing.join(' and ')}.`,
    old.length > 0 && `Couldn't reload ${old.join(' and ')}; these are the earlier ones.`,
    ...new Set(failed.map(([, { error }]) => error?.message)),
  ];
  return (
    <RetryNotice
      className={className}
      busy={failed.some(([, { isReloading }]) => isReloading)}
      onRetry={() => {
        for (const [, { reload }] of failed) reload();
      }}
    >
      {sentences.filter(Boolean).join(' ')}
    </RetryNotice>
  );
}
