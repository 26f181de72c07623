/*
 * Draws the header of one group and, if it is open in a wide sidebar, its links below. Whether
 * list or flyout is open is decided by the parent: a click goes up through `onToggle`, or through
 * `onFlyout` with a place while the sidebar is collapsed. What a closed list would hide, the
 * current page and waiting shop orders, is marked on the header's glyph.
 */
import { ChevronRight } from 'lucide-react';
import { useId } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { NavGroup } from '#app/frame/navigation/groups.ts';
import type { ScreenLink } from '#app/frame/navigation/links.ts';
import type { FlyoutPlace } from './group-flyout.tsx';
import { LinkGlyph } from './link-glyph.tsx';
import { ShopDot, SidebarLink, sidebarRow } from './sidebar-link.tsx';
import { currentMark, type Frame } from './use-frame.ts';

type SidebarGroupProps = {
  group: NavGroup;
  links: readonly ScreenLink[];
  frame: Frame;
  isOpen: boolean;
  onToggle: () => void;
  isCollapsed: boolean;
  isFlyoutOpen: boolean;
  onFlyout: (place: FlyoutPlace) => void;
};

/** A group of links: they open below its header, or beside it while the sidebar is collapsed. */
export function SidebarGroup(props: SidebarGroupProps) {
  const { group, links, frame, isOpen, onToggle, isCollapsed, isFlyoutOpen, onFlyout } = props;
  const listId = useId();
  // A group can count as open while the sidebar is collapsed, yet its list isn't drawn then.
  // `aria-controls` follows this value, so that it names no absent element.
  const isListShown = isOpen && !isCollapsed;
  const isCurrent = links.some(({ href }) => currentMark(frame.path, href));
  // With 3 orders waiting, the closed group shows a dot; once its list is drawn, the shop's own
  // link there shows the 3 instead.
  const hidesShop = !isListShown && frame.waitingInShop > 0 && links.some(({ href }) => href === '/shopify');

  return (
    <>
      <button
        type="button"
        title={isCollapsed ? group.label : undefined}
        aria-haspopup={isCollapsed ? 'menu' : undefined}
        aria-expanded={isCollapsed ? isFlyoutOpen : isOpen}
        aria-controls={isListShown ? listId : undefined}
        onClick={({ currentTarget }) => {
          if (!isCollapsed) {
            onToggle();
            // Once it is drawn, in a low window too.
            return requestAnimationFrame(() => document.getElementById(listId)?.scrollIntoView({ block: 'nearest' }));
          }
          // Window coordinates, with a gap of 6 px: a button whose right edge is at 56 gives a
          // left of 62. The path goes along so that the sidebar can drop the flyout once the page
          // changes.
          const { top, right } = currentTarget.getBoundingClientRect();
          onFlyout({ groupId: group.id, path: frame.path, top, left: right + 6 });
        }}
        className={sidebarRow({ isCollapsed, isActive: isCollapsed && isCurrent })}
      >
        <span className={classNames('relative', isCurrent && 'text-brand')}>
          <LinkGlyph groupId={group.id} />
          {hidesShop && <ShopDot />}
        </span>
        {!isCollapsed && (
          <>
            <span className="min-w-0 flex-1">{group.label}</span>
            <ChevronRight
              className={classNames('-ml-2.5 size-3 shrink-0 transition-transform duration-150', isOpen && 'rotate-90')}
              aria-hidden
            />
          </>
        )}
      </button>
      {isListShown && (
        <div id={listId} className="mx-1.5 mb-1 flex scroll-mt-11 flex-col rounded-lg bg-slate-50 [&>a]:mx-0">
          {links.map((link) => (
            <SidebarLink key={link.href} link={link} frame={frame} isCollapsed={false} isInGroup />
          ))}
        </div>
      )}
    </>
  );
}
