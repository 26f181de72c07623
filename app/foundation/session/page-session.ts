import { useSyncExternalStore } from 'react';
import { hasUnsavedWork } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { clearAuth, nameOfUser, resolveSessionUser, SESSION_KEYS, type StoredUser } from './session.ts';

/*
 * A page lives all day. Meanwhile its session may end, and another tab may sign somebody else in. The page goes on
 * showing whom it was opened for, keeps what was typed, and sends nothing as anybody else.
 */

/** Null while all is well. */
export type SessionTrouble = 'signed-out' | 'someone-else' | null;

const SIGNED_OUT = "You're signed out. Sign in again, then try this once more: what you typed is still here.";

let shown: StoredUser | null = null;
/** When the service took the stored session for none. */
let refusedAt: number | null = null;
/** When somebody signed in or out last, as far as the page knows. */
let renewedAt = 0;
const readers = new Set<() => void>();

/** Whom a page shows that opens now: the signed-in user, or who that was when somebody else has signed in since. */
export function openForUser(): StoredUser | null {
  const user = resolveSessionUser();
  if (!user || !isSomeoneElse(user)) shown = user;
  return shown;
}

/** Whom the open page shows. */
export function getPageUser(): StoredUser | null {
  return shown;
}

export function getSessionTrouble(): SessionTrouble {
  if (!shown) return null;
  const user = resolveSessionUser();
  if (user && isSomeoneElse(user)) return 'someone-else';
  return refusedAt !== null || !user ? 'signed-out' : null;
}

/** The same on a page that follows it, also what other tabs do to the session. */
export function useSessionTrouble(): SessionTrouble {
  return useSyncExternalStore(subscribeSession, getSessionTrouble, () => null);
}

function subscribeSession(onChange: () => void): () => void {
  const follow = ({ key }: StorageEvent) => {
    if (key === null || SESSION_KEYS.includes(key)) recheckSession();
  };
  readers.add(onChange);
  window.addEventListener('storage', follow);
  return () => {
    readers.delete(onChange);
    window.removeEventListener('storage', follow);
  };
}

/**
 * After a sign-in or sign-out, wherever that was. A page whose user isn't signed in any more loads again, so that nobody
 * else finds their records on it, unless that would cost them work.
 */
export function recheckSession(): void {
  refusedAt = null;
  renewedAt = performance.now();
  if (getSessionTrouble() && !hasUnsavedWork()) window.location.reload();
  tellReaders();
}

/** Why the page may send nothing in the name of its user, if so. */
export function findObstacle(): string | null {
  if (getSessionTrouble() !== 'someone-else') return null;
  recheckSession();
  return `Nothing was sent: ${nameOfUser(resolveSessionUser())} is signed in now, and this page is ${nameOfUser(shown)}'s.`;
}

/**
 * Draws from an answer what it means for the session. A 401 ends it and loads /login afresh, so that nothing of the old
 * user stays. Beside unsaved work the page stays, and what is given back says why the request was refused.
 */
export function followStatus(
  status: number,
  { on401, sentAt }: { on401: 'end-session' | 'open-login' | 'refuse'; sentAt: number },
): string | null {
  if (status !== 401) {
    // What was sent before the refusal tells nothing of what holds since.
    if (refusedAt !== null && status < 400 && sentAt > refusedAt) recheckSession();
    return null;
  }
  // The old session's end is none of the new one.
  if (sentAt < renewedAt) return null;
  const hasWork = hasUnsavedWork();
  if (on401 !== 'refuse' && !hasWork) {
    if (on401 === 'end-session') clearAuth();
    window.location.href = '/login';
    return null;
  }
  refusedAt = performance.now();
  tellReaders();
  return hasWork ? SIGNED_OUT : null;
}

function isSomeoneElse({ email }: StoredUser): boolean {
  return shown !== null && email !== shown.email;
}

function tellReaders(): void {
  for (const onChange of readers) onChange();
}
