import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import type { Employee } from '#app/people/employees/records.ts';
import { changeFailure } from '#app/people/employees/send-change.ts';
import { blankForm, type EmployeeForm, isComplete, toEmployee } from './employee-form.ts';
import { MasterRecord } from './master-record.tsx';
import { type HrDesk, INCOMPLETE } from './use-hr-desk.ts';

type NewEmployeeProps = {
  /** The code that the service proposes. */
  code: string;
  desk: HrDesk;
  /** The id is missing where the service sent none. */
  onAdded: (form: EmployeeForm, id: string | undefined) => void;
};

export function NewEmployee({ code, desk, onAdded }: NewEmployeeProps) {
  const [form, setForm] = useState(() => blankForm(code));
  const isChanged = JSON.stringify(form) !== JSON.stringify(blankForm(code));
  useLeaveGuard(isChanged, "The new employee hasn't been saved yet.");

  const save = async () => {
    if (!isComplete(form)) return desk.setError(INCOMPLETE);
    desk.setError(null);
    const answer = await request<Employee | null>('/hr/employees', { json: toEmployee(form) });
    if (answer.ok) onAdded(form, answer.body?.id);
    else desk.setError(changeFailure(answer));
  };

  return (
    <MasterRecord
      form={form}
      onChange={setForm}
      plans={desk.plans.data ?? []}
      staff={desk.staff.data ?? []}
      onSave={save}
    />
  );
}
