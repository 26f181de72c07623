import { writeFailureText } from '#app/foundation/service/api.ts';
import { type Answer, type FailedAnswer, type RequestOptions, request } from '#app/foundation/service/request.ts';

/**
 * Sends a write of the order pipe. The service confirms each with a body: without one it counts as done only where
 * `wasDone` finds it, and has a null body then.
 */
export async function sendToPipe<Body>(path: string, options: RequestOptions): Promise<Answer<Body | null>> {
  let isFound = false;
  const wasDone = async () => {
    isFound = (await options.wasDone?.()) === true;
    return isFound;
  };
  const answer = await request<Body | null>(path, { ...options, wasDone });
  if (!answer.ok || answer.body !== null || isFound || (await wasDone())) return answer;
  return { ok: false, status: null, body: null, message: '', statusText: '', isLost: true, failure: UNCONFIRMED };
}

const UNCONFIRMED = new Error('The answer was empty');

/** Beside unsaved work, a session that has ended tells how to go on. */
export function pipeFailureText(answer: FailedAnswer): string {
  return answer.status === 401 ? answer.message : writeFailureText(answer);
}

/** The service has said no, perhaps because somebody else was quicker. */
export function isRefusal({ status }: FailedAnswer): boolean {
  return status !== null && status < 500;
}
