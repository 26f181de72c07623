/*
 * Holds the user at the daily review: it covers the page, counts down to the deadline and lists
 * the items, each with a toggle for having seen it. The marks belong to the caller. A toggle goes
 * out through `onAction`, the change comes back in `taskActions`, and `countSeen` then decides
 * whether the review can be submitted. The popup never closes itself; it goes when the caller
 * stops rendering it.
 */
import { CircleCheck, ShieldCheck } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { PriorityBadge } from '#app/dashboards/ceo-report/cards/priority-badge.tsx';
import { CEO_PRIORITIES, type CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import { ReviewCover } from '#app/frame/shell/review-cover.tsx';
import { countSeen, type SeenMarks } from './review.ts';
import { SeenToggle } from './seen-toggle.tsx';
import { useReviewCountdown } from './use-review-countdown.ts';

type CeoReviewPopupProps = {
  allItems: readonly CeoReportItem[];
  /**
   * Keyed by the item's id. An item without an entry is unseen.
   */
  taskActions: SeenMarks;
  /**
   * May be absent, as the window gets its end only once the user has seen that a review is due.
   */
  deadlineAt: string | null | undefined;
  /** What went wrong last. */
  problem: string | null;
  isSubmitting: boolean;
  onAction: (item: CeoReportItem, action: 'updated' | null) => void;
  onComplete: () => void;
  onExpired: () => void;
};

/** Stands over everything until the review is submitted, or its time has run out. */
export function CeoReviewPopup(props: CeoReviewPopupProps) {
  const { allItems, taskActions, deadlineAt, problem, isSubmitting, onAction, onComplete, onExpired } = props;
  const { expired, label, pct, color } = useReviewCountdown(deadlineAt);
  // Remembers that the expiry was reported. It is a ref and not state, because nothing on screen
  // depends on it and setting it needs no render.
  const hasExpired = useRef(false);
  // Runs again whenever the caller passes a new `onExpired`, which may happen while `expired` is
  // still true. Without the flag the same expiry would then be reported again.
  useEffect(() => {
    if (!expired || hasExpired.current) return;
    // Set before the call, so that a render set off by `onExpired` already finds it.
    hasExpired.current = true;
    onExpired();
  }, [expired, onExpired]);

  // Stock is listed but counts on neither side. Of three items, one of them stock, with one of the
  // others seen, this gives 1/2; the second opens the submission, whether the stock is marked or
  // not.
  const { seen, total } = countSeen(allItems, taskActions);
  // Goes on the scrolling list alone. The head with the clock, the count and the button stands
  // outside it and doesn't scroll away with a long list.
  const scrollStop = useScrollStop('Tasks');
  // A total of 0 puts a note and a second submit button in place of the list, even if there are
  // optional stock items. The button in the head is open then too, as 0 < 0 is false. The width of
  // the time bar stops at 100%, however large `pct` is.
  return (
    <ReviewCover labelledBy="ceo-review-title" className="bg-black/85">
      <div className="w-full max-w-[780px] rounded-2xl bg-white shadow-xl">
        <header className="flex flex-wrap items-center gap-3 border-slate-200 border-b p-4 phone:p-3">
          <ShieldCheck className="size-8 shrink-0 text-indigo-700" aria-hidden />
          <div className="min-w-0 flex-1 basis-60">
            <h2 id="ceo-review-title" className="font-bold text-lg text-slate-900">
              Daily CEO Review Required
            </h2>
            <p className="text-slate-600">
              Click <strong className="text-green-700">✓ Updated</strong> on each task to confirm you have seen it
            </p>
          </div>
          <div className="min-w-44 phone:flex-1">
            <p className="flex items-baseline justify-between gap-3">
              <span className="text-slate-600 text-xs">⏱ Time Remaining</span>
              <span role="timer" className="font-bold font-mono text-xl" style={{ color }}>
                {label}
              </span>
            </p>
            <span aria-hidden className="mt-1 block h-1 overflow-hidden rounded-full bg-slate-200">
              <span className="block h-full" style={{ width: `${Math.min(100, pct)}%`, background: color }} />
            </span>
          </div>
          <div className="flex w-full items-center justify-between gap-3">
            <p>
              Seen:{' '}
              <strong>
                {seen}/{total}
              </strong>{' '}
              tasks
            </p>
            <Button tone="primary" disabled={seen < total} busy={isSubmitting} onClick={onComplete}>
              Submit Report
            </Button>
          </div>
          {problem && (
            <Notice tone="error" className="max-h-28 w-full overflow-y-auto whitespace-pre-line">
              {problem}
            </Notice>
          )}
        </header>
        {total === 0 ? (
          <div className="flex flex-col items-center gap-3 px-4 py-10">
            <CircleCheck className="size-10 text-green-700" aria-hidden />
            <p className="font-semibold">No mandatory tasks today!</p>
            <Button tone="primary" busy={isSubmitting} onClick={onComplete}>
              Submit Report ✅
            </Button>
          </div>
        ) : (
          <div {...scrollStop} className="max-h-[65vh] overflow-y-auto p-4 phone:p-2">
            <ul className="flex flex-col gap-2">
              {allItems.map((item) => (
                <ReviewRow
                  key={item.id}
                  item={item}
                  isSeen={taskActions[item.id] === 'updated'}
                  onAction={(action) => onAction(item, action)}
                />
              ))}
            </ul>
          </div>
        )}
        {seen < total && (
          <p className="border-slate-200 border-t px-4 py-3 text-center text-slate-600">
            Click <strong>✓ Updated</strong> on all {total} tasks to unlock Submit Report
          </p>
        )}
      </div>
    </ReviewCover>
  );
}

/**
 * The popup has already bound the item into `onAction`, so a row hands over nothing but the new
 * mark.
 */
type ReviewRowProps = { item: CeoReportItem; isSeen: boolean; onAction: (action: 'updated' | null) => void };

/**
 * Being seen outweighs the other looks of a row: it turns green whatever its priority, and `SEEN`
 * takes the place of the badge.
 */
function ReviewRow({ item, isSeen, onAction }: ReviewRowProps) {
  // Has to name the same items that `countSeen` leaves out, or a row would be called optional and
  // still hold up the submission.
  const isOptional = item.department === 'STOCK';
  // There is no fallback here. The lookup relies on `readReport`, which turns an unknown priority
  // into LOW before an item gets this far.
  const { color, background } = CEO_PRIORITIES[item.priority];
  // Unseen stock keeps the background of its priority but gets a grey edge and is faded. Once
  // seen, it looks like any other seen row, apart from the word `optional`.
  return (
    <li
      className={classNames(
        'flex items-center gap-3 rounded-lg border-l-4 px-3 py-2',
        isOptional && !isSeen && 'opacity-75',
      )}
      style={
        isSeen
          ? { background: '#dcfce7', borderColor: '#16a34a' }
          : { background, borderColor: isOptional ? '#94a3b8' : color }
      }
    >
      <div className="min-w-0 flex-1">
        <p className="flex flex-wrap items-center gap-x-2 gap-y-1 text-slate-600 text-xs">
          {isSeen ? (
            <span className="rounded-full bg-green-700 px-2 py-0.5 font-bold text-white">SEEN ✓</span>
          ) : (
            <PriorityBadge priority={item.priority} />
          )}
          {item.category}
          {item.orderNo && <span>#{item.orderNo}</span>}
          {isOptional && <em>optional</em>}
        </p>
        <p className="break-words font-semibold text-slate-900">{item.title}</p>
        <p className="break-words text-slate-600">{item.detail}</p>
      </div>
      <SeenToggle title={item.title} isSeen={isSeen} onAction={onAction} />
    </li>
  );
}
