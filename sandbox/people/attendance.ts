/*
 * Serves the attendance screens: importing the machine's report, marking an import as final,
 * correcting single days, keeping holidays and building the monthly report. The routes change the
 * shared book and leave the reckoning to attendance-book.ts, which reads the book again on each
 * request. Uploads and corrections therefore never overwrite one another; precedence is settled
 * when a month is read. The routes are registered with ACCOUNTS_STAFF, and bad input ends in a
 * Refusal before the book is changed.
 */
import { randomUUID } from 'node:crypto';
import { formatDate } from '#app/foundation/text/dates.ts';
import type { AttendanceImportSession, MonthlyReportRow } from '#app/people/attendance/records.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { lastMonth } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { finalSession, hoursBetween, machineReport, monthOf, periodOf, sampleAttendance } from './attendance-book.ts';
import { monthPay } from './month-pay.ts';

export const attendance: Family = (on, store) => {
  const book = store.use(sampleAttendance);
  const employees = store.use(sampleEmployees);
  const payOf = monthPay(store);

  // Whatever is uploaded stands for last month's report of the machine.
  on(
    'POST',
    '/attendance/import',
    ({ form, user }) => {
      const file = form?.get('file');
      if (!(file instanceof File)) throw new Refusal(400, 'Choose the report of the machine.');
      // The ending of the file name is what decides; the content is not read.
      if (!/\.xlsx?$/i.test(file.name)) throw new Refusal(400, 'The sheet "Exception Stat." is missing in this file.');
      const punches = machineReport(lastMonth());
      const ownerOf = (machineId: string) => employees.find(({ biometricId }) => biometricId === machineId);
      // These counts are for the reply and the list of imports. A skipped punch, of a stranger or
      // of a day corrected by hand, is still stored with the session, and monthOf passes over it.
      const isTaken = ({ machineId, date }: (typeof punches)[number]) => {
        const owner = ownerOf(machineId);
        return owner !== undefined && !book.corrected.has(`${owner.id} ${date}`);
      };
      const rows = {
        rowsFound: punches.length,
        rowsImported: punches.filter(isTaken).length,
        rowsSkipped: punches.filter((punch) => !isTaken(punch)).length,
      };
      const facts = { fileName: file.name, importedBy: { fullName: user.fullName }, isFinal: false };
      const createdAt = new Date().toISOString();
      // It has to go to the end of the list, because monthOf takes the last match as the newest.
      book.sessions.push({ id: randomUUID(), ...periodOf(punches), ...rows, ...facts, createdAt, punches });
      // The set names each unknown machine id once, however many days it punched.
      const strangers = new Set(punches.map(({ machineId }) => machineId).filter((id) => !ownerOf(id)));
      return {
        ...rows,
        unmatchedIds: [...strangers].map((id) => ({ id, name: id === '17' ? 'Trainee' : '' })),
        missingPunches: punches
          .filter(({ machineId, timeIn, timeOut }) => ownerOf(machineId) && !(timeIn && timeOut))
          .map(({ machineId, ...punch }) => ({ name: ownerOf(machineId)?.fullName, ...punch })),
      };
    },
    ACCOUNTS_STAFF,
  );

  // The punches are taken out of each session before it is sent. The reversal works on the new
  // array made by map, so the book keeps its order with the newest last.
  on(
    'GET',
    '/attendance/import-sessions',
    (): AttendanceImportSession[] => book.sessions.map(({ punches: _, ...session }) => session).reverse(),
    ACCOUNTS_STAFF,
  );

  // Both routes differ only in the flag they set. Setting it back to false lets monthOf draw on
  // all sessions again.
  for (const [action, isFinal] of [
    ['finalize', true],
    ['unfinalize', false],
  ] as const) {
    on(
      'PUT',
      `/attendance/import-sessions/:id/${action}`,
      ({ params }) => {
        const session = book.sessions.find(({ id }) => id === params.id);
        if (!session) throw new Refusal(404, 'This import is gone.');
        session.isFinal = isFinal;
        return { isFinal };
      },
      ACCOUNTS_STAFF,
    );
  }

  on(
    'GET',
    '/attendance/employees/:id/month',
    ({ params, query }) => {
      const month = readMonth(query);
      return { finalSessionId: finalSession(book, month)?.id ?? null, days: monthOf(book, find(params.id), month) };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PUT',
    '/attendance/employees/:id/day/:date',
    ({ params, body }) => {
      const employee = find(params.id);
      // Looking the date up in its own month also validates it: 2026-02-30 is not among the days
      // of 2026-02 and is refused. The day found may itself be an earlier correction.
      const before = monthOf(book, employee, String(params.date).slice(0, 7)).find(({ date }) => date === params.date);
      if (!before) throw new Refusal(400, 'There is no such day.');
      const { timeIn, timeOut, note, isAbsent, isPaidLeave } = body ?? {};
      // An empty time is allowed and means no punch. Hours may have one digit, so 9:30 passes as
      // well as 09:30, while 24:00 does not.
      for (const time of [timeIn, timeOut]) {
        if (time && !/^([01]?\d|2[0-3]):[0-5]\d$/.test(time))
          throw new Refusal(400, `"${time}" is no time, as 09:30 is.`);
      }
      const isTimeChanged = timeIn !== before.timeIn || timeOut !== before.timeOut;
      const isTyped = Number(body.hoursWorked) !== before.hoursWorked;
      // Typed hours win over computed ones. If 09:30 to 18:00 with 8.5 hours becomes 09:30 to
      // 19:00 and 8.5 is sent along unchanged, the result is 9.5; if 9 is typed, 9 stays.
      const hoursWorked = isTimeChanged && !isTyped ? hoursBetween(timeIn, timeOut) : Number(body.hoursWorked);
      const day = { ...before, timeIn, timeOut, note, isAbsent, isPaidLeave, hoursWorked };
      // The key must have the form that monthOf looks up. The source "MANUAL" makes the month
      // count as known for salaryOf, and the review mark goes away even if a time is still
      // missing.
      book.corrected.set(`${employee.id} ${before.date}`, { ...day, source: 'MANUAL', needsReview: false });
      return { date: before.date };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/attendance/holidays',
    ({ query }) => book.holidays.filter(({ date }) => date.startsWith(`${query.get('year')}-`)),
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/attendance/holidays',
    ({ body, user }) => {
      const { date, label, type, days } = body ?? {};
      if (!date || !label?.trim()) throw new Refusal(400, 'A holiday needs its date and a label.');
      // One entry per date: salaryOf adds up the days of all holidays, so a second entry would
      // lower the required hours twice.
      if (book.holidays.some((holiday) => holiday.date === date)) throw new Refusal(409, 'This day is already off.');
      const holiday = { id: randomUUID(), date, label, type, days, createdBy: { fullName: user.fullName } };
      book.holidays.push(holiday);
      // Sorting the text sorts by date, since year, month and day stand in that order with fixed
      // widths.
      book.holidays.sort((one, other) => one.date.localeCompare(other.date));
      return holiday;
    },
    ACCOUNTS_STAFF,
  );

  on(
    'DELETE',
    '/attendance/holidays/:id',
    ({ params }) => {
      const place = book.holidays.findIndex(({ id }) => id === params.id);
      // Without this test a place of -1 would make splice remove the last holiday.
      if (place < 0) throw new Refusal(404, 'This holiday is gone.');
      book.holidays.splice(place, 1);
      return { deleted: true };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/attendance/monthly-report',
    ({ query }) => {
      const month = readMonth(query);
      const name = formatDate(`${month}-01`, 'month year');
      const rows: MonthlyReportRow[] = [
        { kind: 'title', cells: [`Attendance ${name}`] },
        { kind: 'info', cells: ['Change times and notes only, and upload the file again.'] },
        ...employees.filter(({ status }) => status === 'ACTIVE').flatMap((one) => reportRows(one, month)),
      ];
      // Counted from 0, column 2 is the cell that holds employee.id in the value and day rows
      // below, which ties each row to its employee.
      return { rows, hiddenColumns: [2], sheetName: name, fileName: `attendance-${month}.xlsx` };
    },
    ACCOUNTS_STAFF,
  );

  function reportRows(employee: (typeof employees)[number], month: string): MonthlyReportRow[] {
    // payOf may give nothing for a month without attendance; the empty object then lets the null
    // defaults fill the summary, and the day rows are still written.
    const { requiredHours = null, hoursWorked = null, leaveDays = null, salary = null } = payOf(employee, month) ?? {};
    // Pads the employee row to nine cells.
    const rest = [null, null, null, null];
    return [
      { kind: 'employee', cells: [null, `${employee.employeeCode} ${employee.fullName}`, null, null, null, ...rest] },
      { kind: 'summaryLabels', cells: [null, 'Required hours', 'Employee', 'Worked hours', 'Leave days', 'Salary'] },
      { kind: 'summaryValues', cells: [null, requiredHours, employee.id, hoursWorked, leaveDays, salary] },
      { kind: 'columns', cells: ['Day', 'Date', 'Employee', 'In', 'Out', 'Hours', 'Note'] },
      ...monthOf(book, employee, month).map((day) => ({
        kind: 'day',
        cells: [day.day, day.date, employee.id, day.timeIn, day.timeOut, day.hoursWorked, day.note],
        tone: toneOf(day),
      })),
    ];
  }

  function find(id: string | undefined) {
    const employee = employees.find((one) => one.id === id);
    if (!employee) throw new Refusal(404, 'This employee is gone.');
    return employee;
  }
};

/**
 * The order of the tests is the precedence: a day to review shows as such even if it is also
 * absent or leave, and "off" is left for a weekday 0 with none of these marks.
 */
function toneOf({ needsReview, isAbsent, isPaidLeave, dow }: ReturnType<typeof monthOf>[number]): string | null {
  if (needsReview) return 'review';
  if (isAbsent) return 'absent';
  if (isPaidLeave) return 'leave';
  return dow === 0 ? 'off' : null;
}

/** "2027-01" of `year` and `month`. */
export function readMonth(query: URLSearchParams): string {
  const [year, month] = [Number(query.get('year')), Number(query.get('month'))];
  // A missing parameter becomes 0 and text becomes NaN; both fail the range, which is why the
  // condition is negated as a whole.
  if (!(year >= 2000 && year < 2100 && month >= 1 && month <= 12)) throw new Refusal(400, 'There is no such month.');
  return `${year}-${String(month).padStart(2, '0')}`;
}
