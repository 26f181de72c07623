import { expect, test } from '../fixtures.ts';

const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('a complaint is raised, taken, answered and solved', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/complaints');
  await expect(page.getByRole('region', { name: 'Assigned' }).getByRole('link')).toHaveCount(2);
  await page.getByRole('link', { name: 'New Ticket' }).click();
  await expect(page.getByLabel('Customer', { exact: true })).toBeFocused();
  await page.keyboard.type('Nobody Prints');
  await page.getByRole('button', { name: "Can't find them? Add as a new customer" }).click();
  await expect(page.getByLabel('Customer / business name')).toHaveValue('Nobody Prints');
  await expect(page.getByLabel('Customer / business name')).toBeFocused();
  await page.getByRole('button', { name: 'Create Ticket' }).click();
  await expect(page.getByRole('alert')).toHaveText('Subject is required');
  await page.getByLabel('Subject').fill('Wrong size');
  await page.getByLabel('Description').fill('Printed 3 × 2 instead of 3.5 × 2.');
  await page.getByRole('button', { name: 'Create Ticket' }).click();

  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/^CMP-/);
  await page.getByLabel('Note or reply').fill('A reply that is still being typed');
  await page.getByLabel('Person').selectOption({ label: 'Gurpreet Singh (PRODUCTION)' });
  await page.getByRole('button', { name: 'Assign', exact: true }).click();
  await expect(page.getByText('Ritu Sharma moved ticket from Open to Assigned')).toBeVisible();
  await expect(page.getByLabel('Note or reply')).toHaveValue('A reply that is still being typed');

  await page.getByLabel('Next status').selectOption('IN_PROGRESS');
  await page.route('**/status', (route) =>
    route.fulfill({ status: 403, json: { message: ['Not yours', 'ask Gurpreet'] }, headers: ANY_ORIGIN }),
  );
  await page.getByRole('button', { name: 'Update Status' }).click();
  await expect(page.getByRole('alert')).toHaveText('Not yours, ask Gurpreet');
  await page.unroute('**/status');
  await page.getByRole('button', { name: 'Update Status' }).click();
  await page.getByRole('button', { name: 'Mark Resolved' }).click();
  await page.getByRole('button', { name: '4 stars' }).click();
  await page.getByRole('button', { name: 'Save Feedback' }).click();
  await expect(page.getByText('4 / 5')).toBeVisible();
  await expect(page.getByLabel('Next status').locator('option')).toHaveText(['Select next status...', 'Closed']);
});

test('the way back from a ticket leads to the board as it was left', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/complaints');
  const search = page.getByLabel('Search tickets');
  await page.getByRole('button', { name: 'Table' }).click();
  await page.getByRole('button', { name: 'Overdue only' }).click();
  await search.fill('corners');
  for (const goBack of [() => page.goBack(), () => page.getByRole('link', { name: 'Back to Complaints' }).click()]) {
    await page.getByRole('link', { name: 'CMP-1008' }).click();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('CMP-1008');
    await goBack();
    await expect(search).toHaveValue('corners');
    await expect(page.getByRole('button', { name: 'Overdue only' })).toHaveAttribute('aria-pressed', 'true');
  }
  await page.getByRole('link', { name: 'Loyalty', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Loyalty Reward Points' })).toBeVisible();
  await page.getByRole('link', { name: 'Complaints', exact: true }).click();
  await expect(search).toHaveValue('');
});

test('a ticket without an answer is found again, and a reply says once that it may have arrived', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('sales-agent');
  await page.goto('/complaints/new');
  await page.getByLabel('Customer', { exact: true }).fill('Nobody Prints');
  await page.getByRole('button', { name: "Can't find them? Add as a new customer" }).click();
  await page.getByLabel('Subject').fill('Late');
  await page.getByLabel('Description').fill('Two days.');
  await page.route('**/complaints', loseAnswer);
  await page.getByRole('button', { name: 'Create Ticket' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/^CMP-/);
  await expect(page.getByText('Late', { exact: true })).toBeVisible();

  await page.route('**/comments', loseAnswer);
  await page.getByLabel('Note or reply').fill('We print it again.');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'We print it again.' })).toBeVisible();
  await expect(page.getByLabel('Note or reply')).toHaveValue('We print it again.');
  await expect(page.getByRole('alert')).toHaveText(/^The server gave no answer\. It may have been saved/);
});

test('a customer asks by the link, without any session', async ({ page, signIn }) => {
  await signIn('admin');
  const tokens: (string | undefined)[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/complaint-form')) tokens.push(request.headers().authorization);
  });
  await page.goto('/support');
  await expect(page.getByRole('alert')).toHaveText(
    'This link is invalid. Please use the link from your WhatsApp message.',
  );
  expect(tokens).toHaveLength(0);
  await page.goto('/support?t=nobody');
  await expect(page.getByRole('alert')).toHaveText('This link has expired. Please ask us for a new one.');
  await expect(page).toHaveURL(/support/);

  await page.goto('/support?t=order-2');
  const submit = page.getByRole('button', { name: 'Submit' });
  await page.getByRole('button', { name: 'Query / Question' }).click();
  await page.getByLabel('What is it about?').selectOption('DELIVERY_DELAY');
  await page.getByLabel('Details').fill('     ');
  await expect(submit).toBeDisabled();
  await page.getByLabel('Details').fill('When will it come?');
  await submit.click();
  await expect(page.getByRole('status')).toContainText(
    'Thank you. Your request has been registered.Ticket number: CMP-',
  );
  expect(tokens.every((token) => token === undefined)).toBe(true);
});
