/*
 * Turns a card into the requests for rates and for a booking, and words the outcome. The two
 * `find…Problem` functions come first and give the text to show; `writeParcel` and `writeBooking`
 * then build the request from the same card. Both sides read items, boxes and pickup through the
 * same helpers, so what was checked is what gets sent.
 */
import type { CourierBooking, CourierBookingResult, PackageBox } from '#app/business/parcels/bookings.ts';
import { isFreight } from '#app/business/parcels/carriers.ts';
import type { Parcel } from '#app/business/parcels/courier-rates.ts';
import { type Card, chosenItems, weightOf } from '#app/dispatch/desk/card/card.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { readCod } from './cod.ts';
import { boxesInUse, normalizePackageBoxes } from './package-boxes.ts';
import { typedWeight } from './parcel-weight.ts';
import { lacksPincode, type Pickups, sentPickup, TYPED_PICKUP } from './pickup.ts';

/** A card as it stands when something of it is sent. */
type Sent = { order: DispatchQueueOrder; card: Card; pickups: Pickups };

/** Why couriers can't be asked yet, or an empty text. */
export function findRatesProblem(sent: Sent): string {
  // An empty list means that boxes were asked for but no valid one came out. Undefined means a
  // single parcel and passes.
  if (packageBoxes(sent)?.length === 0) return 'Enter valid package box details';
  return lacksPincode(sent.card.courier, sent.pickups) ? 'Enter pickup pincode' : '';
}

export function writeParcel({ order, card, pickups }: Sent): Parcel {
  // A typed pickup has no warehouse to name, so its marker is left out here and just the name,
  // location and pincode go. A booking does send the marker.
  const { warehouseId, ...pickup } = sentPickup(card.courier, pickups);
  return {
    pickup: { ...(warehouseId && warehouseId !== TYPED_PICKUP ? { warehouseId } : {}), ...pickup },
    weightKg: typedWeight(card),
    packageBoxes: packageBoxes({ order, card }),
    itemIds: chosenItems(order, card).map(({ id }) => id),
    carrier: card.courier.carrier,
  };
}

/** Why the courier can't be booked yet, or an empty text. */
export function findBookingProblem(sent: Sent): string {
  const { order, card, pickups } = sent;
  const { quotes, goesElsewhere, otherAddress } = card.courier;
  // The first problem found wins, so the order of these checks is the order in which somebody is
  // led through the form.
  if (chosenItems(order, card).length === 0) return 'Select at least one item';
  if (!quotes?.chosen) return 'Fetch and select a shipping rate first';
  if (lacksPincode(card.courier, pickups)) return 'Enter pickup pincode';
  if (packageBoxes(sent)?.length === 0) return 'Enter valid package box details';
  if (goesElsewhere && !otherAddress.address.trim()) {
    return 'Enter the alternate delivery address, or untick "Ship to a different address"';
  }
  // An order that isn't COD has no sum to read and so no problem.
  return readCod(order, card.courier)?.problem ?? '';
}

/** The quote is the chosen one, which `findBookingProblem` has made sure of. */
export function writeBooking(sent: Sent, manualShippingCity?: string): CourierBooking {
  const { order, card, pickups } = sent;
  const { quotes, goesElsewhere, otherAddress, documents } = card.courier;
  // Guards against a call without the check before it, and narrows the type for the line below.
  if (!quotes?.chosen) throw new Error('A booking needs a quote.');
  const { rateId, original } = quotes.chosen;
  // Undefined both for an order paid otherwise and for a sum that can't be read. A sum of 0 is
  // kept but goes with `isCod` false, so the parcel is prepaid.
  const codAmount = readCod(order, card.courier)?.amount ?? undefined;
  return {
    orderId: order.id,
    itemIds: chosenItems(order, card).map(({ id }) => id),
    rateId,
    selectedQuote: original,
    isCod: codAmount !== undefined && codAmount > 0,
    codAmount,
    ...sentPickup(card.courier, pickups),
    weightKgOverride: typedWeight(card),
    packageBoxes: packageBoxes(sent),
    manualShippingCity,
    addressOverride: goesElsewhere ? otherAddress : undefined,
    fshipB2BDocs: isFreight(rateId) && hasDocuments(documents) ? documents : undefined,
  };
}

/** What the person reads once the courier is booked. An answer that can't be read doesn't undo it. */
export function bookingMessage(result: Partial<CourierBookingResult> | null, quotedCarrier: string): string {
  const ref = readText(result?.shipmentNumber) || '—';
  const warning = readText(result?.courierBookingWarning);
  // The warning is looked at before anything else, so a booking that has one can't fall through to
  // the text that says "Dispatched!".
  if (warning) {
    return `⚠️ Recorded in the ERP, but the courier did NOT confirm this booking:\n\n${warning}\n\nShipment ref: ${ref} (this is our internal reference, not a courier tracking number). Check the courier's balance/dashboard before assuming this is actually shipped.`;
  }
  // With null as the answer this reads "pending", followed by the quoted carrier and "—" for the
  // reference.
  const awb = readText(result?.awbNumber) || 'pending';
  const carrier = readText(result?.carrierName) || quotedCarrier;
  const notice = readText(result?.courierNotice);
  return `✅ Dispatched! AWB: ${awb} via ${carrier}\n(Shipment ref: ${ref})${notice && `\n\n⚠️ ${notice}`}`;
}

/** Undefined while the goods go in one parcel. */
function packageBoxes({ order, card }: Pick<Sent, 'order' | 'card'>): PackageBox[] | undefined {
  // Rows are completed from the weight of the chosen items, the same way as the courier section
  // does to show them.
  const { isMultiBox, boxes } = card.courier;
  return isMultiBox ? normalizePackageBoxes(boxesInUse(boxes, weightOf(chosenItems(order, card)))) : undefined;
}

function hasDocuments({ ewayBillNumber, invoicePdf, ewayBillPdf }: Card['courier']['documents']): boolean {
  return Boolean(ewayBillNumber || invoicePdf || ewayBillPdf);
}
