/*
 * Checks the movements of the showcase's icons through the browser's own list of animations rather
 * than by comparing pictures. `looks` describes what each icon shows at a moment, and `runs`
 * counts the movements under way in one of them. Steps that must not lose time to the clock are
 * done inside a single `evaluate`, where no frame is drawn between them.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page }) => {
  await page.goto('/showcase/icons');
  // Waits for all the icons, since `looks` reads whatever is there at once. The number has to
  // follow when an icon is added or removed.
  await expect(page.locator('li svg')).toHaveCount(85);
});

test('every icon moves once it is started, and a stop in the midst brings it back to rest', async ({ page }) => {
  const atRest = await looks(page);
  await page.getByRole('button', { name: 'Start all' }).evaluate((button: HTMLElement) => {
    button.click();
    // Pausing in the same step as the click catches movements before a short one can end. Each is
    // then set to 250 ms, so the comparison doesn't hang on the speed of the machine.
    for (const movement of document.getAnimations()) {
      movement.pause();
      movement.currentTime = 250;
    }
  });
  const inTheMidst = await looks(page);
  await page.evaluate(() => {
    for (const movement of document.getAnimations()) movement.play();
  });
  // Keeps the names of icons that look the same as at rest, so a failure tells which ones didn't
  // move.
  expect(Object.keys(atRest).filter((name) => inTheMidst[name] === atRest[name])).toEqual([]);

  await page.getByRole('button', { name: 'Stop all' }).click();
  await expect.poll(() => looks(page)).toEqual(atRest);
});

test('a second start begins anew without a second loop, except where a run guards itself', async ({ page }) => {
  const counts = await page.getByRole('button', { name: 'Start all' }).evaluate((button: HTMLElement) => {
    const movementsOf = (name: string) =>
      [...document.querySelectorAll('li')]
        .find((tile) => tile.textContent === name)
        ?.getAnimations({ subtree: true }) ?? [];
    const names = ['TruckIcon', 'PaletteIcon', 'GripVerticalIcon'];
    button.click();
    const first = names.map(movementsOf);
    button.click();
    return names.map((name, index) => {
      const now = movementsOf(name);
      return {
        name,
        more: now.length - (first[index]?.length ?? 0),
        isNew: !now.some((one) => first[index]?.includes(one)),
      };
    });
  });
  expect(counts).toEqual([
    { name: 'TruckIcon', more: 0, isNew: true },
    { name: 'PaletteIcon', more: 0, isNew: false },
    { name: 'GripVerticalIcon', more: 0, isNew: false },
  ]);

  // The truck drives until it is stopped; everything else has its end.
  await page.evaluate(() => {
    // Ten seconds lie beyond the end of a movement that has one, which finishes it. An endless one
    // goes on running from there.
    for (const movement of document.getAnimations()) movement.currentTime = 10_000;
  });
  expect(await runs(page, 'TruckIcon')).toBeGreaterThan(0);
  expect(await runs(page, 'HeartIcon')).toBe(0);
});

test('what a stopped run had still to start never comes', async ({ page }) => {
  const sparkles = page.getByRole('button', { name: 'SparklesIcon' });
  const moving = await sparkles.evaluate(async (tile: HTMLElement) => {
    const rest = () => new Promise((resolve) => setTimeout(resolve, 50));
    tile.click();
    await rest();
    tile.click();
    await rest();
    return tile.getAnimations({ subtree: true }).map(({ id }) => id);
  });
  // The sparkle itself is on its way back. Its crosses would blink after it.
  expect(moving).toEqual(['translate', 'fillOpacity']);
});

test('an icon moves under the pointer and the keyboard, but rests for those who want less motion', async ({ page }) => {
  const truck = page.getByRole('button', { name: 'TruckIcon' });
  const isMoving = async () => (await runs(page, 'TruckIcon')) > 0;
  await truck.hover();
  expect(await isMoving()).toBe(true);
  await page.mouse.move(0, 0);
  await expect.poll(isMoving).toBe(false);

  // Focusing the tile before it and pressing Tab brings the focus by keyboard, as a user would,
  // and not by script.
  await page.getByRole('button', { name: 'TrendingUpIcon' }).focus();
  await page.keyboard.press('Tab');
  await expect(truck).toBeFocused();
  expect(await isMoving()).toBe(true);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await expect.poll(isMoving).toBe(false);
  await truck.press('Enter');
  expect(await isMoving()).toBe(false);
});

/** How many movements are under way in an icon. */
function runs(page: Page, name: string): Promise<number> {
  // `getAnimations` with `subtree` also finds movements of the strokes inside the tile. Paused and
  // finished ones don't count.
  return page
    .getByRole('button', { name, exact: true })
    .evaluate(
      (tile) => tile.getAnimations({ subtree: true }).filter(({ playState }) => playState === 'running').length,
    );
}

/** What can be seen of each icon: the place and the look of its visible strokes. */
function looks(page: Page): Promise<Record<string, string>> {
  return page.locator('li button').evaluateAll((buttons) =>
    Object.fromEntries(
      buttons.map((button) => {
        const strokes = [...button.querySelectorAll('svg, path, g g')].map((stroke) => {
          const { opacity, fillOpacity, strokeDasharray, strokeDashoffset } = getComputedStyle(stroke);
          // A stroke that can't be seen counts as empty, so its place may differ without the icon
          // looking different.
          if (opacity === '0') return '';
          const { x, y, width, height } = stroke.getBoundingClientRect();
          // One decimal hides tiny differences of calculation: 12.04 and 12 both give `12.0`.
          const place = [x, y, width, height].map((length) => length.toFixed(1));
          return [place, opacity, fillOpacity, strokeDasharray, Number.parseFloat(strokeDashoffset)].join(' ');
        });
        return [button.textContent, strokes.join('\n')];
      }),
    ),
  );
}
