import { type CreateOrderRequest, createOrder } from '#app/business/orders/new-order.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import type { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { type Parcel, parcelBody, prepaidCharge } from './parcel.ts';
import { type BookedParcel, goodsText } from './use-parcel-loads.ts';

const BOOKED = 'Parcel booked. It will now go through Accounts approval and Dispatch, same as a regular order.';

type Booking = {
  /** Null when the answer got lost: the list of parcels tells. */
  isBooked: boolean | null;
  /** What to tell whoever booked it. */
  message: string;
};

export type SentParcel = { body: CreateOrderRequest; goods: string };

type SendParcel = ReturnType<typeof useSendNew<BookedParcel, SentParcel>>;

/** Books a parcel, also after a lost answer only once, and records what was paid for the courier in advance. */
export async function bookParcel(parcel: Parcel, sendNew: SendParcel): Promise<Booking> {
  const body = parcelBody(parcel);
  const goods = parcel.lines.map(({ product, quantity }) => ({ productName: product?.name ?? '', quantity }));
  const order = await sendNew({ body, goods: goodsText(goods) }, () => createOrder(body));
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

/** A colleague may have booked something else for the same customer. */
export function isBookingOf(booked: BookedParcel, { body, goods }: SentParcel): boolean | string {
  const isAlike =
    lastTenDigits(booked.customerPhone) === body.customer.phone &&
    (booked.courierCharge ?? 0) === (body.courierCharge ?? 0) &&
    booked.paymentType === body.parcelPaymentType;
  if (!isAlike || booked.goods !== undefined) return isAlike && booked.goods === goods;
  return `Parcel ${booked.orderNo} to ${booked.customerName} has just been booked. Is it yours?`;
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
