import type { MouseEvent } from 'react';

/** Where the mouse went down. A press that ends elsewhere is one on what holds both places. */
let begunAt: EventTarget | null = null;

/**
 * Attributes of a row or card that opens its record on a press anywhere but on its controls: these stand in something with
 * `data-own-press`. Who marks a phone number to copy it opens nothing, nor who marks what stands in a box and slips out of
 * it. The keyboard opens it by a button with its name.
 */
export function openOnPress(open: () => void) {
  return {
    onMouseDown: ({ target }: MouseEvent) => {
      begunAt = target;
    },
    onClick: ({ target, detail }: MouseEvent) => {
      // The keyboard presses without a count.
      const isMouse = detail > 0;
      const isControl = isOwnPress(target) || (isMouse && isOwnPress(begunAt));
      const hasMarked = isMouse && window.getSelection()?.toString();
      if (!isControl && !hasMarked) open();
    },
  };
}

function isOwnPress(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest('[data-own-press]') !== null;
}
