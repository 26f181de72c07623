import { useEffect, useRef, useState } from 'react';
import type { CeoReportItem, ReviewStatus } from '#app/dashboards/ceo-report/records.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { isDue, isSubmitted } from './review.ts';
import { type ReviewLoad, refusalText, useMarks } from './use-marks.ts';

/**
 * The daily review of the signed-in user. The frame holds the same state: what changes here shows in its banner and its
 * lock, on this page and the next.
 */
export function useReview(load: ReviewLoad, isReady: boolean) {
  const status = load.data;
  const isOpen = isReady && isDue(status);
  /** When the window ran out on this page. The service tells on the next load whether it has locked the account. */
  const [expiredAt, setExpiredAt] = useState<string | null>(null);
  const [problem, setProblem] = useState<string | null>(null);
  const { run, isBusy } = useBusy();
  const isGone = useIsGone();

  const latest = useRef({ isOpen, expiredAt });
  useEffect(() => {
    latest.current = { isOpen, expiredAt };
  });
  const tell = (text: string) => {
    // Under the review's window no message box can be answered.
    if (latest.current.isOpen && !isGone()) setProblem((before) => [before, text].filter(Boolean).join('\n'));
    else showMessage(text);
  };
  const { marks, setTaskAction, allSaved } = useMarks(load, tell);
  useReportShown(isOpen, load, () => latest.current.expiredAt === null);

  const completeReview = () =>
    run('submit', async () => {
      setProblem(null);
      if (!(await allSaved())) return;
      const answer = await request('/virtual-ceo/complete-review', {
        method: 'POST',
        on401: 'refuse',
        wasDone: async () => isSubmitted((await load.reload()).data),
      });
      if (answer.ok) {
        const completedAt = new Date().toISOString();
        load.change((current) => current && { ...current, status: 'OK', completedAt });
        if (!load.data) await load.reload();
        return;
      }
      tell(refusalText(answer, "The report wasn't submitted. Try again."));
    });

  return {
    status,
    marks,
    problem,
    setTaskAction: (item: CeoReportItem, action: 'updated' | null) => {
      setProblem(null);
      setTaskAction(item, action);
    },
    completeReview,
    isSubmitting: isBusy('submit'),
    isOpen: isOpen && expiredAt === null,
    /** Set while the page keeps itself locked. */
    expiredAt: isOpen ? expiredAt : null,
    expireReview: () => setExpiredAt(new Date().toISOString()),
  };
}

export type Review = ReturnType<typeof useReview>;

/** Tells the service, once, that its user knows of the review: that starts the window. */
function useReportShown(isOpen: boolean, { change, reload }: ReviewLoad, isRunning: () => boolean): void {
  const isReported = useRef(false);
  useEffect(() => {
    if (!isOpen || isReported.current) return;
    isReported.current = true;
    const report = async () => {
      const answer = await request<{ deadlineAt?: string } | null>('/virtual-ceo/popup-shown', {
        method: 'POST',
        on401: 'refuse',
        wasDone: async () => Boolean((await reload()).data?.deadlineAt),
      });
      const deadlineAt = answer.ok ? answer.body?.deadlineAt : undefined;
      // Late, it must not open a review anew that was submitted meanwhile.
      if (!deadlineAt || !isRunning()) return;
      change((status: ReviewStatus | null) =>
        isDue(status) ? { ...status, status: 'REVIEW_PENDING', deadlineAt } : status,
      );
    };
    report();
  }, [isOpen, change, reload, isRunning]);
}
