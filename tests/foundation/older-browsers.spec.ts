/*
 * Takes newer JavaScript and DOM features out of the page before its own scripts run, and then
 * uses it as people would. A support form is sent, an agreement is opened and the leads are
 * filtered, so a call to a missing feature on these paths shows as a failed step.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ context }) => {
  // What came after the oldest browsers that the product is built for.
  await context.addInitScript(() => {
    // The prototype of an array iterator has as its own prototype the one that built-in iterators
    // share, and the helper methods such as `map` and `take` live there.
    const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
    const newer: [object, string[]][] = [
      [AbortSignal, ['any']],
      [Array, ['fromAsync']],
      [Element.prototype, ['checkVisibility', 'moveBefore']],
      [
        iterators,
        ['drop', 'every', 'filter', 'find', 'flatMap', 'forEach', 'map', 'reduce', 'some', 'take', 'toArray'],
      ],
      [Map, ['groupBy']],
      [Object, ['groupBy']],
      [Promise, ['try', 'withResolvers']],
      [
        Set.prototype,
        ['difference', 'intersection', 'isDisjointFrom', 'isSubsetOf', 'isSupersetOf', 'symmetricDifference', 'union'],
      ],
      [URL, ['canParse', 'parse']],
      [URLSearchParams.prototype, ['size']],
      [window, ['Iterator', 'navigation', 'requestIdleCallback', 'scheduler']],
    ];
    // `Reflect.deleteProperty` returns false where a property can't be deleted instead of
    // throwing, so one stubborn name doesn't keep the rest in place.
    for (const [owner, names] of newer) for (const name of names) Reflect.deleteProperty(owner, name);
  });
});

test('an older browser opens what customers and new staff are sent, and the desk finds its leads', async ({
  page,
  signIn,
}) => {
  await page.goto('/support?t=order-2');
  await page.getByRole('button', { name: 'Query / Question' }).click();
  await page.getByLabel('What is it about?').selectOption('DELIVERY_DELAY');
  await page.getByLabel('Details').fill('When will it come?');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('status')).toContainText('Ticket number: CMP-');

  await page.goto('/hr-agreement/sample-agreement');
  await expect(page.getByLabel('I have read and agree')).toBeEnabled();

  await signIn('admin');
  await page.goto('/crm');
  // The wait begins before the choice, as a request sent earlier would be missed.
  const asked = page.waitForRequest(/\/crm\/leads\?status=WON$/);
  await page.getByLabel('Status', { exact: true }).selectOption('Won');
  await asked;
});
