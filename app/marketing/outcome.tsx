import { type ReactNode, useEffect, useState } from 'react';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { headBar } from '#app/foundation/ui/page/edge-bars.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';

export type Outcome = { tone: 'error' | 'success'; text: string };

/** Long enough to read a few counts. */
const SHOWN_MS = 10_000;

type Told = { outcomes: readonly Outcome[]; isOver: boolean };

const NOTHING: Told = { outcomes: [], isOver: true };

/** Where the notice has room of its own, the next one waits in it, so that nothing moves under a second press. */
const LOOKS = {
  top: { place: 'layer-page sticky top-(--page-top)', over: 'invisible' },
  end: { place: 'layer-page sticky bottom-(--page-bottom)', over: 'invisible' },
  title: { place: '*:shadow-md', over: 'hidden' },
};

type OutcomeOptions = { at?: keyof typeof LOOKS };

/**
 * How actions went. Each clears what was told before it; of several at once, as for two rows of a list, all are told. The
 * notice stays in sight while the part of the page that it tells of scrolls. At the end of a list, or over the title in an
 * `OverTitle`, it moves no row under the hand; there it lies over something else, and so a success leaves after a while.
 * Whoever has gone on by then is told in a message box what failed.
 */
export function useOutcome(options?: OutcomeOptions) {
  const [told, setTold] = useState(NOTHING);
  return useTold(told, setTold, useIsGone(), options);
}

/**
 * `useOutcome` for actions that go on when their page is left, made once beside it: `const useRunOutcome = lastingOutcome()`.
 * What they have done meanwhile is told when the page is opened again. What was told on this one goes with it.
 */
export function lastingOutcome(options?: OutcomeOptions) {
  const told = lastingState(NOTHING);
  const dropShown = () => !told.isShown() && told.change(() => NOTHING);
  return () => {
    useEffect(() => () => queueMicrotask(dropShown), []);
    return useTold(told.useLatest(), told.change, () => !told.isShown(), options);
  };
}

function useTold(
  { outcomes, isOver }: Told,
  setTold: (update: (last: Told) => Told) => void,
  isGone: () => boolean,
  { at = 'top' }: OutcomeOptions = {},
) {
  const tell = (outcome: Outcome, what?: string) => {
    if (outcome.tone === 'error' && isGone()) showMessage(outcome.text, { title: what });
    else setTold((last) => ({ outcomes: last.isOver ? [outcome] : [...last.outcomes, outcome], isOver: false }));
  };
  const leaves = at !== 'top' && outcomes.length > 0 && outcomes.every(({ tone }) => tone === 'success');
  useEffect(() => {
    if (!leaves || isOver) return;
    const timer = setTimeout(() => setTold(() => NOTHING), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [leaves, isOver, setTold]);
  return {
    /** `what` names what was done, for whoever has gone on. */
    tell,
    fail: (text: string, what?: string) => tell({ tone: 'error', text }, what),
    succeed: (text: string) => tell({ tone: 'success', text }),
    /** Another outcome is to come. */
    clear: () => setTold((last) => ({ ...last, isOver: true })),
    /** There is nothing more to tell. */
    close: () => setTold(() => NOTHING),
    notice: outcomes.length > 0 && (
      <div className={classNames('flex flex-col gap-2', LOOKS[at].place, isOver && LOOKS[at].over)}>
        {outcomes.map((outcome, index) => (
          <ClosableNotice
            // biome-ignore lint/suspicious/noArrayIndexKey: two rows can fail for the same reason.
            key={index}
            tone={outcome.tone}
            onClose={() =>
              setTold((last) => ({ ...last, outcomes: last.outcomes.filter((other) => other !== outcome) }))
            }
          >
            {outcome.text}
          </ClosableNotice>
        ))}
      </div>
    ),
  };
}

/**
 * Keeps notices in sight wherever the page is scrolled to. They lie over its title, so that nothing moves under the hand:
 * the page is a grid with both in its one cell.
 */
export function OverTitle({ className, children }: { className?: string; children: ReactNode }) {
  return (
    <div
      ref={headBar}
      className={classNames(
        'layer-page sticky top-(--page-top) col-start-1 row-start-1 flex flex-col gap-1 self-start px-4 *:mt-1 phone:px-3',
        className,
      )}
    >
      {children}
    </div>
  );
}
