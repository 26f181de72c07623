/*
 * Lays out the fixed column of wide screens: brand, scrolling links, and a foot with
 * notifications, help, the app and the user. The collapsed state is read here and handed down, so
 * that every row switches between glyph and label together. Group headers report clicks back up:
 * expanded, they toggle their list in `groups`; collapsed, they set the one `flyout` that is drawn
 * beside the sidebar. A change of page or an expanded sidebar clears that flyout.
 */
import { ChevronLeft, ChevronRight, LogOut, MessageCircle, Smartphone } from 'lucide-react';
import { Fragment, useState } from 'react';
import { Link } from 'react-router';
import { BrandLogo } from '#app/foundation/branding/brand-logo.tsx';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { isPathWithin } from '#app/frame/navigation/links.ts';
import { redirectFrom } from '#app/frame/navigation/role-access.ts';
import { NotificationBell } from '#app/frame/notifications/notification-bell.tsx';
import type { FlyoutPlace } from './group-flyout.tsx';
import { SidebarGroup } from './sidebar-group.tsx';
import { SidebarLink, sidebarRow } from './sidebar-link.tsx';
import { signOut } from './sign-out.ts';
import type { Frame } from './use-frame.ts';
import { useKeptScroll } from './use-kept-scroll.ts';
import { useOpenGroups } from './use-open-groups.ts';
import { useSidebarCollapsed } from './use-sidebar-collapsed.ts';

/**
 * The dynamic import lets the flyout's code be split off, as only a collapsed sidebar ever shows
 * it.
 */
const GroupFlyout = late(async () => (await import('./group-flyout.tsx')).GroupFlyout);

/** The navigation of wide screens. */
export function Sidebar({ frame }: { frame: Frame }) {
  // An entry without a group must hold at least one link: its first link gives the key and is the
  // only one drawn.
  const { brand, entries, hasCoins, isNative, path } = frame;
  const [isCollapsed, setCollapsed] = useSidebarCollapsed();
  const groups = useOpenGroups(entries, path);
  const keepScroll = useKeptScroll('sidebar');

  // One value for all groups, so opening a second flyout replaces the first, and pressing the same
  // header again sets it back to null.
  const [flyout, setFlyout] = useState<FlyoutPlace | null>(null);
  // Set while rendering rather than in an effect: React then renders again before it paints, and
  // no flyout flashes up beside an expanded sidebar or on the next page. The test for a flyout
  // ends the repetition, since it fails once the state is null.
  if (flyout && (!isCollapsed || flyout.path !== path)) setFlyout(null);
  // Looked up on each render, so the flyout gets the group's present links. If the group has left
  // the entries, nothing is found and no flyout is drawn.
  const flyoutEntry = flyout && entries.find(({ group }) => group?.id === flyout.groupId);

  // The place of the dividing line between single links and groups. With two single links in front
  // this is 2, and the line comes before entry 2. Without groups it is -1, which no index equals,
  // and with a group in front it is 0, which the check for `index > 0` rules out.
  const firstGroup = entries.findIndex(({ group }) => group !== null);

  // The column starts below any red strip, whose height `TopBanner` writes to `--review-banner`.
  // The collapse button at the end hangs over the right edge by its negative offset, so it has to
  // stay outside the inner column, whose `overflow-x-hidden` would cut it off.
  return (
    <aside className="layer-bars fixed top-(--review-banner) bottom-0 left-0 w-(--sidebar) border-slate-200 border-r bg-white transition-[width] duration-150 motion-reduce:transition-none phone:hidden">
      {flyout && flyoutEntry?.group && (
        <GroupFlyout
          key={flyout.groupId}
          group={flyoutEntry.group}
          links={flyoutEntry.links}
          place={flyout}
          frame={frame}
          onClose={() => setFlyout(null)}
        />
      )}

      {/* Only the links scroll; a window too low for that scrolls the whole sidebar. */}
      <div className="shell-links relative flex h-full flex-col overflow-y-auto overflow-x-hidden py-3 [scrollbar-width:none]">
        <div className={classNames('mb-2 flex shrink-0 items-center gap-2', isCollapsed ? 'pl-3.5' : 'pl-3')}>
          <BrandLogo branding={brand} size={30} />
          {!isCollapsed && (
            <span title={brand.name} className="min-w-0 flex-1 truncate pr-3 font-extrabold text-base text-brand">
              {brand.name}
            </span>
          )}
        </div>

        <div
          ref={keepScroll}
          className="flex min-h-60 flex-1 flex-col overflow-y-auto overflow-x-hidden scroll-pb-5 pb-5 [mask-image:linear-gradient(to_top,transparent,black_20px)] [scrollbar-width:none]"
        >
          {hasCoins && <Points frame={frame} isCollapsed={isCollapsed} />}
          <nav aria-label="Screens" className="flex flex-col">
            {entries.map(({ group, links }, index) => (
              <Fragment key={group ? `group ${group.id}` : links[0].href}>
                {index === firstGroup && index > 0 && <hr className="mx-3 my-2 border-slate-200" />}
                {group ? (
                  <SidebarGroup
                    group={group}
                    links={links}
                    frame={frame}
                    isOpen={groups.isOpen(group.id)}
                    onToggle={() => groups.toggle(group.id)}
                    isCollapsed={isCollapsed}
                    isFlyoutOpen={flyout?.groupId === group.id}
                    onFlyout={(place) => setFlyout(flyout?.groupId === group.id ? null : place)}
                  />
                ) : (
                  <SidebarLink link={links[0]} frame={frame} isCollapsed={isCollapsed} />
                )}
              </Fragment>
            ))}
          </nav>
        </div>

        <div className="shrink-0">
          <div className={classNames('flex', isCollapsed ? 'flex-col' : 'items-center')}>
            <div className={classNames('touch:-ml-1.5', isCollapsed ? 'pl-[13px]' : 'pl-[7px]')}>
              <NotificationBell userRole={frame.role} />
            </div>
            {frame.hasHelp && (
              <Link
                to="/help"
                title="Help from Tollarex"
                aria-current={isPathWithin(path, '/help') ? 'page' : undefined}
                className={sidebarRow({ isCollapsed, isActive: isPathWithin(path, '/help') })}
              >
                <MessageCircle size={18} className="shrink-0" aria-hidden />
                {!isCollapsed && 'Help'}
              </Link>
            )}
          </div>
          {!isNative && (
            <Link
              to="/get-app"
              title={`Get the ${MOBILE_APP_NAME} app`}
              className={sidebarRow({ isCollapsed, isActive: false })}
            >
              <Smartphone size={18} className="shrink-0" aria-hidden />
              {!isCollapsed && <span className="whitespace-nowrap">Get the app</span>}
            </Link>
          )}
          <hr className="mx-3 my-2 border-slate-200" />
          <SidebarUser frame={frame} isCollapsed={isCollapsed} />
        </div>
      </div>

      <button
        type="button"
        aria-label={isCollapsed ? 'Expand sidebar' : 'Collapse sidebar'}
        title={isCollapsed ? 'Expand sidebar' : 'Collapse sidebar'}
        onClick={() => setCollapsed(!isCollapsed)}
        className="absolute top-4 -right-3 grid size-6 place-items-center text-slate-500 hover:text-slate-900 touch:top-1.5 touch:-right-[22px] touch:size-11"
      >
        <span className="grid size-6 place-items-center rounded-full border border-slate-200 bg-white shadow-sm">
          {isCollapsed ? (
            <ChevronRight className="size-3.5" aria-hidden />
          ) : (
            <ChevronLeft className="size-3.5" aria-hidden />
          )}
        </span>
      </button>
    </aside>
  );
}

/** They lead to the bonus points, but for a role that would only be sent back from there. */
function Points({ frame: { coins, role, settings }, isCollapsed }: { frame: Frame; isCollapsed: boolean }) {
  // Null means that the role is not sent away from the points page, so the row becomes a link.
  // Settings that are still undefined go in as null.
  const isText = redirectFrom('/loyalty', role, settings ?? null) !== null;
  // Coins of null are not known yet. The row is then invisible but keeps its height, so the links
  // below don't jump when the number comes.
  const look = classNames(sidebarRow({ isCollapsed, isActive: false, isText }), coins === null && 'invisible');
  const title = `${coins} reward coins`;
  // Shared by the text and the link. The coin is 18 px wide like the icons further down, which
  // keeps it in their column.
  const points = (
    <>
      <span className="w-[18px] shrink-0 text-center">🪙 </span>
      {!isCollapsed && <span className="whitespace-nowrap font-medium">{coins} pts</span>}
    </>
  );
  return isText ? (
    <p title={title} className={look}>
      {points}
    </p>
  ) : (
    <Link to="/loyalty" title={`${title} — go to Bonus Points`} className={look}>
      {points}
    </Link>
  );
}

/**
 * Collapsed, only the initial and the sign-out button remain, one above the other; name, role and
 * coins need the width.
 */
function SidebarUser({ frame, isCollapsed }: { frame: Frame; isCollapsed: boolean }) {
  const { userName, role, coins, hasCoins } = frame;
  // A press doesn't always end the session: `signOut` asks first if typed texts would be lost, and
  // stops at a no.
  const signOutButton = (
    <IconButton label="Sign out" onClick={signOut} className={isCollapsed ? '' : '-ml-2 touch:-mr-2 touch:-ml-3.5'}>
      <LogOut className="size-4" aria-hidden />
    </IconButton>
  );
  // `Array.from` splits the name by code points, so a first character made of two UTF-16 units
  // isn't cut in half. An empty name yields undefined, and the circle stays blank.
  return (
    <div className={classNames('flex gap-1.5', isCollapsed ? 'flex-col items-center' : 'items-center pr-1 pl-3')}>
      <span
        aria-hidden
        className="grid size-[30px] shrink-0 place-items-center rounded-full bg-brand font-semibold text-sm text-white"
      >
        {Array.from(userName)[0]?.toUpperCase()}
      </span>
      {!isCollapsed && (
        <div className="min-w-0 flex-1 text-[11px] text-slate-500 leading-4">
          <p title={userName} className="truncate font-medium text-slate-900 text-xs">
            {userName}
          </p>
          <p className="truncate">{role.replace('_', ' ')}</p>
          {hasCoins && (
            <p title={`${coins} reward coins`} className={coins === null ? 'invisible' : undefined}>
              🪙 {coins}
            </p>
          )}
        </div>
      )}
      {signOutButton}
    </div>
  );
}
