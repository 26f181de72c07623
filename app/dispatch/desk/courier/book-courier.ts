/*
 * Books a courier for the chosen items of a card, from the checks before it to the message after
 * it. The card is read once and checked, the person is asked about old rates, and the queue is
 * asked whether the items still wait; only then does the booking go out. A booking that went
 * through hands its label to the caller and is told. A refusal over the city leads to one more
 * try, and any other failure goes to sendingFailed.
 */
import type { CourierBookingResult } from '#app/business/parcels/bookings.ts';
import type { Card } from '#app/dispatch/desk/card/card.ts';
import { type Sending, sendingFailed, tellOf } from '#app/dispatch/desk/card/sending.ts';
import { isStillWaiting } from '#app/dispatch/desk/card/still-waiting.ts';
import type { ListedShipment } from '#app/dispatch/desk/history/listed-shipment.ts';
import { newestOf, readParcelsOf } from '#app/dispatch/desk/history/order-parcels.ts';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import type { CourierLabel } from '#app/dispatch/desk/use-label.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { askQuestion, askText, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { bookingRestsOn } from './cod.ts';
import { bookingMessage, findBookingProblem, writeBooking } from './courier-requests.ts';
import { hasOldQuotes, parcelWeight } from './parcel-weight.ts';

/**
 * Books the chosen quote for a card as it then stands. Where the courier doesn't know
 * the city of an address, the person names another, and it is tried once more.
 */
export async function bookCourier(
  orderId: string,
  actions: Pick<CardActions, 'read' | 'queue'>,
  onLabel: (label: CourierLabel) => void,
  shippingCity?: string,
): Promise<Sending> {
  // Read at the moment of booking, and again on the second try, so changes made to the card while
  // the city was being asked for count.
  const sent = actions.read(orderId);
  if (!sent) return 'not sent';
  const problem = findBookingProblem(sent);
  if (problem) {
    showMessage(problem);
    return 'not sent';
  }
  const { order, card } = sent;
  // With a city given this is the second try, and the question about the old rates isn't put
  // again.
  if (!shippingCity && hasOldQuotes(order, card) && !(await mayUseOldQuotes(order, card))) return 'not sent';
  const booking = writeBooking(sent, shippingCity);
  // The customer may have paid since, or another parcel may have left.
  if (!(await isStillWaiting(order, booking.itemIds, actions.queue, bookingRestsOn))) return 'not sent';
  // Filled by wasDone below, for the message of a booking whose own answer has no body.
  let parcel: ListedShipment | undefined;
  const answer = await request<Partial<CourierBookingResult> | null>('/dispatch/book', {
    json: booking,
    // Finds out whether the booking took place after all. If the chosen items are still in the
    // queue, it did not. If they have left, the newest parcel of the order is kept for the
    // message, and it counts as booked only with an AWB number.
    wasDone: async () => {
      if (!(await actions.queue.haveLeft(orderId, booking.itemIds))) return false;
      parcel = newestOf((await readParcelsOf({ orderId, orderNo: order.orderNo })) ?? []);
      // Without a number the courier may not have confirmed it, which only his answer would have said.
      return Boolean(parcel?.awbNumber);
    },
  });
  if (answer.ok) {
    // The body may be null, and the label address missing or empty. Then onLabel isn't called, yet
    // the booking still counts as sent.
    const labelUrl = readText(answer.body?.labelUrl);
    if (isWebAddress(labelUrl)) onLabel({ url: labelUrl, orderNo: order.orderNo });
    const carrier = card.courier.quotes?.chosen?.carrierName ?? '';
    // Tells from the answer if it has a body, else from the parcel that wasDone found, else from
    // null.
    tellOf(order, bookingMessage(answer.body ?? parcel ?? null, carrier));
    return 'sent';
  }
  const { message } = answer;
  // Asks only if no city was given yet and the refusal speaks of the shipping city, in capitals or
  // not. The first condition ends the recursion: a second refusal over the city is reported as a
  // failure. Without a city from the person, the first refusal is reported too.
  const otherCity =
    !shippingCity && /shipping city/i.test(message) && (await askText(cityQuestion(message), { title: order.orderNo }));
  // Starts again from the top, so the card is checked and the queue asked once more before the
  // second booking.
  return otherCity ? bookCourier(orderId, actions, onLabel, otherCity) : sendingFailed(order, answer, 'Booking failed');
}

/**
 * Sets both weights side by side with two decimals, so that 1.5 and 2 read "1.50 kg" and "2.00
 * kg". Answering no ends the booking before anything is sent.
 */
function mayUseOldQuotes(order: DispatchQueueOrder, card: Card): Promise<boolean> {
  const quoted = card.courier.quotes?.weightKg.toFixed(2);
  const text = `The rates of ${order.orderNo} were fetched for ${quoted} kg, and the parcel weighs ${parcelWeight(order, card).toFixed(2)} kg now. The courier charges by weight.`;
  return askQuestion(text, { title: 'Dispatch at the old rate?', yes: 'Dispatch' });
}

/**
 * Puts the service's own message between the two sentences, with a blank line around it, since it
 * may say which city was refused.
 */
function cityQuestion(message: string): string {
  return [
    "Bigship couldn't automatically match the shipping city for this address.",
    message,
    "Enter the city name Bigship should use (e.g. the nearest major city/district HQ), and we'll retry the booking with it:",
  ].join('\n\n');
}
