import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

/** The answer of `useServiceData`. */
type Load = { data: unknown; error: LoadError | null; isReloading: boolean; reload: () => unknown };

type FailedLoadProps = {
  load: Load;
  /** What was to be loaded: "the orders". */
  what: string;
  className?: string;
};

/** Tells that a load failed, so that nothing loaded doesn't pass for nothing there. */
export function FailedLoad({ load, what, className }: FailedLoadProps) {
  const { data, error, isReloading, reload } = load;
  if (!error) return null;
  const text = data === undefined ? `Couldn't load ${what}.` : `Couldn't reload ${what}; these are the earlier ones.`;
  return (
    <Notice
      tone="error"
      className={className}
      actions={
        <Button small busy={isReloading} onClick={() => reload()}>
          Try again
        </Button>
      }
    >
      {text} {error.message}
    </Notice>
  );
}
