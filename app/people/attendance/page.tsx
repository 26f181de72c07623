/*
 * Shows the attendance page to staff and owns the state that its cards share: the chosen employee
 * and month, the unsaved edits, the begun leaves and a version that counts changes. The import and
 * holiday cards raise the version, on which the loads of the month depend. Edits and leaves live
 * here because the month sheet is made anew for each employee and month. The warnings on leaving
 * and the list of refusals are derived from them at each drawing.
 */
import { CalendarClock } from 'lucide-react';
import { useState } from 'react';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { ErrorBox } from '#app/foundation/ui/error-box.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import { monthOfDay, type YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import { StaffOnly } from '#app/people/employees/staff-only.tsx';
import { usePageErrors } from '#app/people/employees/use-errors-of.ts';
import { ChoiceCard } from './choice-card.tsx';
import { HolidaysCard } from './holidays-card.tsx';
import { ImportCard } from './import-card.tsx';
import { type DayEdits, MonthSheet } from './month-sheet.tsx';
import { asSessions } from './records.ts';
import { isImported, nameMonth, refusalText, unsavedText } from './rules.ts';
import { isBegun, NEW_LEAVE, type NewLeave } from './salary-card.tsx';

const TABS = [
  { id: 'grid', label: 'Monthly Grid' },
  { id: 'holidays', label: 'Holidays & Extra Leaves' },
] as const;

/**
 * The child is a function, so `Attendance` and its loads start only when `StaffOnly` calls it.
 */
export default function AttendancePage() {
  return (
    <DashboardShell>
      <StaffOnly refusal="Attendance management is restricted to admin/accounts.">{() => <Attendance />}</StaffOnly>
    </DashboardShell>
  );
}

function Attendance() {
  useStackedTables();
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('grid');
  const { error, onError } = usePageErrors('Attendance');
  const [pickedId, setPickedId] = useState('');
  // Worked out once, by India's day; a page left open past the month's end keeps its month.
  const [chosen, setChosen] = useState<YearMonth>(() => monthOfDay(indiaToday()));
  const [version, setVersion] = useState(0);
  const [edits, setEdits] = useState<DayEdits>({});
  // By employee alone, so a begun leave stays when the month is changed.
  const [leaves, setLeaves] = useState<Readonly<Record<string, NewLeave>>>({});
  const employees = useServiceData('/hr/employees?status=ACTIVE', { accept: asPlainList<Employee> });
  const sessions = useServiceData('/attendance/import-sessions', { accept: asSessions });
  // Covers all edits, not just those of the month shown. Until the list of employees is there,
  // names read "An employee".
  const unsaved = unsavedText(Object.values(edits), employees.data ?? []);
  const refusals = refusalText(Object.values(edits), employees.data ?? []);
  useLeaveGuard(unsaved !== '', unsaved);
  useLeaveGuard(Object.values(leaves).some(isBegun), "The leave that you began hasn't been saved yet.");

  // Before anyone is picked, the first employee of the list is shown. It stays empty while there
  // is no list, and then no sheet is drawn.
  const employeeId = pickedId || employees.data?.[0]?.id || '';
  // Counts from the latest value, so two changes in a row give 0, 1, 2; adding to the `version` of
  // one drawing would give 1 twice.
  const refreshMonth = () => setVersion((latest) => latest + 1);

  // The tabs' contents are hidden, not removed, so a chosen file is still there after a look at
  // the holidays.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <h1 className="flex items-center gap-2 font-semibold text-xl">
          <CalendarClock className="size-5 shrink-0 text-slate-500" aria-hidden /> Attendance
        </h1>
        <p className="text-slate-500 phone:text-xs">
          Import the in/out machine's monthly report, then fill in any blanks the thumb reader missed.
        </p>
      </header>
      <Tabs label="Attendance" tabs={TABS} active={tab} onChange={setTab}>
        <ErrorBox>{[error, refusals].filter(Boolean).join('\n')}</ErrorBox>
        <div hidden={tab !== 'grid'} className="flex flex-col gap-4 phone:gap-3">
          <ImportCard sessions={sessions} onChanged={refreshMonth} onError={onError} />
          <LoadNotice load={employees} />
          <ChoiceCard
            employees={employees.data ?? []}
            employeeId={employeeId}
            onEmployee={(id) => {
              // Clears the error of the former choice. Refusals stay, as they come from the edits.
              onError(null);
              setPickedId(id);
            }}
            chosen={chosen}
            onMonth={(month) => {
              onError(null);
              setChosen(month);
            }}
            isImported={sessions.data && isImported(sessions.data, chosen)}
            version={version}
            onError={onError}
          />
          {employeeId && (
            <MonthSheet
              key={`${employeeId} ${chosen.year} ${chosen.month}`}
              name={nameMonth(employeeId, chosen, employees.data ?? [])}
              employeeId={employeeId}
              employee={employees.data?.find(({ id }) => id === employeeId)}
              {...chosen}
              version={version}
              edits={edits}
              onEdits={setEdits}
              leave={leaves[employeeId] ?? NEW_LEAVE}
              onLeave={(leave) => setLeaves((all) => ({ ...all, [employeeId]: leave }))}
              onError={onError}
            />
          )}
        </div>
        <div hidden={tab !== 'holidays'}>
          <HolidaysCard isOpen={tab === 'holidays'} onChanged={refreshMonth} onError={onError} />
        </div>
      </Tabs>
    </div>
  );
}
