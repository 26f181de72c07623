import { writeFailureText } from '#app/foundation/service/api.ts';
import type { FailedAnswer } from '#app/foundation/service/request.ts';

export type Around = {
  /** Reads anew what shows the change. */
  reload: () => unknown;
  onError: OnError;
  /** Names what is changed; see `OnError`. */
  what?: string;
};

/**
 * Takes the sentence for the page's error box; null empties it. `what` names what was done, for whoever has gone on to
 * another page.
 */
export type OnError = (sentence: string | null, what?: string) => void;

/** Shows what came of a change, and tells whether it was done. Ends when that is on the screen. */
export async function settleChange(
  answer: { ok: true } | FailedAnswer,
  { reload, onError, what }: Around,
): Promise<boolean> {
  onError(answer.ok ? null : changeFailure(answer), what);
  // A refusal may mean that a colleague was first, which the list then shows.
  if (answer.ok || answer.status !== null || answer.isLost) await reload();
  return answer.ok;
}

export function changeFailure(answer: FailedAnswer): string {
  return (answer.status === 401 && answer.message) || writeFailureText(answer);
}
