import type { Route } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { complaintRecords } from '#sandbox/marketing/complaints.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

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

test('Enter takes the first customer who fits what stands in the box, however late the answer is', async ({
  page,
  signIn,
}) => {
  await signIn('sales-agent');
  await page.goto('/complaints/new');
  const search = page.getByLabel('Customer', { exact: true });
  const chosen = page.getByRole('region', { name: 'Customer' });
  await search.fill('sh');
  await expect(page.getByRole('option', { name: 'Sharma Sweets' }).first()).toBeVisible();
  const answer = await holdBack(page, '**/customer-directory/search?*');
  await search.pressSequentially('ree');
  await page.keyboard.press('Enter');
  await page.getByLabel('Subject').fill('Wrong');
  answer();
  await expect(chosen).toContainText('Shree Ganesh Caterers');
  await expect(page.getByLabel('Subject')).toBeFocused();

  await chosen.getByRole('button', { name: 'Choose another customer' }).click();
  await search.fill('lotus');
  await expect(page.getByRole('option', { name: 'Lotus Dental Care' }).first()).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(chosen).toContainText('Lotus Dental Care');

  await chosen.getByRole('button', { name: 'Choose another customer' }).click();
  await search.fill('nobody');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Select a customer, or add one below');
});

test('nobody mistakes a reply to the customer for a note', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/complaints/complaint-5');
  const text = page.getByLabel('Note or reply');
  await text.fill('We print it again.');
  await page.getByLabel('Who sees it').selectOption('CUSTOMER');
  const send = page.getByRole('button', { name: /^Send to / });
  const name = await page.getByRole('definition').first().innerText();
  await expect(send).toHaveText(`Send to ${name}`);
  await send.click();
  // The choice stays, and the next text is for the customer too.
  await expect(text).toHaveValue('');
  await expect(send).toBeVisible();
  await page.getByLabel('Who sees it').selectOption('INTERNAL');
  await expect(send).toHaveCount(0);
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

test('the way back needs no answer, but never shows a ticket as it was before it was moved on', async ({
  page,
  signIn,
}) => {
  await signIn('sales-agent');
  await page.goto('/complaints');
  const assigned = page.getByRole('region', { name: 'Assigned' }).getByRole('link');
  await expect(assigned).toHaveCount(2);
  const waiting: Route[] = [];
  await page.route('**/complaints', (route) => {
    waiting.push(route);
  });
  const back = page.getByRole('link', { name: 'Back to Complaints' });
  await assigned.first().click();
  await back.click();
  await expect(assigned).toHaveCount(2);
  await expect.poll(() => waiting.length).toBe(1);
  await waiting.pop()?.continue();

  await assigned.first().click();
  await page.getByLabel('Next status').selectOption('IN_PROGRESS');
  await page.getByRole('button', { name: 'Update Status' }).click();
  await expect(page.getByText('moved ticket from Assigned to In Progress')).toBeVisible();
  await back.click();
  await expect.poll(() => waiting.length).toBe(1);
  await expect(assigned).toHaveCount(0);
  await waiting.pop()?.continue();
  await expect(assigned).toHaveCount(1);
});

test('whoever is back on the board before the answer sees there what came of it', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/complaints');
  const inProgress = page.getByRole('region', { name: 'In Progress' }).getByRole('link');
  const resolveAndLeave = async () => {
    await inProgress.first().click();
    await page.getByRole('button', { name: 'Mark Resolved' }).click();
    await page.getByRole('link', { name: 'Back to Complaints' }).click();
  };
  const accept = await holdBack(page, '**/resolve');
  await resolveAndLeave();
  await expect(inProgress).toHaveCount(2);
  accept();
  await expect(inProgress).toHaveCount(1);

  const { promise: isRead, resolve: refuse } = Promise.withResolvers<void>();
  await page.route('**/resolve', async (route) => {
    await isRead;
    await route.fulfill({ status: 403, json: { message: 'Not yours' }, headers: ANY_ORIGIN });
  });
  await resolveAndLeave();
  await expect(inProgress).toHaveCount(1);
  refuse();
  await expect(page.getByRole('alertdialog', { name: 'Complaint CMP-1006' })).toContainText('Not yours');
});

test('a ticket and a reply without an answer are found again, and no other one passes for them', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const raise = async (description: string, customer: { isKnown: boolean }) => {
    await page.goto('/complaints/new');
    await page.getByLabel('Customer', { exact: true }).fill('Nobody Prints');
    // Where somebody is found, the list lies over the button.
    const adding = customer.isKnown ? 'option' : 'button';
    await page.getByRole(adding, { name: "Can't find them? Add as a new customer" }).click();
    await page.getByLabel('Phone (optional)').fill('९८२०० १२३४५');
    await page.getByLabel('Subject').fill('Late');
    await page.getByLabel('Description').fill(description);
    await page.getByRole('button', { name: 'Create Ticket' }).click();
  };
  await signIn('sales-agent');
  await page.route('**/complaints', loseAnswer);
  await raise('The cards, two days.', { isKnown: false });
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/^CMP-/);
  await expect(page.getByText('The cards, two days.')).toBeVisible();
  await expect(page.getByText('98200 12345')).toBeVisible();
  await page.unroute('**/complaints');

  // The second one of the same subject never gets there.
  const isWrite = (route: Route) => route.request().method() !== 'GET';
  await page.route('**/complaints', (route) => (isWrite(route) ? route.abort() : route.fallback()));
  await raise('The envelopes, three days.', { isKnown: true });
  await expect(page.getByRole('alert')).toContainText('The board shows whether it is there.');
  await expect(page.getByLabel('Description')).toHaveValue('The envelopes, three days.');
  await page.unroute('**/complaints');
  await page.getByRole('button', { name: 'Create Ticket' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(/^CMP-/);
  await expect(page.getByText('The envelopes, three days.')).toBeVisible();
  const { tickets } = sandbox.use(complaintRecords);
  expect(tickets?.filter(({ subject }) => subject === 'Late')).toHaveLength(2);

  await page.route('**/comments', loseAnswer);
  await page.getByLabel('Note or reply').fill('We print it again.');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'We print it again.' })).toHaveCount(1);
  await expect(page.getByLabel('Note or reply')).toHaveValue('');
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test("a colleague's photo of the same name doesn't pass for the own one", async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/complaints/complaint-5');
  const photo = { name: 'image.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('own') };
  const pick = async () => {
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Upload' }).click();
    await (await chooser).setFiles(photo);
  };
  await expect(page.getByText('No attachments yet.')).toBeVisible();
  const attachments = sandbox.use(complaintRecords).tickets?.find(({ id }) => id === 'complaint-5')?.attachments;
  attachments?.push({ id: 'theirs', url: 'https://files.quenvale.test/theirs.jpg', fileName: 'image.jpg' });
  await passTime(page);
  await page.route('**/attachments/upload', (route) => route.abort());
  await pick();
  await expect(page.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute('**/attachments/upload');
  await pick();
  await expect(page.getByText('image.jpg')).toHaveCount(2);
});

test('what a colleague does to a ticket meanwhile is kept, and told', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  // A failed list is told, and nobody is called "System" for want of a name.
  let isDown = true;
  await page.route('**/complaints/users', (route) =>
    isDown ? route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }) : route.fallback(),
  );
  await page.goto('/complaints/complaint-5');
  await expect(page.getByText('Moved ticket from Open to Assigned')).toBeVisible();
  isDown = false;
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Gurpreet Singh moved ticket from Open to Assigned')).toBeVisible();

  const ticket = sandbox.use(complaintRecords).tickets?.find(({ id }) => id === 'complaint-5');
  if (!ticket) throw new Error('There is no such ticket.');
  ticket.assignedTeam = 'DESIGN';
  await page.getByLabel('Person').selectOption({ label: 'Gurpreet Singh (PRODUCTION)' });
  await page.getByRole('button', { name: 'Reassign' }).click();
  await expect(page.getByLabel('Team')).toHaveValue('DESIGN');
  expect(ticket).toMatchObject({ assignedTo: { fullName: 'Gurpreet Singh' }, assignedTeam: 'DESIGN' });

  const notes = page.getByLabel('Resolution notes');
  await notes.fill('Printed again, sent by hand.');
  await page.route('**/resolve', (route) => {
    ticket.status = 'RESOLVED';
    return route.fallback();
  });
  await page.getByRole('button', { name: 'Mark Resolved' }).click();
  const refusal = page.getByRole('alert').filter({ hasText: "A ticket that is RESOLVED can't become RESOLVED." });
  await expect(refusal).toBeVisible();
  await expect(notes).toHaveValue('Printed again, sent by hand.');
  await refusal.getByRole('button', { name: 'Close' }).click();
  await expect(notes).toHaveCount(0);
});

test('a ticket that a colleague has given to somebody is given to another only when asked to', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await page.goto('/complaints/complaint-5');
  const choice = page.getByLabel('Person');
  await choice.selectOption({ label: 'Gurpreet Singh (PRODUCTION)' });
  const ticket = sandbox.use(complaintRecords).tickets?.find(({ id }) => id === 'complaint-5');
  const { id: assignedToId, fullName } = sampleUser('joseph');
  Object.assign(ticket ?? {}, { assignedToId, assignedTo: { fullName } });
  await passTime(page);
  await page.getByRole('button', { name: 'Reassign' }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText(`Somebody has set the person of CMP-1005 to ${fullName} (ACCOUNTS)`);
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(choice).toHaveValue(assignedToId);
  expect(ticket?.assignedTo?.fullName).toBe(fullName);
});

test('a ticket that a colleague has solved is assigned to nobody', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/complaints/complaint-5');
  await page.getByLabel('Person').selectOption({ label: 'Gurpreet Singh (PRODUCTION)' });
  const ticket = sandbox.use(complaintRecords).tickets?.find(({ id }) => id === 'complaint-5');
  Object.assign(ticket ?? {}, { status: 'RESOLVED' });
  const before = ticket?.assignedTo?.fullName;
  await page.getByRole('button', { name: 'Reassign' }).click();
  const refusal = page.getByRole('alert');
  await expect(refusal).toContainText('The ticket is "Resolved" now, so this wasn\'t sent.');
  expect(ticket?.assignedTo?.fullName).toBe(before);
  await refusal.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByLabel('Person')).toHaveCount(0);
});

test('a reopened ticket stands on the board, which says what its filter hides', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/complaints');
  const open = page.getByRole('region', { name: 'Open' });
  await expect(open.getByRole('link', { name: /CMP-1012/ })).toContainText('Reopened');
  await page.getByRole('button', { name: 'Table' }).click();
  await page.getByLabel('Status').selectOption('CLOSED');
  await page.getByRole('button', { name: 'Board' }).click();
  await expect(page.getByText('Only tickets with the status "Closed" are shown')).toBeVisible();
  await page.getByRole('button', { name: 'Show all statuses' }).click();
  await expect(open.getByRole('link')).toHaveCount(3);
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

test("an agent's ticket that comes in meanwhile doesn't pass for the customer's request", async ({ page, sandbox }) => {
  await page.goto('/support?t=order-2');
  await page.getByRole('button', { name: 'Complaint', exact: true }).click();
  await page.getByLabel('What is it about?').selectOption('WRONG_ITEM');
  await page.getByLabel('Details').fill('These are not our cards.');
  const tickets = sandbox.use(complaintRecords).tickets ?? [];
  const [known] = tickets;
  const orderNumber = sandbox.use(sampleBusiness).orders.find(({ id }) => id === 'order-2')?.orderNo;
  await page.route(
    (url) => url.pathname.endsWith('/complaint-form'),
    (route) => {
      if (route.request().method() !== 'POST' || !known || tickets.some(({ id }) => id === 'theirs'))
        return route.fallback();
      tickets.push({
        ...known,
        id: 'theirs',
        ticketNumber: 'CMP-OF-AGENT',
        order: { ...known.order, orderNumber },
      } as typeof known);
      return route.abort();
    },
  );
  await page.getByRole('button', { name: 'Submit' }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Request CMP-OF-AGENT has just come in for this order. Is it yours?');
  await question.getByRole('button', { name: 'No' }).click();
  await expect(page.getByRole('status')).toContainText('Ticket number: CMP-');
  await expect(page.getByRole('status')).not.toContainText('CMP-OF-AGENT');
  expect(tickets.filter(({ description }) => description === 'These are not our cards.')).toHaveLength(1);
});

test('a request without an answer is found by its number, and never sent a second time', async ({
  page,
  loseAnswer,
  sandbox,
}) => {
  const numbers = () => sandbox.use(complaintRecords).tickets?.map(({ ticketNumber }) => ticketNumber) ?? [];
  const form = '**/complaint-form?*';
  const isWrite = (route: Route) => route.request().method() === 'POST';
  const submit = page.getByRole('button', { name: 'Submit' });
  await page.goto('/support?t=order-2');
  await page.getByRole('button', { name: 'Complaint', exact: true }).click();
  await page.getByLabel('What is it about?').selectOption('WRONG_ITEM');
  await page.getByLabel('Details').fill('These are not our cards.');
  const earlier = numbers();

  // The connection goes with the answer, and is back at the next press.
  let isDown = false;
  await page.route(form, (route) => {
    if (isDown) return route.abort();
    if (!isWrite(route)) return route.fallback();
    isDown = true;
    return loseAnswer(route);
  });
  await submit.click();
  await expect(page.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute(form);
  await submit.click();
  const added = numbers().filter((number) => !earlier.includes(number));
  expect(added).toHaveLength(1);
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText(`Request ${added[0]} has just come in for this order. Is it yours?`);
  await question.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByRole('status')).toContainText(`Ticket number: ${added[0]}`);
  expect(numbers()).toHaveLength(earlier.length + 1);
});
