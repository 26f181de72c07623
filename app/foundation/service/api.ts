import { errorMessage, failureText, type RequestOptions, request } from './request.ts';

/**
 * The two helpers of screens that only need data or nothing: a failure gives null and, except when the session
 * is over, one ready sentence to `onError`. A screen that must know whether a write was accepted uses `request`.
 */
type OnError = (sentence: string) => void;

/** Reads JSON; tries once more when the service can't be reached. */
export async function apiFetch<Body>(
  path: string,
  options: Pick<RequestOptions, 'method' | 'json' | 'headers' | 'signal'> = {},
  onError?: OnError,
): Promise<Body | null> {
  const answer = await request<Body>(path, { ...options, read: 'json', attempts: 2 });
  if (answer.ok) return answer.body;
  if (answer.status === 401) return null;

  if (answer.failure !== undefined) {
    const details = describeFetchError(answer.failure);
    onError?.(`Couldn't reach the server. Check your internet connection and try again. (Details: ${details})`);
    return null;
  }
  const ownText = (answer.body as { message?: unknown } | null)?.message;
  if (answer.status !== null && answer.status < 500 && typeof ownText === 'string' && ownText) {
    onError?.(`Couldn't load this: ${ownText}`);
  } else {
    onError?.(`Couldn't load this right now. Try again in a minute. (Details: ${refusalDetails(answer)})`);
  }
  return null;
}

/** Writes once, never twice. An accepted write with an empty answer gives null too. */
export async function apiMutate<Body>(
  path: string,
  method: string,
  body?: unknown,
  onError?: OnError,
): Promise<Body | null> {
  const answer = await request<Body>(path, { method, json: body });
  if (answer.ok) return answer.body;
  if (answer.status === 401) return null;

  if (answer.failure !== undefined) {
    const details = describeFetchError(answer.failure);
    onError?.(failureText(answer, '', `Request failed: ${details}. Check your internet connection and try again.`));
  } else {
    onError?.(`Action failed: ${refusalDetails(answer)}`);
  }
  return null;
}

export function describeFetchError(failure: unknown): string {
  return failure instanceof Error ? `${failure.name}: ${failure.message}` : String(failure);
}

function refusalDetails(answer: { status: number | null; body: unknown }): string {
  return errorMessage(answer.body, ',') || `HTTP ${answer.status}`;
}
