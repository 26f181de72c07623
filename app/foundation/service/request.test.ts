import { beforeEach, expect, test, vi } from 'vitest';
import { getSessionTrouble, openForUser, recheckSession } from '#app/foundation/session/page-session.ts';
import { failureText, onWrite, request } from './request.ts';

const send = vi.fn<typeof fetch>();
const stored = new Map<string, string>();
const location = { href: '/orders' };

// Fake timers let a test run the wait between two tries without spending it. `mockReset` also
// drops one-time answers that a test left unused, which would otherwise go to the next one.
beforeEach(() => {
  vi.useFakeTimers();
  // Makes a new Response for each call, because a body can be read just once.
  send.mockReset().mockImplementation(async () => Response.json({ id: 7 }));
  stored.clear();
  // Two entries, so that `stored.size` tells later whether the session was kept (2) or cleared
  // (0).
  stored.set('quenvale_token', 'the-token').set('quenvale_user', '{}');
  location.href = '/orders';
  vi.stubGlobal('navigator', { onLine: true });
  const localStorage = {
    getItem: (key: string) => stored.get(key) ?? null,
    removeItem: (key: string) => stored.delete(key),
  };
  vi.stubGlobal('fetch', send);
  vi.stubGlobal('window', { localStorage, location });
});

/** What was sent last, as the browser would read it. */
function lastSent(): Request {
  const [address, options] = send.mock.lastCall ?? [];
  return new Request(address as string, options);
}

test('a request goes to the service as the signed-in user, with one slash before the path', async () => {
  expect(await request('/orders?page=1')).toEqual({ ok: true, status: 200, body: { id: 7 } });
  const sent = lastSent();
  expect([sent.method, sent.url]).toEqual(['GET', 'http://service.test/orders?page=1']);
  expect(sent.headers.get('Authorization')).toBe('Bearer the-token');
  expect(sent.headers.get('Content-Type')).toBe('application/json');
});

// `null` differs from `undefined` here: it makes the method POST and goes out as the text "null".
test('null is sent as JSON, a form with its own type, and an anonymous request without the token', async () => {
  await request('/orders', { json: null });
  expect([lastSent().method, await lastSent().text()]).toEqual(['POST', 'null']);

  const form = new FormData();
  form.set('file', new Blob(['x']), 'x.pdf');
  await request('/files', { form });
  // The boundary appears because `send` deletes its own JSON type for a form. Had that stayed, the
  // browser's type would not take its place.
  expect(lastSent().headers.get('Content-Type')).toMatch(/^multipart\/form-data; boundary=/);

  await request('/auth/login', { json: {}, anonymous: true });
  expect(lastSent().headers.has('Authorization')).toBe(false);
});

test('a write without an answer is sent exactly once, and may have been saved', async () => {
  const failure = new TypeError('Failed to fetch');
  send.mockRejectedValue(failure);
  const answer = await request('/orders', { json: { size: 'A4' } });
  // Runs whatever timer a second try would wait on, so that the count below would show it.
  await vi.runAllTimersAsync();
  expect(answer).toEqual({ ok: false, status: null, body: null, message: '', statusText: '', failure, isLost: true });
  expect(send).toHaveBeenCalledTimes(1);
});

const silence = async () => Promise.reject(new TypeError('Failed to fetch'));
const gateway = async () => new Response('<h1>Gateway Timeout</h1>', { status: 504 });

// Each row but the last meets one condition that keeps a failure from counting as lost: a read, a
// request made for its answer, an aborted signal, a gateway's answer. With `toMany` the same 504
// is thrown before `status` is set, so it ends as null and lost.
test.each<[string, typeof fetch, Parameters<typeof request>[1], { isLost: boolean; status: number | null }]>([
  ['a load', silence, {}, { isLost: false, status: null }],
  ['a price', silence, { json: {}, isForAnswer: true }, { isLost: false, status: null }],
  ['a write given up', silence, { json: {}, signal: AbortSignal.abort() }, { isLost: false, status: null }],
  ['a write that the gateway refused', gateway, { json: {} }, { isLost: false, status: 504 }],
  ['a message to many', gateway, { json: {}, toMany: true }, { isLost: true, status: null }],
])('%s that fails', async (_, service, options, expected) => {
  send.mockImplementation(service);
  expect(await request('/orders', options)).toMatchObject(expected);
});

const refusal = (message: RegExp) => ({ ok: false, isLost: false, message: expect.stringMatching(message) });

// The type text/html alone doesn't make a web page: the text must also begin with "<", after
// blanks at most. So "7f3a" passes as an id, while the page that starts with a line break is
// refused. The download is a GET, so its message says nothing of saving.
test.each<[string, Parameters<typeof request>[1], string, object]>([
  ['a write', { json: {} }, '<!doctype html><h1>Sign in</h1>', refusal(/^Nothing was saved\. A web page/)],
  ['a new order', { json: {}, read: 'text' }, '\n<html>We are updating</html>', refusal(/^Nothing was saved/)],
  ['a download', { read: 'blob' }, '<!doctype html><h1>Sign in</h1>', refusal(/^A web page/)],
  ["a new order's bare id", { json: {}, read: 'text' }, '7f3a', { ok: true, body: '7f3a' }],
])('%s that is answered as HTML', async (_, options, text, expected) => {
  send.mockResolvedValue(new Response(text, { headers: { 'Content-Type': 'text/html; charset=utf-8' } }));
  expect(await request('/orders', options)).toMatchObject(expected);
});

// `navigator.onLine` is read once, before sending. The first request starts online and loses the
// network inside `fetch`, so it may have arrived; the second starts offline.
test('an offline device sent nothing, but one that loses its network on the way may have', async () => {
  send.mockImplementation(async () => {
    vi.stubGlobal('navigator', { onLine: false });
    throw new TypeError('Failed to fetch');
  });
  expect(await request('/orders', { json: {} })).toMatchObject({ isLost: true });
  expect(await request('/orders', { json: {} })).toMatchObject({ isLost: false });
});

test.each([
  [true, { ok: true, body: null }],
  [undefined, { ok: false, isLost: true }],
])('a lost answer counts as good where the record was found: %s', async (found, expected) => {
  send.mockImplementation(silence);
  const wasDone = vi.fn(async () => found);
  expect(await request('/orders', { json: {}, wasDone })).toMatchObject(expected);
  // A 409 is an answer, so nothing is lost and `wasDone` stays at its one call from before.
  send.mockImplementation(async () => Response.json({}, { status: 409 }));
  expect(await request('/orders', { json: {}, wasDone })).toMatchObject({ ok: false, status: 409 });
  // A refusal needs no look.
  expect(wasDone).toHaveBeenCalledTimes(1);
});

test("a lost answer is told as such, whatever the screen's own sentence, and never as a refusal", () => {
  const lost = { status: null, message: '', isLost: true };
  const warning = 'It may have been saved all the same. Check before you send it again.';
  expect(failureText(lost, 'Failed', 'Network error')).toBe(`The server gave no answer. ${warning}`);
  expect(failureText({ ...lost, isLost: false }, 'Failed', 'Network error')).toBe('Network error');
});

// The calls add up over both halves: one for the 503, which is final although two attempts are
// allowed, and one for the aborted load, which gets no second.
test('only silence is worth another try: not a 503, and not a load that the screen gave up', async () => {
  send.mockImplementation(async () => new Response('busy', { status: 503 }));
  expect(await request('/orders', { attempts: 2 })).toMatchObject({ ok: false, status: 503, message: '' });
  expect(send).toHaveBeenCalledTimes(1);

  send.mockRejectedValue(new DOMException('Aborted', 'AbortError'));
  expect(await request('/orders', { attempts: 2, signal: AbortSignal.abort() })).toMatchObject({ ok: false });
  expect(send).toHaveBeenCalledTimes(2);
});

// Of these, just a good answer and a 401 are final at the first address; a 404 is asked again at
// the second.
test.each([
  [200, ['service.test']],
  [401, ['service.test']],
  [500, ['service.test', 'second.test']],
  [404, ['service.test', 'second.test']],
  [null, ['service.test', 'second.test']],
])('a second address is asked after %s from the first, and then its answer counts', async (status, hosts) => {
  if (status) send.mockResolvedValueOnce(Response.json('first', { status }));
  else send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  send.mockResolvedValueOnce(Response.json('second', { status: 503 }));
  const answer = await request('/tasks', { secondAddress: 'http://second.test', on401: 'refuse' });
  const asked = send.mock.calls.map(([address]) => new URL(String(address)));
  // A refused load with a 401 may also send a check to another path, so the calls are narrowed to
  // this one.
  expect(asked.filter(({ pathname }) => pathname === '/tasks').map(({ host }) => host)).toEqual(hosts);
  expect(answer.status).toBe(hosts.length > 1 ? 503 : status);
});

test.each([
  [{ message: 'Too late' }, 'Too late'],
  [{ message: ['No size', 'No date'] }, 'No size, No date'],
  [{ message: { odd: true } }, ''],
  [null, ''],
])('a refusal with %j says "%s"', async (body, message) => {
  send.mockResolvedValue(Response.json(body, { status: 422 }));
  // `Response.json` sets no status text, hence "HTTP 422". `toEqual` passes over `text`, which is
  // undefined when the body was JSON.
  expect(await request('/orders', { json: {} })).toEqual({
    ok: false,
    status: 422,
    body,
    message,
    statusText: 'HTTP 422',
    isLost: false,
  });
});

// The status is 200 in all four cases, and reading the body is what fails. A load hands that on as
// `failure`; the deletion turns it into a null body.
test('a load needs its whole answer, but a write is done with whatever answer', async () => {
  const cutShort = () => new Response(new ReadableStream({ start: (stream) => stream.error(new TypeError('cut')) }));
  for (const answer of [
    cutShort,
    () => new Response('{"id":'),
    () => new Response('Deleted'),
    () => new Response(''),
  ]) {
    send.mockImplementation(async () => answer());
    expect(await request('/orders')).toMatchObject({ ok: false, status: 200, failure: expect.any(Error) });
    expect(await request('/orders/7', { method: 'DELETE' })).toEqual({ ok: true, status: 200, body: null });
    expect(await request('/price', { json: {}, isForAnswer: true })).toMatchObject({ ok: false });
  }
});

test('a 401 ends the session, unless the caller keeps it or takes it as a refusal', async () => {
  send.mockImplementation(async () => Response.json({ message: 'Expired' }, { status: 401 }));
  expect(await request('/poll', { on401: 'refuse' })).toMatchObject({ status: 401, message: 'Expired' });
  expect([stored.size, location.href]).toEqual([2, '/orders']);

  expect(await request('/remittance/sessions', { on401: 'open-login' })).toMatchObject({ ok: false, status: 401 });
  expect([stored.size, location.href]).toEqual([2, '/login']);

  // Set back, so that the "/login" below comes from this request and not from the one before.
  location.href = '/orders';
  expect(await request('/orders')).toMatchObject({ ok: false, status: 401 });
  expect([stored.size, location.href]).toEqual([0, '/login']);
});

test('a refused load tells of the end of the session only where what everybody may read is refused too', async () => {
  stored.set('quenvale_user', JSON.stringify({ email: 'asha@quenvale.test', role: 'ADMIN' }));
  openForUser();
  recheckSession();
  let open = 200;
  send.mockImplementation(async (address) =>
    Response.json({}, { status: String(address).endsWith('/virtual-ceo/review-status') ? open : 401 }),
  );
  await request('/billing/invoices', { on401: 'refuse' });
  // `request` doesn't wait for the check that it starts after a refused load, so it has to be let
  // finish before the session is looked at.
  await vi.runAllTimersAsync();
  expect(getSessionTrouble()).toBeNull();

  open = 401;
  await request('/billing/invoices', { on401: 'refuse' });
  await vi.runAllTimersAsync();
  expect(getSessionTrouble()).toBe('signed-out');
});

test('what was read stays known until something is written; a ping writes nothing', async () => {
  const forget = vi.fn();
  onWrite(forget);
  await request('/orders');
  await request('/activity/ping', { json: { page: '/orders' }, isPing: true });
  expect(forget).not.toHaveBeenCalled();

  // Not awaited yet: followers are told before the first wait inside `send`, so one call is
  // already there while the deletion is on its way. The second comes once it is answered.
  const written = request('/orders/7', { method: 'DELETE' });
  expect(forget).toHaveBeenCalledTimes(1);
  await written;
  expect(forget).toHaveBeenCalledTimes(2);
});
