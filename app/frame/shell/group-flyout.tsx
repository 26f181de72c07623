/*
 * Shows a group's links as a floating menu that takes the focus when it opens and gives it back
 * when a key closes it. The parent holds the open state: Escape, Tab, a resize, a press outside or
 * a chosen link merely call `onClose`. The position is worked out while rendering from
 * `window.innerHeight`, so this can be rendered only in a browser.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { Link } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { moveFocus } from '#app/foundation/ui/page/move-focus.ts';
import type { NavGroup } from '#app/frame/navigation/groups.ts';
import type { ScreenLink } from '#app/frame/navigation/links.ts';
import { CountPill } from './count-pill.tsx';
import { ScreenGlyph } from './glyphs.tsx';
import { PressCatcher } from './press-catcher.tsx';
import { currentMark, type Frame } from './use-frame.ts';

/** The group that is open beside its header, on which page, and where: the header's upper edge and a little beside it. */
export type FlyoutPlace = { groupId: string; path: string; top: number; left: number };

type GroupFlyoutProps = {
  group: NavGroup;
  links: readonly ScreenLink[];
  place: FlyoutPlace;
  frame: Frame;
  onClose: () => void;
};

/**
 * Estimated pixels, used to place the menu before it has been measured. Keep them near the heights
 * that the classes below give; where they fall short, `maxHeight` makes the list scroll.
 */
const HEAD_HEIGHT = 48;
const LINK_HEIGHT = 38;

/** The links of a group beside the collapsed sidebar. */
export function GroupFlyout({ group, links, place, frame, onClose }: GroupFlyoutProps) {
  const menu = useRef<HTMLDivElement>(null);
  const roomNeeded = HEAD_HEIGHT + LINK_HEIGHT * links.length;
  // Moves the menu up just far enough to fit, but never above 8 px. With 5 links it needs 48 + 5 ×
  // 38 = 238 px, so in a window 600 px high a header at 500 gives 362, while one at 100 stays at
  // 100. With 20 links 600 − 808 is negative, so the 8 wins and the list scrolls.
  const top = Math.max(8, Math.min(place.top, window.innerHeight - roomNeeded));

  // Lets the effect, which runs once, call the newest `onClose`.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    // Read before the focus moves; a line later it would be the menu's own first link.
    const opener = document.activeElement;
    menu.current?.querySelector('a')?.focus({ preventScroll: true });
    // Tab goes on from the group's header.
    const closeOnKey = (event: KeyboardEvent) => {
      // The key's default isn't prevented. The opener has the focus again before the browser acts
      // on Tab, so Tab moves on from there.
      if (event.key !== 'Escape' && event.key !== 'Tab') return;
      close();
      if (opener instanceof HTMLElement) opener.focus();
    };
    // `place` was measured for the old window size and would no longer match the header.
    const closeOnResize = () => close();
    window.addEventListener('keydown', closeOnKey);
    window.addEventListener('resize', closeOnResize);
    return () => {
      window.removeEventListener('keydown', closeOnKey);
      window.removeEventListener('resize', closeOnResize);
    };
  }, []);

  return (
    <>
      <PressCatcher onPress={onClose} />
      <div
        ref={menu}
        role="menu"
        aria-label={group.label}
        tabIndex={-1}
        onKeyDown={(event) => moveFocus(event, 'ArrowUp', 'ArrowDown')}
        style={{ top, left: place.left, maxHeight: `calc(100dvh - ${top + 8}px)` }}
        className="fixed min-w-[180px] overflow-y-auto rounded-xl border border-slate-200 bg-white p-1.5 shadow-lg"
      >
        <p className="px-2 pt-1 pb-1.5 font-semibold text-[11px] text-slate-500 uppercase tracking-wide">
          {group.label}
        </p>
        {links.map(({ href, label, glyph }) => {
          const mark = currentMark(frame.path, href);
          // Only the shop's link gets a count; the 0 for the others makes the pill draw nothing.
          return (
            <Link
              key={href}
              to={href}
              role="menuitem"
              aria-current={mark}
              onClick={onClose}
              className={classNames(
                'flex h-9 items-center gap-2 rounded-lg px-2 text-[13px] touch:h-11',
                mark ? 'bg-brand-pale text-brand-dark' : 'text-slate-700 hover:bg-slate-100',
              )}
            >
              <ScreenGlyph name={glyph} size={16} />
              <span className="flex-1">{label}</span>
              <CountPill count={href === '/shopify' ? frame.waitingInShop : 0} />
            </Link>
          );
        })}
      </div>
    </>
  );
}
