import { request, withLostWarning } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';

/** Why something failed, in words for the person. The session's end opens /login by itself. */
type SupportFailure = { text: string; isLost: boolean };

/** Asks the help desk. Writes once. */
export async function supportRequest<Body>(
  path: string,
  json?: unknown,
): Promise<{ ok: true; body: Partial<Body> } | ({ ok: false } & SupportFailure)> {
  const answer = await request<Partial<Body> | null>(`/support${path}`, { json, on401: 'open-login' });
  if (answer.ok) return { ok: true, body: answer.body ?? {} };
  return { ok: false, isLost: answer.isLost, text: supportErrorText(answer) };
}

export function supportErrorText({
  status,
  body,
  isLost = false,
}: {
  status: number | null;
  body?: unknown;
  isLost?: boolean;
}): string {
  if (isLost) return withLostWarning('The server gave no answer.');
  if (status === null) return "Couldn't reach the server. Check your internet connection and try again.";
  const message = (body as { message?: unknown } | null)?.message;
  const ownText = typeof message === 'string' ? message : '';
  return ownText || "The server couldn't do that just now. Try again in a minute.";
}

/** "7 Mar, 6:05 pm" on the device's clock. */
export function formatHelpTime(instant: string): string {
  return formatDate(instant, 'short day month time', 'device');
}
