import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

/**
 * What belongs together on a page: a press acts with the boxes in the nearest one around it. The attribute is for a
 * heading whose buttons have nothing to do with the boxes below.
 */
const PLACES = 'tr, li, article, section, search, [role=dialog], [role=tabpanel], [data-own-boxes], main';

/**
 * Asks the boxes beside a button, or around a key that saves, whether one holds what it doesn't take: "11/202" for a
 * month, or -5 where nothing is below 0. The screen has the value before, and would act with that. The first such box gets
 * the focus and says why. An empty one isn't wrong: whether it must be filled in is for the screen to say.
 *
 *     if (event.key === 'Enter' && !tellWrongBox(event.currentTarget)) save();
 */
export function tellWrongBox(near: Element): boolean {
  const [wrong] = findWrongBoxes(near);
  // A box says it once it was left. The browser's own words would cover those.
  wrong?.blur();
  wrong?.focus();
  return wrong !== undefined;
}

/** For a press that empties the boxes beside it: what is wrong in them goes too, of which the screen knows nothing. */
export function clearWrongBoxes(near: Element): void {
  for (const box of findWrongBoxes(near)) box.dispatchEvent(new Event('reset'));
}

function findWrongBoxes(near: Element): HTMLInputElement[] {
  // To a form belong also boxes that stand outside it and name it.
  const boxes = near instanceof HTMLFormElement ? near.elements : near.closest(PLACES)?.querySelectorAll('input');
  return [...((boxes ?? []) as Iterable<HTMLInputElement>)].filter((box) => box.validity.customError && isDrawn(box));
}
