import { readText } from '#app/foundation/service/read-fields.ts';
import type { Festival } from '#app/marketing/events/records.ts';

export const FESTIVALS_PATH = '/events/festivals';

const MONTH_ABBREVIATIONS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** "20 Oct" */
function formatMonthDay(month: number, day: number): string {
  return `${day} ${MONTH_ABBREVIATIONS[month - 1] ?? month}`;
}

/** "5 Nov 2026", whatever the time zone; what is no date as it is. */
function formatFestivalDate(text: string): string {
  const day = text.slice(0, 10);
  const date = new Date(`${day}T00:00:00Z`);
  if (Number.isNaN(date.getTime())) return day;
  return `${formatMonthDay(date.getUTCMonth() + 1, date.getUTCDate())} ${date.getUTCFullYear()}`;
}

/** On which days a festival is greeted. */
export function festivalDays({ isRecurring, month, day, oneTimeDate }: Festival): string {
  if (isRecurring && month && day) return `${formatMonthDay(month, day)} (every year)`;
  return oneTimeDate ? `${formatFestivalDate(readText(oneTimeDate))} (once)` : '—';
}

/** A festival as it is typed. */
export type FestivalDraft = {
  name: string;
  isRecurring: boolean;
  /** Of one that comes every year only the month and the day count. */
  date: string;
  /** Empty for none. */
  templateId: string;
  clientTemplateId: string;
};

export const EMPTY_FESTIVAL: FestivalDraft = {
  name: '',
  isRecurring: true,
  date: '',
  templateId: '',
  clientTemplateId: '',
};

/** What the service takes. It lacks what wasn't chosen. */
export function festivalBody({ name, isRecurring, date, templateId, clientTemplateId }: FestivalDraft) {
  const [, month, day] = date.split('-').map(Number);
  return {
    name,
    isRecurring,
    ...(isRecurring ? { month, day } : { oneTimeDate: date }),
    ...(templateId && { templateId }),
    ...(clientTemplateId && { clientTemplateId }),
  };
}
