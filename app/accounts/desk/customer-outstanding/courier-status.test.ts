/*
 * Pins down which numbers name a booking and which of several entries for one order counts. The
 * partial objects go through `readOrderShipment` first, as `bookingTexts` and
 * `shipmentsByCustomer` take read shipments.
 */
import { expect, test } from 'vitest';
import { bookingTexts, shipmentsByCustomer } from './courier-status.ts';
import { readOrderShipment } from './records.ts';

test('a parcel is named by its AWB, and without one by its tracking number', () => {
  const texts = (shipment: object) => bookingTexts(readOrderShipment(shipment));
  // The tracking number 99 is left out because there is an AWB; the order of the texts is checked
  // as well.
  expect(texts({ awbNumber: '12', courierOrderId: 'BS-1', trackingNumber: '99' })).toEqual([
    'AWB: 12',
    'Order ID: BS-1',
  ]);
  expect(texts({ trackingNumber: '99' })).toEqual(['Tracking: 99']);
});

test('the last word on an order holds', () => {
  const shipments = [
    { orderId: 'a', customerId: 'zenith', isCourierBooked: false },
    { orderId: 'b', customerId: 'zenith' },
    { orderId: 'a', customerId: 'zenith', isCourierBooked: true },
  ].map(readOrderShipment);
  const ofZenith = shipmentsByCustomer(shipments).get('zenith');
  // Order a keeps its first place with the value of its last entry, as a `Map` does when a key is
  // set again.
  expect(ofZenith?.map(({ orderId, isCourierBooked }) => [orderId, isCourierBooked])).toEqual([
    ['a', true],
    ['b', false],
  ]);
});
