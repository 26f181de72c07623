/*
 * Walks the pages under /suite as a visitor would: read without scripts, scrolled, compared by
 * plan, written from, and visited offline. PAGES feeds only the reading test, and each test loads
 * its own pages, so they can run in any order. Two tests load a page both with its script bundles
 * and with them aborted, which makes the order of routing, loading and pressing matter. What would
 * leave the site is caught on the way: a route answers the chat link, and watchMails collects the
 * mail addresses.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

const SHARED_TITLE = 'Quenvale Suite: ERP built for printing businesses';
/**
 * A string must match the whole title or heading, while a pattern starting with ^ fixes only its
 * beginning. Only /suite has SHARED_TITLE as its own title, but the reading test expects it as
 * og:title on each of these pages.
 */
const PAGES = [
  { path: '/suite', title: SHARED_TITLE, heading: /^The ERP built for printing businesses, not adapted/ },
  { path: '/suite/features', title: 'Features | Quenvale Suite', heading: /^Built for the full run/ },
  { path: '/suite/pricing', title: 'Pricing | Quenvale Suite', heading: 'Choose your plan' },
  { path: '/suite/faq', title: 'FAQ | Quenvale Suite', heading: 'Frequently asked questions' },
  { path: '/suite/about', title: 'About & contact | Quenvale Suite', heading: /^Built by a printing business/ },
  { path: '/suite/start-free', title: 'Start free | Quenvale Suite', heading: 'Try Quenvale Suite for 14 days, free' },
];

test.describe('without scripts', () => {
  test.use({ javaScriptEnabled: false });

  test('every page can be read to its end, and names the product where it is shared', async ({ page }) => {
    for (const { path, title, heading } of PAGES) {
      await page.goto(path);
      await expect(page).toHaveTitle(title);
      await expect(page.locator('meta[property="og:title"]')).toHaveAttribute('content', SHARED_TITLE);
      await expect(page.getByRole('heading', { level: 1 })).toHaveText(heading);
      // Opacity is not inherited as a computed value: text inside a wrapper at 0 still reports 1.
      // So wrappers are looked at too, since the filter keeps any element with text somewhere
      // within it.
      const texts = page.locator('main *').filter({ hasText: /./ });
      expect(
        await texts.evaluateAll((all) => all.filter((part) => getComputedStyle(part).opacity !== '1').length),
      ).toBe(0);
    }
    await page.goto('/suite/faq');
    const answers = page.locator('details p');
    // A details element opens without scripts. Both answers must be visible at the end, so opening
    // the second may not close the first.
    for (const question of ['Is this a generic ERP', 'Does it integrate']) await page.getByText(question).click();
    await expect(answers.filter({ visible: true })).toHaveText([/^No\. It was built/, /^Yes\. Automated/]);
  });
});

test('what is below the window comes in once it is seen, and stays', async ({ page }) => {
  await page.goto('/suite');
  // The fade sits on the parent of the heading, hence the step up with "..".
  const steps = page.getByRole('heading', { name: 'From spreadsheets to a running system' }).locator('..');
  await expect(steps).toHaveCSS('opacity', '0');
  await expect(page.getByRole('heading', { level: 1 }).locator('..')).toHaveCSS('opacity', '1');
  await steps.scrollIntoViewIfNeeded();
  await expect(steps).toHaveCSS('opacity', '1');
  // Takes the section out of the window again; without this the last line would not show that it
  // stays.
  await page.evaluate(() => window.scrollTo(0, 0));
  await expect(steps).toHaveCSS('opacity', '1');
});

test('plans are compared by month and year, and chosen from anywhere on their card', async ({ page, context }) => {
  // Set on the context because the chat opens in a new page, which a route on this page would not
  // reach.
  await context.route('https://wa.me/**', (route) => route.fulfill({ body: 'A chat' }));
  await page.goto('/suite/pricing');
  const card = (name: string) => page.getByRole('article').filter({ has: page.getByRole('heading', { name }) });
  const starter = page.getByRole('button', { name: 'Starter' });
  const growth = page.getByRole('button', { name: 'Growth' });

  // The switch rests until the page is alive; before that no press marks a card.
  await expect(page.getByRole('switch')).toBeEnabled();
  // In the midst of its list.
  await card('Growth').click({ position: { x: 150, y: 300 } });
  // The click went to a point inside the card, 150 pixels across and 300 down, and not to the
  // button that now reads as pressed.
  await expect(growth).toHaveAttribute('aria-pressed', 'true');

  await page.getByRole('switch', { name: 'Toggle annual billing' }).click();
  // The monthly figure is the yearly one divided by twelve: 1,666 × 12 = 19,992 and 4,166 × 12 =
  // 49,992.
  await expect(card('Starter')).toContainText('₹1,666/moBilled ₹19,992/year');
  await expect(card('Growth')).toContainText('₹4,166/moBilled ₹49,992/year');
  await expect(card('Business')).toContainText('Contact us');
  await expect(card('Business')).not.toContainText('Billed');
  await page.getByRole('switch').press('Enter');
  await expect(card('Starter')).toContainText('₹1,999/mo');
  await expect(page.getByText('Billed')).toHaveCount(0);
  // The choice has outlived both turns of the switch.
  await expect(growth).toHaveAttribute('aria-pressed', 'true');

  // Listening starts before the press, or the popup could open unnoticed.
  const chat = page.waitForEvent('popup');
  await card('Starter').getByRole('link', { name: 'Talk to us' }).press('Enter');
  const { pathname, searchParams } = new URL((await chat).url());
  expect([pathname, searchParams.get('text')]).toEqual(['/919000004300', "Hi! I'm interested in the Starter plan."]);
  await expect(starter).toHaveAttribute('aria-pressed', 'true');
});

test('an enquiry opens a mail with all that was typed, also where the script never comes', async ({ page }) => {
  const mails = await watchMails(page);
  const scripts = '**/assets/*.js';
  // With the bundles aborted, the browser itself has to check and send the form.
  await page.route(scripts, (route) => route.abort());
  await page.goto('/suite/about');
  const name = page.getByLabel('Your name');
  const send = page.getByRole('button', { name: 'Send message' });
  await send.click();
  expect(await name.evaluate((box: HTMLInputElement) => box.validity.valueMissing)).toBe(true);
  // Kept as a function because the second load brings an empty form. The line break, "?", "&" and
  // "#" would each spoil a mail address if left unencoded.
  const type = async () => {
    await name.fill('Asha');
    await page.getByLabel('Message').fill('Flex banners?\n10 & more #1');
  };
  await type();
  await send.click();
  // The pop below empties the list again, so the second half counts from zero.
  await expect.poll(() => mails).toHaveLength(1);
  // Chromium makes a line break of "&" here.
  const { searchParams } = new URL(mails.pop() ?? '');
  expect(searchParams.get('subject')).toBe('Enquiry from website visitor');
  // The s flag lets the dot run across line breaks, and \s+ takes whatever white space stands in
  // for "&".
  expect(searchParams.get('body')).toMatch(/^Name=Asha\r\n.*Message=Flex banners\?\r\n10\s+more #1/s);
  await expect(name).toHaveValue('Asha');

  await page.unroute(scripts);
  // Waiting for a quiet network gives the script time to take over the form before the double
  // press.
  await page.goto('/suite/about', { waitUntil: 'networkidle' });
  await type();
  await send.dblclick();
  // The subject now carries the name, and with no email typed the text ends at the name.
  const asked = 'subject=Enquiry%20from%20Asha&body=Flex%20banners%3F%0A10%20%26%20more%20%231%0A%0AName%3A%20Asha';
  await expect.poll(() => mails).toEqual([`mailto:hello@quenvale.test?${asked}`]);
  await expect(name).toHaveValue('Asha');

  // A second press soon after the first would count as the same.
  await page.waitForTimeout(1000);
  // This press must yield no mail: the list below holds just the earlier one and the one with a
  // proper address.
  await page.getByLabel('Email').fill('no address');
  await send.click();
  await page.getByLabel('Email').fill('asha@press.test');
  await send.click();
  await expect
    .poll(() => mails)
    .toEqual([expect.any(String), expect.stringMatching(/%0AEmail%3A%20asha%40press\.test$/)]);
});

test.describe('visitors', () => {
  // Workers are let in, so that a count of zero is the page's own doing.
  test.use({ serviceWorkers: 'allow' });

  test('get no offline copy of the product, none of its styles, and no notice in place of a page to read', async ({
    page,
    context,
  }) => {
    const files: string[] = [];
    page.on('request', (request) => files.push(request.url()));
    await page.goto('/suite/pricing');
    await page.getByRole('switch').click();
    expect(await page.evaluate(async () => (await navigator.serviceWorker.getRegistrations()).length)).toBe(0);
    expect(files.filter((file) => /product-layout|manifest\.webmanifest/.test(file))).toEqual([]);
    await context.setOffline(true);
    await page.getByRole('switch').click();
    await expect(page.getByRole('status')).toHaveCount(0);
    // The reload below needs the network again; only the scripts are to fail there.
    await context.setOffline(false);

    await page.route('**/assets/*.js', (route) => route.abort());
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Choose your plan' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Retry' })).toHaveCount(0);
  });
});

/** Where the page goes with a mail: no request tells of it. */
async function watchMails(page: Page): Promise<string[]> {
  // The same array is handed back at once and grows later, so callers poll it. They must also call
  // this before the press, as earlier navigations are not recorded.
  const mails: string[] = [];
  const browser = await page.context().newCDPSession(page);
  await browser.send('Page.enable');
  browser.on('Page.frameRequestedNavigation', ({ url }) => url.startsWith('mailto:') && mails.push(url));
  return mails;
}
