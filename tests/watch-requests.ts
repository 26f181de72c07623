import type { Page, Request } from '@playwright/test';

/** Gives a function that waits until all that the page asked for has come, and stands there in its full colours. */
export function watchRequests(page: Page): () => Promise<void> {
  const underWay = new Set<Request>();
  page.on('request', (request) => underWay.add(request));
  for (const end of ['requestfinished', 'requestfailed'] as const) {
    page.on(end as 'requestfinished', (request) => underWay.delete(request));
  }
  return async () => {
    const isCalm = () =>
      !document.querySelector('[data-arrival]') &&
      document
        .getAnimations()
        .every(({ playState, effect }) => playState !== 'running' || effect?.getTiming().iterations === Infinity);
    for (let quiet = 0; quiet < 2; quiet = underWay.size > 0 ? 0 : quiet + 1) {
      await page.waitForTimeout(50);
      await page.waitForFunction(isCalm);
    }
  };
}
