/*
 * Drives the offers and loyalty pages in a browser while the tests read and change the sandbox's
 * data directly. Routes are set before the click they concern, so that an answer fails, comes late
 * or gets lost and the page must still end up showing what is stored. Changes made through
 * `sandbox.use` play the colleague who was quicker. Within a test the order of steps matters,
 * since later ones build on the offers, rules, claims and coins that earlier ones left.
 */
import { sampleBonusPoints } from '#sandbox/marketing/bonus-points.ts';
import { sampleLoyalty } from '#sandbox/marketing/loyalty.ts';
import { sampleOffers } from '#sandbox/marketing/offers.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * A fulfilled route answers in place of the service, so it brings its own CORS header; without
 * one, a page calling another origin would see a network failure instead of the status.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('an offer whose answer got lost is made once, and found when it is to be deleted', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.route('**/products', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  await page.goto('/offers');
  // A discount on no product chosen would hold for all of them.
  const create = page.getByRole('button', { name: 'Create Offer' });
  await expect(create).toBeDisabled();
  // The failure is lifted first, so that trying again can fill the list of products.
  await page.unroute('**/products');
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByLabel('Products').selectOption({ label: 'Visiting Card (VC3.5X2-300GSM-SS)' });
  await page.getByLabel('Discount ₹').fill('50');
  await page.getByLabel('Offer Code').fill('may50');
  await create.click();
  await page.getByRole('alertdialog', { name: 'Offer text is required' }).getByRole('button').click();
  await page.getByLabel('Offer Text').fill('₹50 off cards');

  // Half-written it isn't left without a question.
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await page
    .getByRole('alertdialog')
    .filter({ hasText: "The new offer hasn't been created yet." })
    .getByRole('button', { name: 'Keep editing' })
    .click();

  await page.route('**/offers', loseAnswer);
  await create.click();
  // Text filters ignore case, so the card is found however the code typed as "may50" is written on
  // it. The checks on it also fail if two list items match, which is how an offer made twice would
  // show.
  const card = page.getByRole('listitem').filter({ hasText: 'MAY50' });
  await expect(card).toContainText('₹50 off each line the rate-card price — Visiting Card');
  await expect(page.getByLabel('Offer Code')).toHaveValue('');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  // An order uses it just before.
  await page.route('**/offers/*', (route) => {
    const offers = sandbox.use(sampleOffers);
    // Counts the offer as used just before the deletion gets through, so the page asks on outdated
    // knowledge and has to be refused. The new offer is taken to stand first in the list; a
    // repeated run sets the same count again.
    offers[0] = { ...offers[0], usedOnLines: 1 } as (typeof offers)[0];
    return route.fallback();
  });
  await card.getByRole('button', { name: 'Delete MAY50' }).click();
  await page
    .getByRole('alertdialog', { name: 'Delete offer "MAY50"?' })
    .getByRole('button', { name: 'Delete' })
    .click();
  await page
    .getByRole('alertdialog', { name: 'Offer "MAY50"' })
    .filter({ hasText: 'Deactivate it instead' })
    .getByRole('button')
    .click();
  await expect(card).toContainText('used on 1 order line(s)');
  // Once the page knows of the use, it no longer offers to delete, and deactivating is what
  // remains.
  await expect(card.getByRole('button', { name: 'Delete MAY50' })).toHaveCount(0);
  await card.getByRole('button', { name: 'Deactivate' }).click();
  await expect(card).toContainText('Inactive');
});

test('a wallet is found by its phone, and a colleague keeps the rule that he changed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/loyalty');
  const phone = page.getByLabel('Customer phone number');
  await phone.fill('9000000001');
  await phone.press('Enter');
  await expect(page.getByText('No wallet found for this number yet.')).toBeVisible();
  // A number without a wallet is an ordinary result, not an error.
  await expect(page.getByRole('alert')).toHaveCount(0);

  // Of two numbers the newest one counts, whichever answer comes last.
  const release = await holdBack(page, '**/loyalty/wallet/9000000001');
  await phone.press('Enter');
  await phone.fill('+91 98200 12345');
  await phone.press('Enter');
  // The number typed as +91 98200 12345 is shown without country code and spaces, as 9820012345.
  const found = page.getByText('≈ ₹1,250 redemption value · 9820012345');
  await expect(found).toBeVisible();
  // Listening starts before the release, or the late answer could slip by unnoticed. Only after it
  // has arrived does the second look at `found` prove that it didn't replace the newer wallet.
  const late = page.waitForResponse('**/loyalty/wallet/9000000001');
  release();
  await late;
  await expect(found).toBeVisible();
  // Takes the wallet off the page, so that its return below can only come from the customer
  // search.
  await phone.fill('9000000001');
  await phone.press('Enter');
  await expect(found).toBeHidden();

  await page.getByLabel('Search customers').fill('sharma');
  await page.getByRole('button', { name: 'Look up 9820012345' }).click();
  await expect(found).toBeVisible();

  await page.getByRole('button', { name: 'Settings', exact: true }).click();
  const { rules } = sandbox.use(sampleLoyalty);
  // Changed in the sandbox and not in the form. If the form sent back a cap it had loaded earlier,
  // the colleague's 3000 would be overwritten.
  rules.pointCap = 3000;
  await page.getByLabel('Earn rate (%)').fill('6.5');
  await page.getByRole('button', { name: 'Save settings' }).click();
  await expect(page.getByLabel('Point cap / order')).toHaveValue('3000');
  // `rules` was taken out before the save, so this relies on the sandbox updating that same object
  // in place. The 6.5 comes from the form, the 3000 from the colleague.
  expect(rules).toEqual({ earnRatePct: 6.5, gpRatePct: 10, pointCap: 3000, redemptionCapPct: 40 });

  // A gateway gives up waiting; the messages still go out.
  await page.route('**/bulk-send-reminder', (route) => route.fulfill({ status: 504, json: {}, headers: ANY_ORIGIN }));
  await page.getByRole('button', { name: 'Bulk send reminder' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('The reminders may be going out all the same.')).toBeVisible();
});

test('a claim is approved once, and the coins in the frame follow', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/loyalty');
  await page.getByRole('tab', { name: 'Bonus Points' }).click();
  await page.getByLabel('Activity', { exact: true }).selectOption({ label: 'Five-star review — 50 pts' });
  await page.getByLabel('What did you do?').fill('Told by Café Marigold');
  await page.getByRole('button', { name: 'Submit claim' }).click();
  await expect(page.getByRole('alert')).toHaveText("Attach evidence (screenshot, photo, etc.) — it's required");
  // The wait begins before the click that opens the chooser, otherwise its event could be missed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose file' }).click();
  await (await chooser).setFiles({ name: 'review.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await page.getByRole('button', { name: 'Submit claim' }).click();
  await expect(page.getByText('Claim submitted — an admin will review it shortly.')).toBeVisible();
  await expect(page.getByText('No file chosen')).toBeVisible();

  await page.getByRole('button', { name: /^Admin — activities/ }).click();
  // A locator is looked up afresh at each use, so this one still works after the reload.
  const pending = page.getByRole('region', { name: 'Pending claims' });
  // After a reload the claim and its file can only come from what was stored, not from what the
  // page remembered.
  await page.reload();
  await page.getByRole('tab', { name: 'Bonus Points' }).click();
  await page.getByRole('button', { name: /^Admin — activities/ }).click();
  const own = pending.getByRole('listitem').filter({ hasText: 'Café Marigold' });
  await expect(own.getByRole('link', { name: 'review.pdf' })).toBeVisible();
  await page.route('**/approve', loseAnswer);
  await own.getByRole('button', { name: 'Approve' }).click();
  await expect(pending.getByText('This claim has been decided.')).toBeVisible();
  await expect(own).toHaveCount(0);
  // Counting the claim's 50 points a second time would make it 220. Without `exact`, a title such
  // as "1170 reward coins" would match as well.
  await expect(page.getByTitle('170 reward coins', { exact: true }).first()).toBeVisible();

  // Somebody else decides the other one first.
  const { claims } = sandbox.use(sampleBonusPoints);
  // The test's own claim is approved by now, so this finds another one. Rejecting it here leaves
  // an outdated Approve button on the page.
  const other = claims.find(({ status }) => status === 'PENDING');
  if (other) other.status = 'REJECTED';
  // This time the refusal itself has to reach the page, so answers may no longer get lost.
  await page.unroute('**/approve');
  await pending.getByRole('button', { name: 'Approve' }).click();
  await page
    .getByRole('alertdialog')
    .filter({ hasText: 'Someone else has already decided this claim.' })
    .getByRole('button')
    .click();
  await expect(pending.getByText('Nothing waiting for review.')).toBeVisible();
});

test('points are credited once, though the answer gets lost', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/loyalty');
  await page.getByRole('tab', { name: 'Bonus Points' }).click();
  await page.getByRole('button', { name: /^Admin — activities/ }).click();
  const credit = page.getByRole('region', { name: 'Direct credit' });
  const give = async () => {
    await credit.getByLabel('Activity to credit').selectOption({ label: 'A month without a day off — 75 pts' });
    await credit.getByLabel('Who gets the points').selectOption({ label: 'Ritu Sharma' });
    await credit.getByRole('button', { name: 'Credit points' }).click();
  };
  const { coins } = sandbox.use(sampleBonusPoints);
  const { id } = sampleUser('ritu');
  // Somebody without an entry counts as having no coins.
  const before = coins.get(id) ?? 0;
  await page.route('**/direct-credit', loseAnswer);
  await give();
  await expect(credit.getByText('Points credited.')).toBeVisible();
  // Sending the request again after the lost answer must not credit again: that would make 150
  // more instead of 75.
  expect(coins.get(id)).toBe(before + 75);

  // Nor can it be read at first whether it was done.
  await page.route('**/leaderboard', (route) => (coins.get(id) === before + 75 ? route.fallback() : route.abort()));
  // As soon as this credit is stored, the coins leave before + 75 and the leaderboard is cut off.
  // The page then has neither an answer nor a way to look it up.
  await give();
  await expect(credit.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute('**/leaderboard');
  await credit.getByRole('button', { name: 'Credit points' }).click();
  await expect(credit.getByText('Points credited.')).toBeVisible();
  // Two credits of 75 make 150. The last press found the second one already stored; crediting anew
  // would have made it 225.
  expect(coins.get(id)).toBe(before + 150);
});
