// Prints how far the parts of each built page move while it loads: its layout shift, of which 0.1 is the limit. Every
// answer of the service takes a time of its own, so that pieces come late.
import { type BrowserContext, chromium, type Page } from '@playwright/test';
import { PAGES } from '#app/routes.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { SERVICE_PORT, sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';
import { signIn } from '#sandbox/sign-in.ts';
import { findChromium } from './find-chromium.mjs';
import { servePages } from './web-server.ts';

/**
 * Exactly 0.1 still passes, and one visit over it is enough to fail the run.
 */
const LIMIT = 0.1;
const WINDOWS = [
  { width: 1280, height: 800 },
  { width: 390, height: 844 },
];

type Shift = { value: number; time: number };

const only = process.argv.slice(2);
/**
 * Addresses with a parameter are left out. Arguments must give the whole path with its leading
 * slash.
 */
const paths = PAGES.filter(({ file }) => !/frame\/entry|showcase/.test(file))
  .map(({ path }) => `/${path}`)
  .filter((path) => !path.includes(':') && (only.length === 0 || only.includes(path)));

const sandbox = new Sandbox();
/**
 * The built pages ask at SERVICE_PORT, while this sandbox may listen elsewhere. The browser's
 * resolver rule leads their requests to the host and port that listen gives.
 */
const service = new URL(await sandbox.listen(0)).host;
const server = await servePages(`${sandboxBuild(TEST_PORT)}/client`, TEST_PORT);
const browser = await chromium.launch({
  executablePath: await findChromium(),
  args: [`--host-resolver-rules=MAP 127.0.0.1:${SERVICE_PORT} ${service}`],
});

for (const viewport of WINDOWS) {
  console.log(`\n${viewport.width} px wide        first visit   second visit`);
  for (const path of paths) {
    // Each path gets a context of its own, so that the first visit finds an empty cache and the
    // second what the first has left. Requests made by a service worker could pass by the route of
    // slowDown.
    const context = await browser.newContext({ viewport, serviceWorkers: 'block' });
    await signIn(context, 'admin');
    await noteShifts(context);
    const settled = await slowDown(context);
    const page = await context.newPage();
    const shifts: number[] = [];
    for (const _visit of ['first', 'second']) {
      await page.goto(`http://localhost:${TEST_PORT}${path}`);
      await settled();
      shifts.push(await worstShift(page));
    }
    await context.close();
    if (Math.max(...shifts) > LIMIT) process.exitCode = 1;
    const texts = shifts.map((shift) => `${shift.toFixed(3)}${shift > LIMIT ? ' !' : '  '}`.padStart(12));
    console.log(path.padEnd(20), ...texts);
  }
}
await browser.close();
sandbox.close();
server.close();

async function noteShifts(context: BrowserContext): Promise<void> {
  // Runs anew in every document before the page's own scripts, so that the second visit starts
  // with an empty list.
  await context.addInitScript(() => {
    const shifts: Shift[] = [];
    Object.assign(window, { shifts });
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) {
        const { value, hadRecentInput } = entry as PerformanceEntry & { value: number; hadRecentInput: boolean };
        if (!hadRecentInput) shifts.push({ value, time: entry.startTime });
      }
    }).observe({ type: 'layout-shift', buffered: true });
  });
}

/** Gives a function that waits until nothing has come for a while. */
async function slowDown(context: BrowserContext): Promise<() => Promise<void>> {
  let underWay = 0;
  let lastAnswer = 0;
  await context.route(`http://127.0.0.1:${SERVICE_PORT}/**`, async (route) => {
    underWay++;
    const path = new URL(route.request().url()).pathname;
    // From 0 to 599 ms, and the same on each run. For the path / it is (7 * 31 + 47) % 600 = 264,
    // so that answer waits 364 ms.
    const ownTime = [...path].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 600, 7);
    await sleep(100 + ownTime);
    // The page may have been left.
    await route.continue().catch(() => {});
    underWay--;
    lastAnswer = performance.now();
  });
  return async () => {
    // Counts from the call, so that a page has at least a second in which to ask for something.
    lastAnswer = performance.now();
    while (underWay > 0 || performance.now() - lastAnswer < 1000) await sleep(100);
  };
}

/** What moved within five seconds, without a rest of one second, counts together. */
async function worstShift(page: Page): Promise<number> {
  const shifts = await page.evaluate(() => (window as unknown as { shifts: Shift[] }).shifts);
  let worst = 0;
  let sum = 0;
  let start = Number.NEGATIVE_INFINITY;
  let last = Number.NEGATIVE_INFINITY;
  for (const { value, time } of shifts) {
    // Shifts of 0.04 at 200 ms and 0.05 at 900 ms make 0.09. One of 0.03 at 2500 ms comes 1600 ms
    // after the last and starts again at 0.03, so the worst stays 0.09. The very first shift
    // starts a sum too, since nothing is near minus infinity.
    if (time - last > 1000 || time - start > 5000) {
      sum = 0;
      start = time;
    }
    sum += value;
    last = time;
    worst = Math.max(worst, sum);
  }
  return worst;
}

function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}
