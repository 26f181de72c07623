import { failureText } from '#app/foundation/service/request.ts';
import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';

type FormNotLoadedProps = {
  error: LoadError;
  /** Said when the service refuses without words of its own. */
  refused: string;
  onRetry: () => void;
};

/** In place of a form whose record couldn't be read: an empty one would be saved over it. */
export function FormNotLoaded({ error, refused, onRetry }: FormNotLoadedProps) {
  return <RetryNotice onRetry={onRetry}>{failureText(error, refused)}</RetryNotice>;
}
