/*
 * Drives the server error watch through a stubbed window, then checks the words and the bar
 * entries made from such failures. Before each test a plain event target gets a mocked fetch, and
 * the watch wraps it. The tests therefore call `page.fetch`, steer the outcome through
 * `browserFetch` and read the dispatched events from `seen`. The clock is faked because the watch
 * compares times. The last tests hand failures straight to `describeServerError` without a
 * request.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { failureText, LOST_WRITE_WARNING, request } from '#app/foundation/service/request.ts';
import { addProblem, getProblems } from '#app/foundation/ui/messages/problems.ts';
import { describeServerError } from './server-error-report.ts';
import { installServerErrorWatch, type ServerError } from './server-error-watch.ts';

/**
 * Has to equal the API_BASE_URL that the tests run with: the watch ignores an address that doesn't
 * begin with it, and `seen` would stay empty.
 */
const SERVICE = 'http://service.test';
const browserFetch = vi.fn<typeof fetch>();
let page: EventTarget & { fetch: typeof fetch };
let seen: ServerError[];

// The order matters. The clock is faked first because installing notes the current time as the
// last press, and the globals are stubbed before the watch reads them. A new `page` carries no
// installed flag, so the watch wraps the mock afresh for each test.
beforeEach(() => {
  vi.useFakeTimers();
  seen = [];
  // A new Response for each call, since a body can be read only once.
  browserFetch.mockReset().mockImplementation(async () => new Response('down', { status: 503 }));
  page = Object.assign(new EventTarget(), { fetch: browserFetch });
  page.addEventListener('qv-server-error', (event) => seen.push((event as CustomEvent<ServerError>).detail));
  vi.stubGlobal('window', page);
  vi.stubGlobal('document', new EventTarget());
  vi.stubGlobal('navigator', { onLine: true });
  installServerErrorWatch();
});

test('every way to name an address and a method is understood', async () => {
  await page.fetch(`${SERVICE}/orders?page=2`);
  await page.fetch(new URL(`${SERVICE}/orders/7`), { method: 'post' });
  await page.fetch(new Request(`${SERVICE}/hr`, { method: 'DELETE' }));
  // Without a slash before the query nothing is left once "?x=/y" is cut off, so the path falls
  // back to "/".
  await page.fetch(`${SERVICE}?x=/y`);
  // `toEqual` passes over undefined properties, so the undefined `isLost` of these plain fetches
  // needn't be listed.
  expect(seen).toEqual([
    { path: '/orders', method: 'GET', status: 503 },
    { path: '/orders/7', method: 'POST', status: 503 },
    { path: '/hr', method: 'DELETE', status: 503 },
    { path: '/', method: 'GET', status: 503 },
  ]);
});

test.each([
  ['a poll', `${SERVICE}/notifications/unread-count?since=1`],
  ['a path below a poll', `${SERVICE}/app-usage/sync/extra`],
  ['another host', 'https://elsewhere.test/orders'],
  ['a host whose name begins like the service', `${SERVICE}.evil.test/orders`],
  ['a port after the same name', `${SERVICE}:81/orders`],
])('%s is never reported', async (_, address) => {
  // Both kinds of failure are tried: first the 503 of the default mock, then a rejection.
  await page.fetch(address);
  browserFetch.mockRejectedValue(new TypeError('Failed to fetch'));
  await expect(page.fetch(address)).rejects.toThrow('Failed to fetch');
  expect(seen).toEqual([]);
});

test('a path that only begins like a poll is reported', async () => {
  // Polls match whole parts of a path: "/app-usage/synced" is neither "/app-usage/sync" nor below
  // "/app-usage/sync/".
  await page.fetch(`${SERVICE}/app-usage/synced`);
  expect(seen).toHaveLength(1);
});

test('the caller gets the same answer or error', async () => {
  const answer = new Response('no', { status: 500 });
  browserFetch.mockResolvedValueOnce(answer);
  // `toBe` compares identity, so a copied or wrapped answer would fail here, as would a wrapped
  // error below.
  expect(await page.fetch(`${SERVICE}/orders`)).toBe(answer);

  const failure = new TypeError('Failed to fetch');
  browserFetch.mockRejectedValueOnce(failure);
  await expect(page.fetch(`${SERVICE}/orders`)).rejects.toBe(failure);
  expect(seen.map(({ status }) => status)).toEqual([500, null]);
});

test('a message to many that the gateway gave up on is told like one without an answer', async () => {
  browserFetch.mockResolvedValue(new Response('', { status: 504 }));
  // `request` is to go through the watched fetch, which so far stands only on the stubbed window
  // and not on the global scope.
  vi.stubGlobal('fetch', page.fetch);
  await request('/marketing/campaigns', { json: {} });
  await request('/marketing/campaigns', { json: {}, toMany: true });
  expect(seen).toMatchObject([{ status: 504 }, { status: null, isLost: true }]);
});

test('aborted requests, refusals and failures of an offline device are no server errors', async () => {
  browserFetch.mockRejectedValueOnce(new DOMException('Aborted', 'AbortError'));
  await expect(page.fetch(`${SERVICE}/orders`)).rejects.toThrow('Aborted');
  // 499 is the last status below the limit of 500 from which the watch reports.
  for (const status of [200, 401, 404, 499]) {
    browserFetch.mockResolvedValueOnce(new Response('', { status }));
    await page.fetch(`${SERVICE}/orders`);
  }
  // The watch reads `navigator` at the time of the failure, so a stub set after the installation
  // still counts. The request gets the default 503.
  vi.stubGlobal('navigator', { onLine: false });
  await page.fetch(`${SERVICE}/orders`);
  expect(seen).toEqual([]);
});

test('only requests soon after a press are the own ones of the person', async () => {
  // Installing counts as a press. 14 s later is within the 15 s allowed, and the 16 s reached by
  // the next step is past them.
  vi.advanceTimersByTime(14_000);
  await page.fetch(`${SERVICE}/after-start`);
  vi.advanceTimersByTime(2_000);
  await page.fetch(`${SERVICE}/idle`);
  for (const press of ['pointerdown', 'keydown']) {
    document.dispatchEvent(new Event(press));
    // Exactly 15,000 ms still counts, because the watch drops only what is later than that. One
    // more millisecond makes the next request idle.
    vi.advanceTimersByTime(15_000);
    await page.fetch(`${SERVICE}/after-${press}`);
    vi.advanceTimersByTime(1);
    await page.fetch(`${SERVICE}/idle`);
  }
  expect(seen.map(({ path }) => path)).toEqual(['/after-start', '/after-pointerdown', '/after-keydown']);
});

test('the shell of the next page installs nothing twice', async () => {
  // `beforeEach` has already installed the watch on this window. A second wrapping would send two
  // events for one failure.
  installServerErrorWatch();
  await page.fetch(`${SERVICE}/orders`);
  expect(seen).toHaveLength(1);
});

// The areas come from three places: the navigation's labels, the table of other areas
// ("/business-rules"), and the fallback "Server". "/constructor" makes sure that a name every
// object inherits isn't taken for an entry of the table.
test.each([
  ['POST', '/orders/7', 503, 'Server error — this action did NOT save (Orders)'],
  ['GET', '/accounts/dues', 500, "Server error — couldn't load Accounts"],
  ['GET', '/certificate-generator/jobs/7', 500, "Server error — couldn't load Certificates"],
  ['DELETE', '/business-rules/7', 500, 'Server error — this action did NOT save (Business Rules)'],
  ['GET', '/uploads/7', 500, "Server error — couldn't load Server"],
  ['PATCH', '/constructor', 502, 'Server error — this action did NOT save (Server)'],
])('%s %s answered %i reads: %s', (method, path, status, title) => {
  expect(describeServerError({ path, method, status }, '02:05 pm')).toEqual({
    key: `server|${method} ${path} ${status}`,
    kind: 'server',
    title,
    detail: `${path} (error ${status}) · 02:05 pm. Please try again. If it keeps happening, tell the admin.`,
    saveFailed: method !== 'GET',
    ttlMs: 20_000,
  });
});

test('the bar is silent about a lost write that its screen tells of', async () => {
  addProblem(describeServerError({ path: '/hr', method: 'PUT', status: null, isLost: true }, '02:06 pm'));
  // A refusal that isn't a lost write has to leave the entry on the bar; only the lost one further
  // down clears it.
  failureText({ status: 403, message: 'Not yours' }, '');
  // Lets a queued microtask run before the bar is read.
  await Promise.resolve();
  expect(getProblems()).toHaveLength(1);
  failureText({ status: null, message: '', isLost: true }, '');
  await Promise.resolve();
  expect(getProblems()).toHaveLength(0);
});

test('an unreachable service is one problem, whatever was asked', () => {
  const read = describeServerError({ path: '/orders', method: 'GET', status: null }, '02:05 pm');
  const write = describeServerError({ path: '/hr', method: 'PUT', status: null, isLost: true }, '02:06 pm');
  // The shared key is what makes them one problem, although path, method and `saveFailed` differ.
  expect(read.key).toBe(write.key);
  expect([read.saveFailed, write.saveFailed]).toEqual([false, true]);
  expect(write.title).toBe("Can't reach the server — check your internet connection.");
  expect(write.detail).toBe('Last at 02:06 pm. Please try again. If it keeps happening, tell the admin.');
  expect([read.warning, write.warning]).toEqual([undefined, LOST_WRITE_WARNING]);
});
