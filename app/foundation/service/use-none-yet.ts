import { useEffect } from 'react';
import { isPageVisible } from '#app/foundation/native/watch-app-return.ts';
import type { ServiceLoad } from './use-service-data.ts';

/** Longer than an answer counts as new. */
const ASK_EVERY_MS = 15_000;

/**
 * Whether a list is known to have nothing in it, where one of it must be chosen. Whoever reads so asks a colleague for the
 * first one, so it is looked for until it is there: this screen needn't be opened again.
 */
export function useNoneYet({
  data,
  error,
  reloadIfOld,
}: Pick<ServiceLoad<readonly unknown[]>, 'data' | 'error' | 'reloadIfOld'>): boolean {
  const isEmpty = data?.length === 0;
  useEffect(() => {
    if (!isEmpty) return;
    const look = () => {
      if (isPageVisible()) reloadIfOld();
    };
    look();
    const timer = setInterval(look, ASK_EVERY_MS);
    return () => clearInterval(timer);
  }, [isEmpty, reloadIfOld]);
  // After a failed load there may be some by now.
  return isEmpty && !error;
}
