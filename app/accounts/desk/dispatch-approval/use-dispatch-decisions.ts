/*
 * Sends the decision of accounts on a dispatch to the service. Approving and rejecting both run
 * under the order's id, which is what isBusy is asked about, and both go through decideRow with
 * the order, its list and the facts from restsOn. Only a rejection carries a reason and has a
 * dialog to close.
 */
import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { PendingDispatchOrder } from './records.ts';

/** Lets goods leave the house, or sends their order back to sales. */
export function useDispatchDecisions(list: DeskList<PendingDispatchOrder>) {
  const { run, isBusy } = useBusy();

  const approve = (order: PendingDispatchOrder) =>
    run(order.id, async () => {
      // Encoding keeps an id with a slash or question mark within its own part of the path.
      const path = `/accounts/${encodeURIComponent(order.id)}/approve-dispatch`;
      await decideRow(order, list, {
        title: `Dispatch of ${order.orderNo}`,
        restsOn,
        send: () => request(path, { method: 'PATCH', on401: 'refuse' }),
      });
    });

  const reject = (order: PendingDispatchOrder, reason: string, onRejected: () => void) =>
    run(order.id, async () => {
      const path = `/accounts/${encodeURIComponent(order.id)}/reject-dispatch`;
      const { answer, hasLeft } = await decideRow(order, list, {
        title: `Dispatch rejection of ${order.orderNo}`,
        restsOn,
        send: () => request(path, { method: 'PATCH', json: { reason }, on401: 'refuse' }),
        // Closes the dialog on success only; after a refusal it stays, along with the reason typed
        // into it.
        onAnswer: ({ ok }) => ok && onRejected(),
        refused: ({ message }) => message || 'Failed to reject',
      });
      // Without an ok answer, the dialog still closes if decideRow reports that the order has
      // left.
      if (answer?.ok) showMessage('Dispatch rejected — sales agent has been notified.');
      else if (hasLeft) onRejected();
    });

  return { approve, reject, isBusy };
}

/**
 * The facts a decision is based on, as text under readable labels. Two cards, for example, become
 * "2 × Cards". Whatever should count as a basis for the decision has to be listed here.
 */
function restsOn(order: PendingDispatchOrder) {
  const { customerName, paymentType, balanceDue, codAmount, courierCharge, shippingAddress, customerAddress } = order;
  return {
    Customer: customerName,
    Address: shippingAddress || customerAddress,
    Payment: paymentType,
    Balance: formatMoney(balanceDue),
    'COD amount': formatMoney(codAmount),
    'Courier charge': formatMoney(courierCharge),
    'What leaves': (order.items ?? []).map(({ quantity, productName }) => `${quantity} × ${productName}`),
  };
}
