import { type Answer, failureText, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';

/** Without a valid session this page opens /login and keeps what it knows of the person, so that "Back" returns here. */
export const OPENS_LOGIN = { on401: 'open-login' } as const;

/** Sends a decision of this page and tells why it was refused, or else `otherwise`. */
export async function sendToBank<Body>(
  path: string,
  options: RequestOptions,
  otherwise: string,
): Promise<Answer<Body | null>> {
  const answer = await request<Body | null>(`/bank-statement/${path}`, { ...OPENS_LOGIN, ...options });
  if (!answer.ok && answer.status !== 401) await showMessage(failureText(answer, otherwise));
  return answer;
}
