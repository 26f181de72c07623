import { errorMessage, type FailedAnswer, failureText, type RequestOptions, request } from './request.ts';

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
  const answer = await request<Body>(path, { ...options, isForAnswer: true, attempts: 2 });
  if (answer.ok) return answer.body;
  if (answer.status !== 401) onError?.(loadFailureText(answer));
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
  if (answer.status !== 401) onError?.(writeFailureText(answer));
  return null;
}

/** For a screen that loads with `useServiceData` and says what `apiFetch` does. */
export function loadFailureText({ status, body, failure }: Pick<FailedAnswer, 'status' | 'body' | 'failure'>): string {
  if (failure !== undefined) {
    const details = describeFetchError(failure);
    return `Couldn't reach the server. Check your internet connection and try again. (Details: ${details})`;
  }
  const ownText = (body as { message?: unknown } | null)?.message;
  return status !== null && status < 500 && typeof ownText === 'string' && ownText
    ? `Couldn't load this: ${ownText}`
    : `Couldn't load this right now. Try again in a minute. (Details: ${refusalDetails({ status, body })})`;
}

/** For a screen that sends with `request` and says what `apiMutate` does. */
export function writeFailureText(answer: FailedAnswer): string {
  // What was held back says itself why.
  if (answer.status === null && answer.message) return answer.message;
  if (answer.failure === undefined) return `Action failed: ${refusalDetails(answer)}`;
  const details = describeFetchError(answer.failure);
  return failureText(answer, '', `Request failed: ${details}. Check your internet connection and try again.`);
}

export function describeFetchError(failure: unknown): string {
  return failure instanceof Error ? `${failure.name}: ${failure.message}` : String(failure);
}

function refusalDetails(answer: { status: number | null; body: unknown }): string {
  return errorMessage(answer.body, ',') || `HTTP ${answer.status}`;
}
