/*
 * Tells that an employee was just added and offers to send the app invite, taking the phone number
 * from the saved form and the email from the linked login.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { AppInviteButton } from '#app/frame/get-app/app-invite-button.tsx';
import { mobileApp } from '#app/frame/get-app/mobile-app.ts';
import type { TaskUser } from '#app/people/tasks/use-task-users.ts';
import type { EmployeeForm } from './employee-form.ts';

type AddedNoticeProps = {
  /** As saved last: a login may be linked since. */
  employee: EmployeeForm;
  staff: readonly TaskUser[];
  onLater: () => void;
};

export function AddedNotice({ employee: { fullName, mobileNumber, userId }, staff, onLater }: AddedNoticeProps) {
  // Without a match, as when no login is linked, this is undefined and the invite button gets no
  // email.
  const login = staff.find(({ id }) => id === userId);
  return (
    <Notice
      tone="success"
      actions={
        <>
          <AppInviteButton name={fullName} phone={mobileNumber} email={login?.email} />
          <Button small onClick={onLater}>
            Later
          </Button>
        </>
      }
    >
      <b>{fullName}</b> was added. Send them the {mobileApp.name} app so they can make calls from their phone.
    </Notice>
  );
}
