import { useEffect, useEffectEvent, useState } from 'react';
import { getStoredUser, SIGN_OUT_EVENT } from '#app/foundation/session/session.ts';
import { parseStored, readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';
import { unsavedTexts } from './unsaved-work.ts';
import { mayLeave } from './use-leave-guard.ts';

type KeptWorkOptions<Work> = {
  name: string;
  /** All that was typed, and with it what was sent and may have arrived; null where there is nothing to keep. */
  getWork: () => Work | null;
  /** Gets it when the same person opens the form again. */
  takeBack: (work: Work) => void;
  empty: () => void;
};

/**
 * Lets a long form, which has a `useLeaveGuard`, outlive the process of its page. While a call or the camera is in front,
 * Android may end the app for want of memory, and a browser its tab; neither asks anybody. Gives what empties the form, for
 * `KeptNotice`, while it holds what was typed before.
 */
export function useKeptWork<Work>({ name, getWork, takeBack, empty }: KeptWorkOptions<Work>) {
  const [isBack, setIsBack] = useState(false);
  // A form that is saved, and leads on with a full load of the next page, has nothing unsaved any more.
  const getLatest = useEffectEvent(() => unsavedTexts() && getWork());
  const give = useEffectEvent((work: Work) => {
    takeBack(work);
    setIsBack(true);
  });
  useEffect(() => {
    // Another tab may sign somebody else in meanwhile.
    const key = `begun_${name}:${getStoredUser()?.id}`;
    const write = (work: unknown) => writeStored(key, work ? JSON.stringify(work) : '', area());
    const kept = parseStored(readStored(key, area())) as Work | null;
    // What a newer version can't draw must not come back for ever.
    write(null);
    if (kept) give(kept);
    const listening = new AbortController();
    // An app may go to the background without its page being hidden.
    for (const event of ['visibilitychange', 'pause']) {
      document.addEventListener(event, () => write(getLatest()), listening);
    }
    const forget = () => {
      listening.abort();
      write(null);
    };
    window.addEventListener(SIGN_OUT_EVENT, forget, listening);
    return forget;
  }, [name]);
  const startAnew = async () => {
    if (!(await mayLeave('Discard'))) return;
    empty();
    setIsBack(false);
  };
  return isBack ? startAnew : null;
}

/** The app has one page at a time, and starts without the storage of its last one. Each tab of a browser has its own work. */
const area = () => ('androidBridge' in window ? 'localStorage' : 'sessionStorage');
