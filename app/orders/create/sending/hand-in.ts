import type { Estimate } from '#app/business/books/estimates.ts';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import { type CreateOrderRequest, createOrder } from '#app/business/orders/new-order.ts';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { type Answer, type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { HELD_BACK, sendOnce, type Tries } from '#app/foundation/service/send-once.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { offerAgain } from '#app/foundation/ui/messages/offer-again.ts';
import {
  convertedText,
  ESTIMATE_FAILED,
  estimatePath,
  readEstimate,
} from '#app/orders/create/estimate/use-estimate.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import { askForConverted } from './find-converted.ts';
import { orderListTells } from './find-created.ts';
import { type OtherOrders, readOrders } from './find-order.ts';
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

/** What was sent of the order on the page, and may have arrived. */
export type OrderTries = Tries<CreateOrderRequest, string> & { others: OtherOrders };

const FREE_QUESTION = 'This order comes to ₹0. Create it all the same?';

const NO_ANSWER: FailedAnswer = { ...HELD_BACK, isLost: true };

/**
 * Sends an order in which nothing is missing, once: after a lost answer it first looks for what was sent. Tells whether
 * one is done with the page; otherwise the person was told why not.
 */
export async function handIn(finished: FinishedOrder, tries: OrderTries): Promise<boolean> {
  const { order, context, estimate } = finished;
  const body = orderBody(order, context);
  const answer = await sendOnce(tries, orderListTells(tries.others), body, async () => {
    if (!(await isMeant(finished))) return HELD_BACK;
    if (estimate) {
      const known = await askForConverted(estimate, order, context.catalogue, tries.others);
      if (known) return { ok: true, status: 200, body: known.id };
      if (known === undefined || !(await isStillOpen(estimate))) return HELD_BACK;
    }
    // The phone may end the app before this page has led on, and keeps the order with its doubt.
    tries.doubtful = { sent: body, before: indiaToday(), lost: NO_ANSWER };
    const created = await createOrder(body);
    if (!created.ok) tries.doubtful = undefined;
    return created;
  });
  if (answer.ok) {
    await markConverted(estimate, answer.body ?? answer.row?.id ?? '');
    return true;
  }
  if (answer.arrived) {
    await markConverted(estimate, answer.arrived.id);
    return leavesChanges(answer.arrived);
  }
  // Whoever has left the page can't tell otherwise what it is about.
  const title = `Order of ${order.customer.name}`;
  if (answer !== HELD_BACK) showMessage(failureText(answer, 'Failed'), { title });
  return false;
}

/** The first try counts, and what was typed since stays for as long as the person wants it. */
function leavesChanges({ orderNo }: OrderListRow): Promise<boolean> {
  return askQuestion(
    `What you have changed since hasn't been sent. Change ${orderNo} in the order list: from here it would become another order.`,
    { title: `${orderNo} is saved as you first sent it`, yes: 'Go to the orders', no: 'Stay here' },
  );
}

async function isMeant({ order, context }: FinishedOrder): Promise<boolean> {
  if (isFreeUnmeant(order, context.offerCodes) && !(await askQuestion(FREE_QUESTION, { yes: 'Create Order' })))
    return false;
  return isCustomerMeant(order);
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

async function markConverted(estimate: Estimate | undefined, orderId: string): Promise<void> {
  if (!estimate) return;
  const mark = async (): Promise<Answer<unknown>> => {
    const answer = await request(`${estimatePath(estimate.id)}/converted`, {
      json: { orderId },
      on401: 'refuse',
      wasDone: async () => (await findBecome(estimate, orderId)) === 'this order',
    });
    if (answer.ok || answer.isLost) return answer;
    // An earlier try may have arrived, or a colleague has made an order of it at the same moment.
    const become = await findBecome(estimate, orderId);
    if (!become) return answer;
    if (become !== 'this order') showMessage(`${become} Yours is created too: cancel one of them.`);
    return { ok: true, status: 200, body: null };
  };
  const told = `Order created, but estimate ${estimate.estimateNumber} could not be marked as converted`;
  await offerAgain(await mark(), mark, (_, { message }) => `${told}: ${message || 'network error'}`);
}

/** What an estimate has become: this order, or another one, in words; nothing where that isn't known. */
async function findBecome(estimate: Estimate, orderId: string): Promise<string | undefined> {
  const answer = await readLatest(estimate);
  if (!answer.ok) return undefined;
  const stored = readEstimate(answer.body);
  if (!stored.convertedOrderNumber) return undefined;
  const { data } = await readOrders(stored.convertedOrderNumber);
  const order = data?.find(({ orderNo }) => orderNo === stored.convertedOrderNumber);
  return order?.id === orderId ? 'this order' : order && convertedText(stored);
}
