import { type ReactNode, useState } from 'react';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { layEdits, saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { Loading } from '#app/foundation/ui/loading.tsx';
import { useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import { asEmployee, type Employee, type LeaveBalance } from '#app/people/employees/records.ts';
import { changeFailure, sendChange } from '#app/people/employees/send-change.ts';
import { AgreementCard } from './agreement-card.tsx';
import { ApprovalBanner } from './approval-banner.tsx';
import { type EmployeeForm, fillForm, isComplete, toEmployee } from './employee-form.ts';
import { KraCard } from './kra-card.tsx';
import { LeaveCard } from './leave-card.tsx';
import { MasterRecord } from './master-record.tsx';
import { PhotoRow } from './photo-row.tsx';
import { type HrDesk, INCOMPLETE } from './use-hr-desk.ts';

/** One employee: the master record, and all that belongs to it. Draw it with the id as its key. */
export function EmployeeRecord({ id, desk, isOwner }: { id: string; desk: HrDesk; isOwner: boolean }) {
  const path = `/hr/employees/${encodeURIComponent(id)}`;
  const record = useServiceData(path, { accept: asEmployee });
  const balance = useServiceData(`${path}/leave-balance`, { accept: asBalance });
  // What is typed lies over the record, so that a reload changes only the rest.
  const [edits, setEdits] = useState<{ form: EmployeeForm; before: EmployeeForm } | null>(null);
  const { run, isBusy } = useBusy();
  const { setError } = desk;

  const employee = record.data;
  const stored = employee && fillForm(employee);
  const form = edits && stored ? layEdits(edits.form, edits.before, stored) : stored;
  const hasUnsavedChanges = JSON.stringify(form) !== JSON.stringify(stored);
  useLeaveGuard(hasUnsavedChanges, "Your changes to this employee haven't been saved yet.");
  if (!employee || !stored || !form) return record.error ? <LoadNotice load={record} /> : <Loading />;

  const reload = async () => {
    setError(null);
    await Promise.all([record.reload(), balance.reload()]);
  };
  const change = (changePath: string, options: RequestOptions) =>
    sendChange(changePath, options, { reload, onFail: setError });

  const save = async () => {
    if (!isComplete(form)) return setError(INCOMPLETE);
    const saved = await saveWhole<Employee, EmployeeForm>({
      path,
      accept: (loaded) => fillForm(asEmployee(loaded)),
      before: stored,
      edited: form,
      write: (whole) => request(path, { method: 'PUT', json: toEmployee(whole) }),
    });
    if (!saved.ok) return setError(changeFailure(saved));
    record.change((latest) => ({ ...latest, ...toEmployee(saved.whole) }));
    setEdits(null);
    await reload();
  };

  const decide = async (isApproved: boolean) => {
    if (isApproved) {
      // The service approves what it holds, which a colleague may have changed since.
      const latest = await record.reload();
      if (!latest.isSuccess || !latest.data) return;
      if (JSON.stringify(fillForm(latest.data)) !== JSON.stringify(stored)) {
        return setError('This record has been changed since you opened it. Check it, then approve it.');
      }
    }
    await change(`${path}/${isApproved ? 'approve' : 'unapprove'}`, { method: 'PUT' });
  };

  return (
    <>
      <LoadNotice load={record} />
      <ApprovalBanner
        employee={employee}
        isOwner={isOwner}
        hasUnsavedChanges={hasUnsavedChanges}
        busy={isBusy('approval')}
        onDecide={(isApproved) => run('approval', () => decide(isApproved))}
      />
      <MasterRecord
        form={form}
        onChange={(typed) => setEdits({ form: typed, before: stored })}
        plans={desk.plans.data ?? []}
        staff={desk.staff.data ?? []}
        onSave={save}
        photo={<PhotoRow path={path} photoUrl={employee.photoUrl} reload={reload} onError={setError} />}
        note={employee.masterDataApproved ? null : <ReLockNote />}
      />
      <AgreementCard
        employee={employee}
        terms={desk.terms}
        onSend={() => change(`${path}/send-agreement`, { method: 'POST' })}
      />
      <KraCard
        kras={employee.kras ?? []}
        draft={desk.newKra}
        onDraft={desk.setNewKra}
        onAdd={(json) => change(`${path}/kras`, { json })}
        onRemove={(kraId) => change(`/hr/kras/${encodeURIComponent(kraId)}`, { method: 'DELETE' })}
      />
      <LeaveCard
        entries={employee.leaveEntries ?? []}
        balance={balance.data}
        draft={desk.newLeave}
        onDraft={desk.setNewLeave}
        onAdd={(json) => change(`${path}/leaves`, { json })}
        onRemove={(leaveId) => change(`/hr/leaves/${encodeURIComponent(leaveId)}`, { method: 'DELETE' })}
      />
    </>
  );
}

function ReLockNote(): ReactNode {
  return (
    <p className="min-w-0 flex-1 text-amber-800 text-xs">
      Saving changes to pay-related fields will re-lock this record until Ivander approves it again.
    </p>
  );
}

function asBalance(body: LeaveBalance): LeaveBalance {
  if (typeof body?.balance !== 'number') throw new TypeError('The answer is no balance.');
  return body;
}
