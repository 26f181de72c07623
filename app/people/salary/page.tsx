/*
 * Shows what a login earns: base salary, attendance-based salary and verified commission sheets.
 * An administrator can pick any listed login; others see their own. Salary holds the choice of
 * person, the month, the opened sheets and the error, while Earnings loads everything for one
 * login. Earnings is keyed by the login's id, so a change of person starts it afresh, and whatever
 * should outlast that change has to live in Salary.
 */
import { Wallet } from 'lucide-react';
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { ErrorBox } from '#app/foundation/ui/error-box.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import type { YearMonth } from '#app/people/employees/month-boxes.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import type { OnError } from '#app/people/employees/settle-change.ts';
import { useErrorsOf, usePageErrors } from '#app/people/employees/use-errors-of.ts';
import { useTaskUsers } from '#app/people/tasks/use-task-users.ts';
import { AttendanceSalary, useSalaryMonth } from './attendance-salary.tsx';
import { BaseSalary } from './base-salary.tsx';
import { MyProductRatesCard } from './my-product-rates.tsx';
import { asSalary, asSheets } from './records.ts';
import { VerifiedSheets } from './verified-sheets.tsx';

export default function SalaryPage() {
  // Nothing is drawn inside the frame until the user is known, so Salary can take its first choice
  // from the user's id.
  const user = useSessionUser();
  return <DashboardShell>{user && <Salary user={user} />}</DashboardShell>;
}

function Salary({ user }: { user: StoredUser }) {
  useStackedTables();
  const isAdmin = user.role === 'ADMIN';
  // Begins with the own login, which for anybody but an administrator also stays the choice, as no
  // box is drawn to change it.
  const [chosenId, setChosenId] = useState(user.id);
  const { error, onError } = usePageErrors('Salary & Commission');
  // Kept here and not in Earnings, so the same month stays chosen while an administrator goes from
  // person to person.
  const [chosenMonth, setChosenMonth] = useSalaryMonth();
  // Each toggle builds a new set, since React would ignore the same set changed in place. With "a"
  // open, toggling "b" gives "a" and "b", and toggling "a" then leaves "b".
  const [openKeys, setOpenKeys] = useState<ReadonlySet<string>>(new Set());
  // The hook has to run for everybody, so the list is switched off by a flag for those who can't
  // choose.
  const staff = useTaskUsers({ enabled: isAdmin });
  // The own login has its own "(you)" option at the top and would otherwise be listed twice.
  const others = (staff.data ?? []).filter(({ id }) => id !== user.id);
  // The own login isn't among the others, so choosing it falls through to the session's user.
  const person = others.find(({ id }) => id === chosenId) ?? user;

  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <h1 className="flex items-center gap-2 font-semibold text-xl">
          <Wallet className="size-5 shrink-0 text-slate-500" aria-hidden /> Salary &amp; Commission
        </h1>
        <p className="text-slate-500 phone:text-xs">
          {isAdmin
            ? "View and manage every employee's base salary and verified commission history."
            : 'Your verified monthly commission sheets and base salary.'}
        </p>
      </header>
      <ErrorBox>{error}</ErrorBox>
      {isAdmin && (
        <section className="rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
          <Field label="Employee" className="max-w-sm">
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box"
                value={chosenId}
                options={[
                  { value: user.id, label: `${user.fullName || 'Me'} (you)` },
                  ...others.map(({ id, fullName, role }) => ({ value: id, label: `${fullName} — ${role}` })),
                ]}
                onChange={async (id) => {
                  // Picking the same person again asks nothing. For another one the question about
                  // unsaved input must be answered first, because the new key throws away the form
                  // of the person shown so far.
                  if (id === chosenId || !(await mayLeave('Discard'))) return;
                  // Clears the message, which belonged to the person being left.
                  onError(null);
                  setChosenId(id);
                }}
              />
            )}
          </Field>
          <LoadNotice load={staff} />
        </section>
      )}
      {chosenId && (
        <Earnings
          key={chosenId}
          userId={chosenId}
          person={person}
          isAdmin={isAdmin}
          month={chosenMonth}
          onMonth={setChosenMonth}
          openKeys={openKeys}
          onToggle={(key) =>
            setOpenKeys((keys) => new Set(keys.has(key) ? [...keys].filter((other) => other !== key) : [...keys, key]))
          }
          onError={onError}
        />
      )}
    </div>
  );
}

type EarningsProps = {
  userId: string;
  /** What is known of the login before its salary has come. */
  person: { fullName: string; role: string };
  /**
   * Decides whether the base salary can be edited. The own product rates are shown only without
   * it, since they belong to the signed-in login and not to the one chosen.
   */
  isAdmin: boolean;
  month: YearMonth;
  onMonth: (month: YearMonth) => void;
  openKeys: ReadonlySet<string>;
  onToggle: (key: string) => void;
  onError: OnError;
};

/** All that one login earns. */
function Earnings(props: EarningsProps) {
  const { userId, person, isAdmin, month, onMonth, openKeys, onToggle } = props;
  // Ties the errors of this part to the name of the person they concern.
  const onError = useErrorsOf(person.fullName, props.onError);
  // Keeps the id within one segment of the path: "a/b" would become "a%2Fb" and not two segments.
  const id = encodeURIComponent(userId);
  // Used both to read the salary and, in BaseSalary, to write it.
  const path = `/cost-table/sales-agents/${id}/salary`;
  // Raised by one when BaseSalary reports a save and handed to the attendance salary, which is
  // worked out anew from the changed amount.
  const [version, setVersion] = useState(0);
  const salary = useServiceData(path, { accept: asSalary });
  const sheets = useServiceData(`/cost-table/sales-agents/${id}/verified-sheets`, {
    accept: asSheets,
  });
  // Only failures of the service itself are reported below: a status of 503 shows a notice, a 404
  // stays quiet, and an error without a status counts as 500 and is shown. Without an employee the
  // attendance part is left out.
  const employee = useServiceData<Employee | null>(`/hr/employees/by-user/${id}`);
  const { salesAgentCategory, fullName = person.fullName, role = person.role } = salary.data ?? {};
  // A refusal is how the service says that nobody in the register has this login.
  const hasFailed = employee.error !== null && (employee.error.status ?? 500) >= 500;
  return (
    <>
      <LoadNotice load={salary} />
      <section className="flex flex-wrap items-center justify-between gap-4 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
        <div className="min-w-0">
          <p className="text-slate-500 text-xs">Employee</p>
          <p className="break-words font-semibold text-lg">{fullName}</p>
          <p className="text-slate-600">
            {role}
            {salesAgentCategory && ` · Category ${salesAgentCategory}`}
          </p>
        </div>
        <BaseSalary
          path={path}
          salary={salary}
          canEdit={isAdmin}
          onSaved={() => setVersion(version + 1)}
          onError={onError}
        />
      </section>
      {!isAdmin && <MyProductRatesCard />}
      {hasFailed && <LoadNotice load={employee} />}
      {employee.data?.id && (
        <AttendanceSalary employeeId={employee.data.id} chosen={month} onMonth={onMonth} version={version} />
      )}
      <VerifiedSheets sheets={sheets} openKeys={openKeys} onToggle={onToggle} />
    </>
  );
}
