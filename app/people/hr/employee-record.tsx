/*
 * Loads one employee and keeps the page about them in step with the service. EmployeeRecord waits
 * for the record and then mounts OpenRecord, which holds the edited form and hands the cards their
 * data and actions. Saves, removals and sent agreements are settled by settleChange, which is
 * given a joint reload of record and balance; approval goes through decideRow instead. Approving,
 * removing and sending also bring a wasDone check, which reads the record again to tell whether
 * the change took hold.
 */
import { type ReactNode, useRef } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { askToSendAgain } from '#app/foundation/service/send-once.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { type ServiceLoad, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import { asEmployee, type Employee, type LeaveBalance } from '#app/people/employees/records.ts';
import { changeFailure, settleChange } from '#app/people/employees/settle-change.ts';
import { useErrorsOf } from '#app/people/employees/use-errors-of.ts';
import { AgreementCard } from './agreement-card.tsx';
import { ApprovalBanner } from './approval-banner.tsx';
import { type EmployeeForm, fillForm, isComplete, payrollFacts, toEmployee } from './employee-form.ts';
import { KraCard } from './kra-card.tsx';
import { LeaveCard } from './leave-card.tsx';
import { MasterRecord } from './master-record.tsx';
import { PhotoRow } from './photo-row.tsx';
import { type HrDesk, INCOMPLETE } from './use-hr-desk.ts';

type EmployeeRecordProps = { id: string; desk: HrDesk; isOwner: boolean; onSaved: (form: EmployeeForm) => void };

/** One employee: the master record, and all that belongs to it. Draw it with the id as its key. */
export function EmployeeRecord({ id, ...rest }: EmployeeRecordProps) {
  const path = `/hr/employees/${encodeURIComponent(id)}`;
  const record = useServiceData(path, { accept: asEmployee });
  const balance = useServiceData(`${path}/leave-balance`, { accept: asBalance });
  // The form is first filled when OpenRecord mounts, so that waits for data. An error alone
  // doesn't close an open record: while data is there, OpenRecord shows the notice above the form.
  if (!record.data) return record.error ? <LoadNotice load={record} /> : <Loading />;
  return <OpenRecord path={path} record={record} employee={record.data} balance={balance} {...rest} />;
}

type OpenRecordProps = Omit<EmployeeRecordProps, 'id'> & {
  path: string;
  record: ReturnType<typeof useServiceData<Employee>>;
  employee: Employee;
  balance: ServiceLoad<LeaveBalance>;
};

function OpenRecord({ path, record, employee, balance, desk, isOwner, onSaved }: OpenRecordProps) {
  const edit = useEdit<Employee, EmployeeForm>(fillForm(employee), {
    path,
    find: (loaded) => fillForm(asEmployee(loaded)),
    write: (whole) => request(path, { method: 'PUT', json: toEmployee(whole) }),
    unsaved: "Your changes to this employee haven't been saved yet.",
  });
  const { run, isBusy } = useBusy();
  const onError = useErrorsOf(employee.fullName, desk.onError);
  // Until these lists have loaded they are empty, and payrollFacts then names plans and logins by
  // their ids.
  const plans = desk.plans.data ?? [];
  const staff = desk.staff.data ?? [];
  // The balance is a separate answer that a reload of the record doesn't bring, so both are read
  // again.
  const around = { reload: () => Promise.all([record.reload(), balance.reload()]), onError };

  const save = async () => {
    if (!isComplete(edit.form)) return onError(INCOMPLETE);
    const saved = await edit.save();
    if (saved.ok) {
      // Merged over the latest record, because the form has no KRAs, leave entries, photo or
      // approval; a plain replacement would lose them.
      record.change((latest) => ({ ...latest, ...toEmployee(saved.whole) }));
      onSaved(saved.whole);
    }
    // The edit is dropped only when settleChange gives a truthy result, so until then what was
    // typed stays in the boxes.
    if (await settleChange(saved, { ...around, what: 'Master record' })) edit.drop();
  };

  const decide = async (isApproved: boolean) => {
    // The record is handed over as a list of one. Without data it stays undefined, which is not
    // the same as an empty list.
    const reload = async () => {
      const { data, isSuccess } = await record.reload();
      return { data: data && [data], isSuccess };
    };
    // The service approves what it holds, which a colleague may have changed a moment ago.
    const { answer } = await decideRow(
      employee,
      { reload, reloadIfOld: reload },
      {
        title: `Payroll approval of ${employee.fullName}`,
        // Only what bears on pay counts here: a new base salary is among these facts, a new postal
        // address isn't.
        restsOn: (latest) => payrollFacts(latest, plans, staff),
        send: () =>
          request(`${path}/${isApproved ? 'approve' : 'unapprove'}`, {
            method: 'PUT',
            // Compared with the state asked for, so one check serves both approving and revoking.
            wasDone: async () => (await record.reload()).data?.masterDataApproved === isApproved,
          }),
        // It stands in the error box.
        refused: () => '',
      },
    );
    // With no answer at all, the error box is left as it is.
    if (answer) onError(answer.ok ? null : changeFailure(answer), 'Payroll approval');
  };

  const remove = async (place: 'kras' | 'leaves', id: string) => {
    const wasDone = async () => {
      const { data, isSuccess } = await record.reload();
      // The entry is looked for in the list it was removed from. isSuccess goes along, so that a
      // failed reload can be told from a list that has lost the entry.
      return hasGone({ data: place === 'kras' ? data?.kras : data?.leaveEntries, isSuccess }, id);
    };
    const answer = await request(`/hr/${place}/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone });
    await settleChange(answer, { ...around, what: place === 'kras' ? 'KRA & Responsibilities' : 'Leave Ledger' });
  };

  /** A link may have gone out though no answer came. */
  const isDoubtful = useRef(false);
  const agreement = { ...around, what: 'HR agreement' };
  const sendAgreement = async () => {
    const wasDone = async () => {
      const { data, isSuccess } = await record.reload();
      // A different sent time is the sign: null before and a time now, or one time replaced by
      // another on a re-send. A failed reload proves nothing and counts as not sent.
      return isSuccess && data?.agreementSentAt !== employee.agreementSentAt;
    };
    // After a lost answer, the next click first looks whether the link went out, and asks before
    // it may be sent twice.
    if (isDoubtful.current) {
      if (await wasDone()) {
        isDoubtful.current = false;
        return settleChange({ ok: true }, agreement);
      }
      // The doubt stays set here, so a later click starts with the same check.
      if ((await askToSendAgain()) === 'unsure') return;
    }
    const answer = await request(`${path}/send-agreement`, { method: 'POST', wasDone });
    // Only a lost answer leaves a doubt; after any other failure the next click sends without
    // asking.
    isDoubtful.current = !answer.ok && answer.isLost;
    await settleChange(answer, agreement);
  };

  return (
    <>
      <LoadNotice load={record} />
      <ApprovalBanner
        employee={employee}
        isOwner={isOwner}
        hasUnsavedChanges={edit.isChanged}
        busy={isBusy('approval')}
        onDecide={(isApproved) => run('approval', () => decide(isApproved))}
      />
      <MasterRecord
        form={edit.form}
        onChange={edit.change}
        plans={plans}
        staff={staff}
        onSave={save}
        photo={<PhotoRow path={path} photoUrl={employee.photoUrl} reload={record.reload} onError={onError} />}
        note={employee.masterDataApproved ? null : <ReLockNote />}
      />
      <AgreementCard employee={employee} typedEmail={edit.form.email} terms={desk.terms} onSend={sendAgreement} />
      <KraCard
        path={`${path}/kras`}
        record={record}
        kras={employee.kras ?? []}
        onRemove={(id) => remove('kras', id)}
        {...around}
      />
      <LeaveCard
        path={`${path}/leaves`}
        record={record}
        entries={employee.leaveEntries ?? []}
        balance={balance.data}
        onRemove={(id) => remove('leaves', id)}
        {...around}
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
  // A balance of 0 passes, since the type is tested and not the value; an answer without a body is
  // refused as well.
  if (typeof body?.balance !== 'number') throw new TypeError('The answer is no balance.');
  return readPlain(body);
}
