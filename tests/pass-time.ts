import type { Page } from '@playwright/test';

/** Lets what the page has loaded grow old, as over a cup of tea: before a decision it is then read anew. */
export async function passTime(page: Page): Promise<void> {
  await page.clock.install();
  await page.clock.fastForward('02:00');
}
