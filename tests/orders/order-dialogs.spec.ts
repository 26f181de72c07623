/*
 * Works through the dialogs that open from a row of the order list: cancelling, deleting and
 * design files. One helper finds the row by order number and opens the dialog with the named
 * button, and the tests then compare what the page shows with the sandbox's records. They also let
 * the list or a late answer change while a dialog is open, which must keep to the order it was
 * opened for.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

/**
 * Expects the row to be on the page of the list that is shown. The locator it returns is looked up
 * anew at each use, so it also serves for a dialog opened later.
 */
async function openFor(page: Page, { orderNo }: StoredOrder, action: string) {
  await page.getByRole('row').filter({ hasText: orderNo }).getByRole('button', { name: action }).click();
  return page.getByRole('dialog');
}

test('of an order that is being printed only the other items can be cancelled', async ({ page, signIn, sandbox }) => {
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2142') as StoredOrder;
  const [printing, waiting] = order.items;
  // Changed before the list is loaded, so the dialog sees this item as being printed from the
  // start.
  if (printing) printing.itemProductionStage = 'PRINTING';
  await signIn('sales-agent');
  await page.goto('/orders');
  const dialog = await openFor(page, order, 'Cancel Order / Item');
  await expect(dialog.getByRole('button', { name: 'Whole Order' })).toBeDisabled();
  await expect(dialog.getByRole('checkbox')).toHaveCount(2);

  const submit = dialog.getByRole('button', { name: 'Submit Request' });
  // Blanks alone are no reason. The next one is stored without the blanks around it.
  await dialog.getByLabel('Reason').fill('  ');
  await submit.click();
  await expect(dialog.getByRole('alert')).toHaveText('A reason is required.');
  await dialog.getByLabel('Reason').fill(' Wrong size ');
  await submit.click();
  await expect(dialog.getByRole('alert')).toHaveText('Select at least one item.');
  // The first box belongs to the second item of the order, as itemIds below proves: the item being
  // printed gets no box before it.
  await dialog.getByRole('checkbox').first().check();
  await submit.click();
  await expect(dialog).toBeHidden();
  await expect(page.getByLabel('Cancellation pending accounts approval — Wrong size')).toBeVisible();
  expect(order.cancellation).toMatchObject({ reason: 'Wrong size', itemIds: [waiting?.id] });
});

test('an approved order is deleted once its number is typed, wherever it stands by then', async ({
  page,
  signIn,
  sandbox,
}) => {
  const { orders } = sandbox.use(sampleBusiness);
  // The last one of the first page.
  const order = orders.find(({ orderNo }) => orderNo === 'QV-2121') as StoredOrder;
  await signIn('admin');
  await page.goto('/orders');
  const dialog = await openFor(page, order, 'Delete Order (admin override)');
  const confirm = dialog.getByRole('button', { name: 'Delete permanently' });
  // Small letters aren't enough for a deletion, while blanks around the right number do no harm.
  await dialog.getByRole('textbox').fill('qv-2121');
  await expect(confirm).toBeDisabled();
  await dialog.getByRole('textbox').fill(' QV-2121 ');
  // A newer order on top pushes this one off the first page. Its row goes once the list is read
  // again, but the dialog must stay and still delete the right order.
  orders.unshift({ ...order, id: 'newer', orderNo: 'QV-9999' });
  await passTime(page);
  await confirm.click();
  await expect(page.getByRole('alertdialog')).toContainText('Order deleted.');
  // toContain compares by identity, so the copy QV-9999 isn't taken for the deleted order.
  expect(orders).not.toContain(order);
});

test('a file goes to the order that is open, whatever arrives late of another', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  // The filter keeps the order of the sandbox, so the pair is right only as long as QV-2150 stands
  // before QV-2149.
  const [first, second] = sandbox
    .use(sampleBusiness)
    .orders.filter(({ orderNo }) => ['QV-2150', 'QV-2149'].includes(orderNo)) as [StoredOrder, StoredOrder];
  await signIn('sales-agent');
  await page.goto('/orders');
  // Holds the items of the first order until the dialog of the second is open. Arriving then, they
  // must not replace what it shows.
  const answer = await holdBack(page, `**/orders/${first.id}/items`);
  const dialog = await openFor(page, first, 'Design Files');
  await dialog.getByRole('button', { name: 'Done' }).click();
  await openFor(page, second, 'Design Files');
  await answer();

  // 1536 bytes are one and a half kilobytes, which the list shows as 2KB.
  const file = { name: 'logo.png', mimeType: 'image/png', buffer: Buffer.alloc(1536) };
  // The same file goes out as often as it is chosen.
  for (const count of [1, 2]) {
    // Begins to wait before the click that opens the chooser. The second round matters because a
    // browser reports no change when a file input gets the same file again, unless it was emptied
    // in between.
    const chooser = page.waitForEvent('filechooser');
    await dialog.getByRole('button', { name: 'Upload File' }).first().click();
    await (await chooser).setFiles(file);
    await expect(dialog.getByText('logo.png')).toHaveCount(count);
  }
  await expect(dialog.getByRole('status')).toHaveText('✅ File attached successfully!');
  await expect(dialog.getByText('2KB')).toHaveCount(2);
  // The two uploads and one file that was there before.
  expect(second.items[0]?.designFiles).toHaveLength(3);

  // What has come and gone is told so, also when the service's word of it got lost.
  await page.route(/\/design-files/, loseAnswer);
  const chooser = page.waitForEvent('filechooser');
  await dialog.getByRole('button', { name: 'Upload File' }).first().click();
  await (await chooser).setFiles({ ...file, name: 'back.png' });
  await expect(dialog.getByText('back.png')).toBeVisible();
  await dialog.getByRole('button', { name: 'Delete' }).first().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(dialog.getByRole('status')).toHaveText('🗑️ File deleted successfully!');
  await expect(dialog.getByText('front and back.pdf')).toBeHidden();
  await dialog.getByRole('button', { name: 'Done' }).click();
  // The list counts them.
  const row = page.getByRole('row').filter({ hasText: second.orderNo });
  // Three again: one more was uploaded and one deleted.
  await expect(row.getByRole('button', { name: 'Design Files' })).toHaveText(/3/);
});
