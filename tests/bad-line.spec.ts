/*
 * Checks how pages behave while a list they depend on is missing or slow. One loop makes a test
 * per entry of LISTS: the request is aborted, the failure must show, and another try must clear
 * it. The other makes a test per entry of FORMS: the request is held back, and the sending button
 * must stay disabled until the answer is let go. Both set up their routes before signing in, so
 * that no early request slips past them.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { holdBack } from './hold-back.ts';

type Place = {
  at: string;
  /** The tab where the list is needed. */
  tab?: string;
  /** What opens the form. */
  opener?: string;
  list: string;
};

async function openPlace(page: Page, { at, tab, opener }: Place): Promise<void> {
  await page.goto(at);
  if (tab) await page.getByRole('tab', { name: tab }).click();
  if (opener) await page.getByRole('button', { name: opener }).click();
}

/**
 * The key is also the wording that the page must use, as in "couldn't load the products". The
 * pattern for the report needs something after /reports, so that opening the page itself isn't
 * aborted.
 */
const LISTS: Record<string, Place> = {
  'the products': { at: '/cost-table', list: '**/cost-table/products' },
  'the shop orders': { at: '/shopify', list: '**/shopify/inbox/orders?*' },
  'the press statement': { at: '/paper-inventory', tab: 'Press Statement', list: '**/paper-inventory/statement' },
  'the clubbing rates': { at: '/rate-calculator', tab: 'Clubbing', list: '**/rate-calculator/clubbing-rates' },
  'the report': { at: '/reports', list: '**/reports?*' },
};

for (const [what, place] of Object.entries(LISTS)) {
  test(`the failure to load ${what} stays in sight, alone, until another try has succeeded`, async ({
    page,
    signIn,
  }) => {
    let isDown = true;
    // The flag is read at each request, so flipping it later mends the list without a new route.
    await page.route(place.list, (route) => (isDown ? route.abort() : route.fallback()));
    await signIn('admin');
    await openPlace(page, place);
    const main = page.getByRole('main');
    const failure = main.getByRole('alert').filter({ hasText: new RegExp(`could(n't| not) load ${what}`, 'i') });
    await expect(failure).toBeVisible();
    isDown = false;
    const answer = await holdBack(page, place.list);
    await failure.getByRole('button').click();
    await expect(failure.getByRole('button')).toHaveAttribute('aria-busy', 'true');
    // While the second try is under way, only the busy button may tell of it; a loading sign
    // beside the failure would break the "alone" of the title.
    await expect(main.getByText('Loading').or(main.getByLabel('Loading'))).toHaveCount(0);
    answer();
    await expect(failure).toBeHidden();
  });
}

const FORMS: Record<string, Place> = {
  'Create Order': { at: '/orders/create', list: '**/product-variations' },
  'Book Parcel': { at: '/parcel-booking', list: '**/products' },
  'Create calendar': { at: '/sticker-sheet', tab: 'Calendar Layout', list: '**/calendar-sizes' },
  'Create Product': { at: '/cost-table', opener: 'Add Product', list: '**/product-variations' },
  'Add Bill': { at: '/billing', tab: 'Purchases', list: '**/vendors' },
  'Save Estimate': { at: '/billing', tab: 'Estimates', opener: 'Create Estimate', list: '**/products' },
  'Submit claim': { at: '/loyalty', tab: 'Bonus Points', list: '**/rewards/bonus/activities' },
};

for (const [button, place] of Object.entries(FORMS)) {
  test(`"${button}" waits for the list that it needs, and blames nobody meanwhile`, async ({ page, signIn }) => {
    const answer = await holdBack(page, place.list);
    await signIn('admin');
    await openPlace(page, place);
    const send = page.getByRole('button', { name: button });
    await expect(send).toBeDisabled();
    // A key that sends the form does no more than its button.
    const box = page.getByRole('main').getByRole('textbox').first();
    // Only for pages that show their form at once; elsewhere the first text box might belong to
    // something else.
    if (!place.tab && !place.opener) await box.press('Control+Enter');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    answer();
    await expect(send).toBeEnabled();
  });
}
