/*
 * Puts the report page together: it loads the report and the status of the review, picks the
 * waiting, failed or full view, and lays the lock or the review popup over the page when `review`
 * calls for it. `useCeoReport` supplies the data, and `useReview` turns the status into the marks
 * and actions that the popup, the bar and the tabs share. A mark set in one of them therefore
 * shows in the others.
 */
import { RefreshCw, TriangleAlert } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { redirectFrom } from '#app/frame/navigation/role-access.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { ReportHeader } from './header.tsx';
import { ReportTabs } from './report-tabs.tsx';
import { CeoLockScreen } from './review/lock-screen.tsx';
import { isSubmitted, reviewItems } from './review/review.ts';
import { ReviewBar } from './review/review-bar.tsx';
import { CeoReviewPopup } from './review/review-popup.tsx';
import { useReview } from './review/use-review.ts';
import { SummaryTiles } from './summary-tiles.tsx';
import { useCeoReport } from './use-ceo-report.ts';

/** What each department should do today. Those who must confirm it every day have two hours for it. */
export default function VirtualCeoPage() {
  const user = useSessionUser();
  const { report, config, review: status, isReady, isReloading, loadCeoReport } = useCeoReport(user);
  const { data, error } = report;
  // Must stand above the early returns, since React needs the same hooks on each render. The flag
  // tells it whether there is a report to review yet.
  const review = useReview(status, isReady && Boolean(data));

  // A reload with a report on hand passes this by, so the old report stays on screen meanwhile.
  // The waiting text is for the first load and for a retry after a failure.
  if (!isReady || (!data && isReloading)) {
    return (
      <DashboardShell>
        <p role="status" className="flex flex-col items-center gap-3 py-24 text-slate-600">
          <RefreshCw className="size-9 animate-spin text-indigo-600" aria-hidden />
          Analysing all departments…
        </p>
      </DashboardShell>
    );
  }
  if (!data) {
    // An error with a `cause` is told as a network error, one without as a failed load. With no
    // error at all, `failure` is empty and the page says `No data`.
    const failure = error && (error.cause === undefined ? 'Could not load report' : 'Network error');
    return (
      <DashboardShell>
        <div role="alert" className="flex flex-col items-center gap-3 py-24">
          <TriangleAlert className="size-9 text-amber-600" aria-hidden />
          <p>{failure || 'No data'}</p>
          <Button onClick={loadCeoReport}>Retry</Button>
        </div>
      </DashboardShell>
    );
  }

  // The popup and the bar get this same list, so they count towards the same total.
  const items = reviewItems(data);
  // Some come for the review alone, and are led away once it is submitted.
  const isForReviewOnly = user && redirectFrom('/virtual-ceo', user.role, config ?? null) !== null;
  // The lock and the popup stand outside the choice between the two layouts, so they can cover
  // either. Those who come for the review alone get none of the report's cards beneath it.
  return (
    <DashboardShell>
      {review.expiredAt && (
        <CeoLockScreen lockedAt={review.expiredAt} reason="CEO review not completed within 2 hours" />
      )}
      {review.isOpen && (
        <CeoReviewPopup
          allItems={items}
          taskActions={review.marks}
          deadlineAt={review.status?.deadlineAt}
          problem={review.problem}
          isSubmitting={review.isSubmitting}
          onAction={review.setTaskAction}
          onComplete={review.completeReview}
          onExpired={review.expireReview}
        />
      )}
      {isForReviewOnly ? (
        <FailedLoad className="m-4" loads={{ 'your review': status }} />
      ) : (
        <div className="mx-auto flex max-w-[1100px] flex-col gap-4 p-4 phone:gap-3 phone:p-3">
          <ReportHeader
            generatedAt={data.generatedAt}
            isSubmitted={isSubmitted(review.status)}
            isReloading={isReloading}
            onRefresh={loadCeoReport}
          />
          <FailedLoad loads={{ 'the report': report }} />
          <ReviewBar items={items} review={review} />
          <SummaryTiles summary={data.summary ?? {}} />
          <ReportTabs isAdmin={user?.role === 'ADMIN'} report={data} config={config} review={review} />
        </div>
      )}
    </DashboardShell>
  );
}
