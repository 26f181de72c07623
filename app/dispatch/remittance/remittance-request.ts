import {
  type Answer,
  type FailedAnswer,
  failureText,
  type RequestOptions,
  request,
} from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/** What the page's loads and decisions do on a 401. Its uploads take that as a refusal like any other. */
export const OPENS_LOGIN = { on401: 'open-login' } as const;

export function remittanceRequest<Body = unknown>(path: string, options: RequestOptions = {}): Promise<Answer<Body>> {
  return request<Body>(path, { ...options, ...OPENS_LOGIN });
}

/** Why it failed: in the service's words, by its status text, or else `otherwise`. */
export function refusalText(refusal: FailedAnswer, otherwise: string): string {
  // "HTTP 502" only stands for a status without a text.
  const statusText = refusal.statusText === `HTTP ${refusal.status}` ? '' : refusal.statusText;
  return failureText(refusal, statusText || otherwise);
}

/** Says why a decision failed, unless the person has to sign in anyway. */
export async function tellRefusal(refusal: FailedAnswer, otherwise: string): Promise<void> {
  if (refusal.status !== 401) await showMessage(refusalText(refusal, otherwise));
}
