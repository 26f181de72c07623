import { useContext, useEffect } from 'react';
import { createPath, UNSAFE_DataRouterContext as DataRouterContext } from 'react-router';

/**
 * A link whose page's code can't be loaded, for want of a network or because a new version has replaced the files,
 * makes the router load the current page again. This opens the page that the person asked for. Renders nothing.
 */
export function FollowLostLinks() {
  // `useNavigation` would tell the same, but only once React has drawn it, and a load can fail before that.
  const router = useContext(DataRouterContext)?.router;

  useEffect(() => {
    // A browser without this interface loads the current page, and the next press works.
    if (!router || !('navigation' in window)) return;
    const follow = (event: NavigateEvent) => {
      const wanted = router.state.navigation.location;
      if (!wanted || event.navigationType !== 'reload' || !event.cancelable) return;
      event.preventDefault();
      window.location.assign(createPath(wanted));
    };
    window.navigation.addEventListener('navigate', follow);
    return () => window.navigation.removeEventListener('navigate', follow);
  }, [router]);
  return null;
}
