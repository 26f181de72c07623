/*
 * Fixes a red strip to the top of the window and publishes its measured height as
 * `--review-banner` on the root element. The sidebar and the skip link take their top offset from
 * that variable, so they move down with the strip and need no word from it.
 */
import { TriangleAlert } from 'lucide-react';
import { type ReactNode, useCallback } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { letWorkBesideDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';

type TopBannerProps = {
  /** Stays in reach over an open dialog too. */
  overDialogs?: boolean;
  children: ReactNode;
  /** Links and buttons at its end, which look like `bannerButton`. */
  actions: ReactNode;
};

export const bannerButton =
  'inline-flex min-h-8 shrink-0 items-center rounded-lg bg-white px-3 font-semibold text-red-700 hover:bg-red-50 phone:min-h-11 touch:min-h-11';

/** A red strip for what can't wait. The bars and the page begin below it. */
export function TopBanner({ overDialogs = false, children, actions }: TopBannerProps) {
  // `useCallback` keeps the ref the same between renders. A new function each time would make
  // React run the cleanup and measure again on every render.
  const place = useCallback(
    (strip: HTMLDivElement | null) => {
      if (!strip) return;
      if (overDialogs) letWorkBesideDialogs(strip);
      const root = document.documentElement;
      const makeRoom = () => root.style.setProperty('--review-banner', `${strip.offsetHeight}px`);
      makeRoom();
      // The text can wrap as the window narrows: a strip growing from 40 to 60 px writes `60px`.
      const observer = new ResizeObserver(makeRoom);
      observer.observe(strip);
      return () => {
        observer.disconnect();
        // Without this, the bars would keep a gap where the strip was.
        root.style.removeProperty('--review-banner');
      };
    },
    [overDialogs],
  );
  return (
    <div
      ref={place}
      role={overDialogs ? 'alert' : 'status'}
      className={classNames(
        'pointer-events-auto fixed inset-x-0 top-0 flex items-center gap-3 bg-red-700 px-4 pt-[calc(env(safe-area-inset-top)+6px)] pb-1.5 text-white phone:gap-2 phone:px-3 phone:text-xs',
        overDialogs ? 'layer-problem-bar phone:flex-wrap phone:justify-end' : 'layer-review-banner',
      )}
    >
      <TriangleAlert className="size-5 shrink-0" aria-hidden />
      <p className={classNames('min-w-0 flex-1 font-medium', overDialogs && 'phone:basis-64')}>{children}</p>
      {actions}
    </div>
  );
}
