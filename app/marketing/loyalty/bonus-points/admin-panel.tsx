/*
 * Folds the three administrative parts of the bonus points under one button: claims to decide, the
 * activities and direct credit. All three work on the same `bonus` object from the tab above, so
 * they share its loads.
 */
import { ChevronDown, ChevronUp, Zap } from 'lucide-react';
import { useState } from 'react';
import { ActivityCatalogue } from './activity-catalogue.tsx';
import { DirectCredit } from './direct-credit.tsx';
import { PendingClaims } from './pending-claims.tsx';
import type { BonusPoints } from './use-bonus-points.ts';

/** For administrators. What is typed stays while it is closed. */
export function AdminPanel({ bonus }: { bonus: BonusPoints }) {
  // Closing merely sets `hidden` on the wrapper. The parts stay mounted, which is what keeps their
  // drafts; drawing them conditionally would throw those away. They are also mounted before the
  // panel is first opened.
  const [isOpen, setIsOpen] = useState(false);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <section aria-label="Administration" className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-12 w-full items-center gap-2 px-4 py-2 text-left font-semibold phone:px-3"
      >
        <Zap className="size-4 text-amber-600" aria-hidden />
        <span className="flex-1">Admin — activities & claim approvals</span>
        <Chevron className="size-4 shrink-0 text-slate-400" aria-hidden />
      </button>
      <div hidden={!isOpen}>
        <div className="flex flex-col gap-6 border-slate-100 border-t p-4 phone:p-3">
          <PendingClaims bonus={bonus} />
          <ActivityCatalogue bonus={bonus} />
          <DirectCredit bonus={bonus} />
        </div>
      </div>
    </section>
  );
}
