/*
 * Draws one employee's month as editable days, with the salary card above, and saves one day at a
 * time. What is typed goes through `editDay` into the parent's `edits`, so it outlives this
 * component; `drawDay` lays it over the stored day. `saveDay` sends a day, puts the saved boxes
 * into the loaded month, and then the edit is removed or keeps the refusal. A growing `version`
 * makes both loads read again.
 */
import { request } from '#app/foundation/service/request.ts';
import { layEdits, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import type { YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import { useErrorsOf } from '#app/people/employees/use-errors-of.ts';
import { useMonthSalary } from '#app/people/employees/use-month-salary.ts';
import { DayCard, DayRow } from './day-row.tsx';
import { type AttendanceDay, type AttendanceMonth, asMonth } from './records.ts';
import { type DayBoxes, type DayEdit, isEdited, toDayBody } from './rules.ts';
import { type NewLeave, SalaryCard } from './salary-card.tsx';

/** By employee and date. */
export type DayEdits = Readonly<Record<string, DayEdit>>;

type MonthSheetProps = YearMonth & {
  /** Whose month it is, in words. */
  name: string;
  employeeId: string;
  employee: Employee | undefined;
  /** Grows when something outside has changed the month. */
  version: number;
  edits: DayEdits;
  onEdits: (change: (edits: DayEdits) => DayEdits) => void;
  leave: NewLeave;
  onLeave: (leave: NewLeave) => void;
  onError: OnError;
};

/** One employee's month. Draw it with both as its key: no row is ever saved to another one. */
export function MonthSheet(props: MonthSheetProps) {
  const { name, employeeId, employee, year, month, version, edits, onEdits, leave, onLeave } = props;
  const onError = useErrorsOf(name, props.onError);
  const isPhone = usePhoneLayout();
  const sheet = useMonthDays(employeeId, { year, month }, version);
  const salary = useMonthSalary(employeeId, { year, month }, version);
  const { run, isBusy } = useBusy();
  const around = { reload: () => Promise.all([sheet.reload(), salary.reload()]), onError };

  // `before` and `edited` begin as the same object, which isn't altered later, so an edit without
  // a change doesn't count as edited.
  const beginEdit = (stored: AttendanceDay): DayEdit => ({
    employeeId,
    date: stored.date,
    before: stored,
    edited: stored,
  });
  // The first change fixes `before`; later ones alter `edited` alone, also if the month is read
  // again in between. Typing 930 as the time in of an empty 2026-12-07 leaves `before.timeIn` null
  // and makes `edited.timeIn` "930". An earlier refusal stays with the edit.
  const editDay = (stored: AttendanceDay, change: Partial<DayBoxes>) => {
    const key = `${employeeId} ${stored.date}`;
    onEdits((all) => {
      const edit = all[key] ?? beginEdit(stored);
      return { ...all, [key]: { ...edit, edited: { ...edit.edited, ...change } } };
    });
  };
  const saveDay = async (stored: AttendanceDay) => {
    const { date, needsReview } = stored;
    const key = `${employeeId} ${date}`;
    const edit = edits[key] ?? beginEdit(stored);
    const tellIfGone = watchPage(`Attendance of ${name}`);
    const saved = await saveWhole<AttendanceMonth, ReturnType<typeof toDayBody> & { needsReview: boolean }>({
      path: monthPath(employeeId, { year, month }),
      // Cuts the month down to this one day, in the same shape as `before` and `edited`, so that
      // the three can be compared. If the answer lacks the day, `stored` is used.
      accept: (latest) => {
        const day = asMonth(latest).days.find((other) => other.date === date) ?? stored;
        return { ...toDayBody(day), needsReview: day.needsReview };
      },
      // A day that somebody should look at is found right by saving it, also as it stands.
      before: { ...toDayBody(edit.before), needsReview },
      edited: { ...toDayBody(edit.edited), needsReview: false },
      // `needsReview` serves the comparison alone and is left out of what is sent.
      write: ({ needsReview: _, ...json }) =>
        request(`/attendance/employees/${encodeURIComponent(employeeId)}/day/${date}`, { method: 'PUT', json }),
    });
    if (saved.ok) {
      const { needsReview: _, ...boxes } = saved.whole;
      // The saved boxes go into the loaded month before the edit is dropped; otherwise the row
      // would fall back to its old values until a reload is in. The other fields of the day wait
      // for that reload.
      sheet.change((latest) => ({
        ...latest,
        days: latest.days.map((day) => (day?.date === date ? { ...day, ...boxes } : day)),
      }));
    }
    tellIfGone(saved);
    // It is told until this day is saved, whatever is done with others.
    const keepRefusal = (refusal: string | null) =>
      onEdits(({ [key]: _, ...others }) => (refusal ? { ...others, [key]: { ...edit, refusal } } : others));
    // The refusal goes to this day's edit instead of the page's error, and null removes the edit.
    // A day saved untouched gets an entry too when refused, yet it doesn't count as unsaved, as
    // its two sides are equal.
    await settleChange(saved, { ...around, onError: keepRefusal });
  };

  // The handlers get `stored`, not the day as drawn, so that `before` holds what was loaded and
  // not what was typed.
  const drawDay = (stored: AttendanceDay, Day: typeof DayRow | typeof DayCard) => {
    const edit = edits[`${employeeId} ${stored.date}`];
    return (
      <Day
        key={stored.date}
        day={edit ? { ...stored, ...layEdits(edit.edited, edit.before, stored) } : stored}
        isEdited={edit !== undefined && isEdited(edit)}
        isSaving={isBusy(stored.date)}
        onEdit={(change) => editDay(stored, change)}
        onSave={() => run(stored.date, () => saveDay(stored))}
      />
    );
  };

  // A failed salary load with older figures at hand shows both the notice and the card; without
  // figures the notice stands alone.
  return (
    <>
      <LoadNotice load={sheet} />
      {salary.failure && <LoadNotice load={salary.failure} />}
      {(salary.data || !salary.failure) && (
        <SalaryCard
          salary={salary.data}
          employee={employee}
          leave={leave}
          onLeave={onLeave}
          employeeId={employeeId}
          {...around}
        />
      )}
      {sheet.isLoading && <Loading />}
      {sheet.data && (
        <>
          {isPhone ? (
            <ul className="flex flex-col gap-2">{sheet.data.days.map((day) => drawDay(day, DayCard))}</ul>
          ) : (
            <TableBox label="Days">
              <table className="data-table [&_:is(td,th)]:px-2">
                <thead>
                  <tr>
                    <th>Date</th>
                    <th className="min-w-24">Time In</th>
                    <th className="min-w-24">Time Out</th>
                    <th className="min-w-20">Hours</th>
                    <th>Absent</th>
                    <th>Paid Leave</th>
                    <th className="min-w-32">Note</th>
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

/**
 * Loading and saving share this path. Months count from 1, so December 2026 gives
 * `year=2026&month=12`.
 */
function monthPath(employeeId: string, { year, month }: YearMonth): string {
  return `/attendance/employees/${encodeURIComponent(employeeId)}/month?year=${year}&month=${month}`;
}

/**
 * The path stays the same when only `version` grows, so the version is in the key to bring about a
 * new read. `keepPrevious` is the path, which differs for another employee or month but not for
 * another version.
 */
export function useMonthDays(employeeId: string, chosen: YearMonth, version: number) {
  const path = monthPath(employeeId, chosen);
  return useServiceData(path, { accept: asMonth, key: [version], keepPrevious: path });
}
