import { lastingStates } from '#app/foundation/service/lasting-state.ts';
import { isRequesting, isWriting } from '#app/foundation/service/request.ts';
import { getSessionTrouble } from '#app/foundation/session/page-session.ts';
import { askQuestion, getMessageBoxes, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { getProblems } from '#app/foundation/ui/messages/problems.ts';
import { letWindowGo } from '#app/foundation/ui/page/let-window-go.ts';
import { hasTypedText } from '#app/foundation/ui/page/typing.ts';
import { heldTexts } from '#app/foundation/ui/unsaved/hold-window.ts';
import { unsavedTexts } from '#app/foundation/ui/unsaved/unsaved-work.ts';
import { findVersion } from './find-version.ts';

/** The longest wait for what is on its way to end. */
const PATIENCE_MS = 3000;

/** Whether anything outlives its page, but no load of the product: a run, a write, how it went, a text to come back to. */
export function isAnythingLasting(): boolean {
  return (
    heldTexts() !== '' ||
    isRequesting() ||
    isWriting() ||
    getSessionTrouble() !== null ||
    getMessageBoxes().length > 0 ||
    getProblems().some(({ kind }) => kind !== 'page') ||
    lastingStates.some(({ get, atFirst }) => contentOf(get()) !== contentOf(atFirst))
  );
}

/** What a load would take away, also of the open page, in words; empty where nothing would go. */
export async function whatWouldGo(): Promise<string> {
  for (let waited = 0; isRequesting() && !heldTexts() && waited < PATIENCE_MS; waited += 100) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  const typed = unsavedTexts() || (hasTypedText() ? "What you typed hasn't been saved yet." : '');
  const texts = [typed, heldTexts()].filter(Boolean).join('\n');
  return texts || (isAnythingLasting() ? 'Something is still under way, or waits for you on another page.' : '');
}

/** For a press on something that only the new version has, with what the load would take away. */
export async function askToLoad(lost: string): Promise<void> {
  const text = lost || 'This part of the page comes with it.';
  const options = { title: 'Load the new version now?', yes: 'Load now', no: 'Not now', danger: lost !== '' };
  if (await askQuestion(text, options)) await loadNow();
}

/** For a press, some time after the server was asked: without it, the working page would be gone for nothing. */
export async function loadNow(): Promise<void> {
  if (await findVersion()) loadAnew();
  else showMessage("The server can't be reached at the moment. Please try again later.");
}

/**
 * Where nothing would go, or for who has agreed to lose it: the browser needn't ask once more. What is unsaved stays noted,
 * since a long form keeps it as its page goes, and has it back in the new version.
 */
export function loadAnew(): void {
  letWindowGo();
  window.location.reload();
}

/** What was emptied again holds nothing. */
function contentOf(state: unknown): string | undefined {
  return JSON.stringify(state, (_, value) => (value instanceof Set ? [...value] : value || undefined));
}
