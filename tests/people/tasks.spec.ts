/*
 * Checks in the browser that the task list tells the truth when saving goes wrong: requests are
 * cut off, refused, answered late or lose their answer, or the data changes behind the page. The
 * tests reach the page through lazy locators, which look the list up anew at every use, and reach
 * the stored tasks through the sandbox. A route stays in force until it is lifted, so a refusal is
 * set just before the step that must fail and lifted before the next try.
 */
import type { Page } from '@playwright/test';
import { sampleTasks } from '#sandbox/people/tasks.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';

const rows = (page: Page) => page.getByRole('list', { name: 'Tasks' }).getByRole('listitem');
/**
 * The filter reads the text of a row, not what is typed into its fields, so a row being edited is
 * still found by its saved title until the new one shows.
 */
const row = (page: Page, title: string) => rows(page).filter({ hasText: title });
/**
 * Reads what is there at this moment and does not wait, unlike an expectation on a locator.
 * Callers wait for the rows first, or poll.
 */
const titles = (page: Page) => rows(page).locator('p .font-medium:not(.status-pill)').allTextContents();
const message = (page: Page) => page.getByRole('alertdialog');
const close = (page: Page) => message(page).getByRole('button', { name: 'OK' }).click();

test('a task is given, found once after a lost answer, changed and done', async ({ page, signIn, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/tasks');
  await expect(rows(page)).toHaveCount(4);
  const title = page.getByPlaceholder('Task title');
  const create = page.getByRole('button', { name: 'Create task' });
  const created = /\/tasks\?view=created/;
  // Cuts off just the list of created tasks. A blank title is turned down before that matters, but
  // with a good title the page must send nothing as long as this list can't be read.
  await page.route(created, (route) => route.abort());
  await title.fill('  ');
  await create.click();
  await expect(message(page)).toContainText('Task title is required');
  await close(page);

  await title.fill('Buy brown tape');
  await title.press('Enter');
  await expect(message(page)).toContainText('Nothing was sent');
  await close(page);
  await page.unroute(created);
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // It is for somebody else, and so never in the list on the screen.
  await page.getByLabel('Assigned to', { exact: true }).selectOption(sampleUser('ritu').id);
  // The pattern has to fit the whole address, so /tasks?view=created is not caught and can still
  // tell that the task exists.
  await page.route('**/tasks', loseAnswer);
  await title.press('Enter');
  await expect(title).toHaveValue('');
  await expect(message(page)).toBeHidden();
  await page.unrouteAll();
  await page.getByRole('tab', { name: 'Created by me' }).click();
  // Two rows here would mean that the lost answer had led to a second task.
  await expect(row(page, 'Buy brown tape')).toHaveCount(1);

  const tape = row(page, 'Buy brown tape');
  await tape.getByRole('button', { name: 'Edit' }).click();
  await tape.getByPlaceholder('Task subject').fill('Buy white tape');
  await page.route('**/tasks/*', (route) => route.fulfill({ status: 403, json: { message: 'No' } }));
  await tape.getByRole('button', { name: 'Save' }).click();
  await expect(message(page)).toContainText('Could not update task');
  await close(page);
  await page.unrouteAll();
  // Pressed again without any typing: the refused save must have left the form open with its text.
  await tape.getByRole('button', { name: 'Save' }).click();
  await expect(tape.getByPlaceholder('Task subject')).toHaveCount(0);
  await expect(row(page, 'Buy white tape')).toHaveCount(1);

  await row(page, 'Buy white tape').getByRole('button', { name: 'Done' }).click();
  await expect(row(page, 'Buy white tape')).toHaveCount(0);
  await page.getByLabel('Status', { exact: true }).selectOption('DONE');
  await expect(row(page, 'Buy white tape').getByRole('button', { name: 'Done' })).toBeDisabled();
});

test('an edited task keeps what a colleague changed in it, and a deleted one goes', async ({
  page,
  signIn,
  sandbox,
}) => {
  const tasks = sandbox.use(sampleTasks);
  const [task] = tasks.filter(({ title }) => title === 'Compare two paper suppliers');
  await signIn('admin');
  await page.goto('/tasks');
  const suppliers = row(page, 'Compare two paper suppliers');
  await suppliers.getByRole('button', { name: 'Edit' }).click();
  await suppliers.getByLabel('Details').fill('Ask both for samples');
  // Changes the stored task while the form still holds the old values. A save that sent the whole
  // form would put the old priority and assignee back, and the check of the task below would fail.
  // If no task was found, the change lands in a throwaway object and that check fails too.
  Object.assign(task ?? {}, { priority: 'URGENT', assignedToId: sampleUser('gurpreet').id });
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(message(page)).toContainText('What you changed in the task "Compare two paper suppliers"');
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await suppliers.getByRole('button', { name: 'Save' }).click();
  await expect(suppliers.getByRole('button', { name: 'Save' })).toHaveCount(0);
  expect(task).toMatchObject({
    description: 'Ask both for samples',
    priority: 'URGENT',
    assignedToId: sampleUser('gurpreet').id,
  });

  // Empties the array in place, because the sandbox works on this very array. The old rows stay on
  // the screen until the page asks again.
  tasks.splice(0, tasks.length);
  await row(page, 'Order blades').getByRole('button', { name: 'Done' }).click();
  await expect(message(page)).toContainText('Could not update task');
  await close(page);
  await expect(page.getByText('No tasks found.')).toBeVisible();
});

test('a save that ends late leaves the task alone that was opened meanwhile', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/tasks');
  // Found by place and not by title, since the title of the first one changes on the way.
  const [first, second] = [rows(page).nth(0), rows(page).nth(1)];
  let answer = () => {};
  const isAwaited = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds a save back until answer() is called, so that the second task can be opened in between.
  // Requests with another method pass at once.
  await page.route('**/tasks/*', async (route) => {
    if (route.request().method() === 'PATCH') await isAwaited;
    await route.continue();
  });
  await first.getByRole('button', { name: 'Edit' }).click();
  await first.getByPlaceholder('Task subject').fill('Order three blades');
  const saved = page.waitForResponse((response) => response.request().method() === 'PATCH');
  await first.getByRole('button', { name: 'Save' }).click();
  await second.getByRole('button', { name: 'Edit' }).click();
  await message(page).getByRole('button', { name: 'Discard' }).click();
  await second.getByLabel('Details').fill('Ask the courier');
  answer();
  await saved;
  await expect(first.getByText('Order three blades')).toBeVisible();
  await expect(second.getByLabel('Details')).toHaveValue('Ask the courier');
});

test('a refused order puts the tasks back where they were', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/tasks');
  await expect(rows(page)).toHaveCount(4);
  const [first, second, third, fourth] = await titles(page);
  // From the first place to the third: A, B, C, D becomes B, C, A, D.
  const drag = () => rows(page).nth(0).getByTitle('Drag to move task').dragTo(rows(page).nth(2));
  await page.route('**/tasks/reorder', (route) => route.fulfill({ status: 500, json: {} }));
  await drag();
  await expect(message(page)).toContainText('Could not save task order');
  await close(page);
  // Read once and not polled: by the time the message is closed, the old order must be back.
  expect(await titles(page)).toEqual([first, second, third, fourth]);
  await page.unrouteAll();
  await drag();
  await expect.poll(() => titles(page)).toEqual([second, third, first, fourth]);
  // After a reload the page has to load the order anew, so this shows that it was stored and not
  // just drawn.
  await page.reload();
  await expect.poll(() => titles(page)).toEqual([second, third, first, fourth]);
});

test('only a task that leaves the list is greyed there, and in no other list', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/tasks');
  const greyed = page.locator('[data-outcome]');
  // Listens before the choice is made, as a quick answer could be gone before anybody waited for
  // it.
  const saved = page.waitForResponse((response) => response.request().method() === 'PATCH');
  await rows(page)
    .first()
    .getByLabel(/^Status/)
    .selectOption('IN_PROGRESS');
  await saved;
  // An expectation of none would pass at once, before a late mark could appear. So the test gives
  // the mark time to come and then counts a single time.
  await page.waitForTimeout(200);
  expect(await greyed.count()).toBe(0);

  await rows(page).first().getByRole('button', { name: 'Done' }).click();
  await expect(greyed).toHaveCount(1);
  await page.getByRole('tab', { name: 'Created by me' }).click();
  // Sooner than a hand that rests would let it go.
  await expect(greyed).toHaveCount(0, { timeout: 500 });
});
