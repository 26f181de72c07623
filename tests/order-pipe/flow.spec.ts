/*
 * Drives the flow editor of the order pipe through a real browser and checks that a draft survives
 * slips, conflicting saves, a lost session and a change of layout. The tests sign in, open the
 * page and go through `edit` before they touch a step; `phase` then finds a step by its accessible
 * name, and `gripOf` gives mouse and finger the point to press. Where somebody else has to save
 * meanwhile, a second browser context does it, or the test puts a version at the front of the
 * sandbox's list. That has to happen after editing began, or there would be no conflict to meet.
 */
import type { Locator, Page } from '@playwright/test';
import { addStep } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { enterPhase } from '#sandbox/order-pipe/follow-orders.ts';
import { samplePipe } from '#sandbox/order-pipe/samples-of-pipe.ts';
import { expect, test } from '../fixtures.ts';

/**
 * The name goes into the pattern unescaped, so one with a bracket or a dot would change what is
 * matched. The start anchor and the comma keep buttons that merely contain the name, such as "Move
 * to Plates", from being found.
 */
const phase = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}, (built-in|your)`) });
const board = (page: Page) => page.getByRole('tab', { name: 'Board' }).click();

async function edit(page: Page) {
  await page.getByRole('tab', { name: 'Flow' }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  // The text has to be in the page but need not be visible, and waiting for it keeps the next step
  // from running before the editor is open.
  await expect(page.getByText('Editing the pipe')).toBeAttached();
}

/**
 * The new name goes into the draft only; nothing is stored until "Save changes" is pressed. From
 * then on `phase` finds the step under `newName` alone.
 */
async function rename(page: Page, name: string, newName: string) {
  await phase(page, name).click();
  // Ten seconds is shorter than that, so a covered button fails the test instead of being waited
  // out.
  await page.getByLabel('Step name').fill(newName);
  // No message at the bottom lies over it, which stays up to twenty seconds.
  await page.getByRole('button', { name: 'Done' }).click({ timeout: 10_000 });
}

/** Where a card can be taken hold of. */
async function gripOf(card: Locator): Promise<{ x: number; y: number }> {
  // The box is measured from the viewport and is null for a card that isn't rendered. A card at
  // 100, 300 gives the point 160, 312, so scrolling afterwards makes the result stale.
  const box = await card.boundingBox();
  if (!box) throw new Error('This card is out of sight.');
  return { x: box.x + 60, y: box.y + 12 };
}

test('a step is dragged to another place, and never by a slip', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await edit(page);
  const save = page.getByRole('button', { name: 'Save changes' });
  // Moves the pointer up by `travel` pixels in one go, since y grows downwards: from 400, a travel
  // of 150 ends at 250. The button is still down when `end` runs, which therefore decides between
  // dropping and giving up.
  const drag = async (travel: number, end: () => Promise<void>) => {
    // Also takes a press: what has moved, or lay under a window, takes none for a moment.
    await phase(page, 'Binding').click({ trial: true });
    // Measured only after the trial click, which scrolls the step into view and waits until it
    // stands still.
    const { x, y } = await gripOf(phase(page, 'Binding'));
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x, y - travel);
    await end();
  };
  const release = () => page.mouse.up();

  // Four pixels still count as a click, which opens the step; the five further down count as a
  // drag, which opens nothing.
  await drag(4, release);
  await expect(page.getByRole('dialog', { name: 'Binding' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await drag(5, release);
  await expect(page.getByRole('dialog')).toBeHidden();
  // Escape comes while the button is held, so the release after it must not drop the step.
  await drag(150, async () => {
    await page.keyboard.press('Escape');
    await release();
  });
  // Covers all three gestures above: none of them may have changed the draft.
  await expect(save).toBeDisabled();

  await drag(150, release);
  await expect(page.getByText('Binding moved. Undo puts it back.')).toBeVisible();
  await expect(save).toBeEnabled();
  // Both grips lie 12 pixels below their card's upper edge, so comparing them compares the cards
  // themselves.
  const above = async () => (await gripOf(phase(page, 'Binding'))).y < (await gripOf(phase(page, 'Lamination'))).y;
  expect(await above()).toBe(true);
  await page.keyboard.press('Control+z');
  // Undoing the only change makes the draft equal to the stored pipe again, which leaves nothing
  // to save.
  await expect(save).toBeDisabled();
  expect(await above()).toBe(false);
});

test('a new step is a column as soon as it is saved, and a pipe with a fault is not', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await edit(page);
  await page.getByRole('button', { name: 'Add a step inside Approved', exact: true }).click();
  // The keys go wherever the focus is, so the form has to put it into the name field by itself.
  // The blank at the end must not be kept, or the problem below would not begin with "Plates:".
  await page.keyboard.type(' Plates ');
  await page.getByLabel('Needs approval before moving on').check();
  await page.getByRole('button', { name: 'Add step' }).click();
  await page.getByRole('dialog', { name: 'Plates' }).getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Save changes' }).click();
  const problems = page.getByRole('main').getByRole('alert');
  // The refused save moves the focus to the list of problems, and each entry used here is a button
  // that opens the step at fault.
  await expect(problems).toBeFocused();
  await problems.getByRole('button', { name: /^Plates: This needs approval, so add a step after it/ }).click();
  await page.getByLabel('Needs approval before moving on').uncheck();
  await page.getByRole('button', { name: 'Add something to fill in' }).click();
  await page.getByLabel('What to record').fill('Ink');
  await page.getByLabel('Answer type for Ink').selectOption('Choice from a list');
  // The last comma leaves an empty third entry. It must be dropped, as the list on the board is
  // expected to end with Red.
  await page.getByLabel('Choices').fill('Black, Red, ');
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(page.getByText('Changes saved')).toBeVisible();

  await board(page);
  const order = page.getByRole('article').filter({ hasText: 'QV-2134' });
  await order.getByRole('button').first().click();
  await order.getByRole('button', { name: 'Move to Plates' }).click();
  const column = page.getByRole('region', { name: 'Plates' });
  await column.getByRole('button', { name: /QV-2134/ }).click();
  await expect(column.getByLabel('Ink').getByRole('option')).toHaveText(['— choose —', 'Black', 'Red']);
});

test("a colleague's pipe is never overwritten unasked, and a save without an answer isn't taken for one", async ({
  page,
  browser,
  baseURL,
  signIn,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await edit(page);
  await rename(page, 'Binding', 'Stapling');

  // A context has cookies and storage of its own, so the owner and the admin can be signed in at
  // the same time.
  const context = await browser.newContext({ baseURL });
  await signIn('owner', context);
  const other = await context.newPage();
  await other.goto('/order-pipe');
  await edit(other);
  await rename(other, 'Lamination', 'Film');
  // This save is complete before the first page goes on, so the draft there is surely based on an
  // older pipe.
  await other.getByRole('button', { name: 'Save changes' }).click();
  await expect(other.getByText('Changes saved')).toBeVisible();
  await context.close();

  // The draft waits behind the other tab, and keeps the page there too.
  await board(page);
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  // A locator is looked up afresh at each use, so this one serves for the question on leaving, the
  // one about the colleague's save and the one on cancelling.
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Leave without saving?');
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('tab', { name: 'Flow' }).click();
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(question).toContainText('The pipe was saved by Ivander while you were editing.');
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await question.getByRole('button', { name: 'Discard changes' }).click();

  await edit(page);
  // Film is there because declining to overwrite left the colleague's pipe alone. The own rename
  // went with the discarded draft and has to be made again.
  await expect(phase(page, 'Film')).toBeVisible();
  await rename(page, 'Binding', 'Stapling');
  await page.route('**/order-pipe/config', loseAnswer);
  await page.getByRole('button', { name: 'Save changes' }).click();
  // One's own save has to be recognised after the answer was lost, and must end as saved rather
  // than as a conflict.
  await expect(page.getByText('Changes saved')).toBeVisible();
  await expect(phase(page, 'Stapling')).toBeVisible();
});

test("what is saved over a colleague's pipe keeps the new step in which an order stands", async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  // Without the versions, the pipe itself tells that it is another one.
  await page.route('**/order-pipe/config/versions', (route) => route.abort());
  await edit(page);
  await rename(page, 'Binding', 'Stapling');
  const { versions } = sandbox.use(samplePipe);
  // The newest version stands first. The colleague's pipe is built from it and put in front of it,
  // while the draft on the page still rests on the old one.
  const [inUse] = versions;
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2130');
  if (!inUse || !order) throw new Error('The samples lack what this needs');
  const config = addStep(inUse.config, 'IN_PRODUCTION', 'cp_film', 'Foiling', 'cp_foil');
  versions.unshift({ savedAt: new Date().toISOString(), savedBy: { id: '', fullName: 'Asha Menon' }, config });
  // The order now stands in a step the draft knows nothing of; stored as it is, the draft would
  // leave it without a column.
  enterPhase(sandbox, order, 'cp_foil');

  await page.getByRole('button', { name: 'Save changes' }).click();
  const question = page.getByRole('alertdialog');
  // With the versions out of reach nobody can be named, so "by" and a name are absent here.
  await expect(question).toContainText('The pipe was saved while you were editing.');
  await question.getByRole('button', { name: 'Save mine anyway' }).click();
  await expect(page.getByText('Changes saved')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit', exact: true })).toBeFocused();
  await expect(phase(page, 'Stapling')).toBeVisible();
  await board(page);
  await expect(page.getByRole('region', { name: 'Foiling' })).toContainText('QV-2130');
});

test('a draft outlives its session, and says why it is not saved', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await edit(page);
  await phase(page, 'Binding').click();
  await page.getByLabel('Who works on this step').selectOption('Dispatch');
  await page.getByRole('button', { name: 'Done' }).click();
  // Answers every request below this path with 401 until the route is removed; the header lets a
  // page from another origin read that status.
  await page.route('**/order-pipe/**', (route) =>
    route.fulfill({ status: 401, headers: { 'Access-Control-Allow-Origin': '*' }, json: {} }),
  );
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(page.getByText("Couldn't save. You're signed out. Sign in again")).toBeVisible();
  await page.unroute('**/order-pipe/**');
  // Nothing is entered again in between, so what gets saved is the draft that was kept.
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(page.getByText('Changes saved')).toBeVisible();
});

test('a restored version names whose save it takes the place of, also without an answer', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await edit(page);
  await page.getByRole('button', { name: 'History' }).click();
  const restore = page.getByRole('button', { name: 'Restore' });
  // Also waits until the history is read, so the version added next is missing from the list on
  // the page.
  await expect(restore).toHaveCount(1);
  const { versions } = sandbox.use(samplePipe);
  if (versions[0]) {
    versions.unshift({
      ...versions[0],
      savedAt: new Date().toISOString(),
      savedBy: { id: '', fullName: 'Asha Menon' },
    });
  }
  await restore.click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('This replaces what Asha Menon saved on');
  await page.route('**/order-pipe/config/restore', loseAnswer);
  await question.getByRole('button', { name: 'Restore version' }).click();
  await expect(page.getByText('Version restored')).toBeVisible();
  // The restored version has no Lamination, so its absence shows that the older pipe is in place.
  await expect(phase(page, 'Lamination')).toHaveCount(0);
});

test('on a phone the lanes are dragged by a finger that rests first, and the draft outlives a turn of the phone', async ({
  browser,
  baseURL,
  signIn,
}) => {
  // At 639 pixels the page shows lanes, at 640 the `application` canvas, so one pixel is enough to
  // switch between the layouts.
  const context = await browser.newContext({ baseURL, viewport: { width: 639, height: 800 }, hasTouch: true });
  await signIn('admin', context);
  const page = await context.newPage();
  await page.goto('/order-pipe');
  await edit(page);
  const finger = await context.newCDPSession(page);
  // Sends raw touches through the DevTools protocol, which ties this test to Chromium. A
  // `touchEnd` must carry no points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });
  // The rest before the first move decides what the finger does: after 400 ms it drags the step,
  // after 50 ms it scrolls the page.
  const pull = async (restMs: number) => {
    await phase(page, 'Binding').scrollIntoViewIfNeeded();
    const { x, y } = await gripOf(phase(page, 'Binding'));
    const { y: top } = await gripOf(phase(page, 'Lamination'));
    await touch('touchStart', x, y);
    await page.waitForTimeout(restMs);
    // Five equal moves: from 500 to 300 they go to 460, 420, 380, 340 and 300.
    for (let step = 1; step <= 5; step++) await touch('touchMove', x, y + ((top - y) * step) / 5);
    await touch('touchEnd');
  };
  const status = page.getByText('Unsaved changes');
  await pull(400);
  await expect(status).toBeVisible();
  await page.setViewportSize({ width: 640, height: 800 });
  await expect(page.getByRole('application')).toBeVisible();
  await expect(status).toBeVisible();
  // The change was made in the other layout, so the steps to undo have to survive the switch as
  // well.
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(status).toBeHidden();

  await page.setViewportSize({ width: 639, height: 800 });
  await expect(page.getByRole('application')).toBeHidden();
  const height = () => page.evaluate(() => window.scrollY);
  const before = await height();
  await pull(50);
  // Scrolling may go on after the finger is lifted, hence the polling.
  await expect.poll(height).not.toBe(before);
  await expect(status).toBeHidden();
  await context.close();
});
