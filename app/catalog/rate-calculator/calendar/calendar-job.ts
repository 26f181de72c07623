import type { CalendarOptions, Choice, QuoteResult } from '#app/catalog/rate-calculator/records.ts';

/** What a customer wants of a calendar. */
export type CalendarJob = {
  customer: string;
  /** Null is an empty box. */
  quantity: number | null;
  size: string;
  paper: string;
  pages: string;
  tinning: string;
  /** An admin's own; null, as for everybody else, takes the one of the master rates. */
  multiplier: number | null;
};

export const FIRST_CALENDAR_JOB: CalendarJob = {
  customer: '',
  quantity: 1000,
  size: '11x17',
  paper: '',
  pages: '6',
  tinning: 'top',
  multiplier: null,
};

/** The papers that a size can be printed on. */
export function papersOf(options: CalendarOptions | null, size: string): Choice[] {
  return options?.sizes.find(({ value }) => value === size)?.papers ?? [];
}

/** The wished paper when the size has it, else its first one; an empty text when it has none. */
export function paperFor(options: CalendarOptions | null, size: string, wished: string): string {
  const papers = papersOf(options, size);
  return (papers.find(({ value }) => value === wished) ?? papers[0])?.value ?? '';
}

/** What keeps the job from being priced, if anything does. */
export function calendarProblem({ quantity, paper }: CalendarJob): string | null {
  if (!Number.isInteger(quantity) || Number(quantity) <= 0) return 'Enter a whole-number quantity greater than 0.';
  if (!paper) return 'Select a paper. If none is listed, add a Maplitho/Art paper rate in the Rates tab.';
  return null;
}

export function calendarRequest({ quantity, multiplier, ...choices }: CalendarJob) {
  return { qty: quantity, ...choices, ...(multiplier !== null && { multiplier }) };
}

/** What the history keeps of a priced job. */
export function calendarParams({ customer, size, paper, pages, tinning }: CalendarJob, result: QuoteResult) {
  return {
    product: 'calendar',
    qty: result.calendar?.qty,
    customer,
    calendarSize: size,
    paper,
    calendarPages: pages,
    calendarTinning: tinning,
    multiplier: result.multiplier,
  };
}
