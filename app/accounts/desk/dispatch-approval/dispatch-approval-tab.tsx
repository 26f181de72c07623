/*
 * Loads the orders that wait for dispatch approval and shows each on a folding card. An approval
 * goes from the card straight to the decisions hook, while a rejection first opens a dialog that
 * asks for the reason. Both decisions work on the same list that feeds the cards. Busy state is
 * asked for by order id, so the card and the dialog of one order agree on it.
 */
import { Listed } from '#app/accounts/desk/listed.tsx';
import { ReasonDialog, subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { useDeskList } from '#app/accounts/desk/use-desk-list.ts';
import { useToldLoad } from '#app/accounts/desk/use-told-load.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DispatchCard } from './dispatch-card.tsx';
import { type PendingDispatchOrder, readPendingDispatch } from './records.ts';
import { useDispatchDecisions } from './use-dispatch-decisions.ts';

/** What sales wants to send, each order on a card that lets it go or sends it back. */
export function DispatchApprovalTab({ desk, isOpen }: { desk: Desk; isOpen: boolean }) {
  const dispatches = useDeskList<PendingDispatchOrder>('/accounts/pending-dispatch', {
    read: readPendingDispatch,
    area: 'Dispatch approvals',
    isOpen,
  });
  // The count is undefined until there is data, which keeps "not loaded" apart from an empty
  // list's 0.
  useToldLoad(desk, 'dispatch', dispatches, dispatches.data?.length);
  const { approve, reject, isBusy } = useDispatchDecisions(dispatches);
  // One id for the whole list instead of a flag on each card: opening a card folds the one that
  // was open, and null means that all are folded.
  const [openId, setOpenId] = useListView<string | null>('dispatch', null);
  const rejecting = useOpenDialog<PendingDispatchOrder>();
  // The dialog exists only while an order is held here. Its close function is handed on to reject,
  // which calls it once the outcome is known, so sending alone doesn't close the dialog.
  const rejected = rejecting.subject;
  return (
    <>
      <Listed list={dispatches} what="the dispatches" empty="No dispatch orders pending approval">
        {(orders) => (
          <ul className="flex flex-col gap-3">
            {orders.map((order) => (
              <Boundary key={order.id} what={order.orderNo} around={(note) => <li>{note}</li>}>
                <DispatchCard
                  order={order}
                  isOpen={order.id === openId}
                  onToggle={() => setOpenId(order.id === openId ? null : order.id)}
                  isBusy={isBusy(order.id)}
                  onApprove={() => approve(order)}
                  onReject={() => rejecting.open(order)}
                />
              </Boundary>
            ))}
          </ul>
        )}
      </Listed>
      {rejected && (
        <ReasonDialog
          title="Reject Dispatch"
          subject={subjectOf(rejected)}
          text="Sends the order back to Approved status, before dispatch. The sales agent will be notified with your reason."
          placeholder="Enter rejection reason..."
          action="Reject Dispatch"
          busyText="Rejecting..."
          blankText="Please enter a reason"
          busy={isBusy(rejected.id)}
          onSend={(reason) => reject(rejected, reason, rejecting.close)}
          onClose={rejecting.close}
        />
      )}
    </>
  );
}
