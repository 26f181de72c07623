/*
 * Drives the dialogs of the cost table page, in which products are created, the variations of a
 * category edited and the details of a product filled in. The tests start on /cost-table as
 * accounts and open a dialog through openDialog, or through openDetails, which picks the product
 * first. Several of them are about timing: answers are held, given in another order or aborted, to
 * show that a late or failed one neither overwrites input nor closes the wrong dialog. Some change
 * the sandbox's data in place before the page reads it, or look there for what was stored.
 */
import type { Page, Route } from '@playwright/test';
import { sampleCategories, sampleProductValues } from '#sandbox/catalog/catalogue.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/cost-table');
});

/**
 * The locator that comes back stands for whatever dialog is open when it is used, not for the one
 * with this name. Tests rely on that and go on using their first one after opening another dialog.
 * With two dialogs open at once it would be ambiguous and its actions would fail.
 */
async function openDialog(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).click();
  return page.getByRole('dialog');
}

/**
 * Picks the product by a part of its button's name, then opens the dialog for it. The product has
 * to be chosen first, as "Edit details" itself doesn't say which one is meant.
 */
async function openDetails(page: Page, code: string) {
  await page.getByRole('button', { name: code }).click();
  return openDialog(page, 'Edit details');
}

test('a product with a category of its own is created', async ({ page }) => {
  const dialog = await openDialog(page, 'Add Product');
  await dialog.getByLabel('Product Category').selectOption('+ New category…');
  await dialog.getByLabel('New category name').fill('Carry Bags');
  await dialog.getByLabel('Product Name').fill('Paper Bag');
  await dialog.getByRole('button', { name: 'Create Product' }).click();
  // Category and name are filled in by now, so the message lists just the two fields that are
  // still empty.
  await expect(dialog.getByRole('alert')).toHaveText('Required: Size, GSM');

  await dialog.getByLabel('Size').fill('8*10');
  // Typed key by key, as a person would, so the field has to drop the letters as they come; 120 is
  // what remains.
  await dialog.getByLabel('GSM').pressSequentially('120gsm');
  await expect(dialog.getByLabel('GSM')).toHaveValue('120');
  // The code is typed in small letters and still meets the stored one in capitals, so the
  // comparison doesn't depend on case.
  await dialog.getByLabel('Product Code').fill('st3x2-90gsm-viny');
  await dialog.getByRole('button', { name: 'Create Product' }).click();
  await expect(dialog.getByRole('alert')).toHaveText('There is already a product with the code ST3X2-90GSM-VINY.');

  await dialog.getByLabel('Product Code').fill('bag-1');
  await dialog.getByRole('button', { name: 'Create Product' }).click();
  await expect(dialog).toBeHidden();
  await expect(page.getByText('BAG-1')).toBeVisible();
});

test('a late code preview replaces neither a newer one nor a code typed by hand', async ({ page }) => {
  const previews: Route[] = [];
  // The requests are collected without an answer, which leaves their order to the test. Index 0
  // belongs to the category, 1 to the size, 2 to the GSM and 3 to the automatic code.
  await page.route('**/product-variations/sku-preview', (route) => previews.push(route));
  const answer = async (index: number, sku: string) => {
    // The request at an index exists once the length is greater than it: answer(1) waits until two
    // have come in.
    await expect.poll(() => previews.length).toBeGreaterThan(index);
    await previews[index]?.fulfill({ json: { sku }, headers: { 'Access-Control-Allow-Origin': '*' } });
  };

  const dialog = await openDialog(page, 'Add Product');
  const code = dialog.getByLabel('Product Code');
  await dialog.getByLabel('Product Category').selectOption('Stickers');
  // Size waits for this first request. Filled in sooner, both changes could end in a single
  // preview, and the indexes below would be off by one.
  await expect.poll(() => previews.length).toBe(1);
  await dialog.getByLabel('Size').fill('4*4');
  await answer(1, 'ST4X4');
  await expect(code).toHaveValue('ST4X4');
  await answer(0, 'ST');
  // An answer that is rightly ignored leaves no trace to wait for, so a short pause gives a wrong
  // overwrite time to show.
  await page.waitForTimeout(200);
  await expect(code).toHaveValue('ST4X4');

  await dialog.getByLabel('GSM').fill('90');
  // The preview must be on its way before the code is typed by hand, or it wouldn't be a late one.
  await expect.poll(() => previews.length).toBe(3);
  await code.fill('own-1');
  await answer(2, 'ST4X4-90GSM');
  await page.waitForTimeout(200);
  await expect(code).toHaveValue('OWN-1');

  // This gives up the typed code and asks for a fourth preview, whose answer may replace OWN-1
  // again.
  await dialog.getByRole('button', { name: 'Use auto code' }).click();
  await answer(3, 'ST4X4-90GSM');
  await expect(code).toHaveValue('ST4X4-90GSM');
});

test('a product stored after its dialog was closed closes no other dialog', async ({ page }) => {
  const dialog = await openDialog(page, 'Add Product');
  await dialog.getByLabel('Product Category').selectOption('Letterheads');
  await dialog.getByLabel('Product Name').fill('Letterhead A5');
  await dialog.getByLabel('Size').fill('5.8x8.3');
  await dialog.getByLabel('GSM').fill('100');
  const answer = await holdBack(page, '**/cost-table/products');
  await dialog.getByRole('button', { name: 'Create Product' }).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  // Closing during a save asks first. After the second Close the request still goes on, and its
  // answer comes later.
  const question = page.getByRole('alertdialog', { name: 'This is still being saved.' });
  await question.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('button', { name: 'Add Product' })).toBeFocused();

  await openDialog(page, 'Category Variations');
  // From here the locator means the variations dialog. The unsaved prefix is the witness: it would
  // be lost if the late answer closed or reset this dialog.
  await dialog.getByLabel('Code prefix').fill('STK');
  answer();
  // The new product in the list shows that the answer has been dealt with, so the check after it
  // doesn't come too early.
  await expect(page.getByText('Letterhead A5')).toBeVisible();
  await expect(dialog.getByLabel('Code prefix')).toHaveValue('STK');
});

test("a category's new detail can be filled in for its products", async ({ page }) => {
  const dialog = await openDialog(page, 'Category Variations');
  await expect(dialog.getByLabel('Product Category')).toHaveValue('category-stickers');
  await dialog.getByRole('button', { name: 'Add variation' }).click();
  const added = dialog.getByRole('group').last();
  await expect(added.getByLabel('Catalog field').getByRole('option', { name: 'Size' })).toBeDisabled();
  await dialog.getByLabel('Code prefix').fill('');
  // Both faults are reported together. The rendered text is compared, because there the line break
  // between the messages counts as a gap.
  await dialog.getByRole('button', { name: 'Save variations' }).click();
  await expect(dialog.getByRole('alert')).toHaveText('Enter a code prefix.\nEvery variation needs a heading.', {
    useInnerText: true,
  });

  await dialog.getByLabel('Code prefix').fill('st-');
  await dialog.getByLabel('Product Category').selectOption('category-letterheads');
  // Changing the category would throw away unsaved edits, hence the question. Keeping on puts the
  // select back, and the variation added above is still there to be filled in.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();
  await expect(dialog.getByLabel('Product Category')).toHaveValue('category-stickers');
  await added.getByLabel('Heading').fill('Finish');
  await added.getByLabel('Choices').fill('Matt, , Gloss');
  await dialog.getByRole('button', { name: 'Save variations' }).click();
  await expect(dialog.getByText('Saved. Create Order now shows these fields for this category.')).toBeVisible();
  // The dialog shows what was stored: the empty choice between the commas is gone, and "st-" has
  // become ST.
  await expect(added.getByLabel('Choices')).toHaveValue('Matt, Gloss');
  await expect(dialog.getByLabel('Code prefix')).toHaveValue('ST');
  await dialog.getByRole('button', { name: 'Close' }).last().click();

  // Its material is no longer among the choices.
  await openDetails(page, 'ST10X12-130GSM-SILV');
  // The stored value has to stay selectable all the same. If it fell back to empty, saving the
  // finish would wipe out the material, which the last check of this test would notice.
  await expect(dialog.getByLabel('Material')).toHaveValue('Silver Foil');
  await dialog.getByLabel('Finish').selectOption('Gloss');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toBeHidden();
  await openDialog(page, 'Edit details');
  await expect(dialog.getByLabel('Finish')).toHaveValue('Gloss');
  await expect(dialog.getByLabel('Material')).toHaveValue('Silver Foil');
});

test('after a save the stored details are edited, however late they are read', async ({ page, sandbox }) => {
  const dialog = await openDialog(page, 'Category Variations');
  await expect(dialog.getByLabel('Product Category')).toHaveValue('category-stickers');
  await dialog.getByRole('button', { name: 'Add variation' }).click();
  await dialog.getByRole('group').last().getByLabel('Heading').fill('Finish');
  // It is read once before the save, but not after it.
  let reads = 0;
  // Counting begins after the dialog has loaded. The first read goes through and any later one is
  // aborted, so the save succeeds but the stored variations can't be fetched again.
  await page.route('**/product-variations', (route) => (++reads > 1 ? route.abort() : route.continue()));
  const save = dialog.getByRole('button', { name: 'Save variations' });
  await save.click();
  await expect(dialog.getByText('Saved.')).toBeVisible();
  // Another save would store "Finish" twice.
  await expect(save).toBeDisabled();
  await expect(dialog.getByLabel('Code prefix')).toBeDisabled();

  await page.unroute('**/product-variations');
  // Reversed in place, the categories come back in another order on Retry. The dialog has to find
  // its own by id and not by position, which the address of the next request confirms.
  sandbox.use(sampleCategories).reverse();
  await dialog.getByRole('button', { name: 'Retry' }).click();
  await dialog.getByRole('group').last().getByLabel('Compulsory').check();
  const sent = page.waitForRequest('**/product-variations/categories/category-stickers');
  await save.click();
  const { fields } = (await sent).postDataJSON();
  // The last field is the one stored before, now with an id of at least one character and the new
  // tick; the heading wasn't typed a second time.
  expect(fields.at(-1)).toEqual({
    id: expect.stringMatching(/./),
    label: 'Finish',
    required: true,
    inCode: false,
    options: [],
  });
});

test('a saved product sends nothing of a detail that its category no longer has', async ({ page, sandbox }) => {
  const stickers = sandbox.use(sampleCategories)[0];
  // The category loses its last field before the page opens the details, while the product may
  // still hold a value for it.
  stickers?.config.fields.pop();
  const dialog = await openDetails(page, 'ST3X2-90GSM-VINY');
  await dialog.getByLabel('Material').selectOption('Paper');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(dialog).toBeHidden();
  // toEqual looks at the whole object, so a leftover value of the removed field would fail here.
  expect(sandbox.use(sampleProductValues)['product-1']).toEqual({ 'field-material': 'Paper' });
});

test('details that never loaded are not saved over', async ({ page }) => {
  await page.route('**/product-variations', (route) => route.abort());
  const dialog = await openDetails(page, 'ST3X2-90GSM-VINY');
  // This is Chromium's own wording for a request that got no answer. Saving is blocked, since an
  // empty form would replace details that nobody has seen.
  await expect(dialog.getByRole('alert')).toContainText('Failed to fetch');
  await expect(dialog.getByRole('button', { name: 'Save' })).toBeDisabled();

  await page.unroute('**/product-variations');
  await dialog.getByRole('button', { name: 'Retry' }).click();
  await expect(dialog.getByLabel('Shape')).toHaveValue('Round');
  await dialog.getByRole('button', { name: 'Cancel' }).click();

  await openDetails(page, 'LH8.3X11.7-100GSM');
  await expect(dialog).toContainText('The Letterheads category has no extra details.');
  // Without fields there is nothing to store, so the button stays disabled although the load went
  // well.
  await expect(dialog.getByRole('button', { name: 'Save' })).toBeDisabled();
});
