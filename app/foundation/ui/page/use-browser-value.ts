import { useSyncExternalStore } from 'react';

/**
 * What only the browser can tell, and what stays while the page lives: a plain value. `firstView` stands for it in the
 * pre-rendered first view, which is the same for everybody.
 */
export function useBrowserValue<Value, First>(read: () => Value, firstView: First): Value | First {
  return useSyncExternalStore<Value | First>(subscribeToNothing, read, () => firstView);
}

/** False in the first view, which takes no input yet; true once the page has come alive. */
export function useIsAlive(): boolean {
  return useBrowserValue(() => true, false);
}

const subscribeToNothing = () => () => {};
