// Prints how fast the built screens are with more records than a business has. Every figure is a median of fresh pages.
// With a word behind it, as in `npm run bench Leads`, only of screens that begin with it.
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { type Browser, chromium, type Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';
import { signIn } from '#sandbox/sign-in.ts';
import { GROWN_SCREENS, grownSandbox } from './bench/grown-business.ts';
import { manyOrders } from './bench/many-records.ts';
import { SCREENS, type Screen } from './bench/screens.ts';
import { findChromium } from './find-chromium.mjs';
import { servePages } from './web-server.ts';

const ROUNDS = 9;
const DESK = { viewport: { width: 1280, height: 800 } };
const PHONE = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

/** Where a screen is measured: a browser of one service's records. */
type Place = { browser: Browser; isPhone?: boolean };

const isWanted = ({ name }: Screen) => name.startsWith(process.argv[2] ?? '');

const server = await servePages(`${sandboxBuild(TEST_PORT)}/client`, TEST_PORT);
const sandbox = new Sandbox();
const business = sandbox.use(sampleBusiness);
business.orders = manyOrders(2000, business);
const near = await portOf(sandbox);
for (const screen of SCREENS.filter(isWanted)) {
  const way = screen.awayMs ? await layWay(near, screen.awayMs / 2) : null;
  const browser = await openBrowser(way?.port ?? near);
  console.log(screen.name);
  await measure(screen, [{ browser }]);
  await browser.close();
  way?.close();
}
sandbox.close();

const sandboxes = [new Sandbox(), grownSandbox()];
const browsers = await Promise.all(sandboxes.map(async (each) => openBrowser(await portOf(each))));
const places = [false, true].flatMap((isPhone) => browsers.map((browser) => ({ browser, isPhone })));
for (const screen of GROWN_SCREENS.filter(isWanted)) {
  console.log(`${screen.name}, on a desk and on a slow phone, each with few records and in a business that has grown`);
  await measure(screen, places);
}
for (const browser of browsers) await browser.close();
for (const each of sandboxes) each.close();
server.close();

/** Prints a line for each thing that is done on a screen, with its times at all places. These take turns. */
async function measure(screen: Screen, places: readonly Place[]): Promise<void> {
  const figures = new Map<string, number[][]>();
  const note = (name: string, place: number, time: number) => {
    const times = figures.get(name) ?? places.map(() => []);
    times[place]?.push(time);
    figures.set(name, times);
  };
  for (let round = 0; round < ROUNDS; round++) {
    for (const [index, place] of places.entries()) {
      const page = await openPage(place, screen);
      note('first rows', index, await timeFirstRow(page, screen));
      // The frame around the screen loads as well; what a person does comes after it.
      await page.waitForLoadState('networkidle');
      for (const [name, act] of Object.entries(screen.actions)) note(name, index, await act(page));
      await page.context().close();
    }
  }
  for (const [name, times] of figures) {
    console.log(`${times.map((each) => inColumn(median(each))).join('')}  ${name}`);
  }
}

function inColumn(time: number): string {
  return Number.isNaN(time) ? '—'.padStart(10) : `${time.toFixed(0).padStart(7)} ms`;
}

async function portOf(sandbox: Sandbox): Promise<number> {
  return Number(new URL(await sandbox.listen(0)).port);
}

/** A browser that finds the service at this port. */
async function openBrowser(port: number): Promise<Browser> {
  return chromium.launch({
    executablePath: await findChromium(),
    args: [`--host-resolver-rules=MAP 127.0.0.1 127.0.0.1:${port}`],
  });
}

/** A long way to a port of this machine: whatever goes over it takes so long, in each direction. */
async function layWay(port: number, delayMs: number): Promise<{ port: number; close: () => void }> {
  const carry = (from: Socket, to: Socket) => {
    from.on('data', (piece) => setTimeout(() => to.write(piece), delayMs));
    from.on('close', () => setTimeout(() => to.destroy(), delayMs));
    from.on('error', () => to.destroy());
  };
  const way = createServer((traveller) => {
    const goal = connect(port, '127.0.0.1');
    carry(traveller, goal);
    carry(goal, traveller);
  });
  await new Promise<void>((resolve) => way.listen(0, '127.0.0.1', resolve));
  return { port: (way.address() as AddressInfo).port, close: () => way.close() };
}

/** A page of a browser that was never here, signed in. */
async function openPage({ browser, isPhone }: Place, { answers }: Screen): Promise<Page> {
  const context = await browser.newContext({ ...(isPhone ? PHONE : DESK), serviceWorkers: 'block' });
  await signIn(context, 'admin');
  for (const [path, json] of Object.entries(answers)) {
    await context.route(`**${path}`, (route) =>
      route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*' } }),
    );
  }
  const page = await context.newPage();
  if (isPhone) await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** From the navigation's start until the first row is painted. */
async function timeFirstRow(page: Page, { path, firstRow }: Screen): Promise<number> {
  await page.goto(`http://localhost:${TEST_PORT}${path}`, { waitUntil: 'commit' });
  const painted = await page.waitForFunction(
    (selector) =>
      document.querySelector(selector) && new Promise((resolve) => setTimeout(() => resolve(performance.now()))),
    firstRow,
  );
  return Number(await painted.jsonValue());
}

function median(times: number[]): number {
  return times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
}
