import { useEffect, useRef } from 'react';
import { type BlockerFunction, createPath, type Location, useBlocker, useNavigate } from 'react-router';
import { isWriting } from '#app/foundation/service/request.ts';
import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { isStepTaken, replacePage } from '#app/foundation/ui/page/history-steps.ts';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { askBeforeUnload } from './hold-window.ts';
import {
  forgetUnsaved,
  isLostBetween,
  noteUnsaved,
  unsavedTexts,
  useMayHaveWork,
  whenNothingIsUnsaved,
} from './unsaved-work.ts';

/** What is saved as its box is left, by the press on a link, is mostly saved by then. */
const SAVING_MS = 500;

/**
 * For unsaved work that can't be found again. While there is some, every way out of the page asks first: its links, the
 * browser's Back, the app's own navigation, signing out, a reload, and closing the window. Nor does an ended session, or
 * another tab's sign-in, take the page away. A page may hold several such pieces; the question names each.
 *
 *     useLeaveGuard(isChanged, "Your changes to the pipe haven't been saved yet.");
 *
 * What only changes the rest of the address, as a tab does, is no way out, unless the work is lost with it: `isOfView`. A
 * tab without an address that drops the work asks by itself:
 *
 *     onChange={async (tab) => (await mayLeave('Discard')) && setTab(tab)}
 */
export function useLeaveGuard(
  hasUnsavedWork: boolean,
  text = "What you changed hasn't been saved yet.",
  { isOfView = false } = {},
): void {
  useEffect(() => (hasUnsavedWork ? noteUnsaved(text, isOfView) : undefined), [hasUnsavedWork, text, isOfView]);
}

/**
 * Asks on every way out of the open page. The product has one, which stands around all its pages. What leads back takes
 * the page's place, and where there is a new version, any other link loads its page in full, and that with it.
 */
export function LeaveQuestion(): null {
  const navigate = useNavigate();
  const mayHaveWork = useMayHaveWork();
  const way = useRef<WayOut>('leads-on');
  const blocker = useBlocker((step) => {
    way.current = wayOf(step);
    return way.current !== 'leads-on' || isLostBetween(step.currentLocation, step.nextLocation);
  });

  useEffect(() => {
    if (!mayHaveWork) return;
    const holdWindow = (event: BeforeUnloadEvent) => askBeforeUnload(event, unsavedTexts());
    window.addEventListener('beforeunload', holdWindow);
    return () => window.removeEventListener('beforeunload', holdWindow);
  }, [mayHaveWork]);

  /** What was answered still looks blocked for a moment, in which the work may be dropped or saved. */
  const answered = useRef<typeof blocker>(null);
  useEffect(() => {
    if (blocker.state !== 'blocked' || blocker === answered.current) return;
    if (way.current === 'closes-something') return blocker.reset();
    // Another way out takes the place of the first, and what was saved meanwhile needs no answer.
    const question = new AbortController();
    const ask = async () => {
      const isAgreed = !mayHaveWork || (await mayLeave('Leave page', question.signal));
      const isFullLoad = isAgreed && way.current === 'may-renew' && (await newVersion.mayOpen?.());
      if (question.signal.aborted) return;
      answered.current = blocker;
      if (!isAgreed) return blocker.reset();
      if (!isFullLoad && way.current !== 'leads-back') return blocker.proceed();
      forgetUnsaved();
      if (isFullLoad) return loadInFull(blocker.location);
      await replacePage(navigate, createPath(blocker.location), BACK);
    };
    ask();
    return () => question.abort();
  }, [blocker, mayHaveWork, navigate]);
  return null;
}

type WayOut = 'closes-something' | 'leads-back' | 'may-renew' | 'leads-on';

function wayOf({ currentLocation, nextLocation, historyAction }: Parameters<BlockerFunction>[0]): WayOut {
  if (historyAction === 'POP') return isStepTaken() ? 'closes-something' : 'leads-on';
  // Also what leads back, once it takes the page's place.
  if (historyAction === 'REPLACE') return 'leads-on';
  if (nextLocation.state === BACK) return 'leads-back';
  // Only a press leads to it: what a form or the frame does by itself goes on where it stands.
  const isPress = window.event?.type === 'click';
  const isOtherPage = currentLocation.pathname !== nextLocation.pathname;
  return newVersion.isKnown && isPress && isOtherPage ? 'may-renew' : 'leads-on';
}

/**
 * Loads the next page as the router would open it. With a plain load of its address the steps before would belong to the
 * old version, and no way back would find its list among them.
 */
function loadInFull({ key, state, ...path }: Location): void {
  const { idx } = window.history.state;
  window.history.pushState({ usr: state, key, idx: idx + 1 }, '', createPath(path));
  window.location.reload();
}

/** Whether a form holds something else than at first. What was typed and taken back is no change. */
export function isChanged(opened: object, edited: object): boolean {
  return edited !== opened && JSON.stringify(edited) !== JSON.stringify(opened);
}

/**
 * Asks before what isn't saved is lost; true at once where nothing would be, or as soon as it has been saved meanwhile.
 * `yes` names what is about to be done.
 */
export async function mayLeave(yes = 'Leave page', signal?: AbortSignal): Promise<boolean> {
  if (unsavedTexts() === '') return true;
  const question = new AbortController();
  signal?.addEventListener('abort', () => question.abort());
  let isSaved = false;
  const stopWatching = whenNothingIsUnsaved(() => {
    isSaved = true;
    question.abort();
  });
  if (isWriting()) {
    await new Promise((resolve) => {
      question.signal.addEventListener('abort', resolve);
      setTimeout(resolve, SAVING_MS);
    });
  }
  const isAgreed =
    !question.signal.aborted &&
    (await askQuestion(unsavedTexts(), {
      title: 'Leave without saving?',
      yes,
      no: 'Keep editing',
      danger: true,
      signal: question.signal,
    }));
  stopWatching();
  return isAgreed || isSaved;
}
