import { useIsGone } from '#app/foundation/ui/use-is-gone.ts';
import type { Around } from './settle-change.ts';

/**
 * For the error box of a page that shows one employee after another. What comes late, when somebody else is open there,
 * says whom it is about, and takes away nothing that is said of the other one.
 */
export function useErrorsOf(name: string, onError: Around['onError']): Around['onError'] {
  const isGone = useIsGone();
  return (sentence) => {
    if (!isGone()) onError(sentence);
    else if (sentence) onError(`${name}: ${sentence}`);
  };
}
