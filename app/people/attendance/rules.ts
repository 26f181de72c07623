import { readText } from '#app/foundation/service/read-fields.ts';
import { addDays, addMonths, formatDate, indiaDay } from '#app/foundation/text/dates.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { monthName, monthOfDay, type YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import type { AttendanceDay, AttendanceImportResult, AttendanceImportSession } from './records.ts';

/** The boxes of a day's row. */
export type DayBoxes = Pick<AttendanceDay, 'timeIn' | 'timeOut' | 'hoursWorked' | 'isAbsent' | 'isPaidLeave' | 'note'>;

/** What was typed into a day's row and isn't saved yet, with what stood there when that began. */
export type DayEdit = {
  employeeId: string;
  date: string;
  before: DayBoxes;
  edited: DayBoxes;
  /** Why it couldn't be saved, until it is. */
  refusal?: string;
};

export function isEdited({ before, edited }: DayEdit): boolean {
  return isChanged(toDayBody(before), toDayBody(edited));
}

/** Whose months would be lost, for the question on leaving; empty while nothing would. */
export function unsavedText(edits: readonly DayEdit[], employees: readonly Employee[]): string {
  const months = edits
    .filter(isEdited)
    .map(({ employeeId, date }) => nameMonth(employeeId, monthOfDay(date), employees));
  return months.length > 0 ? `Days that you changed haven't been saved yet: ${[...new Set(months)].join('; ')}.` : '';
}

/** Why days couldn't be saved, a line for each, whoever's month is shown by now. */
export function refusalText(edits: readonly DayEdit[], employees: readonly Employee[]): string {
  return edits
    .filter(({ refusal }) => refusal)
    .map(
      ({ employeeId, date, refusal }) =>
        `${nameOf(employeeId, employees)}, ${formatDate(date, 'day month year')}: ${refusal}`,
    )
    .join('\n');
}

/** "Gurpreet Singh, December 2026" */
export function nameMonth(employeeId: string, { year, month }: YearMonth, employees: readonly Employee[]): string {
  return `${nameOf(employeeId, employees)}, ${monthName(month)} ${year}`;
}

function nameOf(employeeId: string, employees: readonly Employee[]): string {
  return employees.find(({ id }) => id === employeeId)?.fullName ?? 'An employee';
}

/** The day as it is sent: an empty box is none. */
export function toDayBody({ timeIn, timeOut, hoursWorked, isAbsent, isPaidLeave, note }: DayBoxes) {
  return {
    timeIn: clockTime(timeIn),
    timeOut: clockTime(timeOut),
    hoursWorked,
    isAbsent,
    isPaidLeave,
    note: note || null,
  };
}

/** A time as the service takes it, also from 930 and 9.30, which are quicker to type. What is no time stays as it is. */
function clockTime(typed: string | null): string | null {
  const [, hours, minutes] =
    readText(typed)
      .trim()
      .match(/^([01]?\d|2[0-3])[:.]?([0-5]\d)$/) ?? [];
  return hours && minutes ? `${hours.padStart(2, '0')}:${minutes}` : typed || null;
}

/** Whether somebody should look at the day: nothing is known of it, or the service says so. */
export function isOpenDay({ needsReview, timeIn, timeOut, isAbsent, isPaidLeave, source }: AttendanceDay): boolean {
  return needsReview || (!timeIn && !timeOut && !isAbsent && !isPaidLeave && source === null);
}

/** Whether any upload covers a part of the month, by India's days. */
export function isImported(sessions: readonly AttendanceImportSession[], { year, month }: YearMonth): boolean {
  const first = `${year}-${String(month).padStart(2, '0')}-01`;
  const last = addDays(addMonths(first, 1), -1);
  return sessions.some(({ periodStart, periodEnd }) => indiaDay(periodStart) <= last && indiaDay(periodEnd) >= first);
}

export function unmatchedText({ unmatchedIds }: AttendanceImportResult): string {
  return (unmatchedIds ?? []).map(({ id, name }) => `${name || '?'} (#${id})`).join(', ');
}

export function missingText({ missingPunches }: AttendanceImportResult): string {
  return (missingPunches ?? [])
    .map(({ name, date, timeIn, timeOut }) => `${name} ${date} (in ${timeIn || '—'}, out ${timeOut || '—'})`)
    .join('; ');
}
