import { startTransition } from 'react';
import { whenIdle } from '#app/foundation/service/first-request.tsx';
import { undrawn } from '#app/foundation/ui/lists/use-growing-list.ts';
import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

/** So few come at once that no key waits for them. */
const ROWS = 200;

/**
 * Lets the browser's own search find also the rows that the window has no room for. They are drawn bit by bit, until one
 * goes on in the page.
 */
export function watchFinding(): () => void {
  let stop = new AbortController();
  const goOn = (event: Event) => {
    stop.abort();
    stop = new AbortController();
    if (event instanceof KeyboardEvent && isFindKey(event)) drawRest(stop.signal);
  };
  window.addEventListener('keydown', goOn, { capture: true });
  window.addEventListener('pointerdown', goOn, { capture: true });
  return () => {
    stop.abort();
    window.removeEventListener('keydown', goOn, { capture: true });
    window.removeEventListener('pointerdown', goOn, { capture: true });
  };
}

function isFindKey({ key, keyCode, ctrlKey, metaKey, altKey }: KeyboardEvent): boolean {
  // The code of F, which writes another letter on a Hindi keyboard.
  return key === 'F3' || (keyCode === 70 && (ctrlKey || metaKey) && !altKey);
}

function drawRest(stop: AbortSignal, last?: (rows: number) => void): void {
  if (stop.aborted) return;
  const next = [...undrawn].find(([list]) => isDrawn(list))?.[1];
  if (!next) return;
  // While the last rows are on their way, the list still has the function that began them.
  if (next !== last) startTransition(() => next(ROWS));
  whenIdle(() => drawRest(stop, next));
}
