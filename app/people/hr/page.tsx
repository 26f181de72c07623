/*
 * Runs the HR screen: a register of employees that gives way to a form for a new or an existing
 * one. One place value decides which is shown, and the register's data, the notice about a just
 * added employee and the filters live beside it, so they outlast a form that closes. Opening,
 * adding and going back all work by setting a new place, and changes to employees are followed by
 * a reload of the register. Several steps wait for the service or for an answer from the user, so
 * they check whether the user has moved on before they change the place.
 */
import { ArrowLeft, BriefcaseBusiness, Plus } from 'lucide-react';
import { useEffect, useState } from 'react';
import { PoliciesWidget } from '#app/foundation/policies/policies-widget.tsx';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { OWNER_EMAIL } from '#app/foundation/settings.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { ErrorBox } from '#app/foundation/ui/error-box.tsx';
import { ListOrForm } from '#app/foundation/ui/lists/list-or-form.tsx';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { watchWaiting } from '#app/foundation/ui/page/gone-on.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { LoadNotice } from '#app/people/employees/load-notice.tsx';
import type { Employee } from '#app/people/employees/records.ts';
import { settleChange } from '#app/people/employees/settle-change.ts';
import { StaffOnly } from '#app/people/employees/staff-only.tsx';
import { AddedNotice } from './added-notice.tsx';
import type { EmployeeForm } from './employee-form.ts';
import { PlansSection } from './plans-section.tsx';
import { type ApprovalFilter, Register, RegisterFilters } from './register.tsx';
import { TermsSection } from './terms-section.tsx';
import { useHrDesk } from './use-hr-desk.ts';

/**
 * Imported when first needed, as is the record below, so the register doesn't wait for the code of
 * the forms.
 */
const NewEmployee = late(async () => (await import('./new-employee.tsx')).NewEmployee);
const EmployeeRecord = late(async () => (await import('./employee-record.tsx')).EmployeeRecord);

/**
 * Hr sits inside StaffOnly because it needs the user that StaffOnly hands over, and its hooks,
 * which load the HR data, don't run before that.
 */
export default function HrPage() {
  return (
    <DashboardShell>
      <StaffOnly refusal="HR is restricted to admin/accounts.">{(user) => <Hr user={user} />}</StaffOnly>
    </DashboardShell>
  );
}

/** What the screen shows: the register, a new employee with the proposed code, or the one with this id. */
type Place = { mode: 'list' } | { mode: 'create'; code: string } | { mode: 'edit'; id: string };

function Hr({ user }: { user: StoredUser }) {
  useStackedTables();
  const desk = useHrDesk();
  const [place, setPlace] = useState<Place>({ mode: 'list' });
  // Part of the request's address, so another status loads another register. The approval filter
  // below isn't sent; it is applied by Register to the rows already loaded.
  const [status, setStatus] = useState('ACTIVE');
  const [approval, setApproval] = useState<ApprovalFilter>('');
  // Kept here and not in the form, because the form goes away as soon as the employee is added. It
  // stays until the user puts it off, and its id can be missing.
  const [added, setAdded] = useState<{ id?: string; form: EmployeeForm } | null>(null);
  const { run, isBusy } = useBusy();
  // With the first status the address is /hr/employees?status=ACTIVE. URLSearchParams does the
  // escaping.
  const register = useServiceData(`/hr/employees?${new URLSearchParams({ status })}`, {
    accept: asPlainList<Employee>,
  });
  // The two addresses must be equal letter for letter. The result is handed on to the record and
  // isn't used for anything else here.
  const isOwner = OWNER_EMAIL !== '' && user.email === OWNER_EMAIL;

  // Taken out of the load so that the effect depends on this function and not on the whole load.
  // Each move sets a new place object, so the effect runs again on going from one form straight to
  // another.
  const { reloadIfOld: reloadStaff } = desk.staff;
  useEffect(() => {
    // The login that an administrator was asked for may be there by now.
    if (place.mode !== 'list') reloadStaff();
  }, [place, reloadStaff]);

  // The register may have changed while a form was open, so going back also reloads it.
  const showList = () => {
    setPlace({ mode: 'list' });
    register.reload();
  };
  // Asks for a code before the form opens, since NewEmployee reads it once for its starting form.
  // If the request fails, the form opens all the same with an empty code for the user to fill in.
  const startNew = async () => {
    // Has to be taken before the request. If the user has gone elsewhere by the time the answer
    // comes, the place is left alone.
    const isAwaited = watchWaiting();
    const answer = await request<{ code?: string } | null>('/hr/employees/next-code');
    if (isAwaited()) setPlace({ mode: 'create', code: (answer.ok && answer.body?.code) || '' });
  };
  // The question comes before run, so the row isn't marked busy while the user is still deciding,
  // and a refusal sends nothing.
  const remove = async ({ id, fullName }: Employee) => {
    const question = `Delete ${fullName}? This removes their KRAs, leave ledger, and attendance history too. This can't be undone.`;
    if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
    // Lets the request find out from a fresh register whether the employee is gone, for when its
    // own answer doesn't tell.
    const wasDone = async () => hasGone(await register.reload(), id);
    // The employee's id is the busy key, and Register gets isBusy as isDeleting, so rows can tell
    // their own deletion from another's. The key "new" belongs to the button for a new employee.
    await run(id, async () => {
      const answer = await request(`/hr/employees/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone });
      // Puts the employee's name before the message, since several deletions can run at once. Null
      // passes through as null, so clearing the error still works.
      const onError = (sentence: string | null) =>
        desk.onError(sentence && `${fullName}: ${sentence}`, 'Delete employee');
      await settleChange(answer, { reload: register.reload, onError });
    });
  };

  // The error box and the notice stand above both the register and the forms, so they stay in view
  // when the place changes. The key on EmployeeRecord makes React build it anew for another id, so
  // nothing typed for one employee is carried over to the next.
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <PoliciesWidget moduleTag="HR" />
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div className="min-w-0 flex-1 basis-56">
          <h1 className="flex items-center gap-2 font-semibold text-xl">
            <BriefcaseBusiness className="size-5 shrink-0 text-slate-500" aria-hidden /> HR — Employee Master
          </h1>
          <p className="text-slate-500 phone:text-xs">
            Registration, KRA/responsibilities, leave ledger — the source Salary &amp; Attendance read from.
          </p>
        </div>
        {place.mode !== 'list' && (
          <Button boxes="unused" data-way-back onClick={async () => (await mayLeave('Discard changes')) && showList()}>
            <ArrowLeft className="size-4" aria-hidden /> Back to list
          </Button>
        )}
        {/* It stays, so that it has the focus again when its form has gone. */}
        <Button
          hidden={place.mode !== 'list'}
          boxes="unused"
          tone="primary"
          busy={isBusy('new')}
          onClick={() => run('new', startNew)}
        >
          <Plus className="size-4" aria-hidden /> New Employee
        </Button>
      </header>
      <ErrorBox>{desk.error}</ErrorBox>
      {added && <AddedNotice employee={added.form} staff={desk.staff.data ?? []} onLater={() => setAdded(null)} />}
      <TermsSection terms={desk.terms} onError={desk.onError} />
      <PlansSection plans={desk.plans} onError={desk.onError} />
      <ListOrForm
        form={
          place.mode !== 'list' && (
            <div className="flex flex-col gap-4 phone:gap-3">
              <FailedLoad loads={{ 'the incentive plans': desk.plans, 'the logins': desk.staff }} />
              {place.mode === 'create' ? (
                <NewEmployee
                  code={place.code}
                  desk={desk}
                  onAdded={(form, id) => {
                    // Set before the place changes, with the form as it was sent, so the notice
                    // can show the new employee without loading the record.
                    setAdded({ id, form });
                    register.reload();
                    // Who has gone on to another record meanwhile isn't called back.
                    setPlace((latest) => (latest !== place ? latest : id ? { mode: 'edit', id } : { mode: 'list' }));
                  }}
                />
              ) : (
                // Who is back at the register before the save has ended sees there what was saved.
                <EmployeeRecord
                  key={place.id}
                  id={place.id}
                  desk={desk}
                  isOwner={isOwner}
                  onSaved={(form) => {
                    // Updates the notice when the saved record is the one it tells of. For another
                    // employee, or with no notice open, the state stays as it was.
                    setAdded((latest) => (latest?.id === place.id ? { ...latest, form } : latest));
                    register.reload();
                  }}
                />
              )}
            </div>
          )
        }
      >
        <RegisterFilters status={status} onStatus={setStatus} approval={approval} onApproval={setApproval} />
        <LoadNotice load={register} />
        {register.isLoading && <Loading />}
        {register.data && (
          <Register
            employees={register.data}
            approval={approval}
            isDeleting={isBusy}
            onOpen={(id) => {
              // The error box is shared by all places, so an old message would otherwise stand
              // above the record being opened.
              desk.onError(null);
              setPlace({ mode: 'edit', id });
            }}
            onDelete={remove}
          />
        )}
      </ListOrForm>
    </div>
  );
}
