import { expect, type Page, type Route } from '@playwright/test';

/** Roads through several requests, each a row of a table: what becomes of them, and what the person is told and does. */

const FATES = {
  fine: (route: Route) => route.fallback(),
  refused: (route: Route) => route.fulfill({ status: 409, json: { message: 'Not now' } }),
  unsent: (route: Route) => route.abort(),
};

/** "lost" reaches the service, whose answer doesn't come back. */
type Fate = keyof typeof FATES | 'lost';

/** What becomes of the next requests, one after another, by their method and address; all later ones are fine. */
export type Fates = Record<string, readonly Fate[]>;

/** `await setFates(page, loseAnswer, { 'PATCH **\/reconcile': ['refused', 'lost'] })` */
export async function setFates(page: Page, loseAnswer: (route: Route) => Promise<void>, fates: Fates): Promise<void> {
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

/** What a message says, and the button that answers it; or something that the test does by this name. */
export type Steps<Deed extends string> = readonly (Deed | readonly [told: string, button: string | RegExp])[];

export async function walk<Deed extends string>(
  page: Page,
  steps: Steps<Deed>,
  deeds: Record<Deed, () => Promise<unknown>>,
): Promise<void> {
  const message = page.getByRole('alertdialog');
  for (const step of steps) {
    if (typeof step === 'string') {
      await deeds[step]();
    } else {
      await expect(message).toContainText(step[0]);
      await message.getByRole('button', { name: step[1] }).click();
    }
  }
}
