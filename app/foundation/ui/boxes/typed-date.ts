import { addDays, addMonths } from '#app/foundation/text/dates.ts';
import type { Before, Entry } from './use-entry-check.ts';

/**
 * A day being typed as day/month/year, or a month as month/year, in this order on every device: the browser's own date
 * field follows the device's language, so on many machines "05062026" would become 6 May.
 */
export type DateKind = 'day' | 'month';

/** Where a part stands in a whole date, and what a step in it adds to the ISO date. */
type Part = { start: number; end: number; add: (date: string, steps: number) => string };

const addToMonth = (month: string, count: number) => addMonths(`${month}-01`, count).slice(0, 7);

const PARTS: Record<DateKind, readonly [Part, ...Part[]]> = {
  day: [
    { start: 0, end: 2, add: addDays },
    { start: 3, end: 5, add: addMonths },
    { start: 6, end: 10, add: (day, years) => addMonths(day, 12 * years) },
  ],
  month: [
    { start: 0, end: 2, add: addToMonth },
    { start: 3, end: 7, add: (month, years) => addToMonth(month, 12 * years) },
  ],
};

const BLANK: Record<DateKind, string> = { day: 'dd/mm/yyyy', month: 'mm/yyyy' };
const WHOLE: Record<DateKind, RegExp> = { day: /^\d\d\/\d\d\/\d{4}$/, month: /^\d\d\/\d{4}$/ };
const ISO: Record<DateKind, RegExp> = { day: /^\d{4}-\d\d-\d\d$/, month: /^\d{4}-\d\d$/ };

const BETWEEN_PARTS = /\s*[/.-]\s*|\s+/;

/** Whether a text is a date or the beginning of one. */
function isStartOfDate(text: string, kind: DateKind): boolean {
  const parts = text.trim().split(BETWEEN_PARTS);
  return /^\s*\d[\d/.\s-]*$/.test(text) && !/[/.-]{2}$/.test(text) && parts.length <= PARTS[kind].length;
}

/**
 * Writes the slashes into a date that is typed from its beginning, or pasted. A part that is full leads on to the next
 * one, and after a whole date the next digit begins another.
 */
export function tidyDate(text: string, kind: DateKind): string {
  if (ISO[kind].test(text.trim())) return writeDate(text.trim(), kind);
  const parts = text.trimStart().split(BETWEEN_PARTS);
  // These are whole months.
  if (kind === 'month') parts[0] = parts[0]?.replace(/^[2-9]/, '0$&') ?? '';
  const last = PARTS[kind].length - 1;
  for (let index = 0; index <= last; index++) {
    const part = parts[index] ?? '';
    const size = sizeOf(index, kind);
    if (part.length <= size) continue;
    if (index === last) return tidyDate(part.slice(size), kind);
    parts.splice(index, 1, part.slice(0, size), part.slice(size));
  }
  // "5/" is the fifth.
  return parts
    .slice(0, last + 1)
    .map((part, index) => (index < parts.length - 1 ? part.replace(/^\d$/, '0$&') : part))
    .join('/');
}

export type TypedInto = Entry & {
  /** All that was typed in a row, without moving the caret or deleting between. */
  row: string;
};

/**
 * What stands in the box once something is typed or pasted into it, or null where that is no date; `last` is what this
 * gave before. What is typed once a part is chosen, or the caret stands in the midst, fills that part. As soon as it is
 * longer, or a separator follows, all that was typed in a row turns out to be a new date: the other parts are forgotten.
 * So they are by a whole date that is pasted.
 */
export function typeIntoDate(
  added: string,
  { text, start, end }: Before,
  last: TypedInto | null,
  kind: DateKind,
): TypedInto | null {
  const isWhole = readDate(tidyDate(added, kind), kind) !== null;
  const goesOn = !isWhole && start === end && last?.text === text && last.caret === start;
  const row = (goesOn ? last.row : '') + added;
  const isNew =
    isWhole || ISO[kind].test(row) || (start === 0 && end === text.length) || text.slice(start, end).includes('/');
  const before = text.slice(0, start);
  const from = before.lastIndexOf('/') + 1;
  const typed = before.slice(from) + added;
  const size = sizeOf(before.split('/').length - 1, kind);
  if (!isNew && /^\d+$/.test(typed) && typed.length <= size) {
    const part = from === 0 ? tidyDate(typed, kind) : typed;
    const [, rest = '', after = ''] = /^(\d*)(.*)/.exec(text.slice(end)) ?? [];
    const kept = part.length + rest.length <= size ? rest : '';
    return { text: text.slice(0, from) + part + kept + after, caret: from + part.length, row };
  }
  const isAtEnd = !isNew && start === text.length && !isWholeDate(text, kind);
  const newDate = [isAtEnd ? text + added : '', row, added].find((date) => isStartOfDate(date, kind));
  if (!newDate) return null;
  const tidy = tidyDate(newDate, kind);
  return { text: tidy, caret: tidy.length, row };
}

function sizeOf(index: number, kind: DateKind): number {
  const { start, end } = PARTS[kind][index] ?? PARTS[kind][0];
  return end - start;
}

/** Whether a text has the form in which a date is typed here, however little of it is there. */
export function isTidyDate(text: string, kind: DateKind): boolean {
  return (kind === 'day' ? /^\d{0,2}(\/\d{0,2}(\/\d{0,4})?)?$/ : /^\d{0,2}(\/\d{0,4})?$/).test(text);
}

/** Whether every digit is there, in its place; such a text can still name no day: "31/02/2026". */
export function isWholeDate(text: string, kind: DateKind): boolean {
  return WHOLE[kind].test(text);
}

/** What is still missing of a date typed from its beginning: "/mm/yyyy". */
export function missingOfDate(text: string, kind: DateKind): string {
  return /^(\d\d\/){0,2}\d*$/.test(text) ? BLANK[kind].slice(text.length) : '';
}

/**
 * The ISO date of a typed text, or null while it makes none. "5/6/26" is one too, once nothing more will follow;
 * "5/6/20" isn't, for it is rather the beginning of this century. Months begin with the year 2000.
 */
export function readDate(text: string, kind: DateKind): string | null {
  if (kind === 'month') {
    const firstDay = readDate(`1/${text}`, 'day');
    return firstDay && firstDay >= '2000' ? firstDay.slice(0, 7) : null;
  }
  const [, day, month, year] = /^(\d\d?)\/(\d\d?)\/((?!19$|20$)\d\d|(?:19|2[01])\d\d)$/.exec(text) ?? [];
  if (!day || !month || !year) return null;
  // Birthdays lie back, due dates ahead.
  const century = year.length === 4 ? '' : Number(year) < 50 ? '20' : '19';
  const isoDay = `${century}${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`;
  const date = new Date(isoDay);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(isoDay) ? isoDay : null;
}

/** An ISO date as it is typed; an empty text for anything else. */
export function writeDate(isoDate: string, kind: DateKind): string {
  return ISO[kind].test(isoDate) ? isoDate.split('-').reverse().join('/') : '';
}

export function endsOfParts(kind: DateKind): number[] {
  return PARTS[kind].map(({ end }) => end);
}

/** The part of a whole date in which the caret stands, or one so many parts beside it. */
export function partOfDate(caret: number, kind: DateKind, beside = 0): Part {
  const parts = PARTS[kind];
  const index = parts.findIndex(({ end }) => caret <= end) + beside;
  return parts[Math.max(0, Math.min(index, parts.length - 1))] ?? parts[0];
}
