import { type ComponentProps, useContext, useEffect } from 'react';
import { createPath, UNSAFE_DataRouterContext as DataRouterContext, type RouterProvider } from 'react-router';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';

type Router = ComponentProps<typeof RouterProvider>['router'];

/**
 * A link whose page's code can't be loaded, for want of a network or because a new version has replaced the files,
 * makes the router load the current page again. This opens the page that the person asked for. Renders nothing.
 */
export function FollowLostLinks() {
  // `useNavigation` would tell the same, but only once React has drawn it, and a load can fail before that.
  const router = useContext(DataRouterContext)?.router;
  useEffect(() => {
    if (router) return 'navigation' in window ? followInstead(router) : followAfterwards(router);
  }, [router]);
  return null;
}

function followInstead(router: Router): () => void {
  const follow = (event: NavigateEvent) => {
    const wanted = router.state.navigation.location;
    if (!wanted || event.navigationType !== 'reload' || !event.cancelable) return;
    event.preventDefault();
    window.location.assign(createPath(wanted));
  };
  window.navigation.addEventListener('navigate', follow);
  return () => window.navigation.removeEventListener('navigate', follow);
}

const WANTED_KEY = 'quenvale_wanted_page';

/** A browser that can't turn the load aside: the page that comes up again goes on to the one that was asked for. */
function followAfterwards(router: Router): () => void {
  const wanted = readStored(WANTED_KEY, 'sessionStorage');
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (wanted && load?.type === 'reload') router.navigate(wanted);
  return router.subscribe(({ navigation: { location } }) => {
    writeStored(WANTED_KEY, location ? createPath(location) : '', 'sessionStorage');
  });
}
