import { useEffect, useEffectEvent } from 'react';
import { CALLS_SYNCED_EVENT } from './phone-call.ts';
import { isPageVisible, watchAppReturn } from './watch-app-return.ts';

const INTERVAL_MS = 120_000;

/** Calls back whenever a screen's call figures may be out of date. */
export function useCallCountRefresh(callback: () => void, enabled = true): void {
  const refresh = useEffectEvent(() => callback());
  useEffect(() => {
    if (!enabled) return;
    const onSynced = () => refresh();
    const refreshWhenVisible = () => {
      if (isPageVisible()) refresh();
    };
    window.addEventListener(CALLS_SYNCED_EVENT, onSynced);
    const stopWatching = watchAppReturn(refreshWhenVisible);
    const interval = window.setInterval(refreshWhenVisible, INTERVAL_MS);
    return () => {
      window.removeEventListener(CALLS_SYNCED_EVENT, onSynced);
      stopWatching();
      window.clearInterval(interval);
    };
  }, [enabled]);
}

/** Tells all that counts calls, and the leads beside them, that there are others now. */
export function tellLoggedCalls(): void {
  window.dispatchEvent(new Event(CALLS_SYNCED_EVENT));
}
