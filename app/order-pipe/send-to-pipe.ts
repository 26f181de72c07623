import { writeFailureText } from '#app/foundation/service/api.ts';
import { failureText, request } from '#app/foundation/service/request.ts';

export type Sent<Body> =
  | { ok: true; body: Body }
  | {
      ok: false;
      /** What to say of it; empty when the session is over. */
      text: string;
      /** It may be done all the same: read anew what would show it. */
      isLost: boolean;
      /** The service has said no, perhaps because somebody else was quicker. */
      isRefused: boolean;
    };

/** Sends a write of the order pipe. The service confirms each with a body, and without one it isn't known to be done. */
export async function sendToPipe<Body>(path: string, method: string, json: unknown): Promise<Sent<Body>> {
  const answer = await request<Body | null>(path, { method, json });
  if (answer.ok) {
    if (answer.body !== null) return { ok: true, body: answer.body };
    return { ok: false, text: failureText(UNCONFIRMED, ''), isLost: true, isRefused: false };
  }
  const { status, isLost } = answer;
  return {
    ok: false,
    text: status === 401 ? '' : writeFailureText(answer),
    isLost,
    isRefused: status !== null && status < 500,
  };
}

const UNCONFIRMED = { status: null, message: '', isLost: true };
