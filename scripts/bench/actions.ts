import type { Locator, Page } from '@playwright/test';

/** Presses a key in the first search box, and waits for a first row that holds `expected`. */
export async function timeKey(page: Page, key: string, firstRow: string, expected: string): Promise<number> {
  await page.getByRole('searchbox').first().focus();
  return timeUntilPainted(page, 'keydown', () => page.keyboard.press(key), firstRow, expected);
}

export function timeOrdersLink(page: Page): Promise<number> {
  const link = page.getByRole('link', { name: 'Orders', exact: true });
  return timeUntilPainted(page, 'pointerdown', () => link.click(), 'tbody tr', 'Order-1');
}

export function timeTab(page: Page, name: string, firstRow: string, expected = ''): Promise<number> {
  return timeUntilPainted(page, 'pointerdown', () => page.getByRole('tab', { name }).click(), firstRow, expected);
}

export function timeButton(page: Page, name: string, firstRow: string): Promise<number> {
  const button = page.getByRole('button', { name, exact: true });
  return timeUntilPainted(page, 'pointerdown', () => button.click(), firstRow);
}

/** Searches for what no row holds, and empties the box again. */
export async function timeEmptied(page: Page, firstRow: string): Promise<number> {
  const box = page.getByRole('searchbox').first();
  await box.fill('nowhere');
  await page.locator(firstRow).first().waitFor({ state: 'detached' });
  await page.waitForLoadState('networkidle');
  await box.selectText();
  return timeUntilPainted(page, 'keydown', () => box.press('Backspace'), firstRow);
}

/** Presses a key in a box. Nothing but the box shows it. */
export function timeTyping(page: Page, box: Locator): Promise<number> {
  return timeUntilPainted(page, 'keydown', () => box.press('x'), 'main');
}

/** Goes down a list that grows, until so many rows are drawn or it ends. */
export async function goDown(page: Page, row: string, count: number): Promise<void> {
  const rows = page.locator(row);
  for (let drawn = 0, before = -1; drawn < count && drawn > before; ) {
    before = await rows.count();
    await rows.last().evaluate((last) => last.scrollIntoView());
    await page
      .waitForFunction(([row, before]) => document.querySelectorAll(row).length > before, [row, before] as const, {
        timeout: 2000,
      })
      .catch(() => {});
    drawn = await rows.count();
  }
}

/** Drags something through the window, and gives the longest time between two frames. */
export async function timeDrag(page: Page, selector: string): Promise<number> {
  const box = await page.locator(selector).boundingBox();
  if (!box) throw new Error(`Nothing to drag: ${selector}`);
  await page.mouse.move(box.x + 40, box.y + 20);
  await page.mouse.down();
  const frames = await page.evaluateHandle(() => {
    const times: number[] = [];
    const note = () => {
      times.push(performance.now());
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return times;
  });
  for (const [x, y] of [
    [1000, 500],
    [300, 650],
    [700, 300],
  ] as const) {
    await page.mouse.move(x, y, { steps: 40 });
  }
  const times = await frames.jsonValue();
  await page.mouse.up();
  return Math.max(...times.slice(1).map((time, index) => time - (times[index] ?? time)));
}

/** From the event that `act` causes until the first row holds `expected`. */
export async function timeUntilPainted(
  page: Page,
  event: 'keydown' | 'pointerdown' | 'change',
  act: () => Promise<unknown>,
  firstRow: string,
  expected = '',
): Promise<number> {
  const painted = await page.evaluateHandle(
    ([selector, text, type]) => {
      const result = new Promise<number>((resolve, reject) => {
        setTimeout(() => reject(new Error(`No "${text}" in ${selector}`)), 20_000);
        const start = ({ timeStamp }: Event) => {
          const look = () => {
            if (!document.querySelector(selector)?.textContent?.includes(text)) requestAnimationFrame(look);
            // The frame's own work, layout and paint, comes after this callback and before the next task.
            else setTimeout(() => resolve(performance.now() - timeStamp));
          };
          requestAnimationFrame(look);
        };
        window.addEventListener(type, start, { once: true, capture: true });
      });
      return { result };
    },
    [firstRow, expected, event] as const,
  );
  await act();
  return painted.evaluate(({ result }) => result);
}
