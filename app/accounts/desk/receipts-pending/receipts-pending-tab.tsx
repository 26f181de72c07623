/*
 * Lists the receipts that wait for accounts, as cards or as a table, and opens the dialogs to
 * match or reject one. The rows pass through `useLeavingRows`, which keeps a decided receipt for a
 * moment, and then through `useGrowingList`, which gives the part to draw. Count and total are
 * taken from the desk's own data instead. Each dialog is open as long as its `useOpenDialog` has a
 * subject, and all decisions go through one `useReceiptDecisions`, so rows and dialogs agree on
 * what is busy.
 */
import { Listed } from '#app/accounts/desk/listed.tsx';
import { ReasonDialog, subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { sumMoney } from '#app/accounts/records/sum-money.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { useLeavingRows } from '#app/foundation/ui/presses/use-leaving-rows.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { MatchDialog } from './match-dialog.tsx';
import { ReceiptActions } from './receipt-actions.tsx';
import { ReceiptCards } from './receipt-cards.tsx';
import { ReceiptTable } from './receipt-table.tsx';
import { ReferenceBox, referenceOf, useTypedReferences } from './reference-box.tsx';
import { useReceiptDecisions } from './use-receipt-decisions.ts';

/**
 * One array for all renders: a new [] each time would look like changed data to the hooks.
 */
const NONE: ReceiptRow[] = [];

/** The money that agents say has come in, until accounts has found it. */
export function ReceiptsPendingTab({ desk, editing }: { desk: Desk; editing: ReceiptEditing }) {
  const decisions = useReceiptDecisions(desk);
  const { isBusy } = decisions;
  useTypedReferences(desk.receipts.data);
  // Keeps the receipt as it was when pressed. `matched` falls back to it once the receipt has left
  // the list, so the dialog doesn't vanish in the middle of its work.
  const matching = useOpenDialog<ReceiptRow>();
  const rejecting = useOpenDialog<ReceiptRow>();
  const { isCompact, lookSwitch } = useCompactSwitch();
  // The rows may be more than the desk's data, by those that are just leaving.
  const { rows, markOf } = useLeavingRows(desk.receipts.data ?? NONE, '', ({ id }) => id);
  const { shown, end } = useGrowingList(rows, '', 50);
  // It may be corrected while the dialog is open, which then looks for the new sum.
  const matched = desk.receipts.data?.find(({ id }) => id === matching.subject?.id) ?? matching.subject;
  const { subject: rejected } = rejecting;

  // Made once here for both looks, so that switching between them changes only the layout.
  const parts = {
    reference: (receipt: ReceiptRow) => <ReferenceBox receipt={receipt} />,
    actions: (receipt: ReceiptRow) => (
      <ReceiptActions
        isBusy={isBusy(receipt.id)}
        isSaving={editing.isSaving(receipt.id)}
        onEdit={() => editing.open(receipt)}
        onMatch={() => matching.open(receipt)}
        onReject={() => rejecting.open(receipt)}
      />
    ),
  };
  // `Listed` gets the rows with the leaving ones, so the last receipt can still be seen leaving
  // before the list counts as empty. While there is no data it stays missing, which is not the
  // same as an empty list.
  return (
    <>
      <Listed
        list={{ ...desk.receipts, data: desk.receipts.data && [...rows] }}
        what="the receipts"
        empty="No receipts pending verification"
      >
        {() => {
          // Without the leaving rows and not cut to the part that is drawn: with 120 pending, of
          // which 50 are shown, and one just decided, it says 119 receipts and sums these.
          const receipts = desk.receipts.data ?? NONE;
          const count = `${formatNumber(receipts.length)} receipts`;
          const total = {
            label: `Total Pending (${count})`,
            amount: formatMoney(sumMoney(receipts.map(({ amount }) => amount))),
          };
          return (
            <div className="flex flex-col gap-3">
              {lookSwitch && (
                <div className="flex items-center justify-between gap-3">
                  <span className="text-slate-600">{count}</span>
                  {lookSwitch}
                </div>
              )}
              {isCompact ? (
                <ReceiptCards receipts={shown} markOf={markOf} end={end} total={total} parts={parts} />
              ) : (
                <ReceiptTable receipts={shown} markOf={markOf} end={end} total={total} parts={parts} />
              )}
            </div>
          );
        }}
      </Listed>
      {matched && (
        <MatchDialog
          key={matched.id}
          receipt={matched}
          accounts={desk.accounts}
          decisions={decisions}
          onVerifyByHand={() => {
            // Closed first, so that whatever the decision has to ask or tell doesn't stand over
            // this dialog.
            matching.close();
            // The reference is read at the moment of the press, not when the dialog was opened.
            decisions.verifyByHand(matched, referenceOf(matched));
          }}
          onClose={matching.close}
        />
      )}
      {rejected && (
        <ReasonDialog
          title="Reject Payment Receipt"
          subject={`${subjectOf(rejected)} · ${formatMoney(rejected.amount)}`}
          text="The sales agent will be notified with this reason."
          placeholder="Enter rejection reason..."
          action="Reject Receipt"
          busyText="Rejecting..."
          blankText="Enter rejection reason"
          busy={isBusy(rejected.id)}
          onSend={(reason) => decisions.reject(rejected, reason, rejecting.close)}
          onClose={rejecting.close}
        />
      )}
    </>
  );
}
