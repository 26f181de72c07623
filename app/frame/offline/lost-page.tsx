import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { DeadPage } from './retry-dead-page.tsx';

/**
 * Stands in for a page whose code can't be had: the server is out of reach, or a new version has replaced the files. After
 * a link it is loaded in full, once; a page that was loaded so already offers to try again.
 */
export function LostPage() {
  const { WaitingPage = DeadPage } = newVersion;
  return window.isPageAlive ? <WaitingPage /> : <DeadPage />;
}
