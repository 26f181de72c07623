import { type CreateOrderRequest, createOrder } from '#app/business/orders/new-order.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import type { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { type Parcel, parcelBody, prepaidCharge } from './parcel.ts';
import type { BookedParcel } from './use-parcel-loads.ts';

const BOOKED = 'Parcel booked. It will now go through Accounts approval and Dispatch, same as a regular order.';

type Booking = {
  /** Null when the answer got lost: the list of parcels tells. */
  isBooked: boolean | null;
  /** What to tell whoever booked it. */
  message: string;
};

type SendParcel = ReturnType<typeof useSendNew<BookedParcel, CreateOrderRequest>>;

/** Books a parcel, also after a lost answer only once, and records what was paid for the courier in advance. */
export async function bookParcel(parcel: Parcel, sendNew: SendParcel): Promise<Booking> {
  const body = parcelBody(parcel);
  const order = await sendNew(body, () => createOrder(body));
  if (!order.ok) {
    if (!order.arrived) {
      return { isBooked: order.isLost ? null : false, message: failureText(order, 'Failed to book parcel') };
    }
    const { orderNo } = order.arrived;
    const unpaid = prepaidCharge(parcel) > 0 ? ', nor was the payment for the courier recorded' : '';
    const message = `Your first try has arrived as ${orderNo}. What you have changed since wasn't sent${unpaid}: see to it in the order list.`;
    return { isBooked: null, message };
  }
  // The parcel stands, whatever becomes of the receipt: booked once more it would leave twice.
  const problem = await recordCharge(order.body ?? order.row?.id ?? '', parcel);
  return { isBooked: true, message: problem ? `${BOOKED}\n\n${problem}` : BOOKED };
}

/** The list names no goods. */
export function isBookingOf(booked: BookedParcel, { customer, courierCharge, parcelPaymentType }: CreateOrderRequest) {
  return (
    lastTenDigits(booked.customerPhone) === customer.phone &&
    (booked.courierCharge ?? 0) === (courierCharge ?? 0) &&
    booked.paymentType === parcelPaymentType
  );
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
