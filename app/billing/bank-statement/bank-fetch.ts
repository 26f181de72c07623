import {
  type Answer,
  type FailedAnswer,
  failureText,
  type RequestOptions,
  request,
} from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { hasUnsavedWork } from '#app/foundation/ui/unsaved/unsaved-work.ts';

/** Without a valid session this page opens /login and keeps what it knows of the person, so that "Back" returns here. */
export const OPENS_LOGIN = { on401: 'open-login' } as const;

export function askBank<Body>(path: string, options: RequestOptions): Promise<Answer<Body>> {
  return request(`/bank-statement/${path}`, { ...OPENS_LOGIN, ...options });
}

/** Sends a decision of this page and tells why it was refused, or else `otherwise`. `title` names what was done. */
export async function sendToBank<Body>(
  path: string,
  options: RequestOptions,
  otherwise: string,
  title?: string,
): Promise<Answer<Body | null>> {
  const answer = await askBank<Body | null>(path, options);
  if (!answer.ok) await tellRefusal(answer, otherwise, title);
  return answer;
}

/** Says nothing where the page gives way to /login. Beside what is typed it stays. */
export async function tellRefusal(answer: FailedAnswer, otherwise: string, title?: string): Promise<void> {
  if (answer.status !== 401 || hasUnsavedWork()) await showMessage(failureText(answer, otherwise), { title });
}
