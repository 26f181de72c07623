import { readPlain, readPlainList, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** One employee on one day; for a day without any entry `source` is null. */
export type AttendanceDay = {
  date: string;
  /** Of the month, from 1. */
  day: number;
  /** Of the week, from 0 for Sunday. */
  dow: number;
  /** "09:32", the first and the last punch. */
  timeIn: string | null;
  timeOut: string | null;
  /** In quarters. */
  hoursWorked: number;
  isAbsent: boolean;
  isPaidLeave: boolean;
  note: string | null;
  source: string | null;
  needsReview: boolean;
};

export type AttendanceMonth = {
  /** The sheet that everyone sees for this month. */
  finalSessionId?: string | null;
  days: AttendanceDay[];
};

/** One uploaded report of the attendance machine. */
export type AttendanceImportSession = {
  id: string;
  periodStart: string;
  periodEnd: string;
  fileName: string;
  rowsFound: number;
  rowsImported: number;
  rowsSkipped: number;
  importedBy: { fullName: string } | null;
  createdAt: string;
  isFinal: boolean;
};

export type AttendanceImportResult = {
  rowsFound: number;
  rowsImported: number;
  rowsSkipped: number;
  /** Machine ids that no employee has. */
  unmatchedIds?: { id: string; name?: string | null }[];
  /** Days with only one punch. */
  missingPunches?: { name: string; date: string; timeIn?: string | null; timeOut?: string | null }[];
};

export type OfficeHoliday = {
  id: string;
  date: string;
  label: string;
  /** A value of `HOLIDAY_TYPES`; all but "HOLIDAY" count as extra leave. */
  type: string;
  /** 1, or 0.5 for half a day; missing means 1. */
  days?: number | null;
  createdBy: { fullName: string } | null;
};

export const HOLIDAY_TYPES = [
  { value: 'HOLIDAY', label: 'Holiday' },
  { value: 'EXTRA_LEAVE', label: 'Extra leave' },
] as const;

/** The month of every employee, as the service lays it out for a workbook. */
export type MonthlyAttendanceReport = {
  rows: MonthlyReportRow[];
  /** From 0 for column A. */
  hiddenColumns: number[];
  sheetName: string;
  fileName: string;
};

export type MonthlyReportRow = {
  kind: string;
  cells: (string | number | null)[];
  /** Of a day: "review", "absent", "leave", "off", or none. */
  tone?: string | null;
};

/** For `accept`, as the two below: an answer of another kind is a failed load. */
export function asMonth(body: AttendanceMonth): AttendanceMonth {
  if (!Array.isArray(body?.days)) throw new TypeError('The answer is no month.');
  return { ...body, days: readPlainList(body.days).map((day) => ({ ...day, source: readText(day.source) || null })) };
}

export function asSessions(body: AttendanceImportSession[]): AttendanceImportSession[] {
  return asList(body).map((session) => readPlain(session, { importedBy: readPlain }));
}

export function asHolidays(body: OfficeHoliday[]): OfficeHoliday[] {
  return asList(body).map((holiday) => readPlain(holiday, { createdBy: readPlain }));
}
