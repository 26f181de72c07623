import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

export function LoadProblem({ error, onRetry }: { error: LoadError | null; onRetry: () => void }) {
  if (!error) return null;
  return (
    <Notice
      tone="error"
      actions={
        <Button small onClick={onRetry}>
          Try again
        </Button>
      }
    >
      {error.status === null ? 'Network error' : 'Could not load machine readings'}
    </Notice>
  );
}
