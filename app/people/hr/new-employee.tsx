/*
 * Holds the form of an employee who isn't in the register yet and sends it as a new record. The
 * form starts from the proposed code, MasterRecord edits it, and saving checks it, converts it and
 * sends it through a sender that can compare the register with what was sent. The parent hears of
 * success through onAdded, while failures go to the desk's error display.
 */
import { useEffect, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asPlainList } from '#app/foundation/service/use-service-data.ts';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { asEmployee, type Employee } from '#app/people/employees/records.ts';
import { changeFailure } from '#app/people/employees/settle-change.ts';
import { useErrorsOf } from '#app/people/employees/use-errors-of.ts';
import { blankForm, type EmployeeForm, fillForm, isComplete, toEmployee } from './employee-form.ts';
import { MasterRecord } from './master-record.tsx';
import { type HrDesk, INCOMPLETE } from './use-hr-desk.ts';

type NewEmployeeProps = {
  /** The code that the service proposes. */
  code: string;
  desk: HrDesk;
  /** The id is missing where the service sent none. */
  onAdded: (form: EmployeeForm, id: string | undefined) => void;
};

const TITLE = 'New employee';

export function NewEmployee({ code, desk, onAdded }: NewEmployeeProps) {
  const [form, setForm] = useState(() => blankForm(code));
  // Compares with a fresh blank form holding the same code, so the proposed code alone doesn't
  // count as a change.
  useLeaveGuard(isChanged(blankForm(code), form), "The new employee hasn't been saved yet.");
  // The service has proposed the code before it.
  useEffect(() => beginAt('full-name'), []);
  const sendNew = useSendNew<Employee, ReturnType<typeof toEmployee>>({ list: REGISTER, isSent });
  const onError = useErrorsOf(form.fullName, desk.onError);

  // Ends in one of three ways: added, failed, or found to have arrived from an earlier sending,
  // which is told with the name and code of that record.
  const save = async () => {
    if (!isComplete(form)) return onError(INCOMPLETE);
    onError(null);
    const json = toEmployee(form);
    const sent = await sendNew(json, () => request<Employee | null>('/hr/employees', { json }));
    // The id may come from the row found in the register or from the answer, in that order, and
    // may be missing in both.
    if (sent.ok) onAdded(form, sent.row?.id ?? sent.body?.id);
    else if (!sent.arrived) onError(changeFailure(sent), TITLE);
    else {
      const { fullName, employeeCode } = sent.arrived;
      onError(
        `What you sent first has arrived after all: ${fullName} is in the register as ${employeeCode}. Open that record to change it.`,
        TITLE,
      );
    }
  };

  return (
    <MasterRecord
      form={form}
      onChange={(change) => setForm((latest) => ({ ...latest, ...change }))}
      plans={desk.plans.data ?? []}
      staff={desk.staff.data ?? []}
      onSave={save}
    />
  );
}

const REGISTER = { reload: () => readRows<Employee[], Employee>('/hr/employees?status=', asPlainList) };

/** The register doesn't tell all of a record. */
async function isSent({ id, employeeCode }: Employee, sent: ReturnType<typeof toEmployee>) {
  // Rules out other codes first, so that just a matching row costs a request for the full record.
  if (employeeCode !== sent.employeeCode) return false;
  const answer = await request<Employee>(`/hr/employees/${encodeURIComponent(id)}`);
  // Sends the stored record through the form and back, so both sides are compared in the same
  // shape. Undefined means that the record couldn't be read, which is different from false.
  return answer.ok ? isSame(toEmployee(fillForm(asEmployee(answer.body))), sent) : undefined;
}
