/**
 * Days and times as the business lives them: in India, wherever the device is.
 * A day is a text, "2026-09-08", as date fields and the service write it; such texts compare and sort as they are.
 */

/** An instant as records carry it. A bare day counts as that day. */
export type Instant = Date | string | number | null | undefined;

const TIME_ZONE = 'Asia/Kolkata';
/** India's clocks stand five and a half hours ahead, all year. */
const AHEAD_OF_UTC_MS = 5.5 * 3_600_000;
const DAY_MS = 86_400_000;

const time = { hour: '2-digit', minute: '2-digit' } as const;

/** The written forms, with what they give for the evening of 7 March 2026. */
const FORMS = {
  /** 7/3/2026 */
  date: { day: 'numeric', month: 'numeric', year: 'numeric' },
  /** 07/03/26 */
  'short date': { day: '2-digit', month: '2-digit', year: '2-digit' },
  /** 7/3/2026, 06:05 pm */
  'date time': { day: 'numeric', month: 'numeric', year: 'numeric', ...time },
  /** 7/3/2026, 6:05:00 pm */
  'date time seconds': {
    day: 'numeric',
    month: 'numeric',
    year: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
    second: '2-digit',
  },
  /** 7 Mar */
  'short day month': { day: 'numeric', month: 'short' },
  /** 07 Mar */
  'day month': { day: '2-digit', month: 'short' },
  /** 07 Mar, 06:05 pm */
  'day month time': { day: '2-digit', month: 'short', ...time },
  /** 7 Mar 2026 */
  'short day month year': { day: 'numeric', month: 'short', year: 'numeric' },
  /** 7 Mar 2026, 6:05 pm */
  'short day month year time': {
    day: 'numeric',
    month: 'short',
    year: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
  },
  /** 7 Mar 2026, 06:05 pm */
  'short day month year clock': { day: 'numeric', month: 'short', year: 'numeric', ...time },
  /** 7 Mar, 06:05 pm */
  'short day month clock': { day: 'numeric', month: 'short', ...time },
  /** 07 Mar 26 */
  'day month short year': { day: '2-digit', month: 'short', year: '2-digit' },
  /** 7 Mar, 6:05 pm */
  'short day month time': { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' },
  /** 07 Mar 2026 */
  'day month year': { day: '2-digit', month: 'short', year: 'numeric' },
  /** 07 Mar 2026, 06:05 pm */
  'day month year time': { day: '2-digit', month: 'short', year: 'numeric', ...time },
  /** Sat, 07 Mar, 2026 */
  'weekday day month year': { weekday: 'short', day: '2-digit', month: 'short', year: 'numeric' },
  /** March 2026 */
  'month year': { month: 'long', year: 'numeric' },
  /** 06:05 pm */
  time,
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

export type DateForm = keyof typeof FORMS;

/** Where the clock stands by which a time is written: in India, or where the device is. */
export type Clock = 'India' | 'device';

/** A date or time in India, or an empty text for what is missing or no date: `formatDate(order.dueDate) || '—'`. */
export function formatDate(instant: Instant, form: DateForm = 'date', clock: Clock = 'India'): string {
  const date = toDate(instant);
  return date ? dateWriter(form, clock).format(date) : '';
}

/** The day in India on which an instant falls, or an empty text for what is missing or no date. */
export function indiaDay(instant: Instant): string {
  const date = toDate(instant);
  return date ? dayText(date.getTime() + AHEAD_OF_UTC_MS) : '';
}

/** Today in India. Not for the first view of a page, which was written when the product was built. */
export function indiaToday(): string {
  return indiaDay(Date.now());
}

/** Today by the device's own clock, for what says so. */
export function deviceDay(now = new Date()): string {
  return [now.getFullYear(), now.getMonth() + 1, now.getDate()].map((part) => String(part).padStart(2, '0')).join('-');
}

/** The day so many days later, or earlier. */
export function addDays(day: string, count: number): string {
  return dayText(Date.parse(day) + count * DAY_MS);
}

/** The same day so many months later, or the last day of a month that is too short for it. */
export function addMonths(day: string, count: number): string {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  const lastDate = new Date(Date.UTC(year, month + count, 0)).getUTCDate();
  return dayText(Date.UTC(year, month - 1 + count, Math.min(date, lastDate)));
}

/** How many days lie between two days: 1 from today to tomorrow. */
export function daysBetween(from: string, to: string): number {
  return Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS);
}

/** 0 for Sunday to 6 for Saturday. */
export function weekdayOf(day: string): number {
  return new Date(day).getUTCDay();
}

function dayText(utcTime: number): string {
  return toDate(utcTime)?.toISOString().slice(0, 10) ?? '';
}

function toDate(instant: Instant): Date | null {
  if (instant === null || instant === undefined || instant === '') return null;
  const date = new Date(instant);
  return Number.isNaN(date.getTime()) ? null : date;
}

const writers = new Map<string, Intl.DateTimeFormat>();

function dateWriter(form: DateForm, clock: Clock): Intl.DateTimeFormat {
  const key = `${clock} ${form}`;
  let writer = writers.get(key);
  if (!writer) {
    writer = new Intl.DateTimeFormat('en-IN', { ...FORMS[form], ...(clock === 'India' && { timeZone: TIME_ZONE }) });
    writers.set(key, writer);
  }
  return writer;
}
