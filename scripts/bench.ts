// Prints how fast the built screens are with more records than a business has. Every figure is a median of fresh pages.
import { chromium, type Page } from '@playwright/test';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { SANDBOX_BUILD, TEST_PORT } from '#sandbox/settings.ts';
import { issueToken } from '#sandbox/tokens.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { findChromium } from './find-chromium.mjs';
import { servePages } from './web-server.ts';

const ROUNDS = 9;

/** A screen with its lines. */
type Screen = {
  name: string;
  path: string;
  /** What the service answers in place of the sandbox, by path. */
  answers: Record<string, unknown>;
  /** Its first row, as a CSS selector. */
  firstRow: string;
  /** What a person does then, by the name of its line. Each gives the milliseconds until the result was painted. */
  actions: Record<string, (page: Page) => Promise<number>>;
};

const SCREENS: Screen[] = [
  {
    name: 'Cost table, 2,000 products',
    path: '/cost-table',
    answers: { '/cost-table/products': manyProducts(2000) },
    firstRow: 'main li',
    actions: {
      'first key in the search': (page) => timeKey(page, '7', 'main li', 'No. 7'),
      'search emptied again': (page) => timeKey(page, 'Backspace', 'main li', 'No. 1'),
    },
  },
];

function manyProducts(count: number) {
  const samples = sampleProducts();
  return Array.from({ length: count }, (_, index) => {
    const sample = samples[index % samples.length];
    return { ...sample, id: `product-${index}`, sku: `CODE-${index}`, name: `${sample?.name} No. ${index + 1}` };
  });
}

/** Presses a key in the first search box, and waits for a first row that ends its first line with `expected`. */
async function timeKey(page: Page, key: string, firstRow: string, expected: string): Promise<number> {
  await page.getByRole('searchbox').first().focus();
  const painted = await page.evaluateHandle(
    ([selector, text]) => {
      const result = new Promise<number>((resolve) => {
        const start = ({ timeStamp }: KeyboardEvent) => {
          const look = () => {
            if (!document.querySelector(selector)?.textContent?.includes(text)) requestAnimationFrame(look);
            // The frame's own work, layout and paint, comes after this callback and before the next task.
            else setTimeout(() => resolve(performance.now() - timeStamp));
          };
          requestAnimationFrame(look);
        };
        window.addEventListener('keydown', start, { once: true, capture: true });
      });
      return { result };
    },
    [firstRow, expected] as const,
  );
  await page.keyboard.press(key);
  return painted.evaluate(({ result }) => result);
}

const server = await servePages(`${SANDBOX_BUILD}/client`, TEST_PORT);
const sandbox = new Sandbox();
const { host } = new URL(await sandbox.listen(0));
const browser = await chromium.launch({
  executablePath: await findChromium(),
  args: [`--host-resolver-rules=MAP 127.0.0.1 ${host}`],
});

for (const screen of SCREENS) {
  const figures = new Map<string, number[]>();
  for (let round = 0; round < ROUNDS; round++) {
    const page = await openPage(screen);
    note(figures, 'first rows', await timeFirstRow(page, screen));
    // The frame around the screen loads as well; what a person does comes after it.
    await page.waitForLoadState('networkidle');
    for (const [name, act] of Object.entries(screen.actions)) note(figures, name, await act(page));
    await page.context().close();
  }
  console.log(screen.name);
  for (const [name, times] of figures) console.log(`${median(times).toFixed(0).padStart(7)} ms  ${name}`);
}

await browser.close();
sandbox.close();
server.close();

/** A page of a browser that was never here, signed in. */
async function openPage({ answers }: Screen): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 1280, height: 800 }, serviceWorkers: 'block' });
  const [admin] = sampleUsers();
  if (!admin) throw new Error('The sandbox has no sample users.');
  await context.addInitScript((token) => localStorage.setItem('quenvale_token', token), issueToken(admin));
  for (const [path, json] of Object.entries(answers)) {
    await context.route(`**${path}`, (route) =>
      route.fulfill({ json, headers: { 'Access-Control-Allow-Origin': '*' } }),
    );
  }
  return context.newPage();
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

function note(figures: Map<string, number[]>, name: string, time: number): void {
  figures.set(name, [...(figures.get(name) ?? []), time]);
}

function median(times: number[]): number {
  return times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
}
