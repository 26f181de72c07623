/*
 * Lets an administrator choose who must approve orders before they leave a step, and previews the
 * result. A choice goes through setApproval, which makes the config that onChange receives; the
 * section keeps no state, so the preview follows the draft once it comes back as a new phase.
 */
import { ShieldCheck } from 'lucide-react';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { ApprovalChoice } from '#app/order-pipe/flow/add/approval-choice.tsx';
import { setApproval } from '#app/order-pipe/flow/changes/change-pipe.ts';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import type { CustomPhase, PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { approverLabel } from '#app/order-pipe/records/vocabulary.ts';

type ApprovalSectionProps = { phase: CustomPhase; draft: PipeConfig; onChange: (config: PipeConfig) => void };

/** Whether orders leave the step by an approval, with what its card will look like then. */
export function ApprovalSection({ phase: { id, approvalRole }, draft, onChange }: ApprovalSectionProps) {
  // No approval is undefined in the phase but null for ApprovalChoice, hence the conversion. The
  // two buttons in the preview are mere spans with a button's look, hidden from screen readers
  // because they can't be pressed. Admins are added to the sentence unless the role is ADMIN,
  // which would name them twice.
  return (
    <SheetSection
      title="Approval before moving on"
      hint="Works like Accounts approving payment or dispatch. Orders wait here until someone approves them."
    >
      <ApprovalChoice approver={approvalRole ?? null} onChange={(role) => onChange(setApproval(draft, id, role))} />
      {approvalRole !== undefined && (
        <div className="flex flex-col gap-2 rounded-lg bg-slate-100 p-3 text-xs">
          <p className="flex items-center gap-1.5 font-medium text-slate-800">
            <ShieldCheck className="size-4 shrink-0 text-indigo-700" aria-hidden />
            On the order card, {approverLabel(approvalRole)}
            {approvalRole !== 'ADMIN' && ' and Admins'} see:
          </p>
          <div aria-hidden className="flex gap-2">
            <span className={buttonLook('primary', true)}>Approve</span>
            <span className={buttonLook('plain', true)}>Send back</span>
          </div>
          <p>
            Approve moves the order on, with an optional note. Send back needs a reason and returns it to an earlier
            step. Both are saved with who and when.
          </p>
        </div>
      )}
    </SheetSection>
  );
}
