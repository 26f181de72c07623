/*
 * Shows whether a record is approved for payroll and, to the owner alone, a button that turns the
 * approval over. Everything comes in through props: the banner keeps no state, and a click only
 * passes the wanted outcome to onDecide. Others see the same status with a line telling them who
 * may decide.
 */
import { Check, CircleCheck, TriangleAlert } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Employee } from '#app/people/employees/records.ts';

type ApprovalBannerProps = {
  employee: Employee;
  isOwner: boolean;
  /** What stands in the form isn't what would be approved. */
  hasUnsavedChanges: boolean;
  busy: boolean;
  /**
   * Gets the state that is wanted, not the present one: true from a pending record, false from an
   * approved one.
   */
  onDecide: (isApproved: boolean) => void;
};

/** Whether the owner has approved the record for payroll, and how he does it. */
export function ApprovalBanner({ employee, isOwner, hasUnsavedChanges, busy, onDecide }: ApprovalBannerProps) {
  // Unsaved changes hold back approving only; an approved record can be revoked while the form is
  // changed.
  const { masterDataApproved: isApproved, approvedAt } = employee;
  const Glyph = isApproved ? CircleCheck : TriangleAlert;
  // Where this is an empty text, the line ends at "Approved for payroll" without an "on".
  const approvalDay = formatDate(approvedAt, 'day month year');
  return (
    <div
      className={classNames(
        'flex flex-wrap items-center gap-3 rounded-xl border px-4 py-3 phone:px-3',
        isApproved ? 'border-green-200 bg-green-50 text-green-900' : 'border-amber-200 bg-amber-50 text-amber-900',
      )}
    >
      <p className="flex min-w-0 flex-1 basis-64 items-start gap-2 font-medium">
        <Glyph className="mt-0.5 size-4 shrink-0" aria-hidden />
        {isApproved
          ? `Approved for payroll${approvalDay && ` on ${approvalDay}`}`
          : "Pending Ivander's approval — salary can't be generated until approved"}
      </p>
      {!isOwner && <p className="text-sm">Only Ivander can approve/revoke.</p>}
      {isOwner && !isApproved && hasUnsavedChanges && <p className="text-sm">Save your changes first.</p>}
      {isOwner && (
        <Button
          tone="own"
          busy={busy}
          disabled={!isApproved && hasUnsavedChanges}
          onClick={() => onDecide(!isApproved)}
          className={
            isApproved ? 'bg-slate-600 text-white hover:bg-slate-700' : 'bg-green-700 text-white hover:bg-green-800'
          }
        >
          <Check className="size-4" aria-hidden />
          {isApproved ? 'Revoke Approval' : 'Approve for Payroll'}
        </Button>
      )}
    </div>
  );
}
