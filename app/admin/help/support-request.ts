import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';

/** Asks the help desk. The session's end opens /login by itself. */
export function supportRequest<Body>(path: string, json?: unknown): Promise<Answer<Partial<Body> | null>> {
  return request(`/support${path}`, { json, on401: 'open-login' });
}

/** Why something failed, in words for the person. */
export function supportErrorText({
  status,
  body,
  isLost = false,
}: {
  status: number | null;
  body?: unknown;
  isLost?: boolean;
}): string {
  if (isLost) return failureText({ status, message: '', isLost }, '');
  const message = (body as { message?: unknown } | null)?.message;
  if (typeof message === 'string' && message) return message;
  return status === null
    ? "Couldn't reach the server. Check your internet connection and try again."
    : "The server couldn't do that just now. Try again in a minute.";
}

/** "7 Mar, 6:05 pm" on the device's clock. */
export function formatHelpTime(instant: string): string {
  return formatDate(instant, 'short day month time', 'device');
}
