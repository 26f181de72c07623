/*
 * Puts the bars, banners and side panels around a signed-in screen and decides whether the user
 * may stay on it. The session user feeds `useFrame`, whose result the bars share. User, open path
 * and review state together give `elsewhere`, the address to leave for. An effect then does the
 * leaving, while the render already withholds the screen from a signed-in user who is on the way
 * out.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useNavigate } from 'react-router';
import { useSessionTrouble } from '#app/foundation/session/page-session.ts';
import { IS_CUSTOM_BRAND } from '#app/foundation/settings.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { RestUntilAlive } from '#app/foundation/ui/loading/rest-until-alive.tsx';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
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
import { useReadAnew } from './use-read-anew.ts';
import { useSessionUser } from './use-session-user.ts';
import { COLLAPSE_BEFORE_PAINT, useSidebarCollapsed } from './use-sidebar-collapsed.ts';

const Alerts = late(async () => (await import('./alerts.tsx')).Alerts);
const DialerDesk = late(async () => (await import('#app/frame/dialer-desk/desk.tsx')).Desk, { unasked: true });
const AppSide = late(async () => (await import('#app/frame/native/app-side.tsx')).AppSide, { unasked: true });
const AnnouncementBanner = late(
  async () => (await import('#app/frame/announcements/announcement-banner.tsx')).AnnouncementBanner,
  { unasked: true },
);

/** The frame of every signed-in screen. */
export function DashboardShell({ children }: { children: ReactNode }) {
  // Three states: undefined while it isn't known who is signed in, null when nobody is, otherwise
  // the user. Only null leads to the login page; undefined leads nowhere.
  const user = useSessionUser();
  // Keeps the answer of the first render, so the inline script below doesn't come or go when the
  // user becomes known.
  const [isFirstView] = useState(user === undefined);
  const frame = useFrame(user);
  const { isNative, isLocked } = frame;
  const sessionTrouble = useSessionTrouble();
  const arrival = useArrival(Boolean(user), frame.isSettled);
  const [isCollapsed] = useSidebarCollapsed();

  const path = useOpenPath();
  const isAtReview = path === '/virtual-ceo';
  // Needs a definite true, so no banner flashes up while it is still unknown whether the review is
  // due.
  const isReviewMissed = frame.isReviewDue === true && !isAtReview;
  // Whoever must do the daily review comes to it, and finds nothing else there if the page isn't for the role.
  const mayReview = isAtReview && frame.isReviewDue !== false;
  // Here an unknown review state counts in the user's favour: on "/virtual-ceo" the role is
  // checked only once `isReviewDue` is false. Checking earlier could send away someone who has to
  // do the review. Without a redirect the value is falsy, and the effect below does nothing.
  const elsewhere = user === null ? '/login' : user && !mayReview && redirectFrom(path, user.role, frame.settings);
  const navigate = useNavigate();
  // Both ways replace the history entry, so Back doesn't return to the page that was left. Other
  // addresses than "/login" stay within the loaded app. `elsewhere` is compared by value, so
  // renders with the same target don't navigate again.
  useEffect(() => {
    // Loaded afresh, so that nothing of the last user stays in memory.
    if (elsewhere === '/login') window.location.replace(elsewhere);
    else if (elsewhere) navigate(elsewhere, { replace: true });
  }, [elsewhere, navigate]);

  // The class goes on the root element, outside what React draws here, so it takes an effect to
  // set it.
  useEffect(() => {
    document.documentElement.classList.toggle('is-native-app', isNative);
  }, [isNative]);
  useActivityTracker();
  const readAnew = useReadAnew();

  return (
    <>
      <ServerErrorIndicator />
      <SkipLink />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears of presses on the links in it. */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: Enter clicks a link too. */}
      <div
        onClick={readAnew}
        className="shell-frame"
        data-collapsed={isCollapsed || undefined}
        data-arrival={arrival}
        suppressHydrationWarning
      >
        {isFirstView && <script>{COLLAPSE_BEFORE_PAINT}</script>}
        {(sessionTrouble || isLocked || isReviewMissed) && (
          <Alerts sessionTrouble={sessionTrouble} isLocked={isLocked} isReviewMissed={isReviewMissed} />
        )}
        <TopBar frame={frame} />
        <Sidebar frame={frame} />
        <main
          id={PAGE_ID}
          tabIndex={-1}
          ref={keepFocus}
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
