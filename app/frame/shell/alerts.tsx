import type { SessionTrouble } from '#app/foundation/session/page-session.ts';
import { ReviewBanner } from './review-banner.tsx';
import { ReviewLock } from './review-lock.tsx';
import { SessionBanner } from './session-banner.tsx';

type AlertsProps = {
  sessionTrouble: SessionTrouble;
  isLocked: boolean;
  /** The review is due, and this isn't its page. */
  isReviewMissed: boolean;
};

/** What can't wait. There is room for one banner. */
export function Alerts({ sessionTrouble, isLocked, isReviewMissed }: AlertsProps) {
  return (
    <>
      {isLocked && <ReviewLock />}
      {sessionTrouble ? <SessionBanner trouble={sessionTrouble} /> : isReviewMissed && <ReviewBanner />}
    </>
  );
}
