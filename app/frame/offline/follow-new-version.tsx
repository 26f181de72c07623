import { useContext, useEffect, useRef } from 'react';
import { UNSAFE_FrameworkContext as FrameworkContext, useLocation } from 'react-router';
import { isPageVisible, watchAppReturn } from '#app/foundation/native/watch-app-return.ts';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { watchWaiting, whenGoneOn } from '#app/foundation/ui/page/gone-on.ts';
import { findVersion } from './find-version.ts';
import { askToLoad, isAnythingLasting, loadAnew, whatWouldGo } from './full-load.ts';
import { LostPart } from './lost-part.tsx';
import { WaitingPage } from './waiting-page.tsx';

/** The longest wait for the server's word of a press on a link, which leads on without it. */
const PRESS_MS = 2000;

/** A tab loads itself anew once within this time, whatever the servers answer. */
const REST_MS = 60_000;
const LOADED_KEY = 'quenvale_loaded_anew';

/** Whether the open page was pressed, or typed on. */
let isTouched = false;

/**
 * Asks for the newest version at each change of page, without holding it up, and when somebody comes back, as in the
 * morning: the first press then brings it. Renders nothing.
 */
export function FollowNewVersion(): null {
  const ownFiles = useContext(FrameworkContext)?.manifest.url;
  const { pathname } = useLocation();
  const asked = useRef(pathname);
  useEffect(() => {
    Object.assign(newVersion, { isOut: askServer(ownFiles), mayOpen, load, loadUnasked, LostPart, WaitingPage });
    renewAfterBack();
  }, [ownFiles]);
  useEffect(() => {
    const ask = () => isPageVisible() && newVersion.isOut?.();
    const renew = ({ persisted }: PageTransitionEvent) => persisted && loadUnasked(watchWaiting());
    const stopWatching = watchAppReturn(ask);
    // A device that wakes up has its network a moment later.
    window.addEventListener('online', ask);
    window.addEventListener('pageshow', renew);
    return () => {
      stopWatching();
      window.removeEventListener('online', ask);
      window.removeEventListener('pageshow', renew);
    };
  }, []);
  useEffect(() => {
    if (pathname !== asked.current) newVersion.isOut?.();
    asked.current = pathname;
    isTouched = false;
    return whenGoneOn(() => {
      isTouched = true;
    });
  }, [pathname]);
  return null;
}

/** "Back" brings a page out of the browser's cache, however old it is there. */
function renewAfterBack(): void {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (visit?.type === 'back_forward' && !navigator.userActivation.hasBeenActive) loadUnasked();
}

/** Several files may be missed at once: they share one answer. */
function askServer(ownFiles: string | undefined): () => Promise<boolean> {
  let asking: Promise<boolean> | null = null;
  const ask = async () => {
    const version = await findVersion(ownFiles);
    asking = null;
    newVersion.isKnown = version !== null && version !== ownFiles;
    return newVersion.isKnown;
  };
  return () => {
    asking ??= ask();
    return asking;
  };
}

async function mayOpen(): Promise<boolean> {
  if (isAnythingLasting()) return false;
  const patience = new Promise((resolve) => setTimeout(resolve, PRESS_MS));
  return (await Promise.race([newVersion.isOut?.(), patience])) === true && !isAnythingLasting();
}

async function load(isAwaited = () => true): Promise<void> {
  const lost = await whatWouldGo();
  if (!isAwaited()) return;
  if (lost || !isItsTurn()) await askToLoad(lost);
  else loadAnew();
}

async function loadUnasked(isAwaited = () => !isTouched): Promise<void> {
  if (!(await newVersion.isOut?.()) || (await whatWouldGo())) return;
  if (isAwaited() && isItsTurn()) loadAnew();
}

/** True once, also where many files are missed in the same moment; never where the tab can't keep in mind that it was. */
function isItsTurn(): boolean {
  const last = Number(readStored(LOADED_KEY, 'sessionStorage'));
  return Date.now() > last + REST_MS && writeStored(LOADED_KEY, `${Date.now()}`, 'sessionStorage');
}
