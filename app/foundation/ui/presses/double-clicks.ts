import { DOUBLE_CLICK_MS } from './times.ts';

/** So far may the second tap of a finger be from the first. */
const SLOP_PX = 24;

const CONTROLS =
  'a, button, input, select, textarea, label, summary, [role=button], [role=option], [role=menuitem], [role=tab]';

type Press = { at: number; x: number; y: number; part: Element };

/**
 * Lets the second half of a double click count for nothing where something else has come under the hand by the first one:
 * the next row's "Approve", or the "OK" of a question that nobody has read. `LateWatch` watches once for all.
 */
export function watchDoubleClicks(): () => void {
  /** The last press that counted, if it hit what can be pressed. */
  let first: Press | null = null;
  let isFinger = false;
  let isStray = false;
  const watch = (event: MouseEvent) => {
    const { type, target, detail, clientX: x, clientY: y, timeStamp: at } = event;
    // Phones may count each tap by itself. How often a mouse has pressed there is told only after this event.
    if (event instanceof PointerEvent && type === 'pointerdown') {
      isFinger = event.pointerType === 'touch';
      isStray = isFinger && isNear(first, event) && hasGone(first, event);
    } else if (type === 'mousedown' && !isFinger) isStray = detail > 1 && hasGone(first, event);
    // 0 is a press of a key, or a script's.
    if (type === 'click' && detail === 0) return;
    if (isStray) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (type === 'click') {
      const part = partOf(target);
      first = part && { at, x, y, part };
    }
  };
  const listening = new AbortController();
  for (const type of ['pointerdown', 'mousedown', 'click'] as const) {
    window.addEventListener(type, watch, { capture: true, signal: listening.signal });
  }
  return () => listening.abort();
}

function isNear(first: Press | null, { clientX, clientY }: MouseEvent): boolean {
  return first !== null && Math.hypot(clientX - first.x, clientY - first.y) < SLOP_PX;
}

/** Whether something else has come to where the first one was. Who presses what stands beside it leaves it there. */
function hasGone(first: Press | null, { target, timeStamp }: MouseEvent): boolean {
  if (!first || timeStamp - first.at > DOUBLE_CLICK_MS) return false;
  return partOf(target) !== first.part && partOf(document.elementFromPoint(first.x, first.y)) !== first.part;
}

/** The control that a press there means, else the row, which may open on a press. */
function partOf(target: EventTarget | null): Element | null {
  const part = target instanceof Element ? (target.closest(CONTROLS) ?? target.closest('li, tr')) : null;
  // A press on a label comes again as one on its box.
  return part instanceof HTMLLabelElement ? (part.control ?? part) : part;
}
