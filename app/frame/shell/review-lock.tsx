import { Lock } from 'lucide-react';
import { useLayoutEffect, useRef } from 'react';

/** Covers everything for a user whose daily review has lapsed, until an administrator unlocks the account. */
export function ReviewLock() {
  const cover = useRef<HTMLDivElement>(null);

  // The keyboard reaches nothing either, also no open dialog: they all stand beside the cover.
  useLayoutEffect(() => {
    const covered = [...document.body.children].filter((element) => element !== cover.current);
    for (const element of covered) element.setAttribute('inert', '');
    return () => {
      for (const element of covered) element.removeAttribute('inert');
    };
  }, []);

  return (
    <div
      ref={cover}
      role="alertdialog"
      aria-modal
      aria-labelledby="review-lock-title"
      aria-describedby="review-lock-reason"
      className="layer-review-lock fixed inset-0 grid place-items-center overflow-y-auto bg-black/92 p-4"
    >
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
    </div>
  );
}
