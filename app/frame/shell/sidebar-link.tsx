/*
 * Draws one link of the sidebar, and keeps the row styling that the group headers and the
 * sidebar's other lines share. The current page is told by colour and `aria-current`, and by a bar
 * at the left edge while labels are shown. Waiting orders come from the frame and count for the
 * shop's link alone.
 */
import { Link } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { ScreenLink } from '#app/frame/navigation/links.ts';
import { CountPill } from './count-pill.tsx';
import { LinkGlyph } from './link-glyph.tsx';
import { currentMark, type Frame } from './use-frame.ts';

type SidebarLinkProps = { link: ScreenLink; frame: Frame; isCollapsed: boolean; isInGroup?: boolean };

export function SidebarLink({ link: { href, label, glyph }, frame, isCollapsed, isInGroup }: SidebarLinkProps) {
  // Undefined leaves `aria-current` out altogether. That matters beyond the look: `showOpenLink`
  // scrolls to whatever carries the attribute.
  const mark = currentMark(frame.path, href);
  const waiting = href === '/shopify' ? frame.waitingInShop : 0;
  return (
    <Link
      to={href}
      aria-current={mark}
      title={isCollapsed ? label : undefined}
      className={sidebarRow({ isCollapsed, isActive: mark !== undefined })}
    >
      {mark && !isCollapsed && <span className="absolute inset-y-1.5 left-0 w-[3px] rounded-full bg-brand" />}
      <span className="relative">
        <LinkGlyph name={glyph} isSmall={isInGroup} />
        {isCollapsed && waiting > 0 && <ShopDot />}
      </span>
      {!isCollapsed && <span className="min-w-0 flex-1">{label}</span>}
      {!isCollapsed && <CountPill count={waiting} />}
    </Link>
  );
}

/** Tells of waiting shop orders where there is no room for their number. */
export function ShopDot() {
  // Positioned against the nearest `relative` ancestor, so the caller has to wrap the glyph in
  // one.
  return <span className="absolute -top-0.5 -right-1 size-2 rounded-full bg-brand ring-2 ring-white" />;
}

type SidebarRowState = {
  isCollapsed: boolean;
  isActive: boolean;
  /** It leads nowhere. */
  isText?: boolean;
};

/** The look of every line of the sidebar. The glyphs stand in one column, in the middle when it is collapsed. */
export function sidebarRow({ isCollapsed, isActive, isText }: SidebarRowState): string {
  // An active row gets no hover colours, which would compete with its own, and a text row none
  // because it can't be pressed.
  return classNames(
    'relative mx-1.5 flex min-h-[30px] shrink-0 items-center gap-2 rounded-lg py-1 pr-1.5 text-left text-[13px] leading-4 touch:min-h-11',
    isCollapsed ? 'pl-3.5' : 'pl-2',
    isActive ? 'bg-brand-pale text-brand-dark' : 'text-slate-600',
    !isActive && !isText && 'hover:bg-slate-100 hover:text-slate-900',
  );
}
