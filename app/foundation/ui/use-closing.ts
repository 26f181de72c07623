import { type KeyboardEvent, type MouseEvent, useRef } from 'react';

/**
 * How a window over the dimmed page closes: by Escape and a press beside it, which does nothing else, but never by a
 * slip. The attributes are for a Radix dialog:
 *
 *     <Dialog.Overlay {...closing.overlay}>
 *     <Dialog.Content {...closing.content}>
 *
 * `keepOpen` guards what is typed: presses beside the window then don't close it, and Escape only while nothing was
 * changed.
 */
export function useClosing({ keepOpen = false } = {}) {
  const isChanged = useRef(false);
  const isDoubleClick = useRef(false);
  const noteChange = () => {
    isChanged.current = true;
  };
  return {
    overlay: {
      // The focus stays in the window.
      onMouseDown: (event: MouseEvent) => {
        if (isBeside(event)) event.preventDefault();
      },
      onClick: (event: MouseEvent) => {
        if (!isBeside(event)) return;
        // Who opens a window by a double click doesn't mean to close it with the second half.
        isDoubleClick.current = event.detail > 1;
        // Events rise to where the window stands in the code, perhaps a row that opens on a press.
        event.stopPropagation();
      },
    },
    content: {
      onInput: noteChange,
      // Rows are added, moved and removed by buttons, and boxes filled from their lists.
      onClick: ({ target }: MouseEvent) => {
        if (target instanceof Element && target.closest('button, [role=option]')) noteChange();
      },
      onKeyDown: ({ key }: KeyboardEvent) => {
        if (key === 'Enter') noteChange();
      },
      onEscapeKeyDown: (event: Event) => {
        if (keepOpen && isChanged.current) event.preventDefault();
      },
      onInteractOutside: (event: Event) => {
        if (keepOpen || isDoubleClick.current) event.preventDefault();
      },
    },
  };
}

/** The window itself lies on the dimmed page. */
function isBeside({ target, currentTarget }: MouseEvent): boolean {
  return target === currentTarget;
}
