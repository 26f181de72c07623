/*
 * Checks that a press counts only for what the person could have aimed at when the page changes
 * around that moment. Rows leave, dialogs open or close and refusals appear, while the mouse or
 * finger keeps to coordinates that were measured earlier. Coordinates are used because a click on
 * a locator would look for the element anew and follow it. What was really decided is mostly read
 * from the PATCH requests that were sent.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

async function middleOf(element: Locator) {
  // An element that isn't shown has no box. Throwing here keeps a test from pressing at a
  // meaningless place.
  const box = await element.boundingBox();
  if (!box) throw new Error('It is not on the screen.');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

test('a hand that goes from row to row decides about what it aimed at, whatever leaves meanwhile', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 1200 });
  await signIn('owner');
  await page.goto('/accounts?tab=payment_verification');
  // Matches both "Verify" and "Check & Verify", and passes over buttons that are disabled. The
  // locator is evaluated at each use, so `nth(1)` may be another row once one has left.
  const verify = page.getByRole('button', { name: /^(Check & )?Verify$/, disabled: false });
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'PATCH' && sent.push(request.url()));
  // All three places are taken before the first press, as the rows may move after it.
  const [first, second, third] = [
    await middleOf(verify.nth(0)),
    await middleOf(verify.nth(1)),
    await middleOf(verify.nth(2)),
  ];

  const letGo = await holdBack(page, '**/recheck');
  // The wait is set up before the answer is let go, or the answer could come before anyone
  // listens.
  const answer = page.waitForResponse('**/recheck');
  await page.mouse.click(first.x, first.y);
  letGo();
  await answer;
  // It has aimed before the first one left.
  await page.waitForTimeout(100);
  await page.mouse.click(second.x, second.y);
  await page.mouse.click(third.x, third.y);
  await expect.poll(() => sent.length).toBe(3);
  // Three requests alone could include one row twice, so their addresses have to differ too.
  expect(new Set(sent).size).toBe(3);
  await expect(async () => {
    // Each attempt moves the mouse by less than 9 pixels, so it doesn't come to rest while the
    // three outcomes are counted.
    await page.mouse.move(third.x + Math.random() * 9, third.y);
    expect(await page.locator('[data-outcome=Verified]').count()).toBe(3);
  }).toPass({ intervals: [100] });
  // A mouse that rests lets them go.
  await expect(page.locator('[data-outcome]')).toHaveCount(0);
});

test('who presses once more on what is decided decides about nothing else', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/accounts?tab=payment_verification');
  const verify = page.getByRole('button', { name: /^(Check & )?Verify$/, disabled: false });
  // The point is kept as numbers and isn't measured again. The later presses land there whatever
  // stands at that place by then.
  const { x, y } = await middleOf(verify.first());
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'PATCH' && sent.push(request.url()));
  await page.mouse.click(x, y);
  const decided = page.locator('[data-outcome=Verified]');
  await expect(decided).toBeVisible();
  for (let press = 0; press < 3; press++) {
    // Slower than a double click.
    await page.waitForTimeout(450);
    await page.mouse.click(x, y);
  }
  await expect(decided).toBeVisible();
  // Four presses in all, and one request.
  expect(sent).toHaveLength(1);
});

test('the second half of a double click asks for nothing that the first one has saved', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/tasks');
  // What watches over the presses comes after the page.
  await page.waitForLoadState('networkidle');
  const title = page.getByPlaceholder('Task title');
  await title.fill('Order blades');
  // As soon as the form is empty, however long the answer took.
  const second = title.evaluate(async (box: HTMLInputElement) => {
    // This is started without waiting for its end, because the listener must be there before the
    // button is clicked further down. It catches that click on the window and keeps it as the
    // model for the second one.
    const first = await new Promise<MouseEvent>((resolve) => window.addEventListener('click', resolve, { once: true }));
    // Looks once per frame until the saved form has been emptied, which is the moment at which a
    // second press would find no title.
    while (box.value !== '') await new Promise(requestAnimationFrame);
    for (const type of ['pointerdown', 'mousedown', 'mouseup', 'click']) {
      const { clientX, clientY, target } = first;
      const options = { bubbles: true, cancelable: true, clientX, clientY, detail: 2 };
      const event = type === 'pointerdown' ? new PointerEvent(type, options) : new MouseEvent(type, options);
      // An event's own time can't be set when it's created. It's overridden to 200 ms after the
      // first click, so the two count as a double click even if saving took a second.
      Object.defineProperty(event, 'timeStamp', { value: first.timeStamp + 200 });
      target?.dispatchEvent(event);
    }
  });
  await page.getByRole('button', { name: 'Create task' }).click();
  await second;
  // With the title empty, a press that got through would have opened the question about the
  // missing title.
  await expect(page.getByRole('alertdialog')).toBeHidden();
  // The next press is one again.
  await page.getByRole('button', { name: 'Create task' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Task title is required');
});

test('a record that comes under the hand in the moment of the press is left alone', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 1280, height: 1200 });
  await signIn('owner');
  await page.goto('/accounts?tab=payment_verification');
  const verify = page.getByRole('button', { name: /^(Check & )?Verify$/, disabled: false });
  // The difference between the two heights is also how far the table is pushed down below.
  const [first, second] = [await middleOf(verify.nth(0)), await middleOf(verify.nth(1))];
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'PATCH' && sent.push(request.url()));
  // The browser is told of the press before it has painted the first one where the second was.
  const begun = page.waitForEvent('console');
  // With rows at 300 and 360, a block of 60 goes in above the table and the first row moves to
  // 360, where the second one was.
  const moved = page.getByRole('table').evaluate((table, height) => {
    table.insertAdjacentHTML('beforebegin', `<div style="height: ${height}px"></div>`);
    console.log('moved');
    // Keeps the page's thread busy for 300 ms. The click arrives meanwhile and waits, so it's
    // handled after the move but was made before anyone could see it.
    for (const end = performance.now() + 300; performance.now() < end; );
  }, second.y - first.y);
  await begun;
  // Both have to run together: waiting for the move first would let the browser paint before the
  // press.
  await Promise.all([moved, page.mouse.click(first.x, second.y)]);
  // The next press hits what is there by then.
  await page.waitForTimeout(400);
  expect(sent).toEqual([]);
  await page.mouse.click(first.x, second.y);
  await expect.poll(() => sent.length).toBe(1);
});

test('after a dialog has closed by itself, only its own place takes no press', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
  // By the key: for a click Playwright scrolls when the rows have just moved, and what is looked at below would be gone.
  await page.getByRole('row', { name: 'QV-2142' }).getByRole('button', { name: 'Reject' }).press('Enter');
  await page.getByRole('dialog').getByRole('textbox').fill('No such money');
  const reject = page.getByRole('button', { name: 'Reject Receipt' });
  const tab = page.locator('[role=tab]', { hasText: 'Receipt History' });
  // The tab lies outside the dialog, so it has to be pressable at once. Its id tells later whether
  // it's what the point hits.
  const history = { at: await middleOf(tab), id: await tab.getAttribute('id') };
  // A box of another row: that of the rejected one takes no press by itself. The window ends near its middle.
  const box = await middleOf(page.locator('tr', { hasText: 'QV-2149' }).locator('input'));
  // Still within the input, 40 pixels left of its middle.
  const covered = { ...box, x: box.x - 40 };
  const letGo = await holdBack(page, '**/reject');
  await reject.click();
  // Not awaited here, since it has to watch before the rejection is answered and ends only after
  // the dialog has gone.
  const pressable = page.evaluate(
    (points) =>
      new Promise((resolve) => {
        // Gives the id of the input or button that a press would reach at each point, or null if
        // something else lies on top.
        const find = () =>
          points.map(({ x, y }) => document.elementFromPoint(x, y)?.closest('input, button')?.id ?? null);
        new MutationObserver((_, watcher) => {
          if (document.querySelector('[role=dialog]')) return;
          watcher.disconnect();
          // Two frames and a timeout let the page draw and finish its follow-up work, so the look
          // isn't taken halfway through the closing.
          requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(() => resolve(find()))));
        }).observe(document.body, { childList: true, subtree: true });
      }),
    [covered, history.at],
  );
  // Later than what a press changes at once.
  await page.waitForTimeout(150);
  letGo();
  expect(await pressable).toEqual([null, history.id]);
  // The place is blocked only for a while, and then the input can be reached again.
  await expect.poll(() => page.evaluate(({ x, y }) => document.elementFromPoint(x, y)?.tagName, covered)).toBe('INPUT');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 800 }, hasTouch: true, isMobile: true });

  test('the second tap of a finger answers no question that has just come', async ({ page, signIn }) => {
    await signIn('owner');
    await page.goto('/shopify/review?id=shop-order-3');
    const approve = page.getByRole('button', { name: 'Approve & Create Order' });
    const question = page.getByRole('alertdialog');
    await approve.tap();
    // The question is opened once just to learn where "OK" stands, and then cancelled.
    const ok = await middleOf(question.getByRole('button', { name: 'OK' }));
    await question.getByRole('button', { name: 'Cancel' }).tap();
    await expect(question).toBeHidden();
    // Scrolled so that "OK" will stand where the button is.
    await page.addStyleTag({ content: 'main { padding-bottom: 100vh !important }' });
    // Not by a wheel: a tap during its scrolling would only end that.
    await page.evaluate((top) => window.scrollBy({ top, behavior: 'instant' }), (await middleOf(approve)).y - ok.y);
    await expect.poll(async () => Math.round((await middleOf(approve)).y - ok.y)).toBe(0);

    // Or this would be the second tap after "Cancel".
    await page.waitForTimeout(400);
    await page.touchscreen.tap(ok.x, ok.y);
    await page.waitForTimeout(130);
    // The first tap opens the question, and this one, 130 ms later, falls on "OK". The question
    // must still be there unanswered, while the tap after another 400 ms counts.
    await page.touchscreen.tap(ok.x, ok.y);
    await expect(question).toContainText('Create ERP order');
    await page.waitForTimeout(400);
    await page.touchscreen.tap(ok.x, ok.y);
    await expect(question).toContainText('created — now pending accounts approval.');
  });
});

test('a refusal that is higher than the room above what was pressed stays in sight', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 390, height: 760 });
  await signIn('admin');
  // Nine times 41 characters, 369 in all, which take many lines on a screen 390 pixels wide.
  const message = 'This phone is measured by somebody else. '.repeat(9);
  await page.route('**/app-usage/monitor', (route) => route.fulfill({ status: 422, json: { message } }));
  await page.goto('/app-usage');
  // As most notices, which scroll with their page.
  await page.addStyleTag({ content: ':has(> [role=alert]) { position: static !important }' });
  await page.getByRole('main').getByRole('switch').first().click();
  const refusal = page.getByRole('alert');
  await expect(refusal).toContainText('somebody else');
  const bar = await page.getByRole('banner').first().boundingBox();
  // The refusal has to begin no higher than the bar ends. If there were no bar, the comparison
  // with NaN would fail and not pass unnoticed.
  expect((await refusal.boundingBox())?.y).toBeGreaterThanOrEqual(bar?.height ?? Number.NaN);
});

test('a page that was too short to hold a button under a refusal ends where it did once it is scrolled back', async ({
  page,
  signIn,
}) => {
  await signIn('agent');
  await page.goto('/complaints/new');
  const create = page.getByRole('button', { name: 'Create Ticket' });
  const place = await create.boundingBox();
  await create.click();
  await expect(page.getByRole('alert')).toBeVisible();
  // The refusal must not push the button away from the hand that has just pressed it.
  expect(await create.boundingBox()).toEqual(place);
  await page.mouse.wheel(0, -500);
  // The difference is how far the page can scroll. At 0 the length that was added to hold the
  // button is gone again.
  await expect
    .poll(() => page.evaluate(() => document.documentElement.scrollHeight - document.documentElement.clientHeight))
    .toBe(0);
});
