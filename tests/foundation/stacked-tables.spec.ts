/*
 * Runs the labelling code from its source on small handwritten tables within a page of the built
 * product. `showTables` prepares the page, and the tests then read the labels or measure where the
 * cells stand. The widths 768 and 769 pin down both sides of the change from cards to a table.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { transformWithOxc } from 'vite';
import { expect, test } from '../fixtures.ts';

/** Puts tables into a page of the built product, for its styles, and labels their cells as the screens do. */
async function showTables(page: Page, tables: string): Promise<void> {
  await page.goto('/404');
  // A page that comes alive later would put its own texts back.
  await page.waitForFunction(() => window.isPageAlive);
  const file = 'app/foundation/ui/lists/label-stacked-tables.ts';
  // A browser can't run TypeScript, so the types are removed first. The path is relative to the
  // directory in which the tests are started.
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file);
  // Names in a module aren't global, so the function is handed out through `window.label`.
  // `window.name` is set after the labelling code has run, and serves as the sign to wait for.
  await page.addScriptTag({
    type: 'module',
    content: `${code}\nwindow.name = 'ready'; window.label = () => labelStackedTables(document);`,
  });
  await page.waitForFunction(() => window.name === 'ready');
  // The body is replaced and labelled in one step, since labelling works on the cells that are
  // there when it's called.
  await page.evaluate((html) => {
    document.body.innerHTML = html;
    (window as unknown as { label: () => void }).label();
  }, tables);
}

test('every cell gets the heading of its column', async ({ page }) => {
  await showTables(
    page,
    `<table class="mobile-stack">
      <thead><tr><th colspan="4">Orders</th></tr><tr><th> Order </th><th colspan="2">Size</th><th>Total</th></tr></thead>
      <tbody>
        <tr><td>1</td><td>3</td><td>2</td><td>9</td><td>more</td></tr>
        <tr><td>2</td><td colspan="2">3*2</td><td>9</td></tr>
      </tbody>
      <tfoot><tr><td>Sum</td></tr></tfoot>
    </table>
    <table class="mobile-stack"><tbody><tr><td>No heading</td></tr></tbody></table>`,
  );
  const rows = await page
    .locator('tbody tr, tfoot tr')
    .evaluateAll((found) => found.map((row) => [...row.children].map((cell) => cell.getAttribute('data-label'))));
  // The lower heading row counts, not "Orders" above it. "Size" spans two columns and so labels
  // both 3 and 2, and Total falls to 9. A cell beyond the headings, like one that spans two
  // columns, gets an empty label. The footer is labelled as well, while a table without headings
  // gets no attribute at all.
  expect(rows).toEqual([['Order', 'Size', 'Size', 'Total', ''], ['Order', '', 'Total'], ['Order'], [null]]);
});

const ORDERS = `<table class="data-table mobile-stack">
  <thead><tr><th>#</th><th>Order</th><th>Customer</th><th>Status</th><th>Note</th><th>Actions</th><th></th></tr></thead>
  <tbody><tr>
    <td>1</td><td>QV-1042</td><td class="text-right">Sharma Sweets</td>
    <td><span class="status-pill">Ready</span></td>
    <td>Call <span class="status-pill">first</span></td>
    <td>none</td>
    <td><div><button type="button" class="icon-button">x</button></div></td>
  </tr></tbody>
</table>`;

test('a row is a card on a phone: title, status, details, and a lone icon button in the corner', async ({ page }) => {
  // This is the widest screen that still gets cards.
  await page.setViewportSize({ width: 768, height: 800 });
  await showTables(page, ORDERS);
  // Finds a cell by part of its text, so each text asked for must occur in one cell only. A hidden
  // cell has no box and throws here, which also proves that the five cells below are shown.
  const box = async (text: string) => {
    const found = await page.locator('td', { hasText: text }).boundingBox();
    if (!found) throw new Error(`"${text}" isn't shown`);
    return found;
  };
  // The running number and an actions cell without a button have no place on the card.
  await expect(page.getByRole('cell', { name: '1', exact: true })).toBeHidden();
  await expect(page.getByText('none')).toBeHidden();

  const [title, status, customer, note, corner] = [
    await box('QV-1042'),
    await box('Ready'),
    await box('Sharma'),
    await box('Call'),
    await box('x'),
  ];
  expect(status.y).toBeGreaterThan(title.y);
  expect(customer.y).toBeGreaterThan(status.y);
  // Text beside a pill is a detail like any other.
  expect(note.y).toBe(customer.y);
  // The same height and a greater `x` mean that the two details stand side by side.
  expect(note.x).toBeGreaterThan(customer.x);
  expect(corner).toMatchObject({ width: 44, height: 44 });
  expect(corner.y).toBeLessThan(status.y);
  // The right edge of the button lies within the last 68 of the 768 pixels.
  expect(corner.x + corner.width).toBeGreaterThan(700);
});

test('one pixel wider it is a table', async ({ page }) => {
  await page.setViewportSize({ width: 769, height: 800 });
  await showTables(page, ORDERS);
  await expect(page.getByRole('columnheader', { name: 'Customer' })).toBeVisible();
  await expect(page.getByRole('cell', { name: '1', exact: true })).toBeVisible();
});
