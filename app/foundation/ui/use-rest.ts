import { useLayoutEffect, useRef } from 'react';

/**
 * The ref of something that is on its way to the service. While it rests, its boxes keep their text and the focus but
 * take nothing new, and its buttons don't answer: what stands there is what was sent. `Form` does this by itself.
 */
export function useRest<Area extends HTMLElement>(isResting: boolean) {
  const area = useRef<Area>(null);
  useLayoutEffect(() => (isResting && area.current ? rest(area.current) : undefined), [isResting]);
  return area;
}

const CONTROLS = 'input, textarea, select, button, label';

/** Gives what ends the rest. A disabled box would lose the focus, and the phone's keyboard with it. */
function rest(area: HTMLElement): () => void {
  const boxes = [...area.querySelectorAll<HTMLInputElement>('input:read-write, textarea:read-write')];
  for (const box of boxes) box.readOnly = true;
  // For the look, in app.css.
  area.dataset.resting = '';
  const listening = new AbortController();
  for (const type of ['keydown', 'mousedown', 'click']) {
    area.addEventListener(type, hold, { capture: true, signal: listening.signal });
  }
  return () => {
    for (const box of boxes) box.readOnly = false;
    delete area.dataset.resting;
    listening.abort();
  };
}

function hold(event: Event): void {
  const isControl = event.target instanceof Element && event.target.closest(CONTROLS);
  if (!isControl || (event instanceof KeyboardEvent && isHarmless(event))) return;
  event.preventDefault();
  event.stopPropagation();
}

/** The person may look around, copy, and leave. */
function isHarmless({ key, ctrlKey, metaKey }: KeyboardEvent): boolean {
  return ctrlKey || metaKey || /^(Tab|Escape|F\d+)$/.test(key);
}
