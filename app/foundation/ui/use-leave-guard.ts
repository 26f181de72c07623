import { useCallback, useEffect, useRef } from 'react';
import { type BlockerFunction, useBlocker } from 'react-router';
import { askQuestion } from './message-box.ts';
import { isOpeningProgram } from './open-program.ts';

/** What the open page would lose, in words. */
let unsaved: string | null = null;
/** Who has agreed to leave isn't asked once more by the browser. */
let hasAgreed = false;

/**
 * For a screen whose unsaved work can't be found again. While there is some, every way out of the page asks first: its
 * links, the browser's Back, the app's own navigation, signing out, a reload, and closing the window.
 *
 *     useLeaveGuard(isChanged, "Your changes to the pipe haven't been saved yet.");
 *
 * What only changes the rest of the address, as a tab does, is no way out. A tab that drops the work asks by itself:
 *
 *     onChange={async (tab) => (await mayLeave('Discard')) && setTab(tab)}
 */
export function useLeaveGuard(hasUnsavedWork: boolean, text = "What you changed hasn't been saved yet."): void {
  const shouldBlock = useCallback<BlockerFunction>(
    ({ currentLocation, nextLocation }) =>
      hasUnsavedWork && unsaved !== null && currentLocation.pathname !== nextLocation.pathname,
    [hasUnsavedWork],
  );
  const blocker = useBlocker(shouldBlock);

  useEffect(() => {
    if (!hasUnsavedWork) return;
    unsaved = text;
    hasAgreed = false;
    // The browser asks in its own words.
    const holdWindow = (event: BeforeUnloadEvent) => {
      if (unsaved !== null && !hasAgreed && !isOpeningProgram()) event.preventDefault();
    };
    window.addEventListener('beforeunload', holdWindow);
    return () => {
      unsaved = null;
      window.removeEventListener('beforeunload', holdWindow);
    };
  }, [hasUnsavedWork, text]);

  /** What was answered still looks blocked for a moment, in which the work may be dropped or saved. */
  const answered = useRef<typeof blocker>(null);
  useEffect(() => {
    if (blocker.state !== 'blocked' || blocker === answered.current) return;
    // Another way out takes the place of the first, and what was saved meanwhile needs no answer.
    const question = new AbortController();
    const ask = async () => {
      const isAgreed = !hasUnsavedWork || (await mayLeave('Leave page', question.signal));
      if (question.signal.aborted) return;
      answered.current = blocker;
      if (isAgreed) blocker.proceed();
      else blocker.reset();
    };
    ask();
    return () => question.abort();
  }, [blocker, hasUnsavedWork]);
}

/** Whether a form holds something else than at first. What was typed and taken back is no change. */
export function isChanged(opened: object, edited: object): boolean {
  return edited !== opened && JSON.stringify(edited) !== JSON.stringify(opened);
}

/** For a form that leads elsewhere once it is saved: the page would ask until it is drawn anew. */
export function forgetUnsaved(): void {
  unsaved = null;
}

/** Asks before what isn't saved is lost; true at once where nothing would be. `yes` names what is about to be done. */
export async function mayLeave(yes = 'Leave page', signal?: AbortSignal): Promise<boolean> {
  if (unsaved === null) return true;
  hasAgreed = await askQuestion(unsaved, {
    title: 'Leave without saving?',
    yes,
    no: 'Keep editing',
    danger: true,
    signal,
  });
  return hasAgreed;
}
