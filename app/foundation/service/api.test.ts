/*
 * Runs `apiFetch` and `apiMutate` against a stubbed `fetch` and checks what they give back, how
 * often they send and which sentence reaches `onError`. `read` and `write` wrap one call of each,
 * so that the tables can put their cases to both. The clock is faked, so the pause before a second
 * try costs no time.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { apiFetch, apiMutate, writeFailureText } from './api.ts';

const send = vi.fn<typeof fetch>();
const onError = vi.fn<(sentence: string) => void>();
/**
 * The stubbed window holds this very object, so a redirect shows as a changed `href`. `beforeEach`
 * doesn't reset it.
 */
const location = { href: '/orders' };

beforeEach(() => {
  vi.useFakeTimers();
  send.mockReset();
  onError.mockReset();
  vi.stubGlobal('fetch', send);
  vi.stubGlobal('window', { location });
});

const read = () => apiFetch('/orders', {}, onError);
const write = () => apiMutate('/orders', 'POST', { size: 'A4' }, onError);

test('a read that fails once and then answers gives its data after 800 ms without a word', async () => {
  send.mockRejectedValueOnce(new TypeError('Failed to fetch')).mockResolvedValueOnce(Response.json([7]));
  // Not awaited yet: the second try waits on the faked clock, which moves only when the test moves
  // it.
  const data = read();
  await vi.advanceTimersByTimeAsync(799);
  expect(send).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(await data).toEqual([7]);
  expect(onError).not.toHaveBeenCalled();
});

test.each([
  [read, 2, "Couldn't reach the server. Check your internet connection and try again. (Details: TypeError: No route)"],
  [write, 1, 'Request failed: TypeError: No route. Check your internet connection and try again.'],
])('with the network down, %o asks %i times and says so once', async (ask, times, sentence) => {
  send.mockRejectedValue(new TypeError('No route'));
  const data = ask();
  await vi.runAllTimersAsync();
  expect(await data).toBeNull();
  expect(send).toHaveBeenCalledTimes(times);
  // Compares the whole list of calls, so a second sentence would fail the test as well as a wrong
  // one.
  expect(onError.mock.calls).toEqual([[sentence]]);
});

const cannotLoad = (details: string) => `Couldn't load this right now. Try again in a minute. (Details: ${details})`;

// A read shows the service's message as its main text only if it is a single text and the status
// is below 500: the 404 does, while the list at 400 and the message at 503 go into the details. A
// write puts the message straight into its sentence. Where the body isn't JSON, both name the
// status.
test.each([
  [read, 404, { message: 'No such order' }, "Couldn't load this: No such order"],
  [read, 400, { message: ['No size', 'No date'] }, cannotLoad('No size,No date')],
  [read, 503, { message: 'Restarting' }, cannotLoad('Restarting')],
  [read, 503, 'not JSON', cannotLoad('HTTP 503')],
  [write, 422, { message: 'Too late' }, 'Action failed: Too late'],
  [write, 400, { message: ['No size', 'No date'] }, 'Action failed: No size,No date'],
  [write, 500, 'not JSON', 'Action failed: HTTP 500'],
])('%o answered %i with %j says: %s', async (ask, status, body, sentence) => {
  send.mockResolvedValue(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }));
  expect(await ask()).toBeNull();
  // Holds for reads at 503 too: their second try is for a request that got no answer, not for a
  // refusal.
  expect(send).toHaveBeenCalledTimes(1);
  expect(onError.mock.calls).toEqual([[sentence]]);
});

test('an accepted write without an answer gives null without a word', async () => {
  send.mockResolvedValue(new Response(null, { status: 204 }));
  expect(await write()).toBeNull();
  expect(onError).not.toHaveBeenCalled();
});

test.each([read, write])('a 401 opens /login and says nothing', async (ask) => {
  // The row before has left `/login` here, which would let this one pass without any redirect.
  location.href = '/orders';
  send.mockResolvedValue(Response.json({ message: 'Expired' }, { status: 401 }));
  expect(await ask()).toBeNull();
  expect(location.href).toBe('/login');
  expect(onError).not.toHaveBeenCalled();
});

test('a write that may have arrived asks for no second try, and one that was held back says why', () => {
  // No status in either case. `writeFailureText` returns a message as it stands, so the text must
  // be empty here for the first case to get as far as its `failure`.
  const answer = { ok: false, status: null, body: null, message: '', statusText: '' } as const;
  expect(writeFailureText({ ...answer, isLost: true, failure: new TypeError('No route') })).toBe(
    'The server gave no answer. It may have been saved all the same. Check before you send it again.',
  );
  expect(writeFailureText({ ...answer, isLost: false, message: 'Nothing was sent.' })).toBe('Nothing was sent.');
});
