import { useEffect, useSyncExternalStore } from 'react';
import { checkForUpdate, latestRelease, startUpdate, type UpdateCheck } from './app-update.ts';
import { DOWNLOADING_MESSAGE, LATEST_MESSAGE, outcomeMessage, type UpdateMessage } from './app-update-messages.ts';
import { CHECK_UPDATES_EVENT, takeUpdateQuestion } from './check-updates-event.ts';

const CLOSED_KEY = 'erp-app-update-dismissed';

type UpdateState = {
  found: UpdateCheck | null;
  isShown: boolean;
  isUpdating: boolean;
  message: UpdateMessage | null;
};

/** Outlives the page, each of which has a banner of its own: an update runs on while the user opens another. */
let state: UpdateState = { found: null, isShown: false, isUpdating: false, message: null };
const readers = new Set<() => void>();

function change(news: Partial<UpdateState>): void {
  state = { ...state, ...news };
  for (const onChange of readers) onChange();
}

/** What the banner shows. Looks for an update at the start, when the app comes back, and when the user asks. */
export function useAppUpdate(): UpdateState {
  useEffect(() => {
    const checkQuietly = () => check(false);
    const checkAsAsked = () => {
      takeUpdateQuestion();
      check(true);
    };
    check(takeUpdateQuestion());
    document.addEventListener('resume', checkQuietly);
    window.addEventListener(CHECK_UPDATES_EVENT, checkAsAsked);
    return () => {
      document.removeEventListener('resume', checkQuietly);
      window.removeEventListener(CHECK_UPDATES_EVENT, checkAsAsked);
    };
  }, []);

  return useSyncExternalStore(subscribe, () => state);
}

async function check(isAsked: boolean): Promise<void> {
  const found = await checkForUpdate();
  if (found.status === 'not-app') return;
  change({ found });
  if (found.status === 'latest') change(isAsked ? { isShown: true, message: LATEST_MESSAGE } : { isShown: false });
  else if (isAsked) change({ isShown: true, message: null });
  else if (sessionStorage.getItem(CLOSED_KEY) !== String(latestRelease.versionCode)) change({ isShown: true });
  // The banner stands at the top of the page, perhaps far above what the user looks at.
  if (isAsked) window.scrollTo({ top: 0 });
}

export async function update(): Promise<void> {
  const { found, isUpdating } = state;
  if (found?.status !== 'available' || isUpdating) return;
  change({ isUpdating: true, message: DOWNLOADING_MESSAGE });
  const outcome = await startUpdate(found.installed);
  change({ isUpdating: false, message: outcomeMessage(outcome) });
}

/** Until the app is started again, or there is a newer release, or the user asks. */
export function closeBanner(): void {
  sessionStorage.setItem(CLOSED_KEY, String(latestRelease.versionCode));
  change({ isShown: false, message: null });
}

function subscribe(onChange: () => void): () => void {
  readers.add(onChange);
  return () => readers.delete(onChange);
}
