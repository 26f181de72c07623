import type { KeyboardEvent } from 'react';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { partOfDay, writeDay } from './typed-day.ts';

type Limits = { min?: string | number; max?: string | number };

/** In a whole date the arrow keys go from part to part, and count; an empty box begins with today. */
export function takeArrow(
  event: KeyboardEvent<HTMLInputElement>,
  day: string,
  { min, max }: Limits,
  report: (day: string) => void,
): void {
  const steps = { ArrowUp: 1, ArrowDown: -1 }[event.key];
  const beside = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
  if (!(steps || beside) || event.shiftKey || event.ctrlKey || event.metaKey) return;
  event.preventDefault();
  const box = event.currentTarget;
  const part = partOfDay(box.selectionStart ?? 0, beside);
  if (steps) {
    const next = day ? part.add(day, steps) : indiaToday();
    if ((min && next < min) || (max && next > max)) return;
    // Written at once, so that the part can be selected in it.
    box.value = writeDay(next);
    report(next);
  }
  box.setSelectionRange(part.start, part.end);
}

/** The slash between two parts stays: a key that would delete it, or type it again, goes past it. */
export function passSlash(event: KeyboardEvent<HTMLInputElement>): void {
  const { value, selectionStart: caret, selectionEnd } = event.currentTarget;
  if (caret === null || caret !== selectionEnd || caret === value.length) return;
  const goTo = (place: number) => event.currentTarget.setSelectionRange(place, place);
  if (event.key === 'Backspace' && value[caret - 1] === '/') goTo(caret - 1);
  if (!['Delete', '/', '.', '-'].includes(event.key) || value[caret] !== '/') return;
  goTo(caret + 1);
  if (event.key !== 'Delete') event.preventDefault();
}
