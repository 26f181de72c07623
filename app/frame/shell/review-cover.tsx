import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { useSessionTrouble } from '#app/foundation/session/page-session.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';

type ReviewCoverProps = {
  /** The ids of what names and explains it to screen readers. */
  labelledBy: string;
  describedBy?: string;
  /** How dark the page behind it is. */
  className: string;
  children: ReactNode;
};

/** The open covers, the uppermost last. */
const covers: HTMLElement[] = [];

/**
 * Covers everything while the daily review keeps its user from the work. Nothing of it closes it. It steps aside for
 * what the page says of the session, and for the sign-in.
 */
export function ReviewCover(props: ReviewCoverProps) {
  return useSessionTrouble() ? null : <Cover {...props} />;
}

function Cover({ labelledBy, describedBy, className, children }: ReviewCoverProps) {
  const cover = useRef<HTMLDivElement>(null);

  // The keyboard reaches nothing either, also no open dialog: they all stand beside the cover.
  useLayoutEffect(() => {
    const own = cover.current;
    if (!own) return;
    const before = document.activeElement;
    covers.push(own);
    restBelow();
    own.focus();
    return () => {
      covers.splice(covers.indexOf(own), 1);
      restBelow();
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, []);

  return createPortal(
    <div
      ref={cover}
      role="alertdialog"
      aria-modal
      aria-labelledby={labelledBy}
      aria-describedby={describedBy}
      tabIndex={-1}
      className={classNames(
        'layer-review-lock fixed inset-0 grid place-items-center overflow-y-auto overscroll-contain p-4 outline-none phone:p-2',
        className,
      )}
    >
      {children}
    </div>,
    document.body,
  );
}

function restBelow(): void {
  const top = covers.at(-1);
  for (const element of document.body.children) element.toggleAttribute('inert', top !== undefined && element !== top);
  // The strip that a scrollbar leaves beside the page shows only this: nothing can stand on it.
  document.documentElement.style.background = top ? getComputedStyle(top).backgroundColor : '';
}
