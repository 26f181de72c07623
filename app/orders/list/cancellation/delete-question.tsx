import { useEffect, useEffectEvent, useRef } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { deleteOrder } from './delete-order.ts';

type DeleteQuestionProps = {
  order: OrderListRow;
  onClose: () => void;
  /** The order is gone, or isn't as it was: reload the list. */
  onChanged: () => void;
};

/** Removes a test order, or one that accounts hasn't approved yet, after a plain question. */
export function DeleteQuestion({ order, onClose, onChanged }: DeleteQuestionProps): null {
  const remove = useEffectEvent(async () => {
    const question = `Delete order ${order.orderNo}? Cannot be undone.`;
    const isMeant = await askQuestion(question, { yes: 'Delete', danger: true });
    const answer = isMeant && (await deleteOrder(order)).answer;
    onClose();
    if (isMeant) onChanged();
    if (!answer) return;
    if (answer.ok) showMessage('Order deleted!');
    else showFailure(answer, 'Delete failed', order.orderNo);
  });
  const isAsked = useRef(false);
  useEffect(() => {
    if (!isAsked.current) remove();
    isAsked.current = true;
  }, []);
  return null;
}
