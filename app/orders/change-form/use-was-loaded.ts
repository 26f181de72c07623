import { useState } from 'react';

/**
 * True from the moment when all of these loads have ended, well or not. A form that has come stays then, with all that
 * was typed into it, whatever is loaded again behind it.
 */
export function useWasLoaded(...loads: { isLoading: boolean }[]): boolean {
  const [wasLoaded, setWasLoaded] = useState(false);
  const isLoaded = loads.every(({ isLoading }) => !isLoading);
  if (isLoaded && !wasLoaded) setWasLoaded(true);
  return wasLoaded || isLoaded;
}
