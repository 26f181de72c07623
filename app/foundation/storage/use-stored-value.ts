import { useCallback, useSyncExternalStore } from 'react';
import { readStored, writeStored } from './safe-storage.ts';

const STORED_VALUE_EVENT = 'quenvale:stored-value';

/** Values that the device refused to store; they hold until the page is loaded again. */
const unstored = new Map<string, string>();

/**
 * A text preference kept on the device. Every reader on the page and in other tabs follows a change;
 * the pre-rendered first view shows the fallback.
 */
export function useStoredValue(key: string, fallback: string): [string, (value: string) => void] {
  const value = useSyncExternalStore(
    subscribe,
    () => unstored.get(key) ?? readStored(key) ?? fallback,
    () => fallback,
  );
  const setValue = useCallback(
    (next: string) => {
      if (writeStored(key, next)) unstored.delete(key);
      else unstored.set(key, next);
      window.dispatchEvent(new Event(STORED_VALUE_EVENT));
    },
    [key],
  );
  return [value, setValue];
}

function subscribe(onChange: () => void): () => void {
  window.addEventListener(STORED_VALUE_EVENT, onChange);
  window.addEventListener('storage', onChange);
  return () => {
    window.removeEventListener(STORED_VALUE_EVENT, onChange);
    window.removeEventListener('storage', onChange);
  };
}
