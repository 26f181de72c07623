import { clearAuth } from '#app/foundation/session/session.ts';

/** Ends the session on the user's wish. /login is loaded afresh, so that nothing of the old user stays in memory. */
export function signOut(): void {
  clearAuth();
  window.location.replace('/login');
}
