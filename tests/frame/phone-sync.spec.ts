import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { sampleAppUsage } from '#sandbox/frame/app-usage.ts';
import { sampleLoggedCalls, samplePhoneCalls, sampleRecordings } from '#sandbox/frame/phone-calls.ts';
import type { SamplePhone } from '#sandbox/phone/sample-phone.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { test as browserTest } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { expect, test } from '../phone.ts';

const HOUR = 3_600_000;

function call(hoursAgo: number, details: Partial<CallLogEntry> = {}): CallLogEntry {
  const date = Date.now() - hoursAgo * HOUR;
  return { number: '+91 98200 12345', type: 'OUTGOING', name: '', duration: 60, date, ...details };
}

function record(phone: SamplePhone, ...calls: CallLogEntry[]): void {
  for (const { date } of calls) {
    const name = `Call ${date}.m4a`;
    const bytes = new TextEncoder().encode(`sound of ${date}`);
    const file = { uri: `content://audio/${date}`, name, mimeType: 'audio/mp4', bytes };
    phone.recordings.push({ ...file, number: '9820012345', startedAt: date });
  }
}

// Nothing was sent before.
test.beforeEach(({ sandbox }) => {
  sandbox.use(samplePhoneCalls).length = 0;
  sandbox.use(sampleRecordings).clear();
});

test('a week of calls reaches the service, and its recordings a few at a time, the oldest first', async ({
  page,
  phone,
  signIn,
  sandbox,
}) => {
  const recorded = [1, 2, 3, 4, 5, 6, 7].map((hours) => call(hours));
  const calls = [
    ...recorded,
    call(8, { type: 'MISSED', duration: 0, name: 'Ramesh' }),
    // Two calls within a minute, and one file: it belongs to one of them only.
    call(20),
    call(20.005),
    call(24 * 6, { type: 'INCOMING', kind: 'REJECTED' }),
    call(24 * 8),
  ];
  phone.calls = calls;
  record(phone, ...recorded, call(20));

  await signIn('sales-agent');
  await page.goto('/dashboard');
  const savedNames = () => [...sandbox.use(sampleRecordings).values()].map(({ fileName }) => fileName).sort();
  await expect.poll(savedNames).toHaveLength(5);
  expect(savedNames()).toEqual(
    phone.recordings
      .slice(-5)
      .map(({ name }) => name)
      .sort(),
  );
  expect(sandbox.use(sampleLoggedCalls)).toHaveLength(9);
  expect(sandbox.use(samplePhoneCalls)).toHaveLength(11);
  expect(sandbox.use(samplePhoneCalls).find(({ contactName }) => contactName === 'Ramesh')?.direction).toBe('MISSED');

  // What the service has kept for an hour goes from the phone; the rest of the recordings follow.
  const [old] = sandbox.use(sampleRecordings).values();
  if (old) old.savedAt = new Date(Date.now() - 2 * HOUR).toISOString();
  await phone.leaveApp();
  await phone.returnToApp();
  await expect.poll(savedNames).toHaveLength(8);
  await expect.poll(() => phone.recordings.length).toBe(7);
  expect(phone.recordings.some(({ name }) => name === old?.fileName)).toBe(false);
});

test('the page sends the recordings that an older app cannot send', async ({ page, phone, signIn, sandbox }) => {
  phone.missing.add('uploadCallRecording').add('getAppInfo');
  phone.calls = [call(1)];
  record(phone, ...phone.calls);

  await signIn('sales-agent');
  await page.goto('/dashboard');
  const recordings = sandbox.use(sampleRecordings);
  await expect.poll(() => recordings.size).toBe(1);
  const [saved] = recordings.values();
  expect(await saved?.file.text()).toBe(`sound of ${phone.calls[0]?.date}`);
  expect(saved?.fileName).toBe(phone.recordings[0]?.name);
  await expect.poll(() => [...sandbox.use(sampleAppUsage).values()][0]?.app).toEqual({ legacy: true });
});

test('recordings that the service refuses hold up no others', async ({ page, phone, signIn, sandbox }) => {
  phone.calls = [1, 2, 3, 4, 5, 6, 7].map((hours) => call(hours));
  record(phone, ...phone.calls);
  const send = phone.fetch;
  let attempts = 0;
  phone.fetch = async (...request) => {
    attempts++;
    return attempts <= 5 ? new Response(null, { status: 413 }) : send(...request);
  };

  await signIn('sales-agent');
  await page.goto('/dashboard');
  const recordings = sandbox.use(sampleRecordings);
  const returnAndLook = async () => {
    await phone.returnToApp();
    return [...recordings.values()].map(({ fileName }) => phone.recordings.findIndex(({ name }) => name === fileName));
  };
  // The newest two, and then the refused ones again, the oldest first.
  await expect.poll(returnAndLook).toEqual([1, 0, 6, 5, 4, 3, 2]);
});

test('pages that follow each other on a slow line share one sync', async ({ page, phone, signIn, sandbox }) => {
  phone.calls = [call(1)];
  let sent = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/crm/phone-calls/sync')) sent++;
  });
  const letThrough = await holdBack(page, '**/crm/phone-calls/sync');
  await signIn('sales-agent');
  await page.goto('/dashboard');
  await expect.poll(() => sent).toBe(1);
  for (const screen of ['Orders', 'Tasks']) {
    await page.getByRole('link', { name: screen, exact: true }).click();
    // Its link is marked before the page itself is there.
    await expect(page.getByRole('heading', { name: screen, level: 1 })).toBeVisible();
  }
  letThrough();
  await expect.poll(() => sandbox.use(samplePhoneCalls)).toHaveLength(1);
  expect(sent).toBe(1);
});

test('a page sends the calls only where the last run failed or is ten minutes old', async ({ page, phone, signIn }) => {
  phone.calls = [call(1)];
  await page.clock.install();
  let runs = 0;
  await page.route('**/crm/phone-calls/sync', (route) => (++runs === 1 ? route.abort() : route.continue()));
  const open = async (go: () => Promise<unknown>, last: string) => {
    const answer = page.waitForResponse(last);
    await go();
    await answer;
  };
  const follow = (name: string) => page.getByRole('link', { name, exact: true }).click();
  await signIn('sales-agent');
  await open(() => page.goto('/dashboard'), '**/app-usage/sync');
  await open(() => follow('Orders'), '**/app-usage/sync');
  expect(runs).toBe(2);

  await open(() => follow('Tasks'), '**/app-usage/me');
  await open(() => page.reload(), '**/app-usage/me');
  expect(runs).toBe(2);
  await page.clock.fastForward('10:00');
  await expect.poll(() => runs).toBe(3);
});

test('a while after a call the log is sent once more', async ({ page, phone, signIn, sandbox }) => {
  phone.calls = [call(0, { duration: 0 })];
  await page.clock.install();
  await signIn('sales-agent');
  await page.goto('/dashboard');
  const logged = sandbox.use(sampleLoggedCalls);
  await expect.poll(() => logged.length).toBe(1);
  phone.calls = [call(0), ...phone.calls];
  // The while begins with the answer to the first.
  await expect(async () => {
    await page.clock.fastForward(150_000);
    expect(logged).toHaveLength(2);
  }).toPass();
});

test('who is not monitored grants usage access once, and the service hears of it', async ({
  page,
  phone,
  signIn,
  sandbox,
}) => {
  phone.permissions.usage = false;
  await signIn('sales-agent');
  await page.goto('/dashboard');
  const notice = page.getByRole('status').filter({ hasText: 'Phone usage permission:' });
  await expect(notice).toHaveText(
    "Phone usage permission: turn on Usage access for Quenvale once. Nothing is sent to the office unless you are selected for monitoring. If that happens, you'll see a yellow notice here.Turn on",
  );
  const [usage] = await reportedUsage(sandbox);
  expect(usage?.usageAccess).toBe(false);

  await notice.getByRole('button', { name: 'Turn on' }).click();
  await expect.poll(() => phone.askedFor('openUsageAccessSettings')).toHaveLength(1);
  await phone.leaveApp();
  phone.permissions.usage = true;
  await phone.returnToApp();
  await expect(notice).toBeHidden();
  await expect.poll(() => usage?.usageAccess).toBe(true);
  expect(usage?.days.size).toBe(0);
  expect(phone.askedFor('getAppUsage')).toEqual([]);
});

test('a monitored user is told so, and each office day is measured', async ({ page, phone, signIn, sandbox }) => {
  const noon = Date.parse(`${indiaToday()}T12:00:00+05:30`);
  const chat = { package: 'com.example.chat', label: 'Chat', category: 'SOCIAL' };
  phone.appSessions = [
    { ...chat, from: noon, to: noon + 61_600 },
    { ...chat, from: noon + 8 * HOUR, to: noon + 9 * HOUR },
  ];
  phone.failing.set('getAppUsage', 'no statistics yet');
  await signIn('designated');
  await page.goto('/dashboard');
  const notice = page.getByRole('status').filter({ hasText: 'Your phone usage is being monitored' });
  await expect(notice).toHaveText(
    'Your phone usage is being monitored by Quenvale: how long each app is open on this phone between 10 AM and 6 PM. It does not see messages, videos or anything inside apps.',
  );

  // A day that can't be measured sends nothing at all; the next run makes up for it.
  const phones = sandbox.use(sampleAppUsage);
  await expect.poll(() => [...phones.values()][0]?.app).toEqual(phone.app);
  expect([...phones.values()][0]?.lastSyncAt).toBeNull();
  phone.failing.clear();
  await phone.returnToApp();
  const [usage] = await reportedUsage(sandbox);
  expect([...(usage?.days.values() ?? [])]).toEqual([[], [{ ...chat, foregroundSec: 62 }]]);

  phone.permissions.usage = false;
  await phone.returnToApp();
  await expect(notice).toContainText('anything inside apps. Turn on Usage access for Quenvale.');
  await expect(notice.getByRole('button', { name: 'Turn on' })).toBeVisible();
});

browserTest('in a plain browser nothing of the phone is asked or sent', async ({ page, signIn }) => {
  const sent: string[] = [];
  page.on('request', (request) => sent.push(new URL(request.url()).pathname));
  await signIn('designated');
  await page.goto('/orders');
  await page.waitForLoadState('networkidle');
  expect(sent.filter((path) => /^\/(crm|app-usage)\b/.test(path))).toEqual([]);
});

async function reportedUsage(sandbox: Sandbox) {
  const phones = sandbox.use(sampleAppUsage);
  await expect.poll(() => [...phones.values()].some(({ lastSyncAt }) => lastSyncAt !== null)).toBe(true);
  return [...phones.values()];
}
