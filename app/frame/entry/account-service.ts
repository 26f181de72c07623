import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type StoredUser, storeSession } from '#app/foundation/session/session.ts';

/**
 * What people without a session ask of the service. Its paths, bodies and answers stand here and nowhere else.
 * Each request gives the sentence that tells why it failed, or null when it was accepted.
 */
type Failure = string | null;

type Session = { token: string; user: StoredUser };

export const SHORTEST_PASSWORD = 6;

/** Signs in and keeps the session on this device. */
export async function signIn(email: string, password: string): Promise<Failure> {
  const answer = await request<Session>('/auth/login', { json: { email, password }, isForAnswer: true, ...SIGNED_OUT });
  if (!answer.ok) return failureText(answer, "Couldn't sign you in right now. Try again in a minute.");
  return keepSession(answer.body);
}

/** Whether people can make an account themselves. */
export function useSignup() {
  return useServiceData<{ open: boolean }>('/auth/signup', SIGNED_OUT);
}

/** Makes an account, and signs in with it. */
export async function signUp(fullName: string, email: string, password: string): Promise<Failure> {
  const answer = await send<Session>('/auth/signup', { fullName, email, password });
  if (answer.ok) return keepSession(answer.body);
  // An earlier press may have made the account and lost the answer. Who knows its password is its owner.
  const mayExist = answer.isLost || answer.status === 409;
  if (mayExist && (await signIn(email, password)) === null) return null;
  return failureText(answer, "Couldn't make your account right now. Try again in a minute.");
}

/** Has a reset link sent by mail. The service accepts every address, so that nobody can find out who has an account. */
export async function requestResetLink(email: string): Promise<Failure> {
  const answer = await send('/auth/forgot-password', { email });
  return answer.ok ? null : failureText(answer, "Couldn't send the link right now. Try again in a minute.");
}

/** The tokens of reset links that were sent with a new password, and got no answer. */
const unansweredResets = new Set<string>();

/** Sets a new password with the token of a reset link, which the service accepts once. */
export async function updatePassword(token: string, password: string): Promise<Failure> {
  const answer = await send('/auth/reset-password', { token, password });
  if (answer.ok) return null;
  if (answer.isLost) unansweredResets.add(token);
  const failure = answer.isLost
    ? 'The server gave no answer.'
    : failureText(answer, "Couldn't update your password right now. Try again in a minute.");
  return unansweredResets.has(token)
    ? `${failure} Your new password may work already: try to sign in with it.`
    : failure;
}

/** A 401 here is a wrong password, not the end of a session. */
const SIGNED_OUT = { anonymous: true, on401: 'refuse' } as const;

function send<Body>(path: string, json: unknown): Promise<Answer<Body>> {
  return request<Body>(path, { json, ...SIGNED_OUT });
}

function keepSession(session: Partial<Session> | null): Failure {
  const { token, user } = session ?? {};
  // The frame would find nobody signed in, and lead back here without a word.
  if (!token || !user?.email || !user.role) {
    return "The server accepted this, but didn't say who you are. Try to sign in again in a minute, or tell your administrator.";
  }
  if (storeSession(token, user)) return null;
  return "This browser doesn't keep the sign-in, because it stores nothing for this page. Leave private browsing, or allow this page to store data, and sign in again.";
}
