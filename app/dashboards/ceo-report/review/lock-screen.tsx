/*
 * Covers the page with the news that the account is locked, why, and since when. It has no button
 * and calls nothing back, so it stays for as long as the caller renders it. The cover takes its
 * name and description from the heading and the reason by their ids, so these must be changed in
 * both places.
 */
import { Lock } from 'lucide-react';
import { useBranding } from '#app/foundation/branding/branding.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { ReviewCover } from '#app/frame/shell/review-cover.tsx';

/**
 * Both may be missing. A general sentence stands in for a reason that is absent or empty.
 */
type CeoLockScreenProps = { lockedAt?: string | null; reason?: string | null };

/** Covers the page of a reviewer whose time has run out. */
export function CeoLockScreen({ lockedAt, reason }: CeoLockScreenProps) {
  const brand = useBranding();
  // If this comes out empty, the whole line is left out, so no label stands there without a time.
  const time = formatDate(lockedAt, 'short day month clock');
  return (
    <ReviewCover labelledBy="ceo-lock-title" describedBy="ceo-lock-reason" className="bg-black/92">
      <div className="w-[90%] max-w-[480px] rounded-2xl bg-white p-8 text-center phone:p-6">
        <span className="mx-auto mb-4 grid size-16 place-items-center rounded-full bg-red-100 text-red-600">
          <Lock className="size-7" aria-hidden />
        </span>
        <h2 id="ceo-lock-title" className="mb-2 font-semibold text-slate-900 text-xl">
          Account Temporarily Locked
        </h2>
        <p id="ceo-lock-reason" className="text-slate-600">
          {reason || 'CEO review was not completed within the required time.'}
        </p>
        {time && <p className="mt-1 text-slate-500 text-xs">Locked at: {time} IST</p>}
        <div className="mt-5 rounded-xl bg-red-50 p-4 text-left text-red-900">
          <p className="mb-1 font-semibold">What to do?</p>
          <p>
            Contact <strong>Ivander (Admin)</strong> to unlock your account from the Virtual CEO → CEO Settings panel.
          </p>
        </div>
        <p className="mt-4 text-slate-500 text-xs">{brand.name} ERP · Virtual CEO Enforcement</p>
      </div>
    </ReviewCover>
  );
}
