import { type MouseEvent, type PointerEvent, useEffect, useRef } from 'react';

const HOLD_MS = 500;

/**
 * For a key that does something else when it is held. Touch screens tell of that by their menu event, which a right click
 * sends too; for a held mouse button a clock must.
 */
export function useHold(onHold: () => void) {
  const timer = useRef<number>(undefined);
  const isHeld = useRef(false);
  useEffect(() => () => window.clearTimeout(timer.current), []);

  const hold = () => {
    window.clearTimeout(timer.current);
    if (!isHeld.current) onHold();
    isHeld.current = true;
  };
  const end = () => window.clearTimeout(timer.current);
  return {
    onPointerDown: ({ button }: PointerEvent) => {
      end();
      isHeld.current = false;
      if (button === 0) timer.current = window.setTimeout(hold, HOLD_MS);
    },
    onPointerUp: end,
    onPointerLeave: end,
    onPointerCancel: end,
    onContextMenu: (event: MouseEvent) => {
      event.preventDefault();
      hold();
    },
  };
}
