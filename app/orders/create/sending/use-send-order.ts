import { useState } from 'react';
import type { Estimate } from '#app/business/books/estimates.ts';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import { type CreateOrderRequest, createOrder } from '#app/business/orders/new-order.ts';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { findEntry } from '#app/foundation/ui/use-go-on.ts';
import { useBackToOrders } from '#app/orders/change-form/use-back-to-orders.ts';
import {
  convertedText,
  ESTIMATE_FAILED,
  estimatePath,
  readEstimate,
} from '#app/orders/create/estimate/use-estimate.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { findCreated } from './find-created.ts';
import { isFreeUnmeant } from './free-order.ts';
import type { OrderProblem } from './order-problems.ts';
import { samePhoneQuestion } from './same-phone.ts';

type SendOptions = {
  order: OrderEntry;
  problems: readonly OrderProblem[];
  offerCodes: readonly OfferCode[];
  body: () => CreateOrderRequest;
  /** What the order is made from, if anything. */
  estimate?: Estimate;
};

/** Checks the order and hands it in. Whatever is refused leaves all that was typed where it is. */
export function useSendOrder({ order, problems, offerCodes, body, estimate }: SendOptions) {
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
    if (isFreeUnmeant(order, offerCodes) && !(await askQuestion(FREE_QUESTION, { yes: 'Create Order' }))) return;
    if (!(await isCustomerMeant(order))) return;
    // A colleague may have made an order of it meanwhile. That one's answer is told, and nothing is sent.
    if (estimate && !(await isStillOpen(estimate))) return;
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

const FREE_QUESTION = 'This order comes to ₹0. Create it all the same?';

async function isStillOpen({ id }: Estimate): Promise<boolean> {
  const answer = await request<Estimate>(estimatePath(id), { on401: 'refuse' });
  const refusal = answer.ok ? convertedText(readEstimate(answer.body)) : failureText(answer, ESTIMATE_FAILED);
  if (refusal) showMessage(refusal);
  return refusal === '';
}

async function isCustomerMeant({ customer }: OrderEntry): Promise<boolean> {
  // A directory that can't be asked never holds up an order.
  const owners = await findCustomers(customer.phone, 'limit=8', { on401: 'refuse' });
  const question = samePhoneQuestion(customer, owners ?? []);
  return !question || askQuestion(question, { yes: 'Save the order' });
}

async function markConverted({ id, estimateNumber }: Estimate, orderId: string): Promise<void> {
  const answer = await request(`${estimatePath(id)}/converted`, { json: { orderId }, on401: 'refuse' });
  if (answer.ok) return;
  const reason = answer.message || 'network error';
  await showMessage(`Order created, but estimate ${estimateNumber} could not be marked as converted: ${reason}`);
}
