/*
 * Checks what is sent to couriers and what is said about it, without any network. `sent` lays
 * courier fields over a fresh card, and the cases pass the result to the functions that find
 * problems and write requests. The last test checks the message after a booking.
 */
import { expect, test } from 'vitest';
import { newCard } from '#app/dispatch/desk/card/card.ts';
import { readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import type { CourierForm } from './courier-form.ts';
import { bookingMessage, findBookingProblem, findRatesProblem, writeBooking, writeParcel } from './courier-requests.ts';

const SHOP = { id: '7', name: 'Shop', location: 'SHOP', pincode: '400001', source: 'bigship' };
const pickupOfShop = { warehouseId: '7', pickupName: 'Shop', pickupLocation: 'SHOP', pickupPincode: '400001' };
/**
 * The quote as the service gave it. `chosen` carries the same fields plus this object under
 * `original`, and only `original` may go back.
 */
const original = { rateId: 'fsb-1', carrierName: 'Gati', amount: 300, estimatedDays: 7, zone: 'C' };
const chosen = { ...original, original };
const quotes = { weightKg: 2, rates: [chosen], warning: '', chosen };

/**
 * One ready item of 2 kg, so the quotes' weight of 2 matches and a default box weighs 2.
 */
const order = readQueueOrder({ id: '1', isCod: true, codAmount: 90, readyItems: [{ id: 'a', weightKg: 2 }] as never });

/**
 * Pass an empty list of warehouses to test an order that has nowhere set to be picked up from.
 */
function sent(courier: Partial<CourierForm>, warehouses = [SHOP]) {
  const card = newCard(order);
  return {
    order,
    card: { ...card, courier: { ...card.courier, ...courier } },
    pickups: { warehouses, activeCarrier: '' },
  };
}

test('a booking sends back the quote as it came, and only what applies', () => {
  // Going through JSON drops the undefined keys, as sending would, so `toEqual` sees just what
  // travels. A weight of "-1" leaves no `weightKgOverride` behind.
  const plain = JSON.parse(JSON.stringify(writeBooking(sent({ quotes, weight: '-1' }))));
  expect(plain).toEqual({
    orderId: '1',
    itemIds: ['a'],
    rateId: 'fsb-1',
    selectedQuote: original,
    isCod: true,
    codAmount: 90,
    ...pickupOfShop,
  });
  const documents = { ewayBillNumber: '123' };
  // No boxes were entered, so one default box stands in. It weighs the 2 kg of the item, not the
  // 1.25 typed as the parcel's weight. The documents go along because "fsb-1" counts as freight.
  expect(writeBooking(sent({ quotes, weight: '1.25', isMultiBox: true, documents }), 'Ajmer')).toMatchObject({
    weightKgOverride: 1.25,
    packageBoxes: [{ noOfBoxes: 1, length: 20, breadth: 15, height: 10, weight: 2 }],
    manualShippingCity: 'Ajmer',
    fshipB2BDocs: documents,
  });
});

test.each<[Partial<CourierForm>, (typeof SHOP)[], asked: object, booked: object, problem: string]>([
  [{}, [SHOP], pickupOfShop, pickupOfShop, ''],
  // Without a warehouse the service chooses, unless somebody types a place.
  [{}, [], {}, {}, ''],
  [
    { pickupPincode: '411001' },
    [],
    { pickupName: 'Custom Pickup', pickupLocation: 'Custom Pickup', pickupPincode: '411001' },
    { warehouseId: 'CUSTOM', pickupPincode: '411001' },
    '',
  ],
  [{ pickupName: 'Fair' }, [], {}, {}, 'Enter pickup pincode'],
  [{ pickupId: 'CUSTOM' }, [SHOP], {}, {}, 'Enter pickup pincode'],
  // What was typed and then left for a warehouse doesn't count.
  [{ pickupName: 'Fair' }, [SHOP], pickupOfShop, pickupOfShop, ''],
])('%#. the pickup that couriers are told', (courier, warehouses, asked, booked, problem) => {
  // The quotes are filled in for every case, or `findBookingProblem` would stop at the missing
  // rate before it got to the pickup.
  const parcel = sent({ ...courier, quotes }, warehouses);
  expect(findRatesProblem(parcel)).toBe(problem);
  expect(findBookingProblem(parcel)).toBe(problem);
  // A request is only written for a parcel without a problem.
  if (problem) return;
  expect(writeParcel(parcel).pickup).toEqual(asked);
  expect(writeBooking(parcel)).toMatchObject(booked);
});

test.each<[Partial<CourierForm>, string]>([
  [{}, 'Fetch and select a shipping rate first'],
  [{ quotes, goesElsewhere: true }, 'Enter the alternate delivery address, or untick "Ship to a different address"'],
  [
    { quotes, isMultiBox: true, boxes: [{ noOfBoxes: '1', length: '', breadth: '1', height: '1', weight: '1' }] },
    'Enter valid package box details',
  ],
])('%#. a booking that lacks something', (courier, problem) => {
  // Each case passes the checks before its own, since only the first problem is told.
  expect(findBookingProblem(sent(courier))).toBe(problem);
});

test('a booking that the courier did not confirm never reads as dispatched', () => {
  const warned = bookingMessage({ shipmentNumber: 'S-1', courierBookingWarning: 'No balance' }, 'Gati');
  expect(warned).toContain('did NOT confirm');
  expect(warned).not.toContain('Dispatched!');
  expect(bookingMessage({ shipmentNumber: 'S-1', carrierName: 'Gati', courierNotice: 'Call them' }, '')).toBe(
    '✅ Dispatched! AWB: pending via Gati\n(Shipment ref: S-1)\n\n⚠️ Call them',
  );
});
