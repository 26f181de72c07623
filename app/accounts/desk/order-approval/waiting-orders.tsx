/*
 * Draws the orders of `desk.orders` as cards, and below them a dialog that asks for a reason to
 * override or to reject. The rows pass through `useDecidedRows` first and `useGrowingList` second,
 * and the cards are drawn from what the latter shows. A press on a card goes to `decisions`. When
 * that sets `overridden` or `rejected`, the matching dialog appears, and its reason goes back to
 * `decisions` together with the same order.
 */
import { TriangleAlert } from 'lucide-react';
import { Listed } from '#app/accounts/desk/listed.tsx';
import { ReasonDialog, subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { OrderCard } from './order-card.tsx';
import type { PendingApprovalOrder } from './records.ts';
import { useOrderDecisions } from './use-order-decisions.ts';

/**
 * One array for all renders. An inline `[]` would be a new object each time, and a hook that
 * compares its input by identity would see a change where there is none.
 */
const NONE: PendingApprovalOrder[] = [];

type WaitingOrdersProps = { desk: Desk; editing: ReceiptEditing; isSuperAdmin: boolean };

/** The orders that wait for approval, the dialogs about them included. */
export function WaitingOrders({ desk, editing, isSuperAdmin }: WaitingOrdersProps) {
  // `orders.data` may still be missing. The list below is then handed on with its data missing
  // too, instead of an empty array, so that "not there yet" doesn't look like "No orders pending
  // approval".
  const { orders } = desk;
  const isCompact = useCompactLayout();
  // From here on `decided.rows` stands in for `orders.data`: it is what gets listed, and `markOf`
  // gives each list item the props that belong to its row.
  const decided = useDecidedRows(orders.data ?? NONE);
  // Takes `decided.keep`, so the rows have to be set up before the decisions.
  const decisions = useOrderDecisions(desk, decided.keep);
  // `isBusy` is asked with an order's id, so a decision on one order doesn't make the buttons of
  // the others busy. A card and the dialog about it ask with the same id and agree.
  const { overridden, rejected, isBusy } = decisions;
  // `shown` feeds the cards, while `Listed` gets the whole of `decided.rows`. `end` belongs to the
  // empty element after the list, which stays in place even when `Listed` draws no cards.
  const { shown, end } = useGrowingList(decided.rows, '', 10);
  // The `<li>` is outside the `Boundary`, so whatever the boundary draws for an order is still a
  // valid child of the list.
  return (
    <>
      <Listed
        list={{ ...orders, data: orders.data && [...decided.rows] }}
        what="the orders"
        empty="No orders pending approval"
      >
        {() => (
          <ul className="flex flex-col gap-4">
            {shown.map((order) => (
              <li key={order.id} {...decided.markOf(order.id)}>
                <Boundary what={order.orderNo}>
                  <OrderCard
                    order={order}
                    isSaving={editing.isSaving}
                    onEditReceipt={editing.open}
                    isSuperAdmin={isSuperAdmin}
                    isCompact={isCompact}
                    isBusy={isBusy(order.id)}
                    onApprove={decisions.approve}
                    onReject={decisions.askForRejection}
                  />
                </Boundary>
              </li>
            ))}
          </ul>
        )}
      </Listed>
      <div ref={end} />
      {overridden && (
        <ReasonDialog
          title={
            <span className="flex items-center gap-2">
              <TriangleAlert className="size-5 text-amber-600" aria-hidden />
              Override &amp; Approve
            </span>
          }
          subject={subjectOf(overridden)}
          text="This order has items with missing cost or below-minimum margin (e.g. free stickers, combo discount). Enter a reason to approve anyway — it will be logged for audit."
          placeholder="e.g. Free stickers given as goodwill gift / Combo discount approved by Ivander"
          action="Override & Approve"
          busyText="Approving..."
          busy={isBusy(overridden.id)}
          onSend={(reason) => decisions.override(overridden, reason)}
          onClose={decisions.closeOverride}
        />
      )}
      {rejected && (
        <ReasonDialog
          title="Reject Order"
          subject={subjectOf(rejected)}
          placeholder="Enter rejection reason..."
          action="Reject Order"
          busyText="Rejecting..."
          blankText="Please enter a rejection reason"
          busy={isBusy(rejected.id)}
          onSend={(reason) => decisions.reject(rejected, reason)}
          onClose={decisions.closeRejection}
        />
      )}
    </>
  );
}
