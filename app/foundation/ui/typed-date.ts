import { addDays, addMonths } from '#app/foundation/text/dates.ts';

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
export function isStartOfDate(text: string, kind: DateKind): boolean {
  const parts = text.trim().split(BETWEEN_PARTS);
  return /^\s*\d[\d/.\s-]*$/.test(text) && !/[/.-]{2}$/.test(text) && parts.length <= PARTS[kind].length;
}

/**
 * Writes the slashes into a text that was typed or pasted into. A part that is full leads on to the next one; what is
 * typed into the midst of a full part takes the place of what followed there.
 */
export function tidyDate(text: string, kind: DateKind, caret = text.length): { text: string; caret: number } {
  if (ISO[kind].test(text.trim())) return tidyDate(writeDate(text.trim(), kind), kind);
  if (kind === 'month' && /^[2-9]/.test(text)) {
    // These are whole months.
    const withZero = (typedText: string) => typedText.replace(/^(\d)[/.\s-]*/, '0$1/');
    return tidyDate(withZero(text), kind, withZero(text.slice(0, caret)).length);
  }

  const last = PARTS[kind].length - 1;
  const sizeOf = (index: number) => {
    const { start, end } = PARTS[kind][index] ?? PARTS[kind][0];
    return end - start;
  };
  const split = (typedText: string) =>
    typedText
      .trimStart()
      .split(BETWEEN_PARTS)
      .slice(0, last + 1);
  const parts = split(text);
  const beforeCaret = split(text.slice(0, caret));
  let index = beforeCaret.length - 1;
  let typed = beforeCaret[index] ?? '';
  for (; typed.length > sizeOf(index) && index < last; index++) {
    parts[index] = typed.slice(0, sizeOf(index));
    typed = typed.slice(sizeOf(index));
    parts[index + 1] = typed;
  }
  // After a whole date the next digit begins another.
  if (typed.length > sizeOf(index)) return tidyDate(typed.slice(sizeOf(index)), kind);
  if ((parts[index] ?? '').length > sizeOf(index)) parts[index] = typed;
  // "5/" is the fifth.
  const done = parts.slice(0, index).map((part) => `${part.replace(/^\d$/, '0$&')}/`);
  return { text: done.join('') + parts.slice(index).join('/'), caret: done.join('').length + typed.length };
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
  const [, day, month, year] = /^(\d\d?)\/(\d\d?)\/((?!19$|20$)\d\d|(?:19|[2-9]\d)\d\d)$/.exec(text) ?? [];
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

/** The part of a whole date in which the caret stands, or one so many parts beside it. */
export function partOfDate(caret: number, kind: DateKind, beside = 0): Part {
  const parts = PARTS[kind];
  const index = parts.findIndex(({ end }) => caret <= end) + beside;
  return parts[Math.max(0, Math.min(index, parts.length - 1))] ?? parts[0];
}
