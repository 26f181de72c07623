import { createOrder } from '#app/business/orders/new-order.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { type Parcel, parcelBody, prepaidCharge } from './parcel.ts';

const BOOKED = 'Parcel booked. It will now go through Accounts approval and Dispatch, same as a regular order.';

type Booking = {
  /** Null when the answer got lost: the list of parcels tells. */
  isBooked: boolean | null;
  /** What to tell whoever booked it. */
  message: string;
};

/** Books a parcel, and records what was paid for the courier in advance. */
export async function bookParcel(parcel: Parcel): Promise<Booking> {
  const order = await createOrder(parcelBody(parcel));
  if (!order.ok) {
    return { isBooked: order.isLost ? null : false, message: failureText(order, 'Failed to book parcel') };
  }
  // The parcel stands, whatever becomes of the receipt: booked once more it would leave twice.
  const problem = await recordCharge(order.body, parcel);
  return { isBooked: true, message: problem ? `${BOOKED}\n\n${problem}` : BOOKED };
}

/** Gives what is wrong with the receipt of a prepaid charge, if anything. */
async function recordCharge(orderId: string, parcel: Parcel): Promise<string> {
  const amount = prepaidCharge(parcel);
  if (amount <= 0) return '';
  const path = `/orders/${encodeURIComponent(orderId)}/payments`;
  const { paymentMethod: method, paymentAccountId } = parcel;
  const notes = 'Parcel Booking — courier charge collected prepaid';
  const answer = await request(path, { json: { amount, method, paymentAccountId, notes }, on401: 'refuse' });
  if (answer.ok) return '';
  const payment = `the payment of ${formatMoney(amount)} for the courier`;
  if (!answer.isLost)
    return `But ${payment} wasn't recorded${reasonOf(answer)}\nAdd it to the order in the order list.`;
  if (await hasPayment(path)) return '';
  return `But the server didn't say whether ${payment} was recorded.\nLook at the order in the order list before you add it.`;
}

/** A new order has no other payment than the one just sent. */
async function hasPayment(path: string): Promise<boolean> {
  const answer = await request<object[] | null>(path, { on401: 'refuse' });
  return answer.ok && readRecords(answer.body).length > 0;
}

function reasonOf({ message }: FailedAnswer): string {
  return message ? `: ${message}` : '.';
}
