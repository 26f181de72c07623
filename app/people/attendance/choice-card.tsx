/*
 * Lets the user pick an employee and a month, tells what is known of that month, and makes an
 * Excel workbook for it. The choice belongs to the caller: changes go up through `onEmployee` and
 * `onMonth` and come back as props. The download follows the month alone and takes in everybody,
 * whoever is picked, and its failures go to `onError`. The badge about the final sheet reads the
 * employee's days by itself.
 */
import { CircleCheck, Download, TriangleAlert } from 'lucide-react';
import { loadFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { missWriter } from '#app/foundation/ui/files/download.ts';
import { MonthBox, monthName, YearBox, type YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import type { OnError } from '#app/people/employees/settle-change.ts';
import { useMonthDays } from './month-sheet.tsx';
import type { MonthlyAttendanceReport } from './records.ts';
import { writeAttendanceWorkbook } from './workbook.ts';

type ChoiceCardProps = {
  employees: readonly Employee[];
  employeeId: string;
  onEmployee: (id: string) => void;
  /**
   * Month and year travel as one object, so each of the two boxes copies the old value and
   * replaces only its own half.
   */
  chosen: YearMonth;
  onMonth: (month: YearMonth) => void;
  /** Undefined while that isn't known. */
  isImported: boolean | undefined;
  /**
   * Only handed through to `useMonthDays`, together with the employee and the month.
   */
  version: number;
  onError: OnError;
};

/** Whose month the page shows, what it rests on, and the workbook of everybody. */
export function ChoiceCard(props: ChoiceCardProps) {
  const { employees, employeeId, onEmployee, chosen, onMonth, isImported, version, onError } = props;
  const { run, isBusy } = useBusy();
  const name = `${monthName(chosen.month)} ${chosen.year}`;

  // Clears the last error, fetches the report, then writes the file. The two ways to fail need
  // separate handling: `request` answers with `ok` set to false, while the writing of the workbook
  // throws.
  const download = async () => {
    onError(null);
    // Path and title are both made from the month at the time of the press. Choosing another month
    // while the download runs changes neither, so a late error still names the month it is about.
    const title = `Attendance sheet of ${name}`;
    const path = `/attendance/monthly-report?year=${chosen.year}&month=${chosen.month}`;
    // This only reads, so asking a second time changes nothing on the service.
    const answer = await request<MonthlyAttendanceReport>(path, { attempts: 2 });
    if (!answer.ok) return onError(loadFailureText(answer), title);
    try {
      await writeAttendanceWorkbook(answer.body);
    } catch (failure) {
      // A thrown value that isn't an Error, or an Error with an empty message, gets the fixed
      // text, so the caller isn't handed an empty one.
      const text = (failure instanceof Error && failure.message) || 'Could not create the Excel file';
      // Awaited, so that `download` doesn't count as finished before the failure has been dealt
      // with.
      await missWriter(() => onError(text, title));
    }
  };

  return (
    <section className="flex flex-wrap items-end gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <Field label="Employee" className="w-64 phone:w-full">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={employeeId}
            options={employees.map(({ id, employeeCode, fullName }) => ({
              value: id,
              label: `${employeeCode} — ${fullName}`,
            }))}
            onChange={onEmployee}
          />
        )}
      </Field>
      <Field label="Month" className="w-36 phone:flex-1">
        {({ id }) => <MonthBox id={id} value={chosen.month} onChange={(month) => onMonth({ ...chosen, month })} />}
      </Field>
      <Field label="Year" className="w-24 phone:flex-1">
        {({ id }) => <YearBox id={id} value={chosen.year} onChange={(year) => onMonth({ ...chosen, year })} />}
      </Field>
      <div className="flex min-h-9 flex-wrap items-center gap-1.5 phone:w-full">
        {isImported === true && (
          <Badge tone="green">
            <CircleCheck className="size-3" aria-hidden /> Report imported for {name}
          </Badge>
        )}
        {isImported === false && (
          <Badge tone="amber">
            <TriangleAlert className="size-3" aria-hidden /> No report imported yet for {name}
          </Badge>
        )}
        {employeeId && (
          <FinalBadge employeeId={employeeId} chosen={chosen} version={version} isImported={isImported === true} />
        )}
      </div>
      <Button
        busy={isBusy()}
        onClick={() => run('download', download)}
        title="Excel sheet for this month with every employee's entries and salary figures. It can be edited and uploaded back."
        className="ml-auto phone:ml-0 phone:w-full"
      >
        <Download className="size-4" aria-hidden />
        Download {monthName(chosen.month)} sheet (all employees)
      </Button>
    </section>
  );
}

/**
 * Here `isImported` is a plain boolean: the card passes on `isImported === true`, so a state not
 * yet known counts as not imported, and the grey line waits until it is certain.
 */
type FinalBadgeProps = { employeeId: string; chosen: YearMonth; version: number; isImported: boolean };

/**
 * A component of its own, because the card draws it only once an employee is picked and a hook
 * can't be called under a condition. That way `useMonthDays` isn't run for an empty id.
 */
function FinalBadge({ employeeId, chosen, version, isImported }: FinalBadgeProps) {
  const { data } = useMonthDays(employeeId, chosen, version);
  // Comes before the check of `isImported`, so a final sheet is announced even where no import is
  // known.
  if (data?.finalSessionId) {
    return (
      <Badge tone="green">
        <CircleCheck className="size-3" aria-hidden /> Showing the Final sheet for this month
      </Badge>
    );
  }
  // Until the days have loaded, it is open whether a final sheet exists, and without an import the
  // sentence below would speak of data that may not be there. In both cases nothing is drawn.
  if (!data || !isImported) return null;
  return (
    <span className="rounded-xl bg-slate-100 px-2 py-0.5 text-slate-700 text-xs">
      No sheet marked Final yet — showing everything imported/edited so far
    </span>
  );
}
