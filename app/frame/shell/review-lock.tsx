/*
 * Draws a white card with the reason for the lock and the way out of it, and leaves the covering
 * of the page and the focus to `ReviewCover`. The card holds no link or button, so nothing on it
 * can be pressed to get past it.
 */
import { Lock } from 'lucide-react';
import { ReviewCover } from './review-cover.tsx';

/** Covers everything for a user whose daily review has lapsed, until an administrator unlocks the account. */
export function ReviewLock() {
  // Both ids must match those on the heading and the paragraph below, since the cover hands them
  // on to `aria-labelledby` and `aria-describedby`.
  return (
    <ReviewCover labelledBy="review-lock-title" describedBy="review-lock-reason" className="bg-black/92">
      <div className="w-full max-w-md rounded-2xl bg-white p-8 text-center phone:p-6">
        <span className="mx-auto mb-4 grid size-16 place-items-center rounded-full bg-red-100 text-red-600">
          <Lock className="size-7" aria-hidden />
        </span>
        <h2 id="review-lock-title" className="mb-2 font-semibold text-slate-900 text-xl">
          Account Temporarily Locked
        </h2>
        <p id="review-lock-reason" className="mb-5 text-slate-600">
          Your daily CEO review was not completed within the required 2-hour window.
        </p>
        <div className="rounded-xl bg-red-50 p-4 text-left text-red-900">
          <p className="mb-1 font-semibold">What to do?</p>
          <p>
            Contact <strong>Ivander (Admin)</strong> to unlock your account from{' '}
            <strong>Virtual CEO → CEO Settings</strong>.
          </p>
        </div>
      </div>
    </ReviewCover>
  );
}
