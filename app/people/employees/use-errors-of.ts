import { useEffect, useRef } from 'react';
import type { Around } from './settle-change.ts';

/**
 * For the error box of a page that shows one employee after another. What comes late, when somebody else is open there,
 * says whom it is about, and takes away nothing that is said of the other one.
 */
export function useErrorsOf(name: string, onError: Around['onError']): Around['onError'] {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return (sentence) => {
    if (isOpen.current) onError(sentence);
    else if (sentence) onError(`${name}: ${sentence}`);
  };
}
