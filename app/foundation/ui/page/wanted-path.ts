import { type ComponentProps, useContext, useEffect } from 'react';
import { UNSAFE_DataRouterContext as DataRouterContext, type RouterProvider } from 'react-router';

let router: ComponentProps<typeof RouterProvider>['router'] | undefined;

/** Lets `wantedPath` know what the router is about to open. Stands around all pages of the product. */
export function WatchWantedPath(): null {
  const found = useContext(DataRouterContext)?.router;
  useEffect(() => {
    router = found;
  }, [found]);
  return null;
}

/**
 * Where the person is, or on the way to: after a press on a link the page before it stays until the next one has come, but
 * nobody reads there any more.
 */
export function wantedPath(): string {
  return (router?.state.navigation.location ?? window.location).pathname;
}

/** Whether the person is on a way out that waits for an answer of theirs, or has just got it. */
export function isAskedToLeave(): boolean {
  return [...(router?.state.blockers.values() ?? [])].some(({ state }) => state !== 'unblocked');
}
