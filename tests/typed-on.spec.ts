/*
 * Each entry of a table names a page, something to send there and the box to type in next. One
 * test per entry holds the request back while it types, lets it go, and expects the box to hold
 * exactly the typed text. The last test answers the rate entry with a refusal instead. In both,
 * the hold must stand before anything is sent, and the typing must end before the answer comes.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { holdBack } from './hold-back.ts';

/** Whoever types on while something is sent finds all of it, without what was sent: another row is all that the next box needs. */
type Box = {
  at: string;
  open?: (page: Page) => Promise<unknown>;
  send: (page: Page) => Promise<unknown>;
  /** The service's path of what is sent. */
  write: string;
  /** Where one types on. */
  box: (page: Page) => Locator;
  text: string;
};

const label = (name: string) => (page: Page) => page.getByLabel(name, { exact: true });
const openTab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();
/**
 * No button is pressed for these entries: leaving the field with Tab is what sets off the request.
 */
const fill = (name: string, text: string) => async (page: Page) => {
  await label(name)(page).fill(text);
  await label(name)(page).press('Tab');
};

const BOXES: Record<string, Box> = {
  'the next comment on a ticket': {
    at: '/complaints/complaint-5',
    send: async (page) => {
      await label('Note or reply')(page).fill('We print it again.');
      await page.getByRole('button', { name: 'Send' }).click();
    },
    write: '**/comments',
    box: label('Note or reply'),
    text: 'The customer wants the money back by Friday',
  },
  'the next keyword of an employee': {
    at: '/admin/database',
    open: (page) => page.getByRole('button', { name: /^Users/ }).click(),
    send: async (page) => {
      await label('New payment keyword')(page).first().fill('SALARY RITU');
      await page.getByRole('button', { name: 'Add keyword' }).first().click();
    },
    write: '**/user-keywords',
    // This is the same box that the keyword was sent from, as long as the order of the employees
    // stays.
    box: (page) => label('New payment keyword')(page).first(),
    text: 'RITU S',
  },
  'a rate beside its margin': {
    at: '/cost-table',
    open: openTab('Agency Rates'),
    send: fill('Margin of ST3X2-90GSM-VINY for 1,000', '50'),
    write: '**/agency-rates/cell',
    box: label('Rate of ST3X2-90GSM-VINY for 1,000'),
    text: '725',
  },
  'what a customer paid for the courier': {
    at: '/dispatch',
    open: openTab('Courier Charges'),
    send: fill('Taken from the customer of QV-2110', '100'),
    write: '**/collected',
    box: label('Taken from the customer of QV-2110'),
    text: '250',
  },
};

for (const [name, { at, open, send, write, box, text }] of Object.entries(BOXES)) {
  test(`${name} can be typed while the last one is sent`, async ({ page, signIn }) => {
    await signIn('admin');
    await page.goto(at);
    await open?.(page);
    const letGo = await holdBack(page, write);
    await send(page);
    await box(page).click();
    // The keys go to whatever has the focus, and nothing is cleared first, so the box must be
    // empty or selected after the click: a leftover 50 before 725 would fail the exact comparison.
    await page.keyboard.type(text);
    letGo();
    // The locator looks the box up anew, so this also holds for one that was drawn again after the
    // answer.
    await expect(box(page)).toHaveValue(text);
  });
}

test('what was typed on comes in after a refusal, too, once its message is read', async ({ page, signIn }) => {
  const { at, open, send, write, box, text } = BOXES['a rate beside its margin'] as Box;
  await signIn('admin');
  await page.goto(at);
  await open?.(page);
  const { promise: isTyped, resolve: refuse } = Promise.withResolvers<void>();
  // The route waits for `isTyped`, so the 409 can't arrive before the last key.
  await page.route(write, async (route) => {
    await isTyped;
    await route.fulfill({ status: 409, json: { message: 'Not now.' } });
  });
  await send(page);
  await box(page).click();
  await page.keyboard.type(text);
  refuse();
  await expect(page.getByRole('alertdialog')).toContainText('Not now.');
  await page.keyboard.press('Enter');
  await expect(box(page)).toHaveValue(text);
});
