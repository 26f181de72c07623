/*
 * Deletes an order once its number has been typed out. Whether the text matches is worked out on
 * every render and guards both the button and the handler. The check of the row and the sending
 * are left to deleteOrder, whose two results are used apart: isGone decides about closing, answer
 * about the message.
 */
import { useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { codeText } from '#app/business/orders/vocabularies.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { deleteOrder } from './delete-order.ts';

type ForceDeleteDialogProps = {
  order: OrderListRow;
  onClose: () => void;
  /** The order is gone, or isn't as it was: reload the list. */
  onChanged: () => void;
};

/** Removes an order that accounts has approved already, with all that was recorded for it. */
export function ForceDeleteDialog({ order, onClose, onChanged }: ForceDeleteDialogProps) {
  const [typed, setTyped] = useState('');
  // Blanks around the number are forgiven, as pasting often brings them, but the case of letters
  // counts: "AB-12 " matches AB-12 and "ab-12" doesn't.
  const isConfirmed = typed.trim() === order.orderNo;

  const remove = async () => {
    // The button is disabled in this state too; the test here keeps the rule for any other way of
    // submitting.
    if (!isConfirmed) return;
    // A null answer means that nothing was sent, and isGone can still be true then, if somebody
    // else deleted the order first.
    const { answer, isGone } = await deleteOrder(order);
    if (isGone) onClose();
    // Runs after a failure as well, since the row may be out of date whatever the answer was.
    onChanged();
    // deleteOrder sent nothing and the person has been told why, so a message here would be a
    // second one.
    if (!answer) return;
    showMessage(answer.ok ? 'Order deleted.' : failureText(answer, 'Delete failed'), { title: order.orderNo });
  };

  return (
    <Dialog
      title={`Force delete order ${order.orderNo}?`}
      danger
      onClose={onClose}
      onSubmit={remove}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="danger" disabled={!isConfirmed}>
            Delete permanently
          </Button>
        </>
      }
    >
      <p>
        This order is past Pending Approval (currently <strong>{codeText(order.status)}</strong>). Deleting it
        permanently removes its items, payments, invoices, production and dispatch records, and status history. This
        cannot be undone.
      </p>
      <Field
        label={
          <>
            Type the order number <strong>{order.orderNo}</strong> to confirm:
          </>
        }
      >
        {(box) => (
          <input
            {...box}
            className="field-box"
            placeholder={order.orderNo}
            autoComplete="off"
            value={typed}
            onChange={({ target }) => setTyped(target.value)}
          />
        )}
      </Field>
    </Dialog>
  );
}
