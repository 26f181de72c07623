import { createOrder } from '#app/business/orders/new-order.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { type Parcel, parcelBody, prepaidCharge } from './parcel.ts';

const BOOKED = 'Parcel booked. It will now go through Accounts approval and Dispatch, same as a regular order.';

/** Books a parcel, and records what was paid for the courier in advance. Gives what to tell whoever booked it. */
export async function bookParcel(parcel: Parcel): Promise<{ isBooked: boolean; message: string }> {
  const order = await createOrder(parcelBody(parcel));
  if (!order.ok) return { isBooked: false, message: order.message || 'Failed to book parcel' };
  const amount = prepaidCharge(parcel);
  const receipt = amount > 0 ? await recordCharge(order.body, amount, parcel) : null;
  if (!receipt || receipt.ok) return { isBooked: true, message: BOOKED };
  // The parcel stands: booked once more it would leave twice.
  const reason = receipt.message ? `: ${receipt.message}` : '.';
  return {
    isBooked: true,
    message: `${BOOKED}\n\nBut the payment of ${formatMoney(amount)} for the courier wasn't recorded${reason}\nAdd it to the order in the order list.`,
  };
}

function recordCharge(
  orderId: string,
  amount: number,
  { paymentMethod, paymentAccountId }: Parcel,
): Promise<Answer<unknown>> {
  return request(`/orders/${encodeURIComponent(orderId)}/payments`, {
    json: {
      amount,
      method: paymentMethod,
      paymentAccountId,
      notes: 'Parcel Booking — courier charge collected prepaid',
    },
    on401: 'refuse',
  });
}
