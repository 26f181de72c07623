import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { wantedPath } from '#app/foundation/ui/page/wanted-path.ts';
import { showMessage } from './message-box.ts';

/**
 * Says why a write failed. Of a service out of reach the bars at the edge of the page tell already, but what may have
 * been saved all the same is said here too, and why nothing was sent. `title` names what was done, for whoever has gone on.
 */
export async function showFailure(answer: FailedAnswer, otherwise: string, title?: string): Promise<void> {
  const text = failureBesideBars(answer, otherwise);
  if (text) await showMessage(text, { title });
}

/** The same for a screen with a place of its own for it; empty where the bars tell enough. */
export function failureBesideBars(answer: FailedAnswer, otherwise: string): string {
  const isToldByBars = answer.status === null && !answer.isLost && !answer.message;
  return isToldByBars ? '' : failureText(answer, otherwise);
}

/**
 * For a press of which the screen says nothing when it fails, since what is listed there, or a bar, tells enough. Whoever
 * has gone on to another page or tab by then is told:
 *
 *     const tellIfGone = watchPage(`Payment of ${vendorName}`);
 *     const answer = await sendChoice(path);
 *     tellIfGone(answer);
 */
export function watchPage(title: string | undefined): (answer: { ok: true } | FailedAnswer | null) => void {
  const path = wantedPath();
  const tabs = [...document.querySelectorAll(OPEN_TAB)];
  return (answer) => {
    const isGone = wantedPath() !== path || !tabs.every((tab) => tab.matches(OPEN_TAB));
    if (isGone && answer && !answer.ok) showMessage(failureText(answer, 'It was refused.'), { title });
  };
}

const OPEN_TAB = '[role=tab][aria-selected=true]';
