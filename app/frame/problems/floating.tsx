import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { letWorkBesideDialogs } from '#app/foundation/ui/windows/beside-dialogs.ts';

/**
 * The place at the bottom of the page, clear of the phone's navigation. Only what is drawn in it takes presses.
 * What stands at the right edge has its buttons right there, so meanwhile the place is at the left; on phones, where any
 * dialog has them there, it is over the resting top bar.
 */
export function Floating({ children }: { children: ReactNode }) {
  return (
    <div
      ref={letWorkBesideDialogs}
      className={classNames(
        'layer-problem-bar pointer-events-none fixed right-4 bottom-4 flex w-96 justify-end *:pointer-events-auto',
        'not-sheet:[body:has(.erp-sheet-side,.layer-dialer-desk)_&]:[inset-inline:1rem_auto]',
        'phone:inset-x-3 phone:bottom-[calc(84px+env(safe-area-inset-bottom))] phone:w-auto',
        'phone:native:bottom-[calc(12px+env(safe-area-inset-bottom))]',
        'sheet:[body:has(.erp-sheet,.layer-dialer-desk)_&]:[inset-block:calc(2px+max(var(--review-banner),env(safe-area-inset-top)))_auto]',
      )}
    >
      {children}
    </div>
  );
}
