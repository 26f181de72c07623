/*
 * Draws the problems it is given in one of three forms, chosen at each render: the open list if it
 * was expanded, the badge if the current version counts as seen, otherwise the bar. A timer or
 * minimising the list marks a version as seen, and the next version no longer equals it, so the
 * bar comes back. The problems live in the shared store, which the dismiss buttons call directly;
 * the parts below keep no state of their own.
 */
import { ChevronDown, TriangleAlert, X } from 'lucide-react';
import { type ComponentProps, useEffect, useState, useSyncExternalStore } from 'react';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import {
  dismissAllProblems,
  dismissProblem,
  getProblemsVersion,
  type Problem,
  subscribeProblems,
  sumCounts,
  summarizeProblems,
  titleWithCount,
} from '#app/foundation/ui/messages/problems.ts';
import { Floating } from './floating.tsx';

const FOLD_AFTER_MS = 8_000;
const FOLD_AFTER_FAILED_SAVE_MS = 20_000;

/** What went wrong, as a bar, a small badge or an open list. */
export function ProblemReports({ problems }: { problems: readonly Problem[] }) {
  const version = useSyncExternalStore(subscribeProblems, getProblemsVersion, () => 0);
  const [isExpanded, setExpanded] = useState(false);
  // Differs from the 0 that a server render gets as its version, so the bar comes first there and
  // not the badge.
  const [seenVersion, setSeenVersion] = useState(-1);

  // The bar stays until it had its time, counted from the last report; a failed save gets longer.
  const hasFailedSave = problems.some(({ saveFailed }) => saveFailed);
  // A new version clears the running timer and starts a full one. With version 5 at 0 s and
  // version 6 at 3 s, the bar folds at 11 s, or at 23 s if a save failed. While offline, the
  // hidden `Activity` around this cleans up the effect but keeps the state, so the time starts
  // afresh when the network is back.
  useEffect(() => {
    const delay = hasFailedSave ? FOLD_AFTER_FAILED_SAVE_MS : FOLD_AFTER_MS;
    const timer = setTimeout(() => setSeenVersion(version), delay);
    return () => clearTimeout(timer);
  }, [version, hasFailedSave]);

  if (isExpanded) {
    // Takes the version of the latest render, so reports that came while the list was open count
    // as seen too. Without that, closing the list could bring up the bar instead of the badge.
    const minimise = () => {
      setExpanded(false);
      setSeenVersion(version);
    };
    return <ProblemList problems={problems} onMinimise={minimise} />;
  }
  const expand = () => setExpanded(true);
  if (seenVersion === version) return <Badge problems={problems} onExpand={expand} />;
  return <Bar problems={problems} onExpand={expand} />;
}

/**
 * The number alone would tell a screen reader little, so the label carries the whole summary.
 */
function Badge({ problems, onExpand }: { problems: readonly Problem[]; onExpand: () => void }) {
  return (
    <Floating>
      <button
        type="button"
        aria-label={`${summarizeProblems(problems)} — show`}
        onClick={onExpand}
        className="flex size-12 flex-col items-center justify-center rounded-full bg-red-700 font-semibold text-white text-xs leading-tight shadow-lg hover:bg-red-800"
      >
        <TriangleAlert className="size-4" aria-hidden />
        {sumCounts(problems)}
      </button>
    </Floating>
  );
}

/**
 * The summary is cut off at one line here, so its title holds the full text for the pointer.
 */
function Bar({ problems, onExpand }: { problems: readonly Problem[]; onExpand: () => void }) {
  const summary = summarizeProblems(problems);
  return (
    <Floating>
      <div role="alert" className="flex w-full items-center rounded-xl bg-red-700 py-1 pl-3 text-white shadow-lg">
        <TriangleAlert className="mr-2 size-4 shrink-0" aria-hidden />
        <span className="min-w-0 flex-1 truncate font-medium text-[13px] tracking-tight" title={summary}>
          {summary}
        </span>
        <BarButton className="px-2 hover:bg-red-800" onClick={onExpand}>
          View
        </BarButton>
        <BarButton className="w-11 hover:bg-red-800" aria-label="Dismiss all" onClick={dismissAllProblems}>
          <X className="size-4" aria-hidden />
        </BarButton>
      </div>
    </Floating>
  );
}

/**
 * Only the rows scroll, within half the height of the window, so the buttons in the header stay in
 * reach however many problems there are.
 */
function ProblemList({ problems, onMinimise }: { problems: readonly Problem[]; onMinimise: () => void }) {
  // Without a stored user this is false, and the rows leave out `adminDetail`.
  const isAdmin = getStoredUser()?.role === 'ADMIN';
  return (
    <Floating>
      <div role="alert" className="w-full overflow-hidden rounded-xl border border-red-200 bg-white shadow-lg">
        <header className="flex items-center bg-red-700 py-1 pr-1 pl-4 text-white">
          <TriangleAlert className="mr-3 size-5 shrink-0" aria-hidden />
          <span className="min-w-0 flex-1 break-words py-1 font-medium">{summarizeProblems(problems)}</span>
          <BarButton className="px-3 hover:bg-red-800" onClick={dismissAllProblems}>
            Dismiss all
          </BarButton>
          <BarButton className="w-11 hover:bg-red-800" aria-label="Minimise" onClick={onMinimise}>
            <ChevronDown className="size-4" aria-hidden />
          </BarButton>
        </header>
        <ul className="max-h-[50dvh] divide-y divide-slate-100 overflow-y-auto overscroll-contain">
          {problems.map((problem) => (
            <ProblemRow key={problem.key} problem={problem} isAdmin={isAdmin} />
          ))}
        </ul>
      </div>
    </Floating>
  );
}

function ProblemRow({ problem, isAdmin }: { problem: Problem; isAdmin: boolean }) {
  const { key, recipients, detail, warning, adminDetail } = problem;
  return (
    <li className="flex items-start py-1 pr-1 pl-4">
      <div className="min-w-0 flex-1 space-y-0.5 break-words py-2 text-slate-600">
        <p className="font-medium text-slate-900">{titleWithCount(problem)}</p>
        {recipients.length > 0 && <p>To: {recipients.join(', ')}</p>}
        {detail && <p>{detail}</p>}
        {warning && <p className="font-medium text-slate-900">{warning}</p>}
        {isAdmin && adminDetail && <p className="text-slate-500 text-xs">{adminDetail}</p>}
      </div>
      <BarButton
        className="w-11 text-slate-500 hover:bg-slate-100"
        aria-label="Dismiss"
        onClick={() => dismissProblem(key)}
      >
        <X className="size-4" aria-hidden />
      </BarButton>
    </li>
  );
}

/**
 * `className` is taken out of the rest and joined to the shared classes; left in the spread, it
 * would be overwritten by them. The `type` stands before the spread, so a caller could still set
 * another.
 */
function BarButton({ className, ...rest }: ComponentProps<'button'>) {
  return (
    <button
      type="button"
      {...rest}
      className={classNames(
        'inline-flex min-h-11 shrink-0 items-center justify-center rounded-lg font-medium',
        className,
      )}
    />
  );
}
