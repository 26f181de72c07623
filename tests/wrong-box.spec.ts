/*
 * Each test types a value that can't stand into a box and presses the button that would act on it,
 * without leaving the box first. The press must bring the focus back, leave the text as typed,
 * mark the box as invalid and send nothing that matches `sends`.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

type Place = {
  at: string;
  tab?: string;
  /** The box, what is typed into it, and the button that would act with the value before. */
  box: (page: Page) => Locator;
  typed: string;
  button: (page: Page) => Locator;
  /** What the button would ask for. */
  sends: string;
};

/** One that can be decided. */
const firstRow = (page: Page, name: string) =>
  page
    .getByRole('row')
    .filter({ has: page.locator('button:enabled').getByText(name, { exact: true }) })
    .first();
const button = (name: string) => (page: Page) => page.getByRole('button', { name, exact: true });

const PLACES: Record<string, Place> = {
  'a payment’s month': {
    at: '/accounts?tab=payment_verification',
    // The row is searched for anew at each use and needs an enabled button. If a wrong month
    // disabled it, box and button would be looked for in the next such row.
    box: (page) => firstRow(page, 'Check & Verify').getByLabel(/month/i).first(),
    typed: '11/202',
    button: (page) => firstRow(page, 'Check & Verify').getByRole('button', { name: 'Check & Verify' }),
    sends: '**/recheck',
  },
  'the days of a GST summary': {
    at: '/billing',
    tab: 'GST Summary',
    // November has 30 days, so 31/11/2026 has the right form but is no day.
    box: (page) => page.getByRole('textbox', { name: 'To', exact: true }),
    typed: '31/11/2026',
    button: button('Apply'),
    sends: '**/billing/gst-summary*',
  },
  'the days of a report': {
    at: '/reports',
    box: (page) => page.getByLabel('From', { exact: true }),
    typed: '31/02/2026',
    button: button('CSV'),
    sends: '**/reports/download*',
  },
  'a master rate': {
    at: '/rate-calculator',
    tab: '⚙ Rates',
    box: (page) => page.getByLabel(/^Default Multiplier/).first(),
    typed: '-25',
    button: button('Save All Rates'),
    sends: '**/rate-calculator/master-rates*',
  },
  'a courier’s payment': {
    at: '/remittance-import',
    tab: 'Ready to Post',
    box: (page) => firstRow(page, 'Post').getByLabel(/^Receipt amount/),
    typed: '-300',
    button: (page) => firstRow(page, 'Post').getByRole('button', { name: 'Post', exact: true }),
    sends: '**/remittance/**',
  },
};

for (const [name, { at, tab, box, typed, button, sends }] of Object.entries(PLACES)) {
  test(`no press goes past ${name} that is marked`, async ({ page, signIn }) => {
    await signIn('owner');
    await page.goto(at);
    if (tab) await page.getByRole('tab', { name: tab }).click();
    // A button that was disabled from the start would send nothing either, and the test would
    // prove nothing.
    await expect(button(page)).toBeEnabled();
    await box(page).click();
    await page.keyboard.press('Control+A');
    await page.keyboard.type(typed);
    const sent: string[] = [];
    // Listening starts after the typing, so what the page asked for while loading doesn't count.
    await page.route(sends, (route) => {
      sent.push(route.request().url());
      return route.fallback();
    });
    await button(page).click();
    await expect(box(page)).toBeFocused();
    await expect(box(page)).toHaveValue(typed);
    await expect(box(page)).toHaveAttribute('aria-invalid', 'true');
    // This looks once and doesn't wait; the awaited checks above give a request the time to show
    // up.
    expect(sent).toEqual([]);
  });
}
