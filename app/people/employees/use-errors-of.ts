import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import type { OnError } from './settle-change.ts';

/** What went wrong on a page with one error box. `page` names it where nothing better does. */
export function usePageErrors(page: string): { error: string; onError: OnError } {
  const failure = useFailure();
  return { error: failure.text, onError: (sentence, what = page) => failure.tell(what, sentence) };
}

/**
 * For the error box of a page that shows one employee after another. What comes late, when somebody else is open there,
 * says whom it is about, and takes away nothing that is said of the other one.
 */
export function useErrorsOf(name: string, onError: OnError): OnError {
  const isGone = useIsGone();
  return (sentence, what) => {
    if (!isGone()) onError(sentence, what);
    else if (sentence) onError(`${name}: ${sentence}`, what);
  };
}
