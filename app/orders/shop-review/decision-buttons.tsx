/*
 * Offers the approval or rejection of an order, depending on its status and on whether the user
 * may decide. Approving sends the collected decisions at once, while rejecting first swaps the
 * buttons for a form that asks for a reason. The choices and the reason live in the decisions
 * passed in, and the requests go through the sending object, so only the open or closed state of
 * the form is kept here.
 */
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Decisions } from './use-decisions.ts';
import type { SendDecision } from './use-send-decision.ts';

type DecisionButtonsProps = {
  status: string;
  mayDecide: boolean;
  decisions: Decisions;
  sending: SendDecision;
};

/** What can be done with an order in its state, by who is signed in. */
export function DecisionButtons({ status, mayDecide, decisions, sending }: DecisionButtonsProps) {
  const [isRejecting, setIsRejecting] = useState(false);
  const { isBusy, approve } = sending;
  const isNew = status === 'NEW';
  if (isNew && !mayDecide) return <p className="text-slate-600">Only Admin and Accounts can approve or reject.</p>;
  // Past this line the user may decide and the order is NEW or CANCELLED. An approved or rejected
  // order shows nothing, and a cancelled one can be rejected but not approved.
  if (!mayDecide || (!isNew && status !== 'CANCELLED')) return null;
  if (isRejecting) {
    return <RejectForm isNew={isNew} onClose={() => setIsRejecting(false)} {...{ decisions, sending }} />;
  }
  return (
    <div className="flex flex-wrap gap-2 phone:flex-col">
      {isNew && (
        <Button tone="primary" busy={isBusy} busyText="Working…" onClick={() => approve(decisions.approval())}>
          Approve &amp; Create Order
        </Button>
      )}
      <Button disabled={isBusy} onClick={() => setIsRejecting(true)}>
        {isNew ? 'Reject' : 'Reject (move out of inbox)'}
      </Button>
    </div>
  );
}

type RejectFormProps = Pick<DecisionButtonsProps, 'decisions' | 'sending'> & { isNew: boolean; onClose: () => void };

/**
 * The reason is held by the decisions and not by this form, so unmounting the form on Cancel
 * doesn't by itself discard what was typed.
 */
function RejectForm({ isNew, decisions: { reason, setReason }, sending, onClose }: RejectFormProps) {
  return (
    <div ref={showWhole} className="flex max-w-xl flex-col gap-2">
      <textarea
        // Opened to be written in.
        // biome-ignore lint/a11y/noAutofocus: it comes with the press that asks for it.
        autoFocus
        aria-label="Reason"
        placeholder={isNew ? 'Reason for rejecting (required)' : 'Reason (required)'}
        rows={3}
        value={reason}
        onChange={({ target }) => setReason(target.value)}
        className="field-box"
      />
      <div className="flex flex-wrap gap-2">
        <Button tone="danger" busy={sending.isBusy} onClick={() => sending.reject(reason, onClose)}>
          Confirm Reject
        </Button>
        {isNew && (
          <Button disabled={sending.isBusy} onClick={onClose}>
            Cancel
          </Button>
        )}
      </div>
    </div>
  );
}

/** It opens at the end of the page, where its buttons would stand below the window. */
function showWhole(form: HTMLElement | null): void {
  // React passes null when the form goes away, hence the optional call. The function stands
  // outside the component so that the ref stays the same between renders; an inline one would run,
  // and could scroll, at each key typed. With 'nearest' a form that is already in full view
  // doesn't move.
  form?.scrollIntoView({ block: 'nearest' });
}
