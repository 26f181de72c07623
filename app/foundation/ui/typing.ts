/** The longest time between two strokes of somebody who types. */
const STROKE_MS = 500;

let typedAt = Number.NEGATIVE_INFINITY;

/** Does something at once, or as soon as nobody is in the midst of a text. */
export function whenTypingRests(action: () => void): void {
  const left = typedAt + STROKE_MS - performance.now();
  if (left > 0) setTimeout(() => whenTypingRests(action), left);
  else action();
}

/** Knows who types, on all pages. A press, or a key that ends a text, asks for what comes next. */
export function watchTyping(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const end = () => {
    typedAt = Number.NEGATIVE_INFINITY;
  };
  window.addEventListener('pointerdown', end, options);
  window.addEventListener('keydown', ({ key }) => /^(Enter|Tab|Escape)$/.test(key) && end(), options);
  // Drop-downs and tick boxes tell of their changes by other events.
  window.addEventListener(
    'input',
    (event) => {
      if (event instanceof InputEvent) typedAt = performance.now();
    },
    options,
  );
  return () => listening.abort();
}
