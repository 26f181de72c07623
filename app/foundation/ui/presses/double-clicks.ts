import { onWrite } from '#app/foundation/service/request.ts';
import { DOUBLE_CLICK_MS } from './times.ts';

/** So far may the second tap of a finger be from the first. */
const SLOP_PX = 24;

const CONTROLS =
  'a, button, input, select, textarea, label, summary, [role=button], [role=option], [role=menuitem], [role=tab]';

type Press = {
  at: number;
  x: number;
  y: number;
  part: Element;
  /** The answer may be there before the second half, and the form empty. */
  hasSent: boolean;
};

/**
 * Lets the second half of a double click count for nothing where something else has come under the hand by the first one:
 * the next row's "Approve", or the "OK" of a question that nobody has read. Also where the first one has sent something:
 * the form that was just saved would ask for what it has lost by that. `LateWatch` watches once for all.
 */
export function watchDoubleClicks(): () => void {
  /** The last press that counted, if it hit what can be pressed. */
  let first: Press | null = null;
  let isFinger = false;
  let isSecond = false;
  let isStray = false;
  const watch = (event: MouseEvent) => {
    const { type, target, detail, clientX: x, clientY: y, timeStamp: at } = event;
    // Phones may count each tap by itself. How often a mouse has pressed there is told only after this event.
    if (event instanceof PointerEvent && type === 'pointerdown') {
      isFinger = event.pointerType === 'touch';
      isSecond = isFinger && isNear(first, event) && isSoon(first, event);
      isStray = isSecond && hasGone(first, event);
    } else if (type === 'mousedown' && !isFinger) {
      isSecond = detail > 1 && isSoon(first, event);
      isStray = isSecond && hasGone(first, event);
    }
    // 0 is a press of a key, or a script's.
    if (type === 'click' && detail === 0) return;
    if (isStray || (isSecond && first?.hasSent)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (type === 'click') {
      const part = partOf(target);
      first = part && { at, x, y, part, hasSent: false };
    }
  };
  // What goes out by itself rests no button.
  const stopFollowing = onWrite(() => {
    if (first && isAtWork(first.part)) first.hasSent = true;
  });
  const listening = new AbortController();
  for (const type of ['pointerdown', 'mousedown', 'click'] as const) {
    window.addEventListener(type, watch, { capture: true, signal: listening.signal });
  }
  return () => {
    stopFollowing();
    listening.abort();
  };
}

function isNear(first: Press | null, { clientX, clientY }: MouseEvent): boolean {
  return first !== null && Math.hypot(clientX - first.x, clientY - first.y) < SLOP_PX;
}

function isSoon(first: Press | null, { timeStamp }: MouseEvent): boolean {
  return first !== null && timeStamp - first.at <= DOUBLE_CLICK_MS;
}

function isAtWork(part: Element): boolean {
  return part.matches(':disabled, [aria-busy=true]') || part.closest('[data-resting]') !== null;
}

/** Whether something else has come to where the first one was. Who presses what stands beside it leaves it there. */
function hasGone(first: Press | null, { target }: MouseEvent): boolean {
  if (!first) return false;
  return partOf(target) !== first.part && partOf(document.elementFromPoint(first.x, first.y)) !== first.part;
}

/** The control that a press there means, else the row, which may open on a press. */
function partOf(target: EventTarget | null): Element | null {
  const part = target instanceof Element ? (target.closest(CONTROLS) ?? target.closest('li, tr')) : null;
  // A press on a label comes again as one on its box.
  return part instanceof HTMLLabelElement ? (part.control ?? part) : part;
}
