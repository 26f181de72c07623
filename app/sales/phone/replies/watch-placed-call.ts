import { loadCallManager } from '#app/foundation/native/load-call-manager.ts';
import { isPageVisible } from '#app/foundation/native/watch-app-return.ts';
import {
  findPlacedCall,
  KEYPAD_DIALED_EVENT,
  logStart,
  type PendingKeypadCall,
  readPendingCall,
  readRepliedCalls,
  removePendingCall,
} from './pending-call.ts';
import type { ReplyTarget } from './reply-target.ts';

/** A call that is over, and whom it was with. */
export type ReplyCall = ReplyTarget & { phone: string; startedAt: number; durationSec: number };

type Watch = {
  resolve: (phone: string) => Promise<ReplyTarget | null>;
  /** A call is being asked about already. */
  isAsking: () => boolean;
  onFound: (call: ReplyCall) => void;
};

const ASKED_FOR_MS = 2 * 60 * 60_000;
const INTERVAL_MS = 15_000;
/** The phone writes its log a while after the call is over. */
const LOG_WAIT_MS = 20_000;
const LOG_STEP_MS = 400;
const MAX_ENTRIES = 50;

/** Looks for the placed call in the phone's log whenever its user is back. Gives what ends the watch. */
export function watchPlacedCall({ resolve, isAsking, onFound }: Watch): () => void {
  let isOver = false;
  let isRunning = false;
  let runsAgain = false;
  /** Whose number the pending call's is; undefined when the service couldn't say. */
  let owner: { at: number; target: Promise<ReplyTarget | null | undefined> } | null = null;

  const askOwner = ({ phone, at }: PendingKeypadCall) => {
    if (owner?.at === at) return owner.target;
    const target = resolve(phone).catch(() => {
      // The next look asks again.
      if (owner?.at === at) owner = null;
      return undefined;
    });
    owner = { at, target };
    return target;
  };

  const look = async (wait: number): Promise<void> => {
    const pending = isPageVisible() ? readPendingCall() : null;
    if (!pending) return;
    const { phone, at } = pending;
    const isThisCall = (call: PendingKeypadCall) => call.at === at;
    if (Date.now() - at > ASKED_FOR_MS) return removePendingCall(isThisCall);

    const asked = askOwner(pending);
    const deadline = Date.now() + wait;
    const isLatest = () => !isOver && readPendingCall()?.at === at;
    const findEntry = async () => {
      const manager = await loadCallManager();
      const log = (await manager?.getRecentCallLogs(MAX_ENTRIES, logStart(pending))) ?? [];
      return findPlacedCall(log, pending, readRepliedCalls());
    };
    let entry = isLatest() ? await findEntry() : undefined;
    while (!entry) {
      if (!isLatest() || Date.now() + LOG_STEP_MS > deadline) return;
      await new Promise((done) => setTimeout(done, LOG_STEP_MS));
      if (!isLatest()) return;
      entry = await findEntry();
    }
    const target = await asked;
    if (!isLatest() || target === undefined) return;
    if (target === null) return removePendingCall(isThisCall);
    const durationSec = Math.max(0, Math.floor(Number(entry.duration)) || 0);
    const name = target.name ?? (entry.name?.trim() || null);
    onFound({ ...target, name, phone, startedAt: entry.date, durationSec });
  };

  const check = async (wait: number): Promise<void> => {
    if (isAsking()) return;
    runsAgain = isRunning;
    if (isRunning) return;
    isRunning = true;
    await look(wait);
    while (runsAgain && !isOver && !isAsking()) {
      runsAgain = false;
      await look(LOG_WAIT_MS);
    }
    isRunning = false;
  };

  const checkOnReturn = () => {
    if (isPageVisible()) check(LOG_WAIT_MS);
  };
  const onDialed = () => {
    const pending = readPendingCall();
    if (pending) askOwner(pending);
  };
  check(LOG_WAIT_MS);
  // A look that is under way needs no other after it: each would last until the next one is due.
  const interval = setInterval(() => !isRunning && readPendingCall() && check(0), INTERVAL_MS);
  document.addEventListener('visibilitychange', checkOnReturn);
  document.addEventListener('resume', checkOnReturn);
  window.addEventListener(KEYPAD_DIALED_EVENT, onDialed);
  return () => {
    isOver = true;
    clearInterval(interval);
    document.removeEventListener('visibilitychange', checkOnReturn);
    document.removeEventListener('resume', checkOnReturn);
    window.removeEventListener(KEYPAD_DIALED_EVENT, onDialed);
  };
}
