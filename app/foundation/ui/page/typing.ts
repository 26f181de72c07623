/** The longest time between two strokes of somebody who types. */
const STROKE_MS = 500;

let typedAt = Number.NEGATIVE_INFINITY;

/** Does something at once, or as soon as nobody is in the midst of a text. */
export function whenTypingRests(action: () => void): void {
  const left = typedAt + STROKE_MS - performance.now();
  if (left > 0) setTimeout(() => whenTypingRests(action), left);
  else action();
}

/** For keys that stand on the page itself: a press on one is a stroke too. */
export function noteStroke(): void {
  typedAt = performance.now();
}

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** What stood in each box before the first stroke. */
const textsBefore = new Map<TextBox, string>();

/** Each box would keep its whole page in memory. */
function forgetGoneBoxes(): void {
  for (const box of textsBefore.keys()) if (!box.isConnected) textsBefore.delete(box);
}

/** Whether the page holds typed text that would be lost with it. A search is none. */
export function hasTypedText(): boolean {
  forgetGoneBoxes();
  return [...textsBefore].some(([box, before]) => box.value !== before);
}

/** What the service has taken is saved: no longer text that would be lost. */
export function forgetSentText(sent: unknown): void {
  if (textsBefore.size === 0) return;
  const texts = new Set(textsIn(sent));
  for (const box of textsBefore.keys()) {
    // What the screen puts there next, such as an emptied box, is nobody's text.
    if (texts.has(plain(box.value))) textsBefore.delete(box);
  }
}

function textsIn(sent: unknown): string[] {
  if (sent instanceof FormData) return [...sent.values()].flatMap(textsIn);
  if (typeof sent === 'object' && sent !== null) return Object.values(sent).flatMap(textsIn);
  return [plain(String(sent ?? ''))];
}

/** As a number or a text is sent, however it was typed. */
function plain(text: string): string {
  return text.replace(/[\s,]/g, '');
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
      if (event instanceof InputEvent) noteStroke();
    },
    options,
  );
  window.addEventListener(
    'beforeinput',
    ({ target }) => {
      if (!isTextBox(target) || textsBefore.has(target)) return;
      forgetGoneBoxes();
      textsBefore.set(target, target.value);
    },
    options,
  );
  return () => listening.abort();
}

/** What is typed to narrow a list is no text that would be lost. */
function isTextBox(target: EventTarget | null): target is TextBox {
  if (target instanceof HTMLInputElement) return target.type !== 'search' && !target.closest('search');
  return target instanceof HTMLTextAreaElement;
}
