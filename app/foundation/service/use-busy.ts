import { useCallback, useRef, useState } from 'react';

/**
 * Lets an action run once at a time. `run('row-7', save)` does nothing while `row-7` is still busy, so a second press
 * never sends a second order; other keys go on. `isBusy(key)` rests the button, `isBusy()` tells of any.
 */
export function useBusy() {
  const running = useRef(new Set<string>());
  const [busyKeys, setBusyKeys] = useState<ReadonlySet<string>>(new Set());

  const run = useCallback(async (key: string, action: () => Promise<unknown>): Promise<void> => {
    if (running.current.has(key)) return;
    running.current.add(key);
    setBusyKeys(new Set(running.current));
    try {
      await action();
    } finally {
      running.current.delete(key);
      setBusyKeys(new Set(running.current));
    }
  }, []);

  const isBusy = useCallback((key?: string) => (key === undefined ? busyKeys.size > 0 : busyKeys.has(key)), [busyKeys]);
  return { run, isBusy };
}
