/*
 * Holds the attendance of the sandbox and works out days and salaries from it. Uploaded punches
 * stay in their sessions as they came, corrections by hand lie in a map beside them, and monthOf
 * merges the two anew on each call. salaryOf builds on monthOf, so a correction, a new upload or a
 * session marked final changes the pay without any further step. Months are "2026-12" and dates
 * "2026-12-04" throughout, which lets plain string comparison and prefixes do the work of date
 * arithmetic.
 */
import { addDays, indiaToday, weekdayOf } from '#app/foundation/text/dates.ts';
import type { AttendanceDay, AttendanceImportSession, OfficeHoliday } from '#app/people/attendance/records.ts';
import type { SalaryBreakdown } from '#app/people/employees/records.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import type { StoredEmployee } from '#sandbox/business/samples-of-employees.ts';
import { instant, lastMonth } from '#sandbox/sample-times.ts';
import type { Incentive } from './incentives.ts';

/**
 * One machine's record of one person on one day. A null time is a punch that was not made;
 * machineId is matched against the biometricId of an employee.
 */
type Punches = { machineId: string; date: string; timeIn: string | null; timeOut: string | null };

type AttendanceBook = {
  /** The uploaded reports, the newest last, each with its punches. */
  sessions: (AttendanceImportSession & { punches: Punches[] })[];
  /** What was corrected by hand, by employee and date: "employee-1 2026-12-04". No upload changes it. */
  corrected: Map<string, AttendanceDay>;
  holidays: OfficeHoliday[];
};

/** Last month came from the machine; this one is still to be uploaded. */
export const sampleAttendance = (): AttendanceBook => {
  const month = lastMonth();
  const punches = machineReport(month);
  return {
    sessions: [
      {
        id: 'session-1',
        ...periodOf(punches),
        fileName: `attendance ${month}.xls`,
        rowsFound: punches.length,
        rowsImported: punches.length,
        rowsSkipped: 0,
        importedBy: { fullName: 'Joseph Dsouza' },
        createdAt: instant(Number(indiaToday().slice(8)) - 1, 11),
        isFinal: false,
        punches,
      },
    ],
    corrected: new Map(),
    holidays: [
      {
        id: 'holiday-1',
        date: `${indiaToday().slice(0, 4)}-01-26`,
        label: 'Republic Day',
        type: 'HOLIDAY',
        days: 1,
        createdBy: { fullName: 'Asha Menon' },
      },
    ],
  };
};

/**
 * What the machine of this business knows of a month: of one stranger, of a day that somebody forgot to end, and of the
 * helper who broke his arm after a week.
 */
export function machineReport(month: string): Punches[] {
  // The index counts working days from 0, because weekday 0 is filtered out first. In a month with
  // 26 of them, machines 1, 3 and 5 give 26 rows each, 2 gives 25, 4 gives 6 and 17 gives 1: 110
  // rows. Rows come out in order of date, which periodOf needs.
  return daysOf(month)
    .filter((date) => weekdayOf(date) !== 0)
    .flatMap((date, index) =>
      ['1', '2', '3', '4', '5', '17']
        .filter((machineId) => machineId !== '17' || index === 0)
        .filter((machineId) => machineId !== '2' || index !== 3)
        .filter((machineId) => machineId !== '4' || index < 6)
        .map((machineId) => ({
          machineId,
          date,
          timeIn: machineId === '1' ? '09:00' : '09:30',
          timeOut: machineId === '3' && index === 5 ? null : '18:00',
        })),
    );
}

export function periodOf(punches: readonly Punches[]): { periodStart: string; periodEnd: string } {
  // Takes the first and the last entry without sorting, so the punches must already be in order of
  // date. An empty list gives two empty strings.
  return { periodStart: punches[0]?.date ?? '', periodEnd: punches.at(-1)?.date ?? '' };
}

export function daysOf(month: string): string[] {
  const first = `${month}-01`;
  const days: string[] = [];
  // The prefix ends the loop, so no length of month is needed: after 2026-02-28 comes 2026-03-01,
  // which no longer starts with "2026-02".
  for (let day = first; day.startsWith(month); day = addDays(day, 1)) days.push(day);
  return days;
}

/** The sheet that stands for everything uploaded of a month, if one was marked so. */
export function finalSession(book: AttendanceBook, month: string) {
  // A session that spans several months counts for each of them, both ends included. If several
  // are final, the earliest uploaded is taken.
  return book.sessions.find(
    ({ isFinal, periodStart, periodEnd }) =>
      isFinal && periodStart.slice(0, 7) <= month && periodEnd.slice(0, 7) >= month,
  );
}

export function monthOf(book: AttendanceBook, employee: StoredEmployee, month: string): AttendanceDay[] {
  const final = finalSession(book, month);
  // A final session shuts out the others altogether: a day it lacks stays empty even if another
  // upload has it.
  const sessions = final ? [final] : book.sessions;
  return daysOf(month).map((date) => {
    // A correction wins over whatever was uploaded, final or not, and is handed out as the stored
    // object itself.
    const corrected = book.corrected.get(`${employee.id} ${date}`);
    if (corrected) return corrected;
    // Sessions lie in order of upload, so the last match is the newest one. Days that the newest
    // upload lacks still come from older ones.
    const punch = sessions
      .flatMap(({ punches }) => punches)
      .findLast((entry) => entry.date === date && entry.machineId === employee.biometricId);
    const [timeIn, timeOut] = [punch?.timeIn ?? null, punch?.timeOut ?? null];
    // Without a punch the source is null, which salaryOf reads as nothing known. A punch that
    // lacks either time asks for review.
    return {
      date,
      day: Number(date.slice(8)),
      dow: weekdayOf(date),
      timeIn,
      timeOut,
      hoursWorked: hoursBetween(timeIn, timeOut),
      isAbsent: false,
      isPaidLeave: false,
      note: null,
      source: punch ? 'IMPORT' : null,
      needsReview: punch !== undefined && !(timeIn && timeOut),
    };
  });
}

/** In quarters; 0 while a punch is missing. */
export function hoursBetween(timeIn: string | null, timeOut: string | null): number {
  if (!timeIn || !timeOut) return 0;
  // Rounds down to the quarter: 09:30 to 18:05 is 515 minutes, 34 full quarters, 8.5 hours. An end
  // before the start gives 0, not a negative number.
  return Math.max(0, Math.floor((minutesOf(timeOut) - minutesOf(timeIn)) / 15) / 4);
}

function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** What an employee's month comes to; null while nothing of it is known. */
export function salaryOf(
  book: AttendanceBook,
  employee: StoredEmployee,
  month: string,
  incentive: Incentive,
): SalaryBreakdown | null {
  const days = monthOf(book, employee, month);
  // One imported or corrected day is enough for a salary; the remaining days then count as 0
  // hours.
  if (days.every(({ source }) => source === null)) return null;
  const hoursPerDay = employee.workingHoursPerDay ?? 8;
  const isWorked = (date: string) => date.startsWith(month) && weekdayOf(date) !== 0;
  // A holiday on weekday 0 is left out, since that day is not among the working days it would be
  // taken from.
  const holidayDays = sum(book.holidays.filter(({ date }) => isWorked(date)).map((holiday) => holiday.days ?? 1));
  const leaveDays = sum(employee.leaveEntries.filter(({ date }) => date.startsWith(month)).map((leave) => leave.days));
  const fullHours = (days.filter(({ date }) => isWorked(date)).length - holidayDays) * hoursPerDay;
  const automaticPaidLeaveHours = employee.automaticPaidLeaveHours ?? 14;
  // With 26 working days, one holiday and 8 hours a day, fullHours is 25 * 8 = 200. Less 14
  // automatic hours and one leave day of 8, 178 are required.
  const requiredHours = Math.max(0, fullHours - automaticPaidLeaveHours - leaveDays * hoursPerDay);
  const hoursWorked = sum(days.map((day) => (day.isPaidLeave ? hoursPerDay : day.hoursWorked)));
  // Signed, despite its name: 170 hours worked against 178 give -8, and a surplus is positive.
  const absentHours = round(hoursWorked - requiredHours);
  // The rate divides by the full hours, before leave is taken off: 20000 over 200 hours is 100, so
  // 8 missing hours cost 800. The fallback to 1 avoids a division by zero.
  const hourlyRate = employee.baseSalary / (fullHours || 1);
  const overtimeHours = employee.overtimeAllowed ? Math.max(0, absentHours) : 0;
  const overtimePay = round(overtimeHours * hourlyRate);
  const extras = (incentive.incentiveAmount ?? 0) + (employee.petrolAllowance ?? 0) + (employee.simAllowance ?? 0);
  return {
    requiredHours,
    hoursWorked,
    absentHours,
    leaveDays,
    daysMissingPunch: days.filter(({ timeIn, timeOut }) => Boolean(timeIn) !== Boolean(timeOut)).length,
    holidayDays,
    automaticPaidLeaveHours,
    overtimeAllowed: employee.overtimeAllowed,
    overtimeHours,
    overtimePay,
    baseSalary: employee.baseSalary,
    ...incentive,
    petrolAllowance: employee.petrolAllowance,
    simAllowance: employee.simAllowance,
    salary: round(employee.baseSalary + Math.min(0, absentHours) * hourlyRate + overtimePay + extras),
    approvalRequired: !employee.masterDataApproved,
  };
}
