import { useState } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import { type CreateOrderRequest, createOrder } from '#app/business/orders/new-order.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { findEntry } from '#app/foundation/ui/use-go-on.ts';
import { useBackToOrders } from '#app/orders/change-form/use-back-to-orders.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { findCreated } from './find-created.ts';
import type { OrderProblem } from './order-problems.ts';
import { samePhoneQuestion } from './same-phone.ts';

type SendOptions = {
  order: OrderEntry;
  problems: readonly OrderProblem[];
  body: () => CreateOrderRequest;
  /** What the order is made from, if anything. */
  estimate?: Estimate;
};

/** Checks the order and hands it in. Whatever is refused leaves all that was typed where it is. */
export function useSendOrder({ order, problems, body, estimate }: SendOptions) {
  const [wasChecked, setWasChecked] = useState(false);
  const goBack = useBackToOrders();

  const send = async () => {
    setWasChecked(true);
    const [problem] = problems;
    if (problem) {
      // The message gives the focus back to the box that mends it.
      findEntry(problem.entry)?.focus();
      showMessage(problem.message);
      return;
    }
    if (!(await isCustomerMeant(order))) return;
    const answer = await createOrder(body());
    const orderId = answer.ok ? answer.body : answer.isLost ? await findCreated(order, answer) : null;
    if (orderId === null) {
      if (!answer.ok && !answer.isLost) showMessage(failureText(answer, 'Failed'));
      return;
    }
    if (estimate) await markConverted(estimate, orderId);
    await goBack();
  };

  return { send, wasChecked };
}

async function isCustomerMeant({ customer }: OrderEntry): Promise<boolean> {
  // A directory that can't be asked never holds up an order.
  const owners = await findCustomers(customer.phone, 'limit=8', { on401: 'refuse' });
  const question = samePhoneQuestion(customer, owners ?? []);
  return !question || askQuestion(question, { yes: 'Save the order' });
}

async function markConverted({ id, estimateNumber }: Estimate, orderId: string): Promise<void> {
  const path = `/billing/estimates/${encodeURIComponent(id)}/converted`;
  const answer = await request(path, { json: { orderId }, on401: 'refuse' });
  if (answer.ok) return;
  const reason = answer.message || 'network error';
  await showMessage(`Order created, but estimate ${estimateNumber} could not be marked as converted: ${reason}`);
}
