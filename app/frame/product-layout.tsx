import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { isRouteErrorResponse, Outlet } from 'react-router';
import '#app/app.css';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { createQueryClient } from '#app/foundation/service/query-client.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { WatchWantedPath } from '#app/foundation/ui/page/wanted-path.ts';
import { LeaveQuestion } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { letFocusLeaveDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';
import { MessageBoxHost } from '#app/foundation/ui/windows/message-box-host.tsx';
import { LostPage } from './offline/lost-page.tsx';
import { RegisterServiceWorker } from './offline/register-service-worker.tsx';
import { RetryDeadPage } from './offline/retry-dead-page.tsx';
import { CrashedPage } from './problems/crashed-page.tsx';
import { ProblemBar } from './problems/problem-bar.tsx';

const LateWatch = late(async () => (await import('./watch/late-watch.tsx')).LateWatch, { unasked: true });
const FetchLinkedPages = late(async () => (await import('./offline/fetch-linked-pages.tsx')).FetchLinkedPages, {
  unasked: true,
});
const FollowNewVersion = late(async () => (await import('./offline/follow-new-version.tsx')).FollowNewVersion, {
  unasked: true,
});
const DialerSetupCheck = late(async () => (await import('./native/dialer-setup-check.tsx')).DialerSetupCheck, {
  unasked: true,
});

/** What stands around every page of the product, at the door too. The public site has none of it. */
export default function ProductLayout() {
  const [queryClient] = useState(createQueryClient);
  const isNative = useIsNativeApp();
  useEffect(letFocusLeaveDialogs, []);
  useEffect(() => {
    window.isPageAlive = true;
  }, []);
  return (
    <QueryClientProvider client={queryClient}>
      <RetryDeadPage />
      <LateWatch />
      <InstalledApp />
      <Outlet />
      <ProblemBar />
      {isNative && <DialerSetupCheck />}
      <RegisterServiceWorker />
      <FetchLinkedPages />
      <FollowNewVersion />
      <LeaveQuestion />
      <WatchWantedPath />
      <MessageBoxHost />
    </QueryClientProvider>
  );
}

/** How the product calls itself where a device keeps it like an app. React puts this into the document's head. */
function InstalledApp() {
  return (
    <>
      <meta name="application-name" content="Quenvale ERP" />
      <meta name="mobile-web-app-capable" content="yes" />
      <meta name="apple-mobile-web-app-title" content="Quenvale ERP" />
      <meta name="apple-mobile-web-app-status-bar-style" content="default" />
      <link rel="manifest" href="/manifest.webmanifest" />
    </>
  );
}

/** Without it a page that fails while it is drawn would leave a technical report on the screen. */
export function ErrorBoundary({ error }: { error: unknown }) {
  return isRouteErrorResponse(error) ? <LostPage /> : <CrashedPage />;
}
