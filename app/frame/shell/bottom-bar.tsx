/*
 * Draws the first six of the frame's links as a fixed bar that scrolls sideways when they don't
 * fit. The order of `links` therefore decides which screens are in it, and any after the sixth are
 * left out here.
 */
import { Link } from 'react-router';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { LinkGlyph } from './link-glyph.tsx';
import { currentMark, type Frame } from './use-frame.ts';
import { useKeptScroll } from './use-kept-scroll.ts';

/** The phone's lower bar: the first screens of the role, under the thumb. The Android app does without it. */
export function BottomBar({ frame: { links, path } }: { frame: Frame }) {
  const keepScroll = useKeptScroll('bottom-bar');
  return (
    <nav
      ref={keepScroll}
      aria-label="Primary navigation"
      className="layer-bars fixed inset-x-0 bottom-0 h-(--bottom-bar) overflow-x-auto border-slate-200 border-t bg-white [scrollbar-width:none] native:hidden desk:hidden"
    >
      <div className="shell-links flex h-[72px] items-center gap-1 px-1.5">
        {links.slice(0, 6).map(({ href, label, glyph }) => {
          // One mark sets both `aria-current` and the colours, so what is announced and what is
          // drawn can't differ.
          const mark = currentMark(path, href);
          return (
            <Link
              key={href}
              to={href}
              aria-current={mark}
              className={classNames(
                'flex h-14 min-w-[58px] flex-1 flex-col items-center justify-center gap-1 rounded-xl px-0.5 text-center text-[11px] leading-3',
                mark ? 'bg-brand text-white' : 'text-slate-600',
              )}
            >
              <LinkGlyph name={glyph} />
              {label}
            </Link>
          );
        })}
      </div>
    </nav>
  );
}
