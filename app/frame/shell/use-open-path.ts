import { useContext } from 'react';
import { UNSAFE_DataRouterStateContext as DataRouterStateContext, useLocation, useNavigation } from 'react-router';
import { withoutEndSlash } from '#app/foundation/text/web-address.ts';

/** The path of the open page, without a slash at its end. */
export function useOpenPath(): string {
  return withoutEndSlash(useLocation().pathname);
}

/**
 * The path that the navigation marks. A pressed link lights up at once, also while its page is still on the way, or waits
 * for an answer of `LeaveQuestion`.
 */
export function useMarkedPath(): string {
  const openPath = useOpenPath();
  const { location: next } = useNavigation();
  const [held] = useContext(DataRouterStateContext)?.blockers.values() ?? [];
  const location = next ?? held?.location;
  return location ? withoutEndSlash(location.pathname) : openPath;
}
