import type { KeyboardEvent } from 'react';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { type DateKind, partOfDate, writeDate } from './typed-date.ts';

type Limits = { min?: string | number; max?: string | number };

/** In a whole date the arrow keys go from part to part, and count; an empty box begins with today, or this month. */
export function takeArrow(
  event: KeyboardEvent<HTMLInputElement>,
  kind: DateKind,
  date: string,
  { min, max }: Limits,
  report: (date: string) => void,
): void {
  const steps = { ArrowUp: 1, ArrowDown: -1 }[event.key];
  const beside = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
  if (!(steps || beside) || event.shiftKey || event.ctrlKey || event.metaKey) return;
  event.preventDefault();
  const box = event.currentTarget;
  const part = partOfDate(box.selectionStart ?? 0, kind, beside);
  if (steps) {
    const next = date ? part.add(date, steps) : today(kind);
    if ((min && next < min) || (max && next > max)) return;
    // Written at once, so that the part can be selected in it.
    box.value = writeDate(next, kind);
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

function today(kind: DateKind): string {
  return kind === 'day' ? indiaToday() : indiaToday().slice(0, 7);
}
