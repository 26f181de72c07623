// Prints how fast the built screens are with more records than a business has. Every figure is a median of fresh pages.
// With a word behind it, as in `npm run bench Leads`, only of screens that begin with it.
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import { type Browser, chromium, type Page } from '@playwright/test';
import type { PendingApprovalOrder } from '#app/accounts/desk/order-approval/records.ts';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { Lead } from '#app/business/leads/leads.ts';
import type { CourierCharges } from '#app/dispatch/desk/courier-charges/courier-charges.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import type { CourierChargeRow } from '#app/dispatch/records/shipments.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import type { CustomPhase } from '#app/order-pipe/records/pipe.ts';
import type { ProductionOrder } from '#app/production/records/orders.ts';
import { approvalView, isWaiting } from '#sandbox/accounts/order-approvals.ts';
import { invoicedOrders, showInvoice } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { leadView } from '#sandbox/business/leads.ts';
import type { Business, StoredOrder } from '#sandbox/business/records.ts';
import { approvedItems } from '#sandbox/business/shipping.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { chargeView } from '#sandbox/dispatch/courier-charges.ts';
import { queueView } from '#sandbox/dispatch/dispatch-queue.ts';
import { showBoard } from '#sandbox/order-pipe/order-pipe.ts';
import { samplePipe } from '#sandbox/order-pipe/samples-of-pipe.ts';
import { isInProduction, productionView } from '#sandbox/production/production-orders.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';
import { signIn } from '#sandbox/sign-in.ts';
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
  /** The service is so far away, there and back. */
  awayMs?: number;
};

const SCREENS: Screen[] = [
  {
    name: 'Dashboard',
    path: '/dashboard',
    answers: {},
    firstRow: 'main dl',
    actions: {},
  },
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
  {
    name: 'Order list, 2,000 orders',
    path: '/orders',
    answers: {},
    firstRow: 'tbody tr',
    actions: {
      'press on "In Progress"': (page) => timeTab(page, 'In Progress', 'tbody tr', 'Order-2'),
      'press on "All Orders"': (page) => timeTab(page, 'All Orders', 'tbody tr', 'Order-1'),
      // The search waits so long for the next key.
      'key in the search, less 300 ms': async (page) => (await timeKey(page, 'z', 'tbody tr', 'Zenith')) - 300,
    },
  },
  {
    name: 'Order list, with the service 100 ms away',
    path: '/orders',
    answers: {},
    firstRow: 'tbody tr',
    actions: {},
    awayMs: 100,
  },
  {
    name: 'Order list, from another page',
    path: '/feedback',
    answers: {},
    firstRow: 'main',
    actions: {
      'press in the sidebar': timeOrdersLink,
      'press in the sidebar once more': async (page) => {
        await page.getByRole('link', { name: 'Customers', exact: true }).click();
        await page.getByRole('heading', { name: 'Customer Directory' }).waitFor();
        await page.waitForLoadState('networkidle');
        return timeOrdersLink(page);
      },
    },
  },
  {
    name: 'Production board, 500 orders',
    path: '/production?tab=all',
    answers: { '/production/orders': manyProductionOrders(500) },
    firstRow: 'tbody tr',
    actions: {
      'first key in the search': (page) => timeKey(page, '7', 'tbody tr', 'Order-7'),
      'search emptied again': (page) => timeKey(page, 'Backspace', 'tbody tr', 'Order-1'),
    },
  },
  {
    name: 'Order pipe, 500 orders in 40 own steps',
    path: '/order-pipe',
    answers: { '/order-pipe/board': manyPlacedOrders(500) },
    firstRow: 'main article',
    actions: {
      'press on an order': (page) =>
        timeUntilPainted(
          page,
          'pointerdown',
          () => page.getByRole('article').first().click(),
          'main article',
          'Next step',
        ),
      'press on "Flow"': (page) => timeTab(page, 'Flow', '[data-flow-id]', 'Pending Approval'),
      'longest frame while a step is dragged': async (page) => {
        await page.getByRole('button', { name: 'Edit', exact: true }).click();
        await page.getByRole('button', { name: 'New step', exact: true }).waitFor();
        return timeDrag(page, '[data-flow-id="cp_0"]');
      },
    },
  },
  {
    name: 'Dispatch desk, 300 orders and 1,000 shipments',
    path: '/dispatch',
    answers: { '/dispatch/orders': manyQueueOrders(300), '/dispatch/courier-charges?*': manyCharges(1000) },
    firstRow: 'main li',
    actions: {
      'first key in the search': (page) => timeKey(page, '7', 'main li', 'Order-7'),
      'search emptied again': (page) => timeKey(page, 'Backspace', 'main li', 'Order-1'),
      'press on "Courier Charges"': (page) =>
        timeTab(page, 'Courier Charges', '[role=tabpanel] > :last-child tbody tr', 'Shipped-1'),
    },
  },
  {
    name: 'Accounts desk, 300 waiting orders',
    path: '/accounts',
    answers: { '/accounts/pending': manyWaitingOrders(300) },
    firstRow: 'main article',
    actions: {
      'back to "Order Approval"': async (page) => {
        await page.getByRole('tab', { name: 'Commission' }).click();
        return timeTab(page, 'Order Approval', '[role=tabpanel] > :not([hidden])', 'Order-1');
      },
    },
  },
  {
    name: 'Billing, 5,000 invoices',
    path: '/billing',
    answers: { '/billing/invoices': manyInvoices(5000), '/billing/invoices?*': manyInvoices(5000).slice(1) },
    firstRow: 'tbody tr',
    actions: {
      // The search waits so long for the next key.
      'key in the search, less 400 ms': async (page) => (await timeKey(page, '7', 'tbody tr', 'Invoice-2')) - 400,
      'search emptied again': (page) => timeKey(page, 'Backspace', 'tbody tr', 'Invoice-1'),
      'back to "Invoices"': async (page) => {
        await page.getByRole('tab', { name: 'Receipts' }).click();
        return timeTab(page, 'Invoices', '[role=tabpanel] > :not([hidden]):has(tbody)', 'Invoice-1');
      },
    },
  },
  {
    name: 'Leads, 2,000 in the list and on the board',
    path: '/crm',
    answers: { '/crm/leads': manyLeads(2000), '/crm/leads?search=*': manyLeads(2000).slice(1) },
    firstRow: 'tbody tr',
    actions: {
      'tick on all of them': (page) =>
        timeUntilPainted(
          page,
          'pointerdown',
          () => page.getByLabel('Select visible leads').first().click(),
          '[role=tabpanel]',
          '2000 selected',
        ),
      'press on "Kanban"': (page) => timeTab(page, 'Kanban', '[role=tabpanel] li', 'Lead-1'),
      'press on "List"': (page) => timeTab(page, 'List', 'tbody tr', 'Lead-1'),
      // The search waits so long for the next key.
      'key in the search, less 300 ms': async (page) => (await timeKey(page, '7', 'tbody tr', 'Lead-2')) - 300,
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

/** Orders of every kind. The first is new, the second in production, and every third is of one customer. */
function manyOrders(count: number, { orders, customers }: Business): StoredOrder[] {
  const [zenith] = customers;
  if (zenith) zenith.businessName = 'Zenith Traders';
  const samples = orders.filter(({ status }) => status !== 'DRAFT');
  const statuses = ['PENDING_APPROVAL', 'IN_PRODUCTION', 'READY_FOR_DISPATCH'];
  return Array.from({ length: count }, (_, index) => ({
    ...(samples[index % samples.length] as StoredOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
    status: statuses[index % statuses.length] ?? '',
    customerId: `customer-${index % 3 === 2 ? 1 : 2 + (index % 50)}`,
  }));
}

/** Orders whose items stand at every stage. */
function manyProductionOrders(count: number): ProductionOrder[] {
  const samples = new Sandbox();
  const showOrder = productionView(samples);
  const orders = samples
    .use(sampleBusiness)
    .orders.filter(isInProduction)
    .map((order) => showOrder(order));
  return Array.from({ length: count }, (_, index) => {
    const sample = orders[index % orders.length] as ProductionOrder;
    const items = sample.items.map((item) => ({ ...item, id: `${item.id}-${index}` }));
    return { ...sample, id: `order-${index}`, orderNo: `Order-${index + 1}`, items };
  });
}

function manyQueueOrders(count: number): DispatchQueueOrder[] {
  const samples = new Sandbox();
  const orders = samples.use(sampleBusiness).orders.filter((order) => approvedItems(order).length > 0);
  const shown = orders.map(queueView(samples));
  return Array.from({ length: count }, (_, index) => ({
    ...(shown[index % shown.length] as DispatchQueueOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
    // The search looks there too.
    customerPhone: '9810000000',
  }));
}

/** A month of shipments. */
function manyCharges(count: number): CourierCharges {
  const samples = new Sandbox();
  const rows = samples.use(sampleBusiness).shipments.map(chargeView(samples));
  return {
    rows: Array.from({ length: count }, (_, index) => ({
      ...(rows[index % rows.length] as CourierChargeRow),
      shipmentId: `shipment-${index}`,
      orderNo: `Shipped-${index + 1}`,
    })),
    totals: { actual: 0, taken: 0, net: 0 },
  };
}

function manyWaitingOrders(count: number): PendingApprovalOrder[] {
  const samples = new Sandbox();
  const orders = samples.use(sampleBusiness).orders.filter(isWaiting).map(approvalView(samples));
  return Array.from({ length: count }, (_, index) => ({
    ...(orders[index % orders.length] as PendingApprovalOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
  }));
}

function manyInvoices(count: number): Invoice[] {
  const business = new Sandbox().use(sampleBusiness);
  const invoices = invoicedOrders(business).map((order) => showInvoice(business, order));
  return Array.from({ length: count }, (_, index) => ({
    ...(invoices[index % invoices.length] as Invoice),
    id: `invoice-${index}`,
    invoiceNumber: `Invoice-${index + 1}`,
  }));
}

/** As many own steps as a pipe can have, each with its orders. */
function manyPlacedOrders(count: number): PipeBoard {
  const samples = new Sandbox();
  const [inUse] = samples.use(samplePipe).versions;
  const stages = ['PENDING_APPROVAL', 'APPROVED', 'IN_PRODUCTION', 'DISPATCH_APPROVED'];
  if (inUse) {
    inUse.config.customPhases = Array.from({ length: 40 }, (_, index) => ({
      ...(inUse.config.customPhases[index % inUse.config.customPhases.length] as CustomPhase),
      id: `cp_${index}`,
      label: `Step ${index + 1}`,
      parent: String(stages[Math.floor(index / 10)]),
    }));
  }
  const board = showBoard(samples, { role: 'ADMIN' });
  const cards = board.columns.flatMap((column) => column.cards);
  const each = Math.ceil(count / board.columns.length);
  const fill = (column: PipeColumn): PipeColumn => ({
    ...column,
    count: each,
    cards: Array.from({ length: each }, (_, index) => ({
      ...(cards[index % cards.length] as PipeCard),
      id: `${column.key}-${index}`,
    })),
  });
  return { ...board, columns: board.columns.map(fill) };
}

function manyLeads(count: number): Lead[] {
  const samples = new Sandbox();
  const leads = samples.use(sampleBusiness).leads.map(leadView(samples).summary);
  return Array.from({ length: count }, (_, index) => ({
    ...(leads[index % leads.length] as Lead),
    id: `lead-${index}`,
    name: `Lead-${index + 1}`,
  }));
}

/** Presses a key in the first search box, and waits for a first row that holds `expected`. */
async function timeKey(page: Page, key: string, firstRow: string, expected: string): Promise<number> {
  await page.getByRole('searchbox').first().focus();
  return timeUntilPainted(page, 'keydown', () => page.keyboard.press(key), firstRow, expected);
}

function timeOrdersLink(page: Page): Promise<number> {
  const link = page.getByRole('link', { name: 'Orders', exact: true });
  return timeUntilPainted(page, 'pointerdown', () => link.click(), 'tbody tr', 'Order-1');
}

function timeTab(page: Page, name: string, firstRow: string, expected: string): Promise<number> {
  return timeUntilPainted(page, 'pointerdown', () => page.getByRole('tab', { name }).click(), firstRow, expected);
}

/** Drags something through the window, and gives the longest time between two frames. */
async function timeDrag(page: Page, selector: string): Promise<number> {
  const box = await page.locator(selector).boundingBox();
  if (!box) throw new Error(`Nothing to drag: ${selector}`);
  await page.mouse.move(box.x + 40, box.y + 20);
  await page.mouse.down();
  const frames = await page.evaluateHandle(() => {
    const times: number[] = [];
    const note = () => {
      times.push(performance.now());
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return times;
  });
  for (const [x, y] of [
    [1000, 500],
    [300, 650],
    [700, 300],
  ] as const) {
    await page.mouse.move(x, y, { steps: 40 });
  }
  const times = await frames.jsonValue();
  await page.mouse.up();
  return Math.max(...times.slice(1).map((time, index) => time - (times[index] ?? time)));
}

/** From the event that `act` causes until the first row holds `expected`. */
async function timeUntilPainted(
  page: Page,
  event: 'keydown' | 'pointerdown',
  act: () => Promise<void>,
  firstRow: string,
  expected: string,
): Promise<number> {
  const painted = await page.evaluateHandle(
    ([selector, text, type]) => {
      const result = new Promise<number>((resolve) => {
        const start = ({ timeStamp }: Event) => {
          const look = () => {
            if (!document.querySelector(selector)?.textContent?.includes(text)) requestAnimationFrame(look);
            // The frame's own work, layout and paint, comes after this callback and before the next task.
            else setTimeout(() => resolve(performance.now() - timeStamp));
          };
          requestAnimationFrame(look);
        };
        window.addEventListener(type, start, { once: true, capture: true });
      });
      return { result };
    },
    [firstRow, expected, event] as const,
  );
  await act();
  return painted.evaluate(({ result }) => result);
}

const server = await servePages(`${sandboxBuild(TEST_PORT)}/client`, TEST_PORT);
const sandbox = new Sandbox();
const business = sandbox.use(sampleBusiness);
business.orders = manyOrders(2000, business);
const near = Number(new URL(await sandbox.listen(0)).port);

for (const screen of SCREENS.filter(({ name }) => name.startsWith(process.argv[2] ?? ''))) {
  const way = screen.awayMs ? await layWay(near, screen.awayMs / 2) : null;
  const browser = await chromium.launch({
    executablePath: await findChromium(),
    args: [`--host-resolver-rules=MAP 127.0.0.1 127.0.0.1:${way?.port ?? near}`],
  });
  const figures = new Map<string, number[]>();
  for (let round = 0; round < ROUNDS; round++) {
    const page = await openPage(browser, screen);
    note(figures, 'first rows', await timeFirstRow(page, screen));
    // The frame around the screen loads as well; what a person does comes after it.
    await page.waitForLoadState('networkidle');
    for (const [name, act] of Object.entries(screen.actions)) note(figures, name, await act(page));
    await page.context().close();
  }
  console.log(screen.name);
  for (const [name, times] of figures) console.log(`${median(times).toFixed(0).padStart(7)} ms  ${name}`);
  await browser.close();
  way?.close();
}

sandbox.close();
server.close();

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
async function openPage(browser: Browser, { answers }: Screen): Promise<Page> {
  const context = await browser.newContext({ viewport: { width: 1280, height: 800 }, serviceWorkers: 'block' });
  await signIn(context, 'admin');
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
