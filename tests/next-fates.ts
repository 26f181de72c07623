import type { Page, Route } from '@playwright/test';

const FATES = {
  fine: (route: Route) => route.fallback(),
  refused: (route: Route) => route.fulfill({ status: 409, json: { message: 'Not now' } }),
  unsent: (route: Route) => route.abort(),
};

/** "lost" reaches the service, whose answer doesn't come back. */
export type Fate = keyof typeof FATES | 'lost';

/**
 * What becomes of the next requests, one after another, by their method and address; all later ones are fine:
 *
 *     await setFates(page, loseAnswer, { 'PATCH **\/reconcile': ['refused', 'lost'] });
 */
export async function setFates(
  page: Page,
  loseAnswer: (route: Route) => Promise<void>,
  fates: Record<string, readonly Fate[]>,
): Promise<void> {
  for (const [request, next] of Object.entries(fates)) {
    const [method, address = ''] = request.split(' ');
    const left = [...next];
    await page.route(address, (route) => {
      if (route.request().method() !== method) return route.fallback();
      const fate = left.shift() ?? 'fine';
      return fate === 'lost' ? loseAnswer(route) : FATES[fate](route);
    });
  }
}
