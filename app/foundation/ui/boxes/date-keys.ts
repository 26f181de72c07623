import type { KeyboardEvent, MouseEvent } from 'react';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { type DateKind, endsOfParts, partOfDate, writeDate } from './typed-date.ts';
import { enterText } from './use-entry-check.ts';

/**
 * A press into a whole date selects the part under the pointer. `drawn` is the same text where it can be measured: the
 * browser's own caret would come only after the click.
 */
export function takePress(event: MouseEvent<HTMLInputElement>, kind: DateKind, drawn: HTMLElement | null): void {
  const text = drawn?.firstChild;
  if (!text) return;
  event.preventDefault();
  const range = document.createRange();
  // In a narrow box the text may have moved under its edge.
  const x = event.clientX + event.currentTarget.scrollLeft;
  const isBefore = (end: number) => {
    range.setStart(text, 0);
    range.setEnd(text, end);
    return x <= range.getBoundingClientRect().right;
  };
  const ends = endsOfParts(kind);
  const { start, end } = partOfDate(ends.find(isBefore) ?? Number.POSITIVE_INFINITY, kind);
  event.currentTarget.setSelectionRange(start, end);
}

type Limits = { min?: string | number; max?: string | number };

/**
 * In a whole date the arrow keys go from part to part, and count; an empty box begins with today, or this month. One that
 * isn't possible, null, can't be counted on.
 */
export function takeArrow(
  event: KeyboardEvent<HTMLInputElement>,
  kind: DateKind,
  date: string | null,
  { min, max }: Limits,
): void {
  const steps = { ArrowUp: 1, ArrowDown: -1 }[event.key];
  const beside = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
  if (!(steps || beside) || event.shiftKey || event.ctrlKey || event.metaKey) return;
  event.preventDefault();
  const box = event.currentTarget;
  const part = partOfDate(box.selectionStart ?? 0, kind, beside);
  if (steps && date !== null) {
    const next = date ? part.add(date, steps) : today(kind);
    if ((min && next < min) || (max && next > max)) return;
    enterText(box, { text: writeDate(next, kind), caret: part.start });
  }
  box.setSelectionRange(part.start, part.end);
}

/** The slash between two parts stays: a key that would delete it goes past it. */
export function passSlash(event: KeyboardEvent<HTMLInputElement>): void {
  const { value, selectionStart: caret, selectionEnd } = event.currentTarget;
  if (caret === null || caret !== selectionEnd || caret === value.length) return;
  const goTo = (place: number) => event.currentTarget.setSelectionRange(place, place);
  if (event.key === 'Backspace' && value[caret - 1] === '/') goTo(caret - 1);
  if (event.key === 'Delete' && value[caret] === '/') goTo(caret + 1);
}

function today(kind: DateKind): string {
  return kind === 'day' ? indiaToday() : indiaToday().slice(0, 7);
}
