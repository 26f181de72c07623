import { failureText } from '#app/foundation/service/request.ts';
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';

type FormNotLoadedProps = {
  error: LoadError;
  /** Said when the service refuses without words of its own. */
  refused: string;
  onRetry: () => void;
};

/** In place of a form whose record couldn't be read: an empty one would be saved over it. */
export function FormNotLoaded({ error, refused, onRetry }: FormNotLoadedProps) {
  return (
    <Notice
      tone="error"
      actions={
        <Button small onClick={onRetry}>
          Try again
        </Button>
      }
    >
      {failureText(error, refused)}
    </Notice>
  );
}
