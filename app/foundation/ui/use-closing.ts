import { type MouseEvent, useState } from 'react';

/** A press beside a window that has only just come was meant for the page, or is the second half of a double click. */
const JUST_OPENED_MS = 500;

/**
 * How a press beside a window over the dimmed page closes it, doing nothing else. The attributes are for a Radix dialog:
 *
 *     <Dialog.Overlay {...closing.overlay}>
 *     <Dialog.Content {...closing.content}>
 *
 * `isHeld` keeps the window open when such a slip would lose something.
 */
export function useClosing(isHeld = () => false) {
  const [openedAt] = useState(() => performance.now());
  return {
    overlay: {
      // The focus stays in the window.
      onMouseDown: (event: MouseEvent) => {
        if (isBeside(event)) event.preventDefault();
      },
      // Events rise to where the window stands in the code, perhaps a row that opens on a press.
      onClick: (event: MouseEvent) => {
        if (isBeside(event)) event.stopPropagation();
      },
    },
    content: {
      onInteractOutside: (event: CustomEvent<{ originalEvent: Event }>) => {
        const isNew = event.detail.originalEvent.timeStamp - openedAt < JUST_OPENED_MS;
        if (isNew || isHeld()) event.preventDefault();
      },
    },
  };
}

/** The window itself lies on the dimmed page. */
function isBeside({ target, currentTarget }: MouseEvent): boolean {
  return target === currentTarget;
}
