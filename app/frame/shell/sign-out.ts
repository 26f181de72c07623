import { clearAuth, SIGN_OUT_EVENT } from '#app/foundation/session/session.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { letWindowGo } from '#app/foundation/ui/page/let-window-go.ts';
import { heldTexts } from '#app/foundation/ui/unsaved/hold-window.ts';
import { lastingTextsStore } from '#app/foundation/ui/unsaved/lasting-texts-store.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';

/** Ends the session on the user's wish. /login is loaded afresh, so that nothing of the old user stays in memory. */
export async function signOut(): Promise<void> {
  // Typed on any page, and perhaps days ago.
  const stores = [lastingTextsStore('localStorage'), lastingTextsStore('sessionStorage')];
  const typed = stores.flatMap(({ read }) => Object.values(read()).map(({ loss }) => loss));
  const lost = [heldTexts(), ...typed].filter(Boolean).join('\n');
  // The browser would ask too late: who then stays would be signed out already.
  if (lost && !(await askQuestion(lost, { title: 'Sign out all the same?', yes: 'Sign out', danger: true }))) return;
  if (!(await mayLeave('Sign out'))) return;
  letWindowGo();
  window.dispatchEvent(new Event(SIGN_OUT_EVENT));
  for (const { write } of stores) write({});
  clearAuth();
  window.location.replace('/login');
}
