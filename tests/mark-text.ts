import type { Locator } from '@playwright/test';

/** Marks a text with the mouse, to copy it; `end` is where the button is let go, if not at the text's end. */
export async function markText(text: Locator, end?: Locator): Promise<string | undefined> {
  const page = text.page();
  await text.scrollIntoViewIfNeeded();
  const from = await text.boundingBox();
  const to = end ? await end.boundingBox() : from;
  if (!from || !to) throw new Error('The text is out of sight.');
  await page.mouse.move(from.x + 1, from.y + from.height / 2);
  await page.mouse.down();
  await page.mouse.move(to.x + to.width - 1, to.y + to.height / 2, { steps: 5 });
  await page.mouse.up();
  return page.evaluate(() => window.getSelection()?.toString());
}
