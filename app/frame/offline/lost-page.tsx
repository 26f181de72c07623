import { useEffect } from 'react';
import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { DeadPage } from './retry-dead-page.tsx';

/**
 * Stands in for a page whose code can't be had, for want of a network or because a new version has replaced the files.
 * After a link it is loaded in full, once; a page that was loaded so already offers to try again.
 */
export function LostPage() {
  const { WaitingPage = LoadAnew } = newVersion;
  return window.isPageAlive ? <WaitingPage /> : <DeadPage />;
}

function LoadAnew() {
  useEffect(() => window.location.reload(), []);
  return null;
}
