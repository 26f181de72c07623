import type { Timing } from './part.ts';

const FRAME = 1 / 60;
const STEPS = 16;

/** How a weight on a spring goes to its place, until it is at rest there. */
export function spring(stiffness: number, damping: number, mass = 1): Timing {
  const places: string[] = [];
  let place = 0;
  let speed = 0;
  while (Math.abs(1 - place) > 0.002 || Math.abs(speed) > 0.05) {
    places.push(place.toFixed(3));
    for (let step = 0; step < STEPS; step++) {
      speed += ((stiffness * (1 - place) - damping * speed) / mass) * (FRAME / STEPS);
      place += speed * (FRAME / STEPS);
    }
  }
  return { duration: places.length * FRAME, ease: `linear(${places.join()}, 1)` };
}
