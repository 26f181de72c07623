/*
 * Checks what is concluded from the fields that the couriers fill in: a cancelled booking,
 * tracking by Fship and a booked freight pickup.
 */
import { expect, test } from 'vitest';
import { readShipment } from './listed-shipment.ts';
import { courierShowsCancelled, hasFshipB2bPickup, isFshipTracked } from './tracking.ts';

test.each([
  [{ status: 'PACKED', bigshipStatus: 'CANCELLED by seller' }, true],
  // What Bigship says counts before what Fship says.
  [{ status: 'PACKED', bigshipStatus: 'In Transit', fshipStatus: 'Cancelled' }, false],
  [{ status: 'DELIVERED', fshipStatus: 'Cancelled' }, false],
])('%j: cancelled at the courier is %j', (shipment, isCancelled) => {
  expect(courierShowsCancelled(readShipment(shipment))).toBe(isCancelled);
});

// A status without an order id is enough for Fship, but a missing AWB or a Bigship order id rules
// it out.
test.each([
  [{ fshipStatus: 'Booked', awbNumber: 'A1' }, true],
  [{ fshipOrderId: 'F1' }, false],
  [{ fshipOrderId: 'F1', awbNumber: 'A1', bigshipOrderId: 'B1' }, false],
])('%j: tracked by Fship is %j', (shipment, isTracked) => {
  expect(isFshipTracked(readShipment(shipment))).toBe(isTracked);
});

// Only a digit straight after `#` counts as booked.
test('only a booked pickup has a freight label', () => {
  expect(hasFshipB2bPickup('COD: ₹750. Fship B2B pickup #40075')).toBe(true);
  expect(hasFshipB2bPickup('Fship B2B pickup # to be booked')).toBe(false);
});
