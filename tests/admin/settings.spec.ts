/*
 * Tests the settings page, where several sections are saved separately and colleagues may change
 * the same records meanwhile. Sections are found by their region name through one helper, and a
 * colleague's change is written straight into the sandbox's records between opening the page and
 * saving. The tests then compare three things: the message in the section, what is still in its
 * fields, and what is stored or sent. Failed requests are made with routes that are taken away, or
 * run out, before the next try.
 */
import { sampleCarrierConfig } from '#sandbox/admin/carrier-config.ts';
import { sampleProductRules } from '#sandbox/admin/product-rules.ts';
import { sampleConfiguration } from '#sandbox/frame/erp-config.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * The exact name matters because a plain one also matches any longer name that contains it.
 */
const section = (page: import('@playwright/test').Page, name: string) =>
  page.getByRole('region', { name, exact: true });

test('an administrator shapes the product, and a colleague in another window loses nothing', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/settings');
  const erp = section(page, 'SaaS ERP Configuration');
  const itemFields = section(page, 'Item Fields');
  await itemFields.getByRole('button', { name: 'Add' }).click();
  await itemFields.getByLabel('Field name').last().fill('Corner');
  // The labels of a field's controls contain its own name, so the name has to be filled in before
  // they can be found.
  await itemFields.getByLabel('Type of Corner').selectOption('select');
  await itemFields.getByLabel('Req').last().check();
  await erp.getByRole('button', { name: 'Save ERP Config' }).click();
  await expect(erp.getByRole('alert')).toHaveText('"Corner" must be filled in, but has no options to choose from.');
  // The text has three parts, the middle one blank. Only Round and Square may remain, both in the
  // box and in the stored options.
  await itemFields.getByLabel('Options of Corner').pressSequentially('Round,  , Square');

  // Somebody else hides a module and marks a card meanwhile.
  const records = sandbox.use(sampleConfiguration);
  const loyalty = records.config.modules.find(({ key }) => key === 'loyalty');
  if (loyalty) loyalty.enabled = false;
  records.config.virtualCeoCardTags = { 'card-1': 'vceo_tag_1767225600006', 'card-2': 'gone' };

  // Only the PUT fails, so the configuration can still be read. The header lets a page of another
  // origin see the status 500; without it the browser would report a failed connection instead.
  await page.route('**/erp-config', (route) =>
    route.request().method() === 'PUT'
      ? route.fulfill({ status: 500, json: {}, headers: { 'Access-Control-Allow-Origin': '*' } })
      : route.continue(),
  );
  await erp.getByRole('button', { name: 'Save ERP Config' }).click();
  await expect(erp.getByRole('alert')).toHaveText('ERP configuration save failed');
  // The failed save leaves the new field in the form, so the next try needs no typing.
  await expect(itemFields.getByLabel('Options of Corner')).toHaveValue('Round, Square');
  await page.unroute('**/erp-config');
  await erp.getByRole('button', { name: 'Save ERP Config' }).click();
  await expect(erp.getByText('ERP configuration saved.')).toBeVisible();
  expect(records.config.itemFields.at(-1)).toMatchObject({ label: 'Corner', options: ['Round', 'Square'] });
  // The page was opened while the module was still on. Its save must carry its own changes only,
  // or the module would come back.
  expect(records.config.modules.find(({ key }) => key === 'loyalty')?.enabled).toBe(false);
  // The colleague's mark on card-1 survives the save, while card-2, whose tag is called gone, is
  // dropped.
  expect(records.config.virtualCeoCardTags).toEqual({ 'card-1': 'vceo_tag_1767225600006' });
});

test('the sidebar follows its categories and the logo at once', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/settings');
  const categories = section(page, 'Sidebar Categories');
  const sidebar = page.getByRole('navigation').first();
  // A single space is filled in to show that blanks don't count as a name.
  await categories.getByLabel('Category name').first().fill(' ');
  await categories.getByRole('button', { name: 'Save categories' }).click();
  await expect(categories.getByRole('alert')).toHaveText('Every category needs a name.');
  await categories.getByLabel('Category name').first().fill('Telephone');
  await categories.getByRole('button', { name: 'Save categories' }).click();
  await expect(categories.getByRole('status')).toHaveText('Sidebar categories saved for everyone.');
  await expect(sidebar.getByText('Telephone')).toBeVisible();
  await categories.getByRole('button', { name: 'Reset to default' }).click();
  await expect(sidebar.getByText('Sales & CRM')).toBeVisible();

  const brand = section(page, 'App Branding');
  // The name is typed but not saved. Uploading the logo stores the logo at once and must leave
  // this text in its field.
  await brand.getByLabel('Business name').fill('Sita Prints');
  const chooser = page.waitForEvent('filechooser');
  await brand.getByRole('button', { name: 'Upload logo' }).click();
  const pixel = Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  );
  await (await chooser).setFiles({ name: 'logo.png', mimeType: 'image/png', buffer: pixel });
  await expect(brand.getByRole('status')).toHaveText('Logo saved for everyone.');
  await expect(brand.getByLabel('Business name')).toHaveValue('Sita Prints');
  await expect(page.locator('aside img, nav img').first()).toHaveAttribute('src', /^data:image\/png/);
});

test('courier secrets stay unless they are typed, and half an address says what it lacks', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/settings');
  // The type names just the parts that are checked. The listener starts before the save, so the
  // first PUT is sent[0].
  const sent: { bigship: object; fship: { pickupAddresses: object[] } }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') sent.push(request.postDataJSON());
  });
  await page.getByRole('button', { name: /^Fship/ }).click();
  const fship = section(page, 'Fship API Credentials');
  await fship.getByRole('button', { name: 'Add' }).click();
  await fship.getByLabel('Name of the pickup address').last().fill('Godown');
  await page.getByRole('button', { name: 'Save Settings' }).click();
  await expect(page.getByText('Settings saved!')).toBeVisible();
  // A half-filled address doesn't stop the save: it is sent with the rest, and the section says
  // what it lacks.
  await expect(fship.getByText('This address still needs a pincode and its Fship Address Id.')).toBeVisible();
  expect(sent[0]?.fship.pickupAddresses).toHaveLength(1);
  // The check is for a missing key, not for an empty value: an untouched password must not be
  // sent, as a blank could overwrite the stored one.
  expect(sent[0]?.bigship).not.toHaveProperty('password');
  expect(sandbox.use(sampleCarrierConfig).activeCarrier).toBe('fship');
});

test('a changed section keeps its save in sight, and the way out names it', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/settings');
  await page.getByLabel('AGENT: Accounts', { exact: true }).scrollIntoViewIfNeeded();
  const access = page.getByRole('table').filter({ hasText: 'SALES AGENT' });
  // Scrolling down to a row of the table must not take its column headings out of sight.
  await expect(access.getByRole('columnheader').first()).toBeInViewport();
  // Pinned beside the first ones, it would hide that there are more between them.
  await expect(access.getByRole('columnheader').last()).not.toBeInViewport();
  await page.getByLabel('AGENT: Accounts', { exact: true }).check();
  await page.getByRole('button', { name: 'Save Settings' }).click();
  await expect(page.getByText('Settings saved!')).toBeVisible();
  // Save Settings doesn't cover the role access, so the notice stays until the ERP section's own
  // save is pressed.
  await expect(page.getByText('Not saved yet')).toBeInViewport();
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await expect(page.getByRole('alertdialog')).toContainText('ERP configuration');
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('button', { name: 'Save SaaS ERP Configuration' }).click();
  await expect(page.getByText('Not saved yet')).toBeHidden();
  expect(sandbox.use(sampleConfiguration).config.roleAccess.AGENT).toContain('accounts');
});

test('a minimum that a colleague has just set is replaced only after a question', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/settings');
  const rules = section(page, 'Product Rules');
  await rules.getByLabel('Product').selectOption({ index: 1 });
  await rules.getByLabel('Minimum Qty').fill('100');
  // The option's value is the product's id, which makes the colleague's rule one for the very
  // product chosen here.
  const productId = await rules.getByLabel('Product').inputValue();
  const stored = sandbox.use(sampleProductRules);
  // The array is emptied and refilled in place, because the sandbox holds this same array; a new
  // one would not reach it. One rule with a minimum of 500 is left.
  stored.splice(0, stored.length, { id: 'rule-of-a-colleague', productId, minQty: 500 });
  await rules.getByRole('button', { name: 'Save Rule' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('a minimum of 500');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(rules.getByText('Min qty: 500')).toBeVisible();
  // Cancel brings the colleague's 500 into the list but keeps the typed 100, so both can be
  // compared and nothing is overwritten.
  await expect(rules.getByLabel('Minimum Qty')).toHaveValue('100');
  expect(stored[0]?.minQty).toBe(500);
});

test('no part of a page goes while what it could not load is tried again', async ({ page, signIn }) => {
  const codes = '**/erp-config/offer-codes';
  // The route serves one request and then ends: the first load fails, and later ones go through.
  await page.route(codes, (route) => route.abort(), { times: 1 });
  await signIn('admin');
  await page.goto('/settings');
  const code = page.getByLabel(/^Code \*/);
  await expect(code).toBeVisible();
  // What is typed makes the form look once more what there is.
  const answer = await holdBack(page, codes);
  const asked = page.waitForRequest(codes);
  await code.pressSequentially('may');
  // The rest is typed only once the request is out, so these keys fall into the time of waiting.
  // The field turns may and 50 into MAY50.
  await asked;
  await code.pressSequentially('50');
  await expect(code).toHaveValue('MAY50');
  const failure = section(page, 'Offers & Combos').getByRole('alert');
  // The failure stays in place with a busy button while the answer is held. Taking it away early
  // would make the page jump under the typing.
  await expect(failure.getByRole('button')).toHaveAttribute('aria-busy', 'true');
  answer();
  await expect(failure).toBeHidden();
  // If the form were built anew when the answer came, the field would lose its focus.
  await expect(code).toBeFocused();
});
