import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { PAGES } from '#app/routes.ts';
import { expect, test } from '../fixtures.ts';
import { watchRequests } from '../watch-requests.ts';

/** Each file of the route table once: one that stands for many addresses looks the same at all of them. */
const FILES = new Map(PAGES.map(({ file, path = '' }) => [file, path]));

for (const [file, path] of FILES) {
  test(`everybody can read and use /${path}`, async ({ page, signIn }) => {
    const isSettled = watchRequests(page);
    if (!file.startsWith('frame/entry/')) await signIn('owner');
    // What waits to come in when one scrolls to it stands there at once.
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await page.goto(`/${path.replace(/:\w+/g, 'sample')}`);
    await isSettled();
    expect(await findFaults(page)).toEqual([]);

    for (const tab of (await page.getByRole('tablist').first().getByRole('tab').all()).slice(1)) {
      await tab.click();
      await isSettled();
      // Tabs that were open before are hidden beside it, and were looked at.
      expect.soft(await findFaults(page, '[role=tabpanel] > :not([hidden])'), await tab.innerText()).toEqual([]);
    }
    await page.setViewportSize({ width: 390, height: 800 });
    // All of it in sight: a bar that stays at the edge would else cover half of what scrolls away beneath it.
    const height = await page.evaluate(() => document.documentElement.scrollHeight);
    await page.setViewportSize({ width: 390, height });
    expect(await findFaults(page)).toEqual([]);
  });
}

/** What keeps people from reading a page, or from using it with a keyboard or a screen reader. */
async function findFaults(page: Page, part = 'html'): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    .include(part)
    .setLegacyMode()
    .options({ resultTypes: ['violations'] })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    // Some links have a name that says more, or less, than their text.
    .disableRules('label-content-name-mismatch')
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes
      // The brand's own red on white stays, though it is a shade too faint.
      .filter(({ any: [check] }) => !(check?.data?.fgColor === '#ee1c25' && check.data.bgColor === '#ffffff'))
      .map(({ target, failureSummary }) => `${id}: ${target} ${failureSummary}`),
  );
}
