import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { useNavigate } from 'react-router';
import { getSessionTrouble, subscribeSession } from '#app/foundation/session/page-session.ts';
import { IS_CUSTOM_BRAND } from '#app/foundation/settings.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { keepPlace } from '#app/foundation/ui/keep-place.ts';
import { late } from '#app/foundation/ui/late.tsx';
import { RestUntilAlive } from '#app/foundation/ui/rest-until-alive.tsx';
import { redirectFrom } from '#app/frame/navigation/role-access.ts';
import { rulesOf } from '#app/frame/navigation/roles.ts';
import { ServerErrorIndicator } from '#app/frame/problems/server-error-indicator.tsx';
import { BottomBar } from './bottom-bar.tsx';
import { Sidebar } from './sidebar.tsx';
import { PAGE_ID, SkipLink } from './skip-link.tsx';
import { TopBar } from './top-bar.tsx';
import { useActivityTracker } from './use-activity-tracker.ts';
import { useArrival } from './use-arrival.ts';
import { useFrame } from './use-frame.ts';
import { useOpenPath } from './use-open-path.ts';
import { useSessionUser } from './use-session-user.ts';
import { COLLAPSE_BEFORE_PAINT, useSidebarCollapsed } from './use-sidebar-collapsed.ts';

const ReviewBanner = late(async () => (await import('./review-banner.tsx')).ReviewBanner);
const ReviewLock = late(async () => (await import('./review-lock.tsx')).ReviewLock);
const SessionBanner = late(async () => (await import('./session-banner.tsx')).SessionBanner);
const DialerDesk = late(async () => (await import('#app/frame/dialer-desk/desk.tsx')).Desk, { unasked: true });
const AppSide = late(async () => (await import('#app/frame/native/app-side.tsx')).AppSide, { unasked: true });
const AnnouncementBanner = late(
  async () => (await import('#app/frame/announcements/announcement-banner.tsx')).AnnouncementBanner,
  { unasked: true },
);

/** The frame of every signed-in screen. */
export function DashboardShell({ children }: { children: ReactNode }) {
  const user = useSessionUser();
  const [isFirstView] = useState(user === undefined);
  const frame = useFrame(user);
  const { isNative, isLocked } = frame;
  const sessionTrouble = useSyncExternalStore(subscribeSession, getSessionTrouble, () => null);
  const arrival = useArrival(Boolean(user), frame.isSettled);
  const [isCollapsed] = useSidebarCollapsed();

  const path = useOpenPath();
  const elsewhere = user ? redirectFrom(path, user.role, frame.settings) : user === null ? '/login' : null;
  const navigate = useNavigate();
  useEffect(() => {
    // Loaded afresh, so that nothing of the last user stays in memory.
    if (elsewhere === '/login') window.location.replace(elsewhere);
    else if (elsewhere) navigate(elsewhere, { replace: true });
  }, [elsewhere, navigate]);

  useEffect(() => {
    document.documentElement.classList.toggle('is-native-app', isNative);
  }, [isNative]);
  useActivityTracker();

  return (
    <>
      <ServerErrorIndicator />
      <SkipLink />
      {isLocked && <ReviewLock />}
      <div
        className="shell-frame"
        data-collapsed={isCollapsed || undefined}
        data-arrival={arrival}
        suppressHydrationWarning
      >
        {isFirstView && <script>{COLLAPSE_BEFORE_PAINT}</script>}
        {sessionTrouble ? (
          <SessionBanner trouble={sessionTrouble} />
        ) : (
          frame.isReviewDue && !isLocked && path !== '/virtual-ceo' && <ReviewBanner />
        )}
        <TopBar frame={frame} />
        <Sidebar frame={frame} />
        <main
          id={PAGE_ID}
          tabIndex={-1}
          ref={keepPlace}
          className="flow-root min-h-dvh outline-none pt-(--page-top) pb-(--page-bottom) pl-(--sidebar) transition-[padding-left] duration-150 motion-reduce:transition-none"
        >
          {isNative && user && <AppSide />}
          {IS_CUSTOM_BRAND && <AnnouncementBanner enabled={Boolean(user)} />}
          {/* A screen that isn't for the role shows nothing on the way out. */}
          <RestUntilAlive>
            <Boundary>{user && elsewhere ? null : children}</Boundary>
          </RestUntilAlive>
        </main>
        {user && !isNative && rulesOf(user.role).hasDialerDesk && <DialerDesk userId={user.id} />}
        <BottomBar frame={frame} />
      </div>
    </>
  );
}
