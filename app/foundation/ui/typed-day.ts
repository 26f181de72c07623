import { addDays, addMonths } from '#app/foundation/text/dates.ts';

/**
 * A day being typed as day/month/year, in this order on every device: the browser's own date field follows the device's
 * language, so on many machines "05062026" would become 6 May.
 */

/** Day, month and year: where they stand in "07/03/2024", and what a step in each adds. */
const PARTS = [
  { start: 0, end: 2, add: addDays },
  { start: 3, end: 5, add: addMonths },
  { start: 6, end: 10, add: (day: string, years: number) => addMonths(day, 12 * years) },
] as const;

const BETWEEN_PARTS = /\s*[/.-]\s*|\s+/;

/** Whether a text is a day or the beginning of one. */
export function isStartOfDay(text: string): boolean {
  const parts = text.trim().split(BETWEEN_PARTS);
  return /^\s*\d[\d/.\s-]*$/.test(text) && !/[/.-]{2}$/.test(text) && parts.length <= PARTS.length;
}

/**
 * Writes the slashes into a text that was typed or pasted into. A part that is full leads on to the next one; what is
 * typed into the midst of a full part takes the place of what followed there.
 */
export function tidyTypedDay(text: string, caret = text.length): { text: string; caret: number } {
  const [isoDay] = /^\d{4}-\d\d-\d\d$/.exec(text.trim()) ?? [];
  if (isoDay) return tidyTypedDay(writeDay(isoDay));

  const split = (typedText: string) => typedText.trimStart().split(BETWEEN_PARTS).slice(0, PARTS.length);
  const parts = split(text);
  const beforeCaret = split(text.slice(0, caret));
  let index = beforeCaret.length - 1;
  let typed = beforeCaret[index] ?? '';
  for (; typed.length > sizeOf(index) && index < PARTS.length - 1; index++) {
    parts[index] = typed.slice(0, sizeOf(index));
    typed = typed.slice(sizeOf(index));
    parts[index + 1] = typed;
  }
  // After a whole day the next digit begins another.
  if (typed.length > sizeOf(index)) return tidyTypedDay(typed.slice(sizeOf(index)));
  if ((parts[index] ?? '').length > sizeOf(index)) parts[index] = typed;
  // "5/" is the fifth.
  const done = parts.slice(0, index).map((part) => `${part.replace(/^\d$/, '0$&')}/`);
  return { text: done.join('') + parts.slice(index).join('/'), caret: done.join('').length + typed.length };
}

/** Whether every digit is there, in its place; such a text can still name no day: "31/02/2026". */
export function isWholeDay(text: string): boolean {
  return /^\d\d\/\d\d\/\d{4}$/.test(text);
}

/** What is still missing of a day typed from its beginning: "/mm/yyyy". */
export function missingOfDay(text: string): string {
  return /^(\d\d\/){0,2}\d*$/.test(text) ? 'dd/mm/yyyy'.slice(text.length) : '';
}

/**
 * The ISO day of a typed text, or null while it makes none. "5/6/26" is one too, once nothing more will follow; "5/6/20"
 * isn't, for it is rather the beginning of this century.
 */
export function readTypedDay(text: string): string | null {
  const [, day, month, year] = /^(\d\d?)\/(\d\d?)\/((?!19$|20$)\d\d|(?:19|[2-9]\d)\d\d)$/.exec(text) ?? [];
  if (!day || !month || !year) return null;
  // Birthdays lie back, due dates ahead.
  const century = year.length === 4 ? '' : Number(year) < 50 ? '20' : '19';
  const isoDay = `${century}${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`;
  const date = new Date(isoDay);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(isoDay) ? isoDay : null;
}

/** An ISO day as day/month/year; an empty text for anything else. */
export function writeDay(isoDay: string): string {
  const [year, month, day, ...more] = isoDay.split('-');
  return year && month && day && more.length === 0 ? `${day}/${month}/${year}` : '';
}

type Part = (typeof PARTS)[number];

/** The part of a whole day in which the caret stands, or one so many parts beside it. */
export function partOfDay(caret: number, beside = 0): Part {
  const index = PARTS.findIndex(({ end }) => caret <= end) + beside;
  return PARTS[Math.max(0, Math.min(index, PARTS.length - 1))] ?? PARTS[0];
}

function sizeOf(index: number): number {
  const { start, end } = PARTS[index] ?? PARTS[0];
  return end - start;
}
