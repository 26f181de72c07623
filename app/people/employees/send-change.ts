import { writeFailureText } from '#app/foundation/service/api.ts';
import { type FailedAnswer, type RequestOptions, request } from '#app/foundation/service/request.ts';

type Around = {
  /** Reads anew what shows the change. */
  reload: () => unknown;
  /** Takes the sentence for the page's error box. */
  onFail: (sentence: string) => void;
};

/** Sends a change, whose answer may be empty, and tells whether it was done. Ends when the change is on the screen. */
export async function sendChange(path: string, options: RequestOptions, { reload, onFail }: Around): Promise<boolean> {
  const answer = await request(path, options);
  if (answer.ok || answer.isLost) await reload();
  if (!answer.ok) onFail(changeFailure(answer));
  return answer.ok;
}

export function changeFailure(answer: FailedAnswer): string {
  return (answer.status === 401 && answer.message) || writeFailureText(answer);
}
