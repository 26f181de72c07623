import { restFromPresses } from './press-rest.ts';

/** The longest time between the two taps of a finger, and how far the second may be from the first. */
const DOUBLE_TAP_MS = 300;
const SLOP_PX = 24;

const CONTROLS =
  'a, button, input, select, textarea, label, summary, [role=button], [role=option], [role=menuitem], [role=tab]';

type Press = { at: number; x: number; y: number; control: Element | null; row: Element | null; window: Element | null };

/**
 * Lets the second half of a double click count only for what the first one hit. By then something else may stand there:
 * the next row's "Approve", or the "OK" of a question that nobody has read. `LateWatch` watches once for all.
 */
export function watchDoubleClicks(): () => void {
  let last: Press | null = null;
  const listening = new AbortController();
  const dropStray = (event: MouseEvent) => {
    const { target, detail, clientX: x, clientY: y, timeStamp: at } = event;
    // 0 is a press of a key, or a script's.
    if (detail === 0 || !(target instanceof Element)) return;
    const isSecond = last !== null && (detail > 1 || isDoubleTap(last, event));
    if (last && isSecond && isElsewhere(last, target)) {
      // Who taps on and on still means the first.
      last.at = at;
      event.preventDefault();
      event.stopImmediatePropagation();
    } else last = { at, x, y, control: target.closest(CONTROLS), ...placeOf(target) };
    requestAnimationFrame(restNewcomers);
  };
  /** What comes under the hand rests, until the next tap can be none of a double one. */
  const restNewcomers = () => {
    const left = last ? last.at + DOUBLE_TAP_MS - performance.now() : 0;
    if (!last || left <= 0 || listening.signal.aborted) return;
    const target = document.elementFromPoint(last.x, last.y);
    const control = target?.closest(CONTROLS);
    if (target && control && isElsewhere(last, target)) restFromPresses(control, left);
    requestAnimationFrame(restNewcomers);
  };
  window.addEventListener('click', dropStray, { capture: true, signal: listening.signal });
  return () => listening.abort();
}

/** A mouse tells by `detail`. Phones may count each tap by itself. */
function isDoubleTap(first: Press, { timeStamp, clientX, clientY }: MouseEvent): boolean {
  const isNear = Math.hypot(clientX - first.x, clientY - first.y) < SLOP_PX;
  return isNear && timeStamp - first.at < DOUBLE_TAP_MS && window.matchMedia('(pointer: coarse)').matches;
}

function isElsewhere(first: Press, target: Element): boolean {
  const { row, window } = placeOf(target);
  if (row !== first.row || window !== first.window) return true;
  const { control } = first;
  if (!control) return false;
  if (!control.isConnected) return true;
  const now = target.closest(CONTROLS);
  // A press on a label comes again as one on its box.
  return now !== null && now !== control && !(control instanceof HTMLLabelElement && control.control === now);
}

function placeOf(target: Element): Pick<Press, 'row' | 'window'> {
  return { row: target.closest('li, tr'), window: target.closest('[role=dialog], [role=alertdialog]') };
}
