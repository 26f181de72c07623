/*
 * Shows how many of today's tasks the user has seen, and lets the review be submitted once that is
 * all of them. The bar keeps no state: marks, status and submission come from `review`, and
 * `countSeen` gives the numbers.
 */
import { CheckCheck } from 'lucide-react';
import type { CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { headBar } from '#app/foundation/ui/page/edge-bars.ts';
import { countSeen, isSubmitted } from './review.ts';
import type { Review } from './use-review.ts';

/** How far the review of today is, and its submission, in sight of all cards. */
export function ReviewBar({ items, review }: { items: readonly CeoReportItem[]; review: Review }) {
  // Asked before anything is counted, so a submitted review stays done even if a later refresh
  // brings items without a mark.
  if (isSubmitted(review.status)) {
    return (
      <p className="flex items-center gap-2 rounded-xl border border-green-200 bg-green-50 px-4 py-3 font-semibold text-green-800">
        <CheckCheck className="size-5" aria-hidden />
        Today's CEO report submitted ✅
      </p>
    );
  }
  // Stock counts on neither side, so `total` can be lower than the number of items.
  const { seen, total } = countSeen(items, review.marks);
  // With 3 of 4 seen the bar is 75% full and the button disabled; the fourth opens it. For 0 of 0
  // the first test holds, and `total > 0` keeps an empty review from being called ready.
  const isReady = seen >= total && total > 0;
  return (
    <section
      ref={headBar}
      aria-label="Review"
      className={classNames(
        'layer-page sticky top-(--page-top) flex items-center gap-4 rounded-xl border px-4 py-3 max-[430px]:flex-wrap max-[430px]:gap-2',
        isReady ? 'border-green-200 bg-green-50' : 'border-indigo-200 bg-indigo-50',
      )}
    >
      <div className="min-w-0 flex-1 max-[430px]:basis-full">
        <p className="font-semibold text-slate-900">
          {isReady ? 'All tasks reviewed — ready to submit!' : `Review progress: ${seen}/${total} tasks seen`}
        </p>
        <p className="text-slate-600 text-xs">
          Click <strong>✓ Updated</strong> on each task card below to confirm you have seen it.
        </p>
      </div>
      <span aria-hidden className="h-1.5 w-[120px] shrink-0 overflow-hidden rounded-full bg-white">
        <span
          className={classNames('block h-full', isReady ? 'bg-green-600' : 'bg-indigo-500')}
          style={{ width: `${total > 0 ? (seen / total) * 100 : 0}%` }}
        />
      </span>
      <Button tone="primary" disabled={!isReady} busy={review.isSubmitting} onClick={review.completeReview}>
        Submit Report
      </Button>
    </section>
  );
}
