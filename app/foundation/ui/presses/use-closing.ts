import { type MouseEvent, useState } from 'react';
import { READ_MS } from './times.ts';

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
        // It was meant for the page, or is the second half of a double click.
        const isNew = event.detail.originalEvent.timeStamp - openedAt < READ_MS;
        if (isNew || isHeld()) event.preventDefault();
      },
    },
  };
}

/** The window itself lies on the dimmed page. */
function isBeside({ target, currentTarget }: MouseEvent): boolean {
  return target === currentTarget;
}
