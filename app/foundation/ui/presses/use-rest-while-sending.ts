import { useLayoutEffect, useRef } from 'react';
import { getMessageBoxes, subscribeMessageBoxes } from '#app/foundation/ui/messages/message-box.ts';

/**
 * The ref of something that is on its way to the service. While it rests, its boxes keep their text and the focus but
 * take nothing new, and its buttons don't answer: what stands there is what was sent. Who goes on to another of its boxes
 * meanwhile gets there, and what is typed comes in when the rest ends. Entries come in rows: where the boxes are empty
 * then, the next one begins at the first of them. `Form` does this by itself.
 *
 * Where the boxes hold amounts that are saved one by one, what is typed `replaces` the one that stands there: added to it,
 * the digits would make another price.
 */
export function useRestWhileSending<Area extends HTMLElement>(isResting: boolean, { replaces = false } = {}) {
  const area = useRef<Area>(null);
  useLayoutEffect(() => (isResting && area.current ? rest(area.current, replaces) : undefined), [isResting, replaces]);
  return area;
}

/** Whether something in this part of the page is on its way to the service. */
export function isResting(area: Element): boolean {
  return area.querySelector('[data-resting]') !== null;
}

/** Calls back once nothing there rests any more. Gives what ends the watch. */
export function whenRested(area: Element, action: () => void): () => void {
  const watcher = new MutationObserver(() => {
    if (isResting(area)) return;
    watcher.disconnect();
    action();
  });
  watcher.observe(area, { subtree: true, childList: true, attributeFilter: ['data-resting'] });
  return () => watcher.disconnect();
}

const CONTROLS = 'input, textarea, select, button, label';
const TEXT_BOXES = 'input:read-write, textarea:read-write';
/** The value of `readonly` on a box that only rests. A box that the screen closes meanwhile gets another one. */
const RESTING = 'resting';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/** Gives what ends the rest. A disabled box would lose the focus, and the phone's keyboard with it. */
function rest(area: HTMLElement, replaces: boolean): () => void {
  const boxes = [...area.querySelectorAll<TextBox>(TEXT_BOXES)];
  const filled = [...area.querySelectorAll<TextBox>(`${TEXT_BOXES}, select`)].filter(hasValue);
  for (const box of boxes) box.setAttribute('readonly', RESTING);
  // For the look, in app.css.
  area.dataset.resting = '';
  const sentFrom = document.activeElement;
  // After a tap on its button the phone's keyboard would come up again.
  const leadsOn = sentFrom?.matches(':focus-visible') || window.matchMedia('(pointer: fine)').matches;
  const typed = new Map<TextBox, string>();
  const listening = new AbortController();
  const hold = (event: Event) => {
    const { target } = event;
    if (!(target instanceof Element) || !target.closest(CONTROLS)) return;
    const isText = isRestingBox(target);
    if (event instanceof KeyboardEvent) {
      if (isHarmless(event) || (isText && /^(Home|End|Arrow(Left|Right))$/.test(event.key))) return;
      if (isText) takeDown(event, target, typed);
    }
    // The press takes the focus along, or what is typed next would land in the box before.
    else if (isText && event.type === 'mousedown') return;
    event.preventDefault();
    event.stopPropagation();
  };
  for (const type of ['keydown', 'mousedown', 'click']) {
    area.addEventListener(type, hold, { capture: true, signal: listening.signal });
  }
  return () => {
    for (const box of boxes) if (isRestingBox(box)) box.removeAttribute('readonly');
    delete area.dataset.resting;
    listening.abort();
    // Once the boxes show what has come of it.
    setTimeout(() => {
      const next = filled.find((box) => box.isConnected && !hasValue(box));
      // Whoever has gone on to something else isn't called back.
      if (leadsOn && [sentFrom, document.body].includes(document.activeElement)) next?.focus({ preventScroll: true });
      whenNoMessageStands(() => {
        for (const [box, text] of typed) {
          // Where it was sent from it would change what was refused.
          const place = box === sentFrom ? next : box;
          if (place) enter(text, place, replaces);
        }
      });
    });
  };
}

/** What tells of a refusal has the focus, and gives no box any until it is closed. */
function whenNoMessageStands(action: () => void): void {
  if (getMessageBoxes().length === 0) {
    action();
    return;
  }
  const stop = subscribeMessageBoxes(() => {
    stop();
    // By then the focus is back.
    setTimeout(() => whenNoMessageStands(action));
  });
}

function hasValue({ value }: TextBox): boolean {
  return value !== '';
}

function isRestingBox(element: Element): element is TextBox {
  return element.getAttribute('readonly') === RESTING;
}

/** The person may look around, copy, and leave. */
function isHarmless({ key, ctrlKey, metaKey }: KeyboardEvent): boolean {
  return ctrlKey || metaKey || /^(Tab|Escape|F\d+)$/.test(key);
}

function takeDown({ key }: KeyboardEvent, box: TextBox, typed: Map<TextBox, string>): void {
  const text = typed.get(box) ?? '';
  if (key === 'Backspace') typed.set(box, text.slice(0, -1));
  else if ([...key].length === 1) typed.set(box, text + key);
}

/** Puts in what was typed during the rest, as if it were typed now. */
function enter(text: string, box: TextBox, replaces: boolean): void {
  if (text === '' || !box.isConnected || box.readOnly || box.disabled) return;
  const focused = document.activeElement;
  if (focused !== box) box.focus({ preventScroll: true });
  if (replaces) box.select();
  document.execCommand('insertText', false, text);
  if (focused !== box && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
}
