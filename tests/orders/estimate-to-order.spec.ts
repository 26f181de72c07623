/*
 * Converts a sample estimate into an order in the browser while chosen requests fail, and checks
 * how many orders the sandbox holds afterwards. Each entry of the table pairs the fates of
 * requests with the dialogs that follow from them. One loop turns every entry into a test that
 * sets the fates, fills in the form, sends it and walks through the steps. Two further tests cover
 * estimates that are alike and a conversion made by someone else at the same moment.
 */
import type { Page } from '@playwright/test';
import { sampleEstimates } from '#sandbox/billing/estimates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { type Fates, type Steps, setFates, walk } from '../roads.ts';

const create = (page: Page) => page.getByRole('button', { name: 'Create Order' });

async function fillIn(page: Page, id = 'estimate-1'): Promise<void> {
  await page.goto(`/orders/create?estimateId=${id}`);
  await page.getByLabel('Contact Person Name *').fill('Sunita');
  await page.getByLabel('Design by *').selectOption('Customer');
  await page.getByLabel('Source *').selectOption('Repeat Purchase');
}

const CREATE = 'POST **/orders';
const MARK = 'POST **/converted';
const ESTIMATE = 'GET **/billing/estimates/*';
const ORDERS = 'GET **/orders?*';

const NOT_MARKED = 'Order created, but estimate EST-101 could not be marked as converted';
const KNOWN = 'Has EST-101 become an order already?';

type Road = {
  fates: Fates;
  /** "Again" converts the estimate anew, "Create" presses the button once more. */
  steps: Steps<'Again' | 'Create'>;
  /**
   * How many orders the road adds to the sandbox; left out, it counts as 1.
   */
  made?: number;
};

/**
 * A fate list is used up request by request, and what comes after its end goes through. With
 * [CREATE]: ['fine', 'refused'] the first order is made, the second attempt is refused, and the
 * press of "Create" after that makes the other one, hence made: 2.
 */
const ROADS: Record<string, Road> = {
  'it is marked at the second try': {
    fates: { [MARK]: ['refused'] },
    steps: [[`${NOT_MARKED}: Not now`, 'Try again']],
  },
  'its mark has no answer, and can’t be looked for': {
    // The page has read it, and read it again before it was sent.
    fates: { [MARK]: ['lost'], [ESTIMATE]: ['fine', 'fine', 'unsent'] },
    steps: [[`${NOT_MARKED}: network error`, 'Try again']],
  },
  'it isn’t marked, and is converted again': {
    fates: { [MARK]: ['unsent'] },
    steps: [[NOT_MARKED, 'Close'], 'Again', [KNOWN, /^QV-\d+, Lotus Dental Care, ₹6,700.00/]],
  },
  'there shall be a second one, which is refused at first': {
    fates: { [MARK]: ['refused'], [CREATE]: ['fine', 'refused'] },
    steps: [[NOT_MARKED, 'Close'], 'Again', [KNOWN, 'None of these'], ['Not now', 'OK'], 'Create'],
    made: 2,
  },
  'the orders can’t be read': {
    fates: { [MARK]: ['refused'], [ORDERS]: ['unsent'] },
    steps: [[NOT_MARKED, 'Try again']],
  },
};

for (const [name, { fates, steps, made = 1 }] of Object.entries(ROADS)) {
  test(`an estimate becomes no second order unasked: ${name}`, async ({ page, signIn, sandbox, loseAnswer }) => {
    const { orders } = sandbox.use(sampleBusiness);
    // Taken before anything is sent, since the sandbox changes this same array.
    const count = orders.length;
    await signIn('sales-agent');
    await setFates(page, loseAnswer, fates);
    await fillIn(page);
    await create(page).click();
    await walk(page, steps, {
      Again: async () => {
        await expect(page).toHaveURL('/orders');
        await fillIn(page);
        await create(page).click();
      },
      Create: () => create(page).click(),
    });
    await expect(page).toHaveURL('/orders');
    await expect(page.getByRole('alertdialog')).toBeHidden();
    expect(orders).toHaveLength(count + made);
    const estimate = sandbox.use(sampleEstimates).find(({ id }) => id === 'estimate-1');
    // New orders stand first, so orders[0] is the latest. Where two were made, the estimate has to
    // name the second.
    expect(estimate).toMatchObject({ status: 'CONVERTED', convertedOrderNumber: orders[0]?.orderNo });
  });
}

test('two estimates alike become an order each, without a question', async ({ page, signIn, sandbox }) => {
  const estimates = sandbox.use(sampleEstimates);
  const [first] = estimates.filter(({ id }) => id === 'estimate-1');
  // Same customer, items and sum under another id and number, so only the estimate itself tells
  // the two orders apart. A question would keep the page from reaching /orders.
  if (first) estimates.push({ ...first, id: 'alike', estimateNumber: 'EST-103' });
  await signIn('sales-agent');
  for (const id of ['estimate-1', 'alike']) {
    await fillIn(page, id);
    await create(page).click();
    await expect(page).toHaveURL('/orders');
  }
});

test('an estimate that a colleague has converted at the same moment is told to have become two orders', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  const mark = await holdBack(page, '**/converted');
  await fillIn(page);
  // Listens before the click, or a quick request could pass unnoticed.
  const sent = page.waitForRequest('**/converted');
  await create(page).click();
  // By now the order is made and only its mark is held back. Changed any earlier, the estimate
  // could be read as converted before the order was sent.
  await sent;
  const estimate = sandbox.use(sampleEstimates).find(({ id }) => id === 'estimate-1');
  Object.assign(estimate ?? {}, { status: 'CONVERTED', convertedOrderNumber: 'QV-2149' });
  mark();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Estimate EST-101 was already converted to order QV-2149. Yours is created too');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(page).toHaveURL('/orders');
});
