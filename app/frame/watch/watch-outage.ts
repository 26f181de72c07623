import type { Query, QueryClient } from '@tanstack/react-query';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { readListsAnew } from '#app/foundation/service/read-page.ts';
import { request } from '#app/foundation/service/request.ts';
import { LoadError } from '#app/foundation/service/use-service-data.ts';

const SHORTEST_PAUSE_MS = 2000;
const LONGEST_PAUSE_MS = 60_000;

/** The longest wait for one answer. */
const PATIENCE_MS = 8000;

/**
 * What couldn't be read while the service was out of reach is read anew once it answers, also where the device was never
 * offline. One small request finds that out for all lists together, with growing pauses, and only while the page is in
 * sight. `LateWatch` watches once for all.
 */
export function watchOutage(client: QueryClient): () => void {
  const cache = client.getQueryCache();
  /** Of lists that load only by a press, and so stayed as they were when all others were read anew. */
  const left = new WeakSet<Error>();
  const findUnread = () =>
    cache.findAll({ predicate: (list) => isUnread(list) && !left.has(list.state.error as Error) });
  let endPause = () => {};
  let isWatching = false;

  const watch = async () => {
    if (isWatching) return;
    isWatching = true;
    let pauseMs = SHORTEST_PAUSE_MS;
    while (findUnread().length > 0) {
      const isBack = await new Promise<boolean>((resolve) => {
        setTimeout(resolve, pauseMs, false);
        endPause = () => resolve(true);
      });
      pauseMs = isBack ? SHORTEST_PAUSE_MS : Math.min(pauseMs * 2, LONGEST_PAUSE_MS);
      if (!isPageVisible() || findUnread().length === 0 || !(await isInReach())) continue;
      const unread = findUnread();
      const errors = unread.map((list) => list.state.error as Error);
      await readListsAnew(client, unread);
      for (const error of errors) left.add(error);
      // What fails although the service answers has a trouble of its own.
      pauseMs = LONGEST_PAUSE_MS;
    }
    isWatching = false;
  };

  // The first lists may have failed before this came.
  watch();
  const stopFollowing = cache.subscribe((event) => {
    if (event.type === 'updated' && event.action.type === 'error') watch();
  });
  // Who comes back to the page, or out of the lift, doesn't wait for the pause to end.
  const comeBack = () => endPause();
  const stopWatching = watchAppReturn(comeBack);
  window.addEventListener('online', comeBack);
  return () => {
    stopFollowing();
    stopWatching();
    window.removeEventListener('online', comeBack);
  };
}

/** Asks for what the bell asks for all day: its failures are nobody's business. */
async function isInReach(): Promise<boolean> {
  const signal = AbortSignal.timeout(PATIENCE_MS);
  const { status } = await request('/notifications/unread-count', { on401: 'refuse', isPing: true, signal });
  return !isOutOfReach(status);
}

function isUnread(query: Query): boolean {
  const { error } = query.state;
  return query.getObserversCount() > 0 && error instanceof LoadError && isOutOfReach(error.status);
}

/** No answer came, or only that of a gateway whose service is away. */
function isOutOfReach(status: number | null): boolean {
  return status === null || (status >= 502 && status <= 504);
}
