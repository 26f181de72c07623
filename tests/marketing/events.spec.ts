import type { Page } from '@playwright/test';
import { sampleGreetings } from '#sandbox/marketing/samples-of-greetings.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

const BACKGROUND = {
  name: 'balloons.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600"/>'),
};

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

test('a person is registered once, and a colleague keeps what he changed', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const { people } = sandbox.use(sampleGreetings);
  await signIn('admin');
  await page.goto('/events');
  await page.getByRole('button', { name: 'Register a person' }).click();
  await page.getByLabel('Name', { exact: true }).fill(' ');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert')).toHaveText('Name is required');
  await page.getByLabel('Name', { exact: true }).fill('Ritu Bose');
  await page.getByLabel('WhatsApp number').fill('98200 11111');
  await page.getByLabel('Date of birth').fill('05/09/1988');
  // The list tells that it arrived.
  await page.route('**/events/people', loseAnswer);
  await page.getByLabel('WhatsApp number').press('Enter');
  const row = page.getByRole('row', { name: /Ritu Bose/ });
  await expect(row).toContainText('1988-09-05');
  await expect(page.getByText(/It may have been saved all the same|Can't reach the server/)).toHaveCount(0);
  await page.unroute('**/events/people');
  expect(people.filter(({ name }) => name === 'Ritu Bose')).toHaveLength(1);

  await row.getByRole('button', { name: 'Edit Ritu Bose' }).click();
  await page.getByLabel('Notes').fill('Met at the fair');
  const stored = people.at(-1);
  if (stored) stored.whatsappNumber = '9820022222';
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(row).toContainText('9820022222');
  expect(stored).toMatchObject({ notes: 'Met at the fair', isActive: true });

  // Someone else deletes him first.
  await row.getByRole('button', { name: 'Edit Ritu Bose' }).click();
  people.pop();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('alert')).toHaveText('This person is no longer registered.');
  await expect(row).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Register a person' })).toBeVisible();
});

test('who gets wishes already is registered again only when that is meant', async ({ page, signIn, sandbox }) => {
  const { people } = sandbox.use(sampleGreetings);
  const before = people.length;
  await signIn('admin');
  await page.goto('/events');
  const question = page.getByRole('alertdialog', { name: 'Registered already?' });
  const save = page.getByRole('button', { name: 'Save' });
  const register = async (whatsappNumber: string) => {
    await page.getByRole('button', { name: 'Register a person' }).click();
    await page.getByLabel('Name', { exact: true }).fill('Fr. Thomas');
    await page.getByLabel('WhatsApp number').fill(whatsappNumber);
    await page.getByLabel('Date of birth').fill('05/09/1958');
    await save.click();
  };
  await register('+91 98190 44556');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Fr. Thomas');
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload photo' }).click();
  await (await chooser).setFiles({ name: 'thomas.png', mimeType: 'image/png', buffer: Buffer.from('photo') });
  await save.click();
  await question.getByRole('button', { name: 'Open Father Thomas' }).click();
  // What was typed goes along where his entry says nothing.
  await expect(page.getByRole('heading', { name: 'Edit person' })).toBeVisible();
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Father Thomas');
  await save.click();
  await expect(page.getByRole('row', { name: /Father Thomas/ })).toContainText('1958-09-05');
  expect(people).toHaveLength(before);
  expect(people.find(({ name }) => name === 'Father Thomas')?.photoDataUrl).toMatch(/^data:image\/png/);

  await register('9819044556');
  await question.getByRole('button', { name: 'Register again' }).click();
  await expect(page.getByRole('row', { name: /Fr. Thomas/ })).toBeVisible();
  // A paused entry gets no wishes, and asks nothing.
  for (const person of people) person.isActive = false;
  await page.reload();
  await register('9819044556');
  await expect(page.getByRole('row', { name: /Fr. Thomas/ })).toHaveCount(2);
});

test('a wish is tried once for each press, and the history tells of it', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/events');
  const row = page.getByRole('row', { name: /Kavita Deshmukh/ });
  const letGo = await holdBack(page, '**/send-test');
  await row.getByRole('button', { name: 'Bday' }).click();
  // The wishes of one person wait for each other.
  await row.getByRole('button', { name: 'Anniv' }).click({ force: true });
  letGo();
  await expect(page.getByText("Sent — check WhatsApp for Kavita Deshmukh's test wish.")).toBeVisible();
  await page
    .getByRole('row', { name: /Devika Nair/ })
    .getByRole('button', { name: 'Bday' })
    .click();
  await expect(page.getByRole('alert')).toHaveText('The number 98200 is not on WhatsApp');
  expect(sandbox.use(sampleGreetings).wishes).toHaveLength(6);

  await page.route('**/events/client-wish-logs', (route) =>
    route.fulfill({ status: 400, json: { message: ['One', 'Two'] }, headers: ANY_ORIGIN }),
  );
  await openTab(page, 'History');
  await expect(page.getByRole('row', { name: /Devika Nair.*Failed/ })).toHaveCount(2);
  await expect(page.getByText('One,Two')).toBeVisible();
  await expect(page.getByText('No client wish cards sent yet.')).toHaveCount(0);
});

test('a flyer is drawn, kept while another tab is open, and saved in fractions of its background', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/events');
  await openTab(page, 'Flyer Templates');
  // A template that comes late takes no editor away.
  const letGo = await holdBack(page, '**/events/templates/*');
  await page.getByRole('button', { name: /Birthday — Balloons/ }).click();
  await page.getByRole('button', { name: 'New Birthday template' }).click();
  await page.getByLabel('Template name').fill('Birthday — Kites');
  letGo();

  await page.getByRole('button', { name: 'Add text field' }).click();
  const key = page.getByLabel('Key (used as {{key}})');
  await key.press('ControlOrMeta+a');
  await key.press('Backspace');
  await expect(key).toHaveValue('');
  await key.pressSequentially('Name!');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert')).toHaveText('Please upload a template image');
  await expect(key).toHaveValue('name');

  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Click to upload the flyer background' }).click();
  await (await chooser).setFiles(BACKGROUND);
  const box = page.getByRole('button', { name: 'Field 1', exact: true });
  // The square background has come.
  await expect(async () => expect((await box.boundingBox())?.height).toBeCloseTo(0.12 * 480, 0)).toPass();
  const { x, y } = (await box.boundingBox()) ?? { x: 0, y: 0 };
  await page.mouse.move(x + 100, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 900, y + 20 - 48);
  await page.mouse.up();

  await openTab(page, 'People');
  await openTab(page, 'Flyer Templates');
  await expect(page.getByLabel('Template name')).toHaveValue('Birthday — Kites');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: /Birthday — Kites/ })).toContainText('1 field(s)');
  const field = sandbox.use(sampleGreetings).templates.at(-1)?.fields[0];
  expect(field).toMatchObject({ key: 'name', label: 'Field 1', w: 0.8, fontSizePt: 36 });
  expect(field?.x).toBeCloseTo(0.2);
  expect(field?.y).toBeCloseTo(0.5);

  // A colleague adds a field as well, and both of them are called "field_2".
  await page.getByRole('button', { name: /Birthday — Kites/ }).click();
  await page.getByRole('button', { name: 'Add text field' }).click();
  const template = sandbox.use(sampleGreetings).templates.at(-1);
  template?.fields.push({ ...template.fields[0], key: 'field_2', label: 'Age' } as (typeof template.fields)[0]);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: /Birthday — Kites/ })).toContainText('3 field(s)');
  expect(template?.fields.map(({ key, label }) => `${key} ${label}`)).toEqual([
    'name Field 1',
    'field_2_2 Field 2',
    'field_2 Age',
  ]);

  // What was loaded for one occasion never stands under another.
  await page.route('**/events/templates?occasionType=ANNIVERSARY', (route) =>
    route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }),
  );
  await page.getByRole('tab', { name: 'Anniversary' }).click();
  await expect(page.getByText('Could not load templates')).toBeVisible();
  await expect(page.getByRole('button', { name: /Birthday — Kites/ })).toHaveCount(0);
});

test('a festival gets a wish card, which a client business can be sent', async ({ page, signIn, sandbox }) => {
  const { festivals, clientWishes } = sandbox.use(sampleGreetings);
  for (const festival of festivals) festival.clientTemplateId = null;
  await signIn('admin');
  await page.goto('/events');
  await openTab(page, 'Client Businesses');
  const test = page.getByRole('row', { name: /Sharma Sweets/ }).getByRole('button', { name: 'Test' });
  await expect(test).toBeDisabled();

  await openTab(page, 'Festivals');
  await page.getByRole('button', { name: 'Add festival' }).click();
  await page.getByLabel('Festival name').fill('Pongal');
  await page.getByLabel('Date').fill('15/01/2020');
  await page.getByRole('button', { name: 'Recurring every year' }).click();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  const row = page.getByRole('row', { name: /Pongal/ });
  await expect(row).toContainText('15 Jan (every year)');
  expect(festivals.at(-1)).toMatchObject({ month: 1, day: 15, templateId: null });

  const card = page.getByLabel('Client Wish Card template of Pongal');
  await page.route('**/events/festivals/*', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  await card.selectOption({ label: 'Wish card — Diyas' });
  await expect(page.getByRole('alert').filter({ hasText: 'Could not update' })).toBeVisible();
  await expect(card).toHaveValue('');
  await page.unroute('**/events/festivals/*');
  await card.selectOption({ label: 'Wish card — Diyas' });
  await expect(card).toHaveValue('template-client-diyas');

  await openTab(page, 'Client Businesses');
  await expect(page.getByLabel('Test-send using')).toContainText('Pongal');
  await test.click();
  await expect(page.getByText("Sent — check WhatsApp for Sharma Sweets's test wish card.")).toBeVisible();
  expect(clientWishes[0]).toMatchObject({ festival: { name: 'Pongal' }, status: 'SUCCESS' });
});

test('the brand is saved only after it was read, and no reload takes what is typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  const { brand } = sandbox.use(sampleGreetings);
  await signIn('admin');
  await page.goto('/events');
  await page.route('**/events/brand-profile', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  await openTab(page, 'Brand');
  await expect(page.getByText('Could not load brand profile')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save' })).toHaveCount(0);
  await page.unroute('**/events/brand-profile');
  await page.getByRole('button', { name: 'Try again' }).click();

  await page.getByLabel('Website').fill('kites.test');
  brand.phone = '022 5555 0000';
  await openTab(page, 'People');
  await openTab(page, 'Brand');
  await expect(page.getByLabel('Phone')).toHaveValue('022 5555 0000');
  await expect(page.getByLabel('Website')).toHaveValue('kites.test');
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload logo' }).click();
  await (await chooser).setFiles(BACKGROUND);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Saved', { exact: true })).toBeVisible();
  expect(brand).toMatchObject({ website: 'kites.test', phone: '022 5555 0000' });

  // The logo goes with the first save only.
  const { logoDataUrl } = brand;
  expect(logoDataUrl).toContain('data:image/svg+xml;base64,');
  const second = page.waitForRequest((request) => request.method() === 'PATCH');
  await page.getByLabel('Website').fill('');
  await page.getByRole('button', { name: 'Save' }).click();
  expect((await second).postData()).not.toContain('balloons.svg');
});
