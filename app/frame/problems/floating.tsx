import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { keepFromDialogs } from '#app/foundation/ui/keep-from-dialogs.ts';

/**
 * The place at the bottom of the page, clear of the phone's navigation. Only what is drawn in it takes presses.
 * A phone's dialog, or the desk's panel, has its buttons right there, so meanwhile the place is over the resting top bar.
 */
export function Floating({ children }: { children: ReactNode }) {
  return (
    <div
      ref={keepFromDialogs}
      className={classNames(
        'layer-problem-bar pointer-events-none fixed right-4 bottom-4 flex w-96 justify-end *:pointer-events-auto',
        'phone:inset-x-3 phone:bottom-[calc(84px+env(safe-area-inset-bottom))] phone:w-auto',
        'phone:native:bottom-[calc(12px+env(safe-area-inset-bottom))]',
        'sheet:[body:has(.erp-sheet,.layer-dialer-desk)_&]:top-[calc(2px+max(var(--review-banner),env(safe-area-inset-top)))]',
        'sheet:[body:has(.erp-sheet,.layer-dialer-desk)_&]:bottom-auto',
      )}
    >
      {children}
    </div>
  );
}
