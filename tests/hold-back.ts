import type { Page } from '@playwright/test';

/** Keeps the next request to an address on its way until the returned function is called. */
export async function holdBack(page: Page, address: string): Promise<() => void> {
  const { promise, resolve } = Promise.withResolvers<void>();
  let isFirst = true;
  // Not with `times: 1`: the last such route to end lets every other held request go.
  await page.route(address, async (route) => {
    if (!isFirst) return route.fallback();
    isFirst = false;
    await promise;
    await route.continue();
  });
  return resolve;
}
