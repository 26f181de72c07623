/*
 * Drives the dispatch page as somebody from dispatch, beginning each test on the History tab.
 * Shipments are found by their order number, in the table through its rows and in the sandbox
 * through the order they belong to. Tests change a shipment through the page and check both sides;
 * some change the sandbox behind the page's back or hold its answers, to see that stale data
 * neither overwrites nor replaces what is newer. Numbers in the tabs count on the sample's
 * shipments.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const rowOf = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
const message = (page: Page) => page.getByRole('alertdialog');
const confirm = (page: Page) => message(page).getByRole('button', { name: 'OK' }).click();
/**
 * A shipment knows its order only by id, so the order number is looked up first. The result is the
 * sandbox's own record, so a change made to it is what the service works with from then on.
 */
const shipmentOf = (sandbox: Sandbox, orderNo: string) => {
  const { orders, shipments } = sandbox.use(sampleBusiness);
  const order = orders.find((candidate) => candidate.orderNo === orderNo);
  return shipments.find(({ orderId }) => orderId === order?.id);
};
/**
 * The header line is put in front here, so that callers give only the rows.
 */
const csv = (...lines: string[]) => ({
  name: 'report.csv',
  mimeType: 'text/csv',
  buffer: Buffer.from(['AWB,Receiver,Mobile,Channel Order Id', ...lines].join('\n')),
});

test.beforeEach(async ({ page, signIn }) => {
  await signIn('dispatch');
  await page.goto('/dispatch');
  await page.getByRole('tab', { name: 'History' }).click();
});

test('a shipment is marked as delivered once, and moves to the delivered ones', async ({ page, sandbox }) => {
  const picker = rowOf(page, 'QV-2111').getByLabel('Parcel status');
  // Choosing "Delivered" saves nothing yet but asks first; after Cancel the picker falls back to
  // its empty value.
  await picker.selectOption('Delivered');
  await expect(message(page)).toContainText('Mark this shipment as delivered?');
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  await expect(picker).toHaveValue('');
  expect(shipmentOf(sandbox, 'QV-2111')?.status).toBe('IN_TRANSIT');

  const sent: string[] = [];
  // Only the path is kept, so that the check of its ending holds whatever the query is.
  page.on('request', (request) => request.method() === 'POST' && sent.push(new URL(request.url()).pathname));
  const letGo = await holdBack(page, '**/mark-delivered');
  // The double click must open one question only, and the held answer gives a second request time
  // to show itself.
  await rowOf(page, 'QV-2111').getByRole('button', { name: 'Delivered' }).dblclick();
  await confirm(page);
  await expect(picker).toBeDisabled();
  letGo();
  await expect(message(page)).toContainText('Marked delivered — review request sent to the customer.');
  await confirm(page);
  // A second question or message from the other click would appear now.
  await expect(message(page)).toHaveCount(0);
  expect(sent.filter((path) => path.endsWith('mark-delivered'))).toHaveLength(1);
  await expect(rowOf(page, 'QV-2111')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Delivered (5)' }).click();
  await expect(rowOf(page, 'QV-2111').getByRole('button')).toHaveCount(0);
});

test("a phone's table shows beside the buttons whose order they are for", async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 1200 });
  await page.getByRole('button', { name: 'Table' }).click();
  const button = rowOf(page, 'QV-2111').getByRole('button', { name: 'Queue' });
  const orderNo = rowOf(page, 'QV-2111').getByRole('cell', { name: 'QV-2111' });
  await button.scrollIntoViewIfNeeded();
  // The whole button has to be visible, not just a part of it, and the same goes for the order
  // number.
  await expect(button).toBeInViewport({ ratio: 1 });
  await expect(orderNo).toBeInViewport({ ratio: 1 });
  const [left, right] = [await orderNo.boundingBox(), await button.boundingBox()];
  // The right edge of the order number may touch the left edge of the button but not pass it, so
  // neither covers the other after the table is scrolled sideways.
  expect((left?.x ?? 0) + (left?.width ?? 0)).toBeLessThanOrEqual(right?.x ?? 0);
});

test('a cancelled shipment goes back into the queue', async ({ page }) => {
  await expect(page.getByRole('tab', { name: 'Queue (7)' })).toBeVisible();
  await expect(rowOf(page, 'QV-2110')).toContainText('Courier shows this booking as Cancelled.');
  await rowOf(page, 'QV-2110').getByRole('button', { name: 'Queue' }).click();
  await confirm(page);
  await expect(message(page)).toContainText('Order returned to queue.');
  await confirm(page);
  await expect(page.getByRole('tab', { name: 'Queue (8)' })).toBeVisible();
  // It is there already.
  await rowOf(page, 'QV-2110').getByRole('button', { name: 'Queue' }).click();
  await confirm(page);
  await expect(message(page)).toContainText('Failed: This order is already in the dispatch queue.');
});

test('a parcel status that is refused leaves the stored one', async ({ page, sandbox }) => {
  const picker = rowOf(page, 'QV-2070').getByLabel('Parcel status');
  // The body is empty, so the message can only name the status code. Only the first request is
  // refused.
  await page.route('**/parcel-status', (route) => route.fulfill({ status: 409, body: '' }), { times: 1 });
  await picker.selectOption('RTO');
  await expect(message(page)).toContainText("Couldn't save the parcel status: HTTP 409");
  await confirm(page);
  await expect(picker).toHaveValue('IN_TRANSIT');
  // The picker went back to the stored value, so choosing RTO again is a change and is sent once
  // more.
  await picker.selectOption('RTO');
  await expect(picker).toHaveValue('RTO');
  expect(shipmentOf(sandbox, 'QV-2070')?.parcelStatus).toBe('RTO');
});

test("a colleague's parcel status isn't replaced unasked", async ({ page, sandbox }) => {
  const picker = rowOf(page, 'QV-2070').getByLabel('Parcel status');
  await expect(picker).toHaveValue('IN_TRANSIT');
  // The page has already shown the old status when the record is changed. Object.assign returns
  // that same record, so the last line of the test sees what the service stores in it.
  const shipment = Object.assign(shipmentOf(sandbox, 'QV-2070') ?? {}, { parcelStatus: 'RTO' });
  await picker.selectOption('Undelivered');
  const question = page.getByRole('alertdialog', { name: 'Changed meanwhile' });
  await expect(question).toContainText('Somebody has set the parcel status of QV-2070 to RTO since you saw it.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Declining keeps the colleague's status and shows it. From here on the page knows of it, so the
  // same choice below is saved without a question.
  await expect(picker).toHaveValue('RTO');
  await picker.selectOption('Undelivered');
  await expect.poll(() => shipment.parcelStatus).toBe('UNDELIVERED');
});

test('another search or filter never shows the shipments of the last one', async ({ page }) => {
  await expect(rowOf(page, 'QV-2111')).toBeVisible();
  // Only the reading with this filter fails, so any row still shown would be left over from the
  // unfiltered list.
  await page.route('**/dispatch/history?*parcelStatus=RTO*', (route) => route.fulfill({ status: 503, json: {} }));
  await page.getByLabel('Filter by parcel status').selectOption('RTO');
  await expect(page.getByRole('main')).toContainText("Couldn't load the shipments.");
  await expect(rowOf(page, 'QV-2111')).toHaveCount(0);
  await expect(page.getByText('No shipment history found.')).toHaveCount(0);

  // The answer for the first filter is held until the second one is shown; arriving late, it must
  // not take its place.
  const letGo = await holdBack(page, '**/dispatch/history?*parcelStatus=NOT_PICKED*');
  await page.getByLabel('Filter by parcel status').selectOption('NOT_PICKED');
  await page.getByLabel('Filter by parcel status').selectOption('DELIVERED');
  // Also the delivered ones, although the other tab is open.
  await expect(page.getByText('4 shipments')).toBeVisible();
  letGo();
  await page.getByRole('searchbox').fill('qv-2104');
  // The exact text is needed, as "1 shipment" is also found within "11 shipments". The search
  // disregards upper and lower case.
  await expect(page.getByText('1 shipment', { exact: true })).toBeVisible();
});

test('the label opens in a window that cannot reach back, and closes when there is none', async ({ page, context }) => {
  // The route is set on the context because the label opens in a new window, which a route of this
  // page wouldn't cover. The title tells what that window sees as its opener.
  await context.route('https://labels.courier.test/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<script>document.title = String(window.opener)</script>' }),
  );
  const button = rowOf(page, 'QV-2108').getByRole('button', { name: 'Label' });
  // The wait is set up along with the click, as the window may open before the click is done.
  const [label] = await Promise.all([page.waitForEvent('popup'), button.click()]);
  await label.waitForURL('https://labels.courier.test/40075.pdf');
  await expect(label).toHaveTitle('null');

  // A javascript: address isn't taken for a label. The window has been opened by then, so it has
  // to be closed again.
  await page.route('**/fship-b2b-label', (route) => route.fulfill({ json: { labelUrl: 'javascript:alert(1)' } }));
  const [blank] = await Promise.all([page.waitForEvent('popup'), button.click()]);
  await expect(message(page)).toContainText('Could not get label: Failed');
  await expect.poll(() => blank.isClosed()).toBe(true);
});

test('the delivered report marks what is ticked and picked', async ({ page, sandbox }) => {
  const { orders } = sandbox.use(sampleBusiness);
  const [first, second] = ['QV-2070', 'QV-2109'].map((orderNo) => orders.find((order) => order.orderNo === orderNo));
  // Both orders now belong to one customer, so a report row that matches by mobile number fits two
  // shipments and needs a pick.
  if (first && second) second.customerId = first.customerId;

  // One row to each case: a known AWB with another mobile number, an unknown AWB whose mobile
  // number is known, and one with neither.
  const upload = () =>
    page.locator('input[type=file]').setInputFiles(csv('AWB77001001,Ana,9811100000', 'X1,Raj,9892011223', 'X2,Om,'));
  const dialog = page.getByRole('dialog', { name: 'Delivered Orders Report' });
  await upload();
  await expect(dialog).toContainText('3 delivered rows in file · 1 matched · 1 need a pick · 1 no match');
  await expect(dialog.getByText('phone mismatch')).toHaveAttribute('title', /^Report mobile 9811100000 doesn't match/);
  await dialog.getByRole('checkbox', { name: 'QV-2111' }).uncheck();
  await dialog.getByLabel('Order of AWB X1').selectOption({ index: 1 });
  // The matched row was unticked, and picking an order doesn't tick its row, so nothing is
  // selected.
  await dialog.getByRole('button', { name: 'Mark Delivered' }).click();
  await expect(message(page)).toContainText('No rows selected.');
  await confirm(page);
  await dialog.getByRole('button', { name: 'Cancel' }).click();

  // The same file again begins anew.
  await upload();
  await expect(dialog.getByLabel('Order of AWB X1')).toHaveValue('');
  // The matched row is ticked again by the new upload. With this one that makes the two shipments
  // named in the question.
  await dialog.getByRole('checkbox', { name: 'X1' }).check();
  // The second order offered is QV-2109, as the stored statuses below show; QV-2070 was the other
  // choice and must stay in transit.
  await dialog.getByLabel('Order of AWB X1').selectOption({ index: 2 });
  await page.route('**/delivered-report/confirm', (route) => route.fulfill({ status: 503, body: '' }), { times: 1 });
  // The same steps are needed twice: after the failed attempt the ticks and the pick are still
  // there, so the question names two shipments again.
  const send = async () => {
    await dialog.getByRole('button', { name: 'Mark Delivered' }).click();
    await expect(message(page)).toContainText('Mark 2 shipments as delivered and send each customer');
    await confirm(page);
  };
  await send();
  await expect(message(page)).toContainText('Failed: Failed');
  await confirm(page);
  await send();
  await expect(message(page)).toContainText('Done — 2/2 marked delivered.');
  await confirm(page);
  await expect(dialog).toBeHidden();
  // Four shipments were delivered before, and the two from the report make six.
  await expect(page.getByRole('tab', { name: 'Delivered (6)' })).toBeVisible();
  expect(shipmentOf(sandbox, 'QV-2109')?.status).toBe('DELIVERED');
  expect(shipmentOf(sandbox, 'QV-2070')?.status).toBe('IN_TRANSIT');
});
