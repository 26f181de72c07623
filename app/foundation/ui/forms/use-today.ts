import { useState, useSyncExternalStore } from 'react';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';

/**
 * Calls back when somebody comes back to a page that was left open on another day: at the first sign of life, not at
 * midnight, when nobody looks. Gives what ends the watch.
 */
export function watchNewDay(onNewDay: () => void): () => void {
  let day = indiaToday();
  const look = () => {
    if (!isPageVisible() || day === indiaToday()) return;
    day = indiaToday();
    onNewDay();
  };
  const listening = new AbortController();
  const options = { capture: true, passive: true, signal: listening.signal };
  for (const sign of ['pointermove', 'pointerdown', 'keydown']) window.addEventListener(sign, look, options);
  const stopWatching = watchAppReturn(look);
  return () => {
    listening.abort();
    stopWatching();
  };
}

/** Today in India, also on a page that is open for days. Empty in the first view, which was written long before. */
export function useToday(): string {
  return useSyncExternalStore(watchNewDay, indiaToday, () => '');
}

/**
 * The day of something new, for as long as none was chosen: today's, until something is typed or chosen in its form, and
 * from then on that day. What was begun before midnight belongs to the day before, also when it is tried again.
 */
export function useEntryDay(isBegun: boolean): string {
  const today = useToday();
  const [begunOn, setBegunOn] = useState<string | null>(null);
  if (isBegun !== (begunOn !== null)) setBegunOn(isBegun ? today : null);
  return begunOn ?? today;
}
