/*
 * Offers boxes for choosing a month and a year, and helpers that read or name a month. Months
 * count from 1 throughout, but the names are indexed from 0, so one is added or taken off wherever
 * the two meet.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';

/** A month as these screens choose it: 1 for January. */
export type YearMonth = { year: number; month: number };

const MONTH_NAMES = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/**
 * A number outside 1 to 12 gives an empty text.
 */
export function monthName(month: number): string {
  return MONTH_NAMES[month - 1] ?? '';
}

/**
 * Reads fixed places, so the year needs four digits and the month two: '2027-03-09' gives 2027 and
 * 3.
 */
export function monthOfDay(day: string): YearMonth {
  return { year: Number(day.slice(0, 4)), month: Number(day.slice(5, 7)) };
}

type BoxProps = { id?: string; 'aria-label'?: string };

export function MonthBox({ value, onChange, ...box }: BoxProps & { value: number; onChange: (month: number) => void }) {
  return (
    <MobileSelect
      id={box.id}
      ariaLabel={box['aria-label']}
      className="field-box"
      value={String(value)}
      options={MONTH_NAMES.map((label, index) => ({ value: String(index + 1), label }))}
      onChange={(month) => onChange(Number(month))}
    />
  );
}

/** Reports whole years only: nothing is loaded for 2 and 20 on the way to 2027. */
export function YearBox({ value, onChange, ...box }: BoxProps & { value: number; onChange: (year: number) => void }) {
  // Only 2000 to 2099 are passed on; null and other years leave the caller's year as it was.
  return (
    <NumberInput
      {...box}
      whole
      step={1}
      className="field-box"
      value={value}
      onChange={(year) => year !== null && year >= 2000 && year < 2100 && onChange(year)}
    />
  );
}
