import { drawnPart } from './outlines.ts';
import type { Part, Property, State, Value } from './part.ts';

const DEFAULT_TIMING = { duration: 0.3, delay: 0, ease: 'ease-in-out', repeat: 0 };

/** The styles that move, what each is made of, and how it is written. */
const STYLES = [
  ['translate', ['x', 'y'], shift],
  ['rotate', ['turn'], (turn: Value) => `${turn}deg`],
  ['scale', ['scale'], String],
  ['opacity', ['opacity'], String],
  ['fillOpacity', ['fill'], String],
  ['strokeDasharray', ['length'], (length: Value) => (typeof length === 'string' ? length : drawnPart(length))],
  ['strokeDashoffset', ['offset'], (offset: Value) => `${-offset}`],
] as const;

/**
 * Brings every part that knows the state into it, from where it stands now, and ends when all have arrived. When a
 * newer run takes over one of them it never ends, so that nothing more follows from it.
 */
export function run(elements: readonly SVGElement[], parts: readonly Part[], state: State): Promise<unknown> {
  const arrivals = elements.flatMap((element, index) => move(element, parts[index] ?? {}, state));
  return new Promise((end) => {
    Promise.all(arrivals).then(end, () => {});
  });
}

function move(element: SVGElement, part: Part, state: State): Promise<unknown>[] {
  const movement = part[state] ?? (state === 'normal' && {});
  if (!movement) return [];
  const look = getComputedStyle(element);
  const running = element.getAnimations();
  return STYLES.flatMap(([style, names, write]) => {
    const keys = sideBySide(names.map((name) => movement[name])).map((values) =>
      values.map((value) => write(value, element)).join(' '),
    );
    const before = running.filter(({ id }) => id === style);
    // The way back needs no values: whatever has moved returns to how the part looks without any movement.
    const isWayBack = state === 'normal' && keys.length === 0 && before.length > 0;
    if (keys.length === 0 && !isWayBack) return [];

    const present = look[style];
    for (const animation of before) animation.cancel();
    if (isWayBack) keys.push(look[style]);
    if (keys.length === 1) keys.unshift(present);

    const timing = { ...DEFAULT_TIMING, ...part.timing, ...movement, ...detailed(movement[names[0]]) };
    const times = timing.times?.length === keys.length ? timing.times : [];
    const easing = supported(timing.ease);
    const animation = element.animate(
      keys.map((key, index) => ({ [style]: key, offset: times[index], easing })),
      {
        id: style,
        duration: timing.duration * 1000,
        delay: timing.delay * 1000,
        iterations: timing.repeat + 1,
        fill: isWayBack ? 'backwards' : 'both',
      },
    );
    return [animation.finished];
  });
}

/** The key values of what moves together: `x` and `y` make one shift. */
function sideBySide(properties: readonly (Property | undefined)[]): Value[][] {
  const lists = properties.map((property) => [detailed(property).to ?? []].flat());
  const count = Math.max(...lists.map(({ length }) => length));
  return Array.from({ length: count }, (_, index) => lists.map((values) => values[index] ?? 0));
}

function detailed(property: Property | undefined): Exclude<Property, Value | Value[]> {
  return typeof property === 'object' && !Array.isArray(property) ? property : { to: property };
}

/** A unit of the drawing. The icon as a whole is a box of the page and has another size there. */
function shift(value: Value, element: SVGElement): string {
  return element.ownerSVGElement ? `${value}px` : `${(Number(value) / 24) * 100}%`;
}

/** Browsers of 2023 don't know the curves of springs yet. */
function supported(ease: string): string {
  return CSS.supports('transition-timing-function', ease) ? ease : 'ease-out';
}
