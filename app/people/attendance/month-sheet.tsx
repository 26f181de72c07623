import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Loading } from '#app/foundation/ui/loading.tsx';
import { TableBox } from '#app/foundation/ui/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import type { YearMonth } from '#app/people/employees/month-boxes.tsx';
import { changeFailure, sendChange } from '#app/people/employees/send-change.ts';
import { useMonthSalary } from '#app/people/employees/use-month-salary.ts';
import { DayCard, DayRow } from './day-row.tsx';
import type { AttendanceDay, AttendanceMonth } from './records.ts';
import { type DayEdit, toDayBody } from './rules.ts';
import { type NewLeave, SalaryCard } from './salary-card.tsx';

/** What was typed and isn't saved, by employee and date. */
export type DayEdits = Record<string, DayEdit>;

type MonthSheetProps = YearMonth & {
  employeeId: string;
  /** Grows when something outside has changed the month. */
  version: number;
  edits: DayEdits;
  onEdits: (change: (edits: DayEdits) => DayEdits) => void;
  leave: NewLeave;
  onLeave: (leave: NewLeave) => void;
  onError: (sentence: string | null) => void;
};

/** One employee's month. Draw it with both as its key: no row is ever saved to another one. */
export function MonthSheet(props: MonthSheetProps) {
  const { employeeId, year, month, version, edits, onEdits, leave, onLeave, onError } = props;
  const isPhone = usePhoneLayout();
  const sheet = useMonthDays(employeeId, { year, month }, version);
  const salary = useMonthSalary(employeeId, { year, month }, version);
  const { run, isBusy } = useBusy();
  const reload = () => {
    onError(null);
    return Promise.all([sheet.reload(), salary.reload()]);
  };

  const editDay = (date: string, edit: DayEdit) => {
    const key = `${employeeId} ${date}`;
    onEdits((all) => ({ ...all, [key]: { ...all[key], ...edit } }));
  };
  const saveDay = async (day: AttendanceDay) => {
    const json = toDayBody(day);
    const path = `/attendance/employees/${encodeURIComponent(employeeId)}/day/${day.date}`;
    const answer = await request(path, { method: 'PUT', json });
    if (answer.ok) {
      sheet.change((latest) => ({
        ...latest,
        days: latest.days.map((other) => (other.date === day.date ? { ...other, ...json } : other)),
      }));
      onEdits(({ [`${employeeId} ${day.date}`]: _, ...others }) => others);
    }
    if (answer.ok || answer.isLost) await reload();
    if (!answer.ok) onError(changeFailure(answer));
  };

  const drawDay = (stored: AttendanceDay, Day: typeof DayRow | typeof DayCard) => {
    const day = { ...stored, ...edits[`${employeeId} ${stored.date}`] };
    return (
      <Day
        key={stored.date}
        day={day}
        isEdited={JSON.stringify(toDayBody(day)) !== JSON.stringify(toDayBody(stored))}
        isSaving={isBusy(stored.date)}
        onEdit={(change) => editDay(stored.date, change)}
        onSave={() => run(stored.date, () => saveDay(day))}
      />
    );
  };

  return (
    <>
      <LoadNotice load={sheet} />
      {salary.failure && <LoadNotice load={salary.failure} />}
      {salary.data && (
        <SalaryCard
          salary={salary.data}
          leave={leave}
          onLeave={onLeave}
          onAddLeave={(json) =>
            sendChange(`/hr/employees/${encodeURIComponent(employeeId)}/leaves`, { json }, { reload, onFail: onError })
          }
        />
      )}
      {sheet.isLoading && <Loading />}
      {sheet.data && (
        <>
          {isPhone ? (
            <ul className="flex flex-col gap-2">{sheet.data.days.map((day) => drawDay(day, DayCard))}</ul>
          ) : (
            <TableBox label="Days">
              <table className="data-table">
                <thead>
                  <tr>
                    <th>Date</th>
                    <th>Time In</th>
                    <th>Time Out</th>
                    <th>Hours</th>
                    <th>Absent</th>
                    <th>Paid Leave</th>
                    <th className="min-w-40">Note</th>
                    <th>Source</th>
                    <th aria-label="Save" />
                  </tr>
                </thead>
                <tbody>{sheet.data.days.map((day) => drawDay(day, DayRow))}</tbody>
              </table>
            </TableBox>
          )}
          <p className="text-slate-600 text-xs">
            Rows highlighted in amber have no punch recorded at all — fill in a time or tick Absent/Paid Leave, then
            save.
          </p>
        </>
      )}
    </>
  );
}

export function useMonthDays(employeeId: string, { year, month }: YearMonth, version: number) {
  const path = `/attendance/employees/${encodeURIComponent(employeeId)}/month?year=${year}&month=${month}`;
  return useServiceData(path, { accept: asMonth, key: [version], keepPrevious: path });
}

function asMonth(body: AttendanceMonth): AttendanceMonth {
  if (!Array.isArray(body?.days)) throw new TypeError('The answer is no month.');
  return body;
}
