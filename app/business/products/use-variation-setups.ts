import { useCallback } from 'react';
import { type LoadError, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { thrownText } from '#app/foundation/text/thrown-text.ts';
import { readSetups } from './read-catalogue.ts';

export const SETUPS_PATH = '/product-variations';

/** The details that each category asks for, loaded when the component that uses it is first shown. */
export function useVariationSetups() {
  const { data, error, reload } = useServiceData(SETUPS_PATH, { accept: readSetups, joinMessages: '\n' });
  return {
    /** The last that were loaded; null until then. */
    setups: data ?? null,
    /** Why the last load failed, or an empty text. */
    error: error ? whyNotLoaded(error) : '',
    /** Loads again, and tells whether that worked. */
    reload: useCallback(async () => (await reload()).isSuccess, [reload]),
  };
}

function whyNotLoaded({ message, cause }: LoadError): string {
  if (cause !== undefined) return thrownText(cause);
  return message || 'Could not load category variations';
}
