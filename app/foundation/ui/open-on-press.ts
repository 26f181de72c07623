import type { MouseEvent } from 'react';

/**
 * Attributes of a row or card that opens its record on a press anywhere but on its controls: these stand in something with
 * `data-own-press`. Who marks a phone number to copy it opens nothing. The keyboard opens it by a button with its name.
 */
export function openOnPress(open: () => void) {
  return {
    onClick: ({ target, detail }: MouseEvent) => {
      const isControl = target instanceof Element && target.closest('[data-own-press]');
      // The keyboard presses without a count.
      const hasMarked = detail > 0 && window.getSelection()?.toString();
      if (!isControl && !hasMarked) open();
    },
  };
}
