import type { Estimate } from '#app/business/books/estimates.ts';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import { createOrder } from '#app/business/orders/new-order.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import {
  convertedText,
  ESTIMATE_FAILED,
  estimatePath,
  readEstimate,
} from '#app/orders/create/estimate/use-estimate.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { findCreated } from './find-created.ts';
import { isFreeUnmeant } from './free-order.ts';
import { type BodyContext, orderBody } from './order-body.ts';
import { samePhoneQuestion } from './same-phone.ts';

export type FinishedOrder = {
  order: OrderEntry;
  /** What its lines are made from. */
  context: BodyContext;
  /** What the order is made from, if anything. */
  estimate?: Estimate;
};

const FREE_QUESTION = 'This order comes to ₹0. Create it all the same?';

/** Sends an order in which nothing is missing. Tells whether it was created; otherwise the person was told why not. */
export async function handIn({ order, context, estimate }: FinishedOrder): Promise<boolean> {
  if (isFreeUnmeant(order, context.offerCodes) && !(await askQuestion(FREE_QUESTION, { yes: 'Create Order' })))
    return false;
  if (!(await isCustomerMeant(order))) return false;
  if (estimate && !(await isStillOpen(estimate))) return false;
  const answer = await createOrder(orderBody(order, context));
  const orderId = answer.ok ? answer.body : answer.isLost ? await findCreated(order, answer) : null;
  if (orderId === null) {
    if (!answer.ok && !answer.isLost) showMessage(failureText(answer, 'Failed'));
    return false;
  }
  if (estimate) await markConverted(estimate, orderId);
  return true;
}

async function isCustomerMeant({ customer }: OrderEntry): Promise<boolean> {
  // A directory that can't be asked never holds up an order.
  const owners = await findCustomers(customer.phone, 'limit=8', { on401: 'refuse' });
  const question = samePhoneQuestion(customer, owners ?? []);
  return !question || askQuestion(question, { yes: 'Save the order' });
}

/** A colleague may have made an order of it meanwhile. */
async function isStillOpen(estimate: Estimate): Promise<boolean> {
  const answer = await readLatest(estimate);
  const refusal = answer.ok ? convertedText(readEstimate(answer.body)) : failureText(answer, ESTIMATE_FAILED);
  if (refusal) showMessage(refusal);
  return refusal === '';
}

const readLatest = ({ id }: Estimate) => request<Estimate>(estimatePath(id), { on401: 'refuse' });

async function markConverted(estimate: Estimate, orderId: string): Promise<void> {
  const answer = await request(`${estimatePath(estimate.id)}/converted`, {
    json: { orderId },
    on401: 'refuse',
    wasDone: async () => {
      const stored = await readLatest(estimate);
      return stored.ok && convertedText(readEstimate(stored.body)) !== '';
    },
  });
  if (answer.ok) return;
  const reason = answer.message || 'network error';
  await showMessage(
    `Order created, but estimate ${estimate.estimateNumber} could not be marked as converted: ${reason}`,
  );
}
