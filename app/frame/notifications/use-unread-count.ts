import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { getAuthHeaders, getStoredUser } from '#app/foundation/session/session.ts';

const POLL_MS = 60_000;

/** How many notifications wait for the user. The next page's bells start with what this one knew. */
export function useUnreadCount() {
  return useServiceData<{ count?: unknown } | null, number>('/notifications/unread-count', {
    accept: readCount,
    enabled: isSignedIn(),
    pollMs: POLL_MS,
    on401: 'refuse',
    remember: true,
    key: [getStoredUser()?.email],
  });
}

/** Without a session the bell asks nothing. */
export function isSignedIn(): boolean {
  return getAuthHeaders().Authorization !== undefined;
}

function readCount(body: { count?: unknown } | null): number {
  return Number(body?.count) || 0;
}
