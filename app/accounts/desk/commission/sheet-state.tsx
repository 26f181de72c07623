/*
 * Draws up to two notices about a commission sheet: its verification, and its payment once it is
 * verified. Nothing is kept here: `decisions` does the writing and the waiting, and the texts
 * change when another `sheet` comes in through the props. Verifying, unverifying and marking as
 * unpaid start from the button itself. Marking as paid takes a step more: `lookForPayout` reloads
 * the sheet and sets the payout to look for, and only `markPaid` with a transaction records it.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { CommissionSheet } from './records.ts';
import type { SheetChoice } from './use-commission.ts';
import type { SheetDecisions } from './use-sheet-decisions.ts';

type SheetStateProps = {
  /**
   * The sheet as the person sees it. `verify` and `markUnpaid` take it as `seen` and compare its
   * total, verification and payment with the stored one before they write.
   */
  sheet: CommissionSheet;
  /**
   * Also picks the busy state: it is kept by a path made of agent and month, so saving another
   * sheet leaves these buttons free.
   */
  choice: SheetChoice;
  decisions: SheetDecisions;
  isAdmin: boolean;
};

/** Whether a sheet is verified, and then whether the agent has the money. */
export function SheetState({ sheet, choice, decisions, isAdmin }: SheetStateProps) {
  // Null until the sheet is verified. The payment is part of it, so an unverified sheet has no
  // second notice.
  const { verification } = sheet;
  return (
    <>
      <Notice
        // Its text has a sign of its own.
        className="[&>div>svg]:hidden"
        tone={verification ? 'success' : 'warning'}
        actions={
          isAdmin && (
            <Button
              small
              busy={decisions.isVerifying(choice)}
              busyText="Saving..."
              onClick={() => decisions.verify(choice, sheet)}
            >
              {verification ? 'Unverify' : 'Verify'}
            </Button>
          )
        }
      >
        <strong className="font-semibold">{verification ? '✓ Verified' : '⚠ Not Verified'}</strong>
        {verification
          ? ` by ${verification.verifiedBy} on ${formatDate(verification.verifiedAt, 'day month year')}`
          : ' This commission sheet has not been verified yet'}
      </Notice>
      {verification && (
        <Notice
          tone={verification.paid ? 'success' : 'info'}
          actions={
            isAdmin && (
              <Button
                small
                busy={decisions.isPaying(choice)}
                busyText="Saving..."
                onClick={() =>
                  verification.paid ? decisions.markUnpaid(choice, sheet) : decisions.lookForPayout(choice)
                }
              >
                {verification.paid ? 'Mark as Unpaid' : 'Mark as Paid'}
              </Button>
            )
          }
        >
          {verification.paid ? (
            <>
              <strong className="font-semibold">Paid</strong>
              {verification.paidTransactions.map(({ id, description, amount, txnDate }) => (
                <p key={id}>{[description, formatMoney(amount), formatDate(txnDate, 'day month year')].join(' · ')}</p>
              ))}
            </>
          ) : (
            `Not marked as paid yet — total payable ${formatMoney(sheet.totalPayable)}`
          )}
        </Notice>
      )}
    </>
  );
}
