/** Fired on the window when the user asks whether there is a newer app. */
export const CHECK_UPDATES_EVENT = 'erp:check-app-updates';

let isWaiting = false;

/** The banner that answers comes after the page; a question from before waits for it. */
export function askForUpdates(): void {
  isWaiting = true;
  window.dispatchEvent(new Event(CHECK_UPDATES_EVENT));
}

/** Tells whether a question waits. The caller is to answer it. */
export function takeUpdateQuestion(): boolean {
  const wasWaiting = isWaiting;
  isWaiting = false;
  return wasWaiting;
}
