/*
 * Shows what one employee's attendance in a chosen month comes to in hours, leave, overtime and
 * salary. The chosen month is kept by the caller, through useSalaryMonth, and the boxes report
 * changes back to it. Employee, month and version together go to the hook that loads the salary,
 * and the outcome decides whether a failure, a loading sign, the figures or a note about missing
 * attendance is drawn.
 */
import { Clock, TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { FIGURES, Figure } from '#app/people/employees/figure.tsx';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import { MonthBox, monthOfDay, YearBox, type YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { SalaryBreakdown } from '#app/people/employees/records.ts';
import { useMonthSalary } from '#app/people/employees/use-month-salary.ts';

/**
 * Starts at the current month by India's calendar, whatever the time zone of the device. The
 * function form works the day out on the first render only.
 */
export function useSalaryMonth() {
  return useState<YearMonth>(() => monthOfDay(indiaToday()));
}

type AttendanceSalaryProps = {
  employeeId: string;
  chosen: YearMonth;
  /**
   * Gets the whole pair even when only one box has changed: picking another month keeps the chosen
   * year, and the other way round.
   */
  onMonth: (month: YearMonth) => void;
  /** Grows when the base salary has changed. */
  version: number;
};

/**
 * Data of null is an answer, saying that the month has no attendance, while undefined means that
 * nothing has been read. That is why the note tests strictly for null; a looser test would show it
 * while loading.
 */
export function AttendanceSalary({ employeeId, chosen, onMonth, version }: AttendanceSalaryProps) {
  const salary = useMonthSalary(employeeId, chosen, version);
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h2 className="flex items-center gap-2 font-semibold text-base">
          <Clock className="size-4 text-slate-500" aria-hidden /> Attendance-based Salary
        </h2>
        <div className="grid grid-cols-[9rem_6rem] gap-2">
          <MonthBox aria-label="Month" value={chosen.month} onChange={(month) => onMonth({ ...chosen, month })} />
          <YearBox aria-label="Year" value={chosen.year} onChange={(year) => onMonth({ ...chosen, year })} />
        </div>
      </div>
      {salary.failure && <LoadNotice load={salary.failure} />}
      {salary.isLoading && <Loading />}
      {salary.data && <Breakdown salary={salary.data} />}
      {salary.data === null && <p className="text-slate-600">No attendance recorded for this month yet.</p>}
    </section>
  );
}

/**
 * A salary awaiting approval is still shown with its amount, but under the label "Payable
 * (blocked)" and with a warning above. Hours below zero turn red, so -3 is red while 0 and 4 are
 * green. Missing punches appear only when there are some, and the overtime figures only where
 * overtime is allowed, with missing hours shown as 0.
 */
function Breakdown({ salary }: { salary: SalaryBreakdown }) {
  return (
    <>
      {salary.approvalRequired && (
        <p className="flex gap-2 text-amber-900">
          <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
          This month's salary is pending Ivander's approval on the HR master record — it will show as payable once
          approved.
        </p>
      )}
      <dl className={FIGURES}>
        <Figure label="Required hrs">{salary.requiredHours}</Figure>
        <Figure label="Worked hrs">{salary.hoursWorked}</Figure>
        <Figure label="Shortfall/Excess" look={salary.absentHours < 0 ? 'text-red-700' : 'text-green-800'}>
          {salary.absentHours}
        </Figure>
        <Figure label="Leave days">{salary.leaveDays}</Figure>
        {salary.daysMissingPunch > 0 && <Figure label="Missing punches">{salary.daysMissingPunch} day(s)</Figure>}
        {salary.overtimeAllowed && <Figure label="Overtime hrs">{salary.overtimeHours ?? 0}</Figure>}
        {salary.overtimeAllowed && <Figure label="Overtime pay">{formatMoney(salary.overtimePay, 'none')}</Figure>}
        <Figure label={salary.approvalRequired ? 'Payable (blocked)' : 'Calculated salary'}>
          {formatMoney(salary.salary, 'none')}
        </Figure>
      </dl>
    </>
  );
}
