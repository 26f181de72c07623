/*
 * Tests the daily review that covers /virtual-ceo in a dialog: its items have to be marked and the
 * report submitted before the time runs out. The service keeps each review under the reviewer's
 * email, which is how tests prepare one in sampleReviews. Marks go out as task-action requests and
 * the submission as complete-review, and the tests delay, refuse or lose their answers. The last
 * test turns to tags and required reviewers, where a save must change its own entry and nothing
 * else.
 */
import type { Page, Route } from '@playwright/test';
import { sampleConfiguration } from '#sandbox/frame/erp-config.ts';
import { sampleReviews } from '#sandbox/frame/virtual-ceo.ts';
import { REVIEWER_EMAIL, sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';

/**
 * A page may read an answer from another origin only if it carries such a header, so the answers
 * written here bring it along.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };
const refuse = { status: 400, json: { message: 'Not now.' }, headers: ANY_ORIGIN };
const cover = (page: Page) => page.getByRole('alertdialog');

test('a review is marked and submitted once, whatever gets lost on the way', async ({ page, signIn, loseAnswer }) => {
  await signIn('reviewer');
  await page.goto('/virtual-ceo');
  const review = cover(page);
  // The review allows two hours, so during its first minute the clock reads 01:59 and some
  // seconds.
  await expect(review.getByRole('timer')).toHaveText(/^01:59:/);
  const submit = review.getByRole('button', { name: 'Submit Report' });
  await expect(submit).toBeDisabled();

  const rows = review.getByRole('listitem');
  // Both refusals wait until both clicks are made, so the two failures are open together and the
  // alert has to name each on its own line.
  const bothMade = Promise.withResolvers<void>();
  const refuseLate = (route: Route) => bothMade.promise.then(() => route.fulfill(refuse));
  await page.route('**/task-action', refuseLate, { times: 2 });
  await rows.first().getByRole('button').click();
  await rows.nth(1).getByRole('button').click();
  bothMade.resolve();
  await expect(review.getByRole('alert')).toHaveText(
    /^Mark of "Order Approval: .+": Not now\.\nMark of ".+": Not now\.$/,
    { useInnerText: true },
  );
  await expect(rows.first()).not.toContainText('Seen ✓');

  // The answers take their time: the submission waits for them, and each item's marks arrive in order.
  await page.route('**/task-action', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await route.continue();
  });
  // The first row is clicked three times in all, twice here and once in the loop. It has to end up
  // marked like the rows clicked once, which depends on its changes being applied in the order of
  // the clicks.
  await rows.first().getByRole('button').click();
  await rows.first().getByRole('button').click();
  for (const row of await rows.all()) await row.getByRole('button').click();
  await page.route('**/complete-review', loseAnswer);
  await submit.click();
  await expect(review).toBeHidden();
  await expect(page.getByText("Today's CEO report submitted ✅")).toBeVisible();
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await expect(page).toHaveURL(/\/orders/);
  await expect(page.getByText('Daily CEO review required')).toBeHidden();
});

test('a review whose time runs out locks its page', async ({ page, signIn, sandbox }) => {
  const deadlineAt = new Date(Date.now() + 3000).toISOString();
  sandbox.use(sampleReviews).set(REVIEWER_EMAIL, { status: 'REVIEW_PENDING', deadlineAt });
  await signIn('reviewer');
  // These status answers repeat the same pending state and never announce a lock, so it is left to
  // the page to notice that the deadline, three seconds away, has passed.
  await page.route('**/review-status', (route) =>
    route.fulfill({ json: { status: 'REVIEW_PENDING', deadlineAt }, headers: ANY_ORIGIN }),
  );
  await page.goto('/virtual-ceo');
  await expect(cover(page)).toContainText('CEO review not completed within 2 hours');
  // The lock takes the review's place instead of opening a second dialog over it.
  await expect(cover(page)).toHaveCount(1);
});

test('a review whose session ends lets its user sign in, and goes on with the marks that were saved', async ({
  page,
  signIn,
}) => {
  await signIn('reviewer');
  await page.goto('/virtual-ceo');
  const review = cover(page);
  const rows = review.getByRole('listitem');
  await rows.nth(0).getByRole('button').click();
  const isSaved = page.waitForResponse('**/task-action');
  await rows.nth(1).getByRole('button').click();
  await isSaved;
  // The stored token is replaced by one that is no valid session, so the third mark cannot be
  // saved. After signing in again, just the two earlier marks count as seen.
  await page.evaluate(() => localStorage.setItem('quenvale_token', 'an.ended.session'));
  await rows.nth(2).getByRole('button').click();

  await page.getByRole('button', { name: 'Sign in again' }).click();
  await expect(review).toBeHidden();
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.keyboard.press('Enter');
  await expect(review).toContainText('Seen: 2/');
  await expect(review.getByRole('timer')).toHaveText(/^01:59:/);
});

test('a designer comes to the review that is due, finds nothing else there, and is led back', async ({
  page,
  signIn,
  sandbox,
}) => {
  // No deadline is set here; the two hours begin when the designer opens the review.
  sandbox.use(sampleReviews).set('designer@quenvale.test', { status: 'REVIEW_REQUIRED' });
  await signIn('designer');
  await page.goto('/sheet-layout');
  await page.getByRole('link', { name: 'Go to Virtual CEO' }).click();
  const review = cover(page);
  await expect(review.getByRole('timer')).toHaveText(/^01:59:/);
  // Content behind an open dialog can be hidden from role queries. Without includeHidden this
  // count could be 0 even with tabs on the page.
  await expect(page.getByRole('tab', { includeHidden: true })).toHaveCount(0);
  for (const row of await review.getByRole('listitem').all()) await row.getByRole('button').click();
  await review.getByRole('button', { name: 'Submit Report' }).click();
  await expect(page).toHaveURL('/sheet-layout');
  await page.goto('/virtual-ceo');
  await expect(page).toHaveURL('/sheet-layout');
});

test('tags and reviewers change nothing else of their records', async ({ page, signIn, sandbox }) => {
  const records = sandbox.use(sampleConfiguration);
  // The extra key is not part of what the page edits and has to survive its saves. The clone below
  // keeps the starting values, since config may be changed in place.
  Object.assign(records.config, { ofTomorrow: { kept: true } });
  const before = structuredClone(records.config);
  await signIn('admin');
  await page.goto('/virtual-ceo');
  const tag = page.getByRole('combobox', { name: /^Tag Order Approval/ }).first();
  await tag.selectOption('Ask Joseph');
  await expect.poll(() => Object.values(records.config.virtualCeoCardTags ?? {})).toHaveLength(1);
  await tag.selectOption('No tag');
  // Choosing no tag has to remove the entry: one left behind with an empty value would differ from
  // the starting record.
  await expect.poll(() => records.config).toEqual(before);

  // Only saving is refused, while reading falls through to the service. The select then has to go
  // back to the stored choice.
  await page.route('**/erp-config', (route) =>
    route.request().method() === 'PUT' ? route.fulfill(refuse) : route.fallback(),
  );
  await tag.selectOption('Ask Joseph');
  await expect(cover(page)).toContainText('Not now.');
  await cover(page).getByRole('button', { name: 'OK' }).click();
  await expect(tag).toHaveValue('');

  await page.getByRole('tab', { name: 'CEO Settings' }).click();
  await page.getByRole('button', { name: 'Unlock Account' }).click();
  await expect(page.getByText('no accounts locked')).toBeVisible();
  const reviewer = (name: string) => page.getByRole('listitem', { name }).getByRole('button');
  await reviewer('Asha Menon').click();
  await expect(reviewer('Asha Menon')).toHaveText('✓ Required');
  // A colleague's change that this page hasn't seen stays.
  await expect(reviewer('Lata Pawar')).not.toHaveAttribute('aria-disabled');
  const token = await page.evaluate(() => localStorage.getItem('quenvale_token'));
  // The service's address is taken from a request the page has already made, so the change below
  // can be sent there without the page's own code learning of it.
  const address = await page.evaluate(
    () => performance.getEntriesByType('resource').find(({ name }) => name.endsWith('/lock-status'))?.name ?? '',
  );
  await page.evaluate(
    async ([url, bearer, colleague]) => {
      const headers = { Authorization: `Bearer ${bearer}`, 'Content-Type': 'application/json' };
      const { requiredReviewers } = await (await fetch(url, { headers })).json();
      await fetch(url.replace('lock-status', 'required-reviewers'), {
        method: 'PUT',
        headers,
        body: JSON.stringify({ userIds: [...requiredReviewers, colleague] }),
      });
    },
    [address, token ?? '', sampleUser('joseph').id] as const,
  );
  // Joseph Dsouza was added behind the page's back. Sending just the list the page knows would
  // drop him, so all three have to read as required afterwards.
  await reviewer('Lata Pawar').click();
  for (const name of ['Asha Menon', 'Joseph Dsouza', 'Lata Pawar']) {
    await expect(reviewer(name)).toHaveText('✓ Required');
  }
});
