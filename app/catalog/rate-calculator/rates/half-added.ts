import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

/**
 * Whether a rate stands typed in its boxes and was never added to its list. The person is led back to it then: a save would
 * seem to take it along.
 */
export function tellHalfAdded(tab: HTMLElement | null): boolean {
  const boxes = tab?.querySelectorAll<HTMLInputElement>('form input:not(:placeholder-shown)') ?? [];
  const typed = [...boxes].find(isDrawn);
  if (!typed) return false;
  // The message gives the focus back.
  typed.focus();
  showMessage('Nothing was saved yet: this rate isn\'t in its list. Press "+ Add" or empty its boxes, then save.');
  return true;
}
