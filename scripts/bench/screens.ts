/*
 * Lists the screens to be measured, each with its address, the long answers it needs, the row that
 * shows it is there, and the actions to time on it. An action drives the page and gives back a
 * number from one of the timers, which mostly wait for a text in the first match of a selector.
 * That text must not stand there before the action, or the timer stops at the next frame. Actions
 * build on those above them: Backspace empties the box that the key before it filled, and the drag
 * needs the Flow tab open.
 */
import type { Page } from '@playwright/test';
import { timeDrag, timeKey, timeOrdersLink, timeTab, timeUntilPainted } from './actions.ts';
import {
  manyCharges,
  manyInvoices,
  manyLeads,
  manyPlacedOrders,
  manyProductionOrders,
  manyProducts,
  manyQueueOrders,
  manyWaitingOrders,
} from './many-records.ts';

/** A screen with its lines. */
export type Screen = {
  /**
   * Some names state a count in words, which has to be changed together with the number passed to
   * the function that makes the records.
   */
  name: string;
  /**
   * It may carry a query, as "/production?tab=all" does.
   */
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

/**
 * The long lists are built once, when this module is loaded. In Billing and Leads the answers for
 * a search leave out the first record by slice(1), so the first row turns from Invoice-1 to
 * Invoice-2 and shows that the new answer was painted. Where a search's wait is taken off, 340 ms
 * measured with a wait of 300 is given as 40.
 */
export const SCREENS: Screen[] = [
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
        // Until the other page is drawn, the old order rows could still be in the document, and
        // the timer would find Order-1 at once.
        await page.getByRole('heading', { name: 'Customer Directory' }).waitFor();
        // Requests still under way from this page would otherwise fall into the measured time.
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
        // This button is the sign that editing has begun, so the drag does not start too early.
        await page.getByRole('button', { name: 'New step', exact: true }).waitFor();
        // Gives the longest gap between two frames, not a time until something is painted. The id
        // cp_0 is that of the first step made by manyPlacedOrders.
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
        // Leaves the tab first, untimed, so that the press below is a return to it.
        await page.getByRole('tab', { name: 'Commission' }).click();
        // A selector also finds hidden elements, so without the :not([hidden]) a panel kept in the
        // document could end the timing before it is shown.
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
        // The :has(tbody) passes over visible parts of the panel that hold no table.
        return timeTab(page, 'Invoices', '[role=tabpanel] > :not([hidden]):has(tbody)', 'Invoice-1');
      },
    },
  },
  {
    name: 'Leads, 2,000 in the list and on the board',
    path: '/crm',
    answers: { '/crm/leads': manyLeads(2000), '/crm/leads?search=*': manyLeads(2000).slice(1) },
    firstRow: '[role=tabpanel] tbody tr',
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
      'press on "List"': (page) => timeTab(page, 'List', '[role=tabpanel] tbody tr', 'Lead-1'),
      // The search waits so long for the next key.
      'key in the search, less 300 ms': async (page) =>
        (await timeKey(page, '7', '[role=tabpanel] tbody tr', 'Lead-2')) - 300,
    },
  },
];
