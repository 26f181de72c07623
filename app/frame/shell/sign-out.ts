import { clearAuth } from '#app/foundation/session/session.ts';
import { mayLeave } from '#app/foundation/ui/use-leave-guard.ts';

/** Ends the session on the user's wish. /login is loaded afresh, so that nothing of the old user stays in memory. */
export async function signOut(): Promise<void> {
  if (!(await mayLeave('Sign out'))) return;
  clearAuth();
  window.location.replace('/login');
}
