/*
 * Draws a coloured note on who must act next for an order that waits at a dispatch step, with its
 * look and its text chosen by the step.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { NextStep } from './status-log.ts';

/**
 * Typed over NextStep, so a new step won't compile until it has colours here. The texts below have
 * no such check: a step without a branch of its own would give an empty box.
 */
const LOOKS: Record<NextStep, string> = {
  'accounts-approve': 'border-amber-200 bg-amber-50 text-amber-900',
  'dispatch-books': 'border-blue-200 bg-blue-50 text-blue-900',
  'submit-for-approval': 'border-orange-200 bg-orange-50 text-orange-900',
};

export function NextStepNote({ step }: { step: NextStep }) {
  return (
    <p className={classNames('rounded-lg border px-3 py-2 text-sm', LOOKS[step])}>
      {step === 'accounts-approve' && (
        <>
          Submitted for dispatch — waiting on <strong>Accounts → Dispatch Approval</strong> to approve before this can
          be booked.
        </>
      )}
      {step === 'dispatch-books' && (
        <>
          Approved and ready — next step is for the <strong>Dispatch</strong> team to open the Dispatch page and
          book/ship it. The tag stays "Ready for Dispatch" until that actually happens.
        </>
      )}
      {step === 'submit-for-approval' && (
        <>
          Not yet submitted for dispatch approval — select this order in the <strong>Ready for Dispatch</strong> tab,
          fill in courier/COD details and submit, then Accounts must approve it before Dispatch can book it.
        </>
      )}
    </p>
  );
}
