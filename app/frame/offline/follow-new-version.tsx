import { useContext, useEffect, useRef } from 'react';
import { UNSAFE_FrameworkContext as FrameworkContext, useLocation } from 'react-router';
import { readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { newVersion } from '#app/foundation/ui/loading/new-version.ts';
import { whenGoneOn } from '#app/foundation/ui/page/gone-on.ts';
import { askToLoad, isAnythingLasting, loadAnew, whatWouldGo } from './full-load.ts';
import { LostPart } from './lost-part.tsx';
import { WaitingPage } from './waiting-page.tsx';

/** Small, and it names the list of all files, which no two versions share. The offline copy leaves it alone. */
const PAGE = '/__spa-fallback.html';
const FILE_LIST = /\/assets\/manifest-[\w-]+\.js/;

/** The longest wait for the server's word: of a press on a link, which leads on without it, and of all else. */
const PRESS_MS = 2000;
const PATIENCE_MS = 8000;

/** A tab loads itself anew once within this time, whatever the servers answer. */
const REST_MS = 60_000;
const LOADED_KEY = 'quenvale_loaded_anew';

/** Whether the open page was pressed, or typed on. */
let isTouched = false;

/** Asks for the newest version at each change of page, without holding it up. Renders nothing. */
export function FollowNewVersion(): null {
  const ownFiles = useContext(FrameworkContext)?.manifest.url;
  const { pathname } = useLocation();
  const asked = useRef(pathname);
  useEffect(() => {
    Object.assign(newVersion, { isOut: askServer(ownFiles), mayOpen, load, loadUnasked, LostPart, WaitingPage });
  }, [ownFiles]);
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

/** Several files may be missed at once: they share one answer. */
function askServer(ownFiles: string | undefined): () => Promise<boolean> {
  let asking: Promise<boolean> | null = null;
  const ask = async () => {
    const options: RequestInit = { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE_MS) };
    const page = await fetch(PAGE, options)
      .then((answer) => answer.text())
      .catch(() => '');
    const [files = ownFiles] = page.match(FILE_LIST) ?? [];
    asking = null;
    newVersion.isKnown = files !== ownFiles;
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
