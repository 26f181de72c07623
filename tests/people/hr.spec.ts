/*
 * Follows an employee's record through the HR pages: entry, approval for payroll, the agreement
 * signed by link, leave, logins and the terms. Several people act at once here, as separate
 * browser contexts where each needs a login of their own, or as two pages of one context where
 * they share it. Lost and late answers are staged by loseAnswer and holdBack, and the tests then
 * check that nothing is sent twice and nothing typed is lost. The sandbox's collections are read
 * or extended directly, where a test needs a fact that the page doesn't show or a change made by
 * someone else.
 */
import type { Page, Route } from '@playwright/test';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { sampleAgreements } from '#sandbox/people/hr.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

/**
 * Exact, because getByLabel otherwise also accepts a part of a longer label, and short names such
 * as Date, Days or Title would be ambiguous.
 */
const box = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });

test('an employee is entered, approved by the owner, and signs by link', async ({ page, signIn, browser, sandbox }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByRole('button', { name: 'New Employee' }).click();
  // The form proposes the next code by itself.
  await expect(page.getByLabel('Employee Code')).toHaveValue('E-06');
  await page.getByLabel('Full Name').fill('Asmita More');
  // Pressed with the required fields still missing, to see the refusal before anything is sent.
  await save(page).click();
  await expect(page.getByRole('alert')).toHaveText('Employee code, name, designation and base salary are required.');
  await page.getByLabel('Designation').selectOption('SELLER');
  // Zero is a salary that was entered, unlike an empty field, and has to pass the check that has
  // just refused.
  await page.getByLabel('Base Salary (monthly)').fill('0');
  await box(page, 'Email (for HR agreement link)').fill('asmita@quenvale.test');
  // Set up before the press and awaited after it, so that the request can't slip by unseen.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await save(page).dblclick();
  // A quota left empty travels as null and not as 0, while an empty department travels as an empty
  // string.
  expect((await sent).postDataJSON()).toMatchObject({ baseSalary: 0, annualPaidLeaveQuota: null, department: '' });
  await expect(page.getByText('Asmita More was added.')).toBeVisible();
  await expect(page.getByText('Only Ivander can approve/revoke.')).toBeVisible();
  await page.getByRole('button', { name: 'Send Agreement' }).click();
  await expect(page.getByText('awaiting acceptance')).toBeVisible();

  // A context of its own keeps the owner's login apart from that of accounts, who stays signed in
  // on the first page.
  const ownContext = await browser.newContext();
  await signIn('owner', ownContext);
  const owner = await ownContext.newPage();
  await owner.goto('/hr');
  // The owner opens the record while the salary is still 0. That is the state which the approval
  // is compared with.
  await owner.getByText('Asmita More').click();
  // What a colleague changes meanwhile is shown before it is approved.
  await page.getByLabel('Base Salary (monthly)').fill('21000');
  await save(page).click();
  // The new salary must be stored before the owner presses, or there would be no difference to
  // show.
  await expect(page.getByRole('button', { name: 'Save', exact: true })).not.toHaveAttribute('aria-busy', 'true');
  await owner.getByRole('button', { name: 'Approve for Payroll' }).click();
  await expect(owner.getByRole('alertdialog')).toContainText('Base Salary was ₹0, is ₹21,000 now');
  // OK only accepts the news and brings the new salary into the form. The approval itself takes a
  // second press.
  await owner.getByRole('button', { name: 'OK' }).click();
  await expect(owner.getByLabel('Base Salary (monthly)')).toHaveValue('21000');
  await owner.getByRole('button', { name: 'Approve for Payroll' }).click();
  await expect(owner.getByText('Approved for payroll on')).toBeVisible();
  await ownContext.close();

  // A Map keeps its keys in the order they were added, so the last one is the token of the
  // agreement just sent.
  const token = [...sandbox.use(sampleAgreements).keys()].at(-1);
  // A fresh context without any login, as for somebody who merely has the link.
  const guest = await (await browser.newContext()).newPage();
  await guest.goto(`/hr-agreement/${token}`);
  await guest.getByLabel('I have read and agree').check();
  await guest.getByLabel('Type your full name').fill(' Asmita More ');
  // 6 MB, one more than is allowed. The second file has 1,572,864 bytes, which divided by
  // 1,048,576 is the 1.50 MB shown below.
  const proof = { name: 'pan.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(6 * 1024 * 1024, 1) };
  await guest.locator('input[type=file]').setInputFiles(proof);
  await guest.getByRole('button', { name: 'Accept & Sign' }).click();
  await expect(guest.getByRole('alert')).toHaveText('The file is larger than 5 MB.');
  // The refusal leaves the typed name alone, outer spaces included, so that only the file has to
  // be chosen again.
  await expect(guest.getByLabel('Type your full name')).toHaveValue(' Asmita More ');
  await guest.locator('input[type=file]').setInputFiles({ ...proof, buffer: Buffer.alloc(1_572_864, 1) });
  await expect(guest.getByText('pan.pdf (1.50 MB)')).toBeVisible();
  await guest.getByRole('button', { name: 'Accept & Sign' }).click();
  // The name is greeted without the spaces it was typed with.
  await expect(guest.getByText('Thank you, Asmita More.')).toBeVisible();
  await guest.context().close();
});

test('an invitation names the login that an employee has, and no address that was only typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/hr');
  await page.getByRole('button', { name: 'New Employee' }).click();
  await page.getByLabel('Full Name').fill('Asmita More');
  await page.getByLabel('Designation').selectOption('SELLER');
  await page.getByLabel('Base Salary (monthly)').fill('21000');
  await box(page, 'Mobile').fill('9820012345');
  // An address for the agreement link, not a login, so the invitation must not offer it as one.
  await box(page, 'Email (for HR agreement link)').fill('asmita@home.test');
  await save(page).click();
  const invitation = page.getByRole('link', { name: 'Send app' });
  // The pattern ends right after get-app: no login is named as long as none is linked.
  await expect(invitation).toHaveAttribute('href', /get-app$/);

  // A colleague makes her login meanwhile.
  const login = { id: 'user-asmita', fullName: 'Asmita More', email: 'asmita@quenvale.test' };
  // Copies an existing user for the remaining fields and puts the new id, name and address over
  // them. The page isn't told about it.
  sandbox.use(sampleUsers).push({ ...sampleUser('ritu'), ...login });
  // Two minutes pass, so the logins that the page has already loaded count as old and are read
  // again. Otherwise the new one might be missing from the choices below.
  await passTime(page);
  await page.getByRole('button', { name: 'Back to list' }).click();
  await page.getByRole('row', { name: 'Asmita More' }).click();
  await page.getByLabel('Linked Login').selectOption('Asmita More (SALES AGENT) — asmita@quenvale.test');
  await save(page).click();
  // The text is URL-encoded: %20 is a space, %3A the colon and %40 the at sign.
  await expect(invitation).toHaveAttribute('href', /Log%20in%20with%3A%20asmita%40quenvale\.test$/);

  // Where the next login is made.
  await page.getByRole('link', { name: 'Database → Users' }).click();
  await expect(page.getByRole('heading', { name: 'Users' })).toBeVisible();
});

test('a leave is entered once, and leaves what is typed in the record', async ({ page, signIn, loseAnswer }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByText('Gurpreet Singh').click();
  // Left unsaved while leave is added, to show that adding an entry doesn't reload the form over
  // it.
  await box(page, 'Notes').fill('Asked for a new chair');
  await box(page, 'Date').fill('04012027');
  const ledger = page.locator('section').filter({ has: page.getByRole('heading', { name: 'Leave Ledger' }) });
  // A double press must add one entry, not two.
  await ledger.getByRole('button', { name: 'Add' }).dblclick();
  await expect(ledger.getByText('Taken this year: 1')).toBeVisible();
  await expect(ledger.getByRole('button', { name: /^Delete leave/ })).toHaveCount(1);
  await expect(box(page, 'Notes')).toHaveValue('Asked for a new chair');

  // Its answer gets lost, and for a while nobody can tell whether it arrived: the next press looks before it sends.
  let sentCount = 0;
  await page.route('**/leaves', async (route) => {
    // Counts every leave that is sent, including one whose answer never arrives.
    if (route.request().method() === 'POST') sentCount++;
    // Registered only once a leave is sent, so the record opens normally but can't be read
    // afterwards. That is what keeps the page from finding out whether the leave arrived.
    await page.route('**/hr/employees/*', (read) => read.abort());
    await loseAnswer(route);
  });
  await box(page, 'Date').fill('05012027');
  await ledger.getByRole('button', { name: 'Add' }).click();
  await expect(page.getByRole('alert').first()).toContainText('It may have been saved all the same.');
  await expect(ledger.getByRole('button', { name: 'Add' })).not.toHaveAttribute('aria-busy', 'true');
  // The reads still fail, so this press can settle nothing. It must neither send again nor empty
  // the date, hence the count of 1 below.
  await ledger.getByRole('button', { name: 'Add' }).click();
  await expect(ledger.getByRole('button', { name: 'Add' })).not.toHaveAttribute('aria-busy', 'true');
  await expect(box(page, 'Date')).toHaveValue('05/01/2027');
  expect(sentCount).toBe(1);
  // From here on the record can be read again, and the next press finds the leave that was stored
  // the first time. Two entries in the ledger, and not three, show that it wasn't sent twice.
  await page.unrouteAll();
  await ledger.getByRole('button', { name: 'Add' }).click();
  await expect(box(page, 'Date')).toHaveValue('');
  await expect(ledger.getByRole('button', { name: /^Delete leave/ })).toHaveCount(2);
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(box(page, 'Notes')).toHaveValue('Asked for a new chair');

  // With the record itself saved, the title typed next is the only thing left that the question on
  // leaving can be about.
  await save(page).click();
  await expect(save(page)).not.toHaveAttribute('aria-busy', 'true');
  await box(page, 'Title').fill('Plates ready by nine');
  await page.getByRole('button', { name: 'Back to list' }).click();
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  await expect(question).toContainText("The new KRA or responsibility hasn't been added yet.");
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(box(page, 'Title')).toHaveValue('Plates ready by nine');
});

test('half a day of leave counts as half a day, unless another number is typed', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByText('Gurpreet Singh').click();
  const type = page.getByLabel('Type of leave');
  const days = box(page, 'Days');
  // Each row holds what is typed, what half a day makes of it, and what a whole day makes of that.
  // A typed 1 becomes 0.5 and then 1 again, and an empty field ends the same way, but a 2 stays as
  // it is both times.
  for (const [typed, half, whole] of [
    ['1', '0.5', '1'],
    ['', '0.5', '1'],
    ['2', '2', '2'],
  ] as const) {
    await days.fill(typed);
    // Takes the focus out of the number field before the type changes, as a person's hand would.
    await type.focus();
    await type.selectOption('HALF_DAY');
    await expect(days).toHaveValue(half);
    await type.selectOption('SICK');
    await expect(days).toHaveValue(whole);
  }
  await type.selectOption('HALF_DAY');
  // The last round left a 2 there. With the field emptied and half a day chosen, the entry must
  // count as 0.5.
  await days.fill('');
  await box(page, 'Date').fill('04012027');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Taken this year: 0.5')).toBeVisible();
});

test('an agreement whose answer got lost is looked for at the next press, and sent again only when asked to', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByText('Gurpreet Singh').click();
  // Matches both wordings, as the button may read Send or Re-send depending on what has been sent
  // before.
  const send = page.getByRole('button', { name: /^(Re-s|S)end Agreement$/ });
  const agreements = sandbox.use(sampleAgreements);
  const count = agreements.size;
  // Reads and sends share one route below and are told apart by their method.
  const isRead = (route: Route) => route.request().method() === 'GET';
  // Presses once under a given failure and then restores the connection. Until the agreement is
  // sent, reads pass, so the look before sending works; from then on they are aborted, so the page
  // can't tell whether it arrived. The routes are removed at the end, which lets the next press
  // find out.
  const tryInVain = async (answer: (route: Route) => Promise<void>) => {
    let isDown = false;
    await page.route(/\/hr\/employees\/[^/]+(\/send-agreement)?$/, (route) => {
      if (isRead(route)) return isDown ? route.abort() : route.fallback();
      isDown = true;
      return answer(route);
    });
    await send.click();
    await expect(page.getByRole('alert').filter({ hasText: 'It may have been saved all the same.' })).toBeVisible();
    await expect(send).toBeEnabled();
    await page.unrouteAll();
  };
  // Here the agreement reached the sandbox and just its answer was lost. The next press finds it,
  // so the count rises by one and not by two.
  await tryInVain(loseAnswer);
  await send.click();
  await expect(page.getByText('awaiting acceptance')).toBeVisible();
  expect(agreements.size).toBe(count + 1);

  // This time the request never arrives. The next press finds no new agreement and asks, and only
  // Send again sends it, which makes two more than at the start.
  await tryInVain((route) => route.abort());
  await send.click();
  await page.getByRole('button', { name: 'Send again' }).click();
  // Polled, since the size is a plain number and the request may still be under way after the
  // click.
  await expect.poll(() => agreements.size).toBe(count + 2);
});

test('a new employee whose answer got lost is found in the register', async ({ page, signIn, loseAnswer }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByRole('button', { name: 'New Employee' }).click();
  await page.getByLabel('Full Name').fill('Asmita More');
  await page.getByLabel('Designation').selectOption('Other (type manually)');
  // The choice turns the list into a text field that takes the focus, so the keyboard can type
  // straight into it.
  await expect(page.getByLabel('Designation')).toBeFocused();
  await page.keyboard.type('PLATE MAKER');
  // The comma must be accepted as part of the amount.
  await page.getByLabel('Base Salary (monthly)').fill('18,000');
  // Devanagari digits, which the record has to show as 98765 43210 once saved.
  await box(page, 'Mobile').fill('९८७६५ ४३२१०');
  // The pattern ends at the list of employees, so requests for a single record aren't touched.
  await page.route('**/hr/employees', loseAnswer);
  await save(page).click();
  // Although the answer was lost, the page reports success and opens the record, with no alert
  // left behind.
  await expect(page.getByText('Asmita More was added.')).toBeVisible();
  await expect(page.getByText('Only Ivander can approve/revoke.')).toBeVisible();
  await expect(box(page, 'Mobile')).toHaveValue('98765 43210');
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('who has gone on to another employee is not called back to the new one', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByRole('button', { name: 'New Employee' }).click();
  await page.getByLabel('Full Name').fill('Asmita More');
  await page.getByLabel('Designation').selectOption('SELLER');
  await page.getByLabel('Base Salary (monthly)').fill('18000');
  // Keeps the answer back until the function returned here is called, which leaves time to move on
  // to another record.
  const answer = await holdBack(page, '**/hr/employees');
  await save(page).click();
  await page.getByRole('button', { name: 'Back to list' }).click();
  await page.getByRole('button', { name: 'Discard changes' }).click();
  await page.getByText('Gurpreet Singh').click();
  await box(page, 'Notes').fill('Asked for a new chair');
  // Released only after something was typed for Gurpreet, since an unwanted jump to the new record
  // would wipe exactly that.
  answer();
  await expect(page.getByText('Asmita More was added.')).toBeVisible();
  await expect(box(page, 'Notes')).toHaveValue('Asked for a new chair');
});

test('a refusal that comes late says whose record it is about', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByText('Gurpreet Singh').click();
  // The code belongs to Lata Pawar, so the server refuses it.
  await page.getByLabel('Employee Code').fill('E-02');
  const answer = await holdBack(page, '**/hr/employees/employee-1');
  await save(page).click();
  await page.getByRole('button', { name: 'Back to list' }).click();
  await page.getByRole('button', { name: 'Discard changes' }).click();
  await page.getByText('Lata Pawar').click();
  // Her record must be open before the refusal is let through, or the test wouldn't show that it
  // arrives on somebody else's page.
  await expect(page.getByLabel('Full Name')).toHaveValue('Lata Pawar');
  answer();
  // Anchored at the start: the message has to open with the name of the employee it is about, as
  // Lata's record is the one on screen.
  await expect(page.getByRole('alert')).toHaveText(/^Gurpreet Singh: .*Employee code E-02 is taken\.$/);
});

test('a save that ends after the way back shows in the register', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/hr');
  await page.getByText('Gurpreet Singh').click();
  await page.getByLabel('Full Name').fill('Gurpreet Singh Gill');
  const answer = await holdBack(page, '**/hr/employees/employee-1');
  await save(page).click();
  await page.getByRole('button', { name: 'Back to list' }).click();
  await page.getByRole('button', { name: 'Discard changes' }).click();
  // While the answer is held back, the register still has the old name. Exact, because the new
  // name contains the old one.
  await expect(page.getByText('Gurpreet Singh', { exact: true })).toBeVisible();
  answer();
  // Nothing is pressed after the answer, so the register has to update by itself.
  await expect(page.getByText('Gurpreet Singh Gill')).toBeVisible();
});

test('new terms never drop what a colleague has published meanwhile', async ({ page, signIn, context }) => {
  await signIn('admin');
  // Shares the login, so both windows may publish.
  const other = await context.newPage();
  // Opens the editor and types without publishing. Both windows do this first, so both texts start
  // from the same version.
  const write = async (window: Page, text: string) => {
    await window.goto('/hr');
    await window.getByRole('button', { name: /^Terms & Conditions/ }).click();
    await window.getByRole('button', { name: 'Save New Version' }).click();
    await window.getByLabel('Terms', { exact: true }).fill(text);
  };
  const publish = (window: Page) => window.getByRole('button', { name: 'Publish as new version' }).click();
  await write(page, 'Rules, and a clause about keys.');
  await write(other, 'Rules, and a clause about phones.');
  await publish(other);
  // The closed field is the sign that the version is out. Only after that can the first window's
  // attempt come too late.
  await expect(other.getByLabel('Terms', { exact: true })).toBeHidden();

  await publish(page);
  await expect(page.getByRole('alert')).toContainText('was published while you were writing');
  await expect(page.getByText('Rules, and a clause about phones.')).toBeVisible();
  // The refusal shows the colleague's text beside the editor and keeps one's own, so the two can
  // be brought together.
  await expect(page.getByLabel('Terms', { exact: true })).toHaveValue('Rules, and a clause about keys.');
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(page.getByRole('alertdialog')).toContainText("terms and conditions haven't been published");
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // By now the colleague's version has been seen, so the same press goes through.
  await publish(page);
  await expect(page.getByText('Rules, and a clause about keys.')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('on the way back from a record the register is where it was left', async ({ page, signIn, sandbox }) => {
  const employees = sandbox.use(sampleEmployees);
  const [first] = employees;
  if (!first) throw new Error('Nobody works here.');
  // Added before the page loads, each with its own id and name, to make the register long enough
  // that Helper 30 lies far down.
  for (let at = 1; at <= 40; at++) employees.push({ ...first, id: `more-${at}`, fullName: `Helper ${at}` });
  await signIn('owner');
  await page.goto('/hr');
  const helper = page.getByRole('button', { name: 'Helper 30', exact: true });
  await helper.click();
  await expect(page.getByLabel('Full Name')).toHaveValue('Helper 30');
  await page.getByRole('button', { name: 'Back to list' }).click();
  // Both matter: the focus lets the keyboard go on from there, and the view shows the same part of
  // the list.
  await expect(helper).toBeFocused();
  await expect(helper).toBeInViewport();
});

test('others see neither the register nor a request for it', async ({ page, signIn }) => {
  await signIn('dispatch');
  const asked: string[] = [];
  // Begins before the page is opened, so that no early request escapes it.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.goto('/hr');
  await expect(page.getByText('HR is restricted to admin/accounts.')).toBeVisible();
  // The address /hr itself doesn't match, as it has no slash after it, and pages ending in .html
  // are let through. Anything else below /hr/ would be a request for the register's data.
  expect(asked.filter((path) => path.startsWith('/hr/') && !path.endsWith('.html'))).toEqual([]);
});
