/*
 * Plays the couriers' side of tracking: a sync moves a shipment one step along a fixed list of
 * statuses and writes the result into the stored shipment. The single routes and the one for all
 * couriers share `sync`, so asking repeatedly brings a parcel forward either way. A refusal by
 * `sync` is a result with `success: false` and not an exception, which lets a run over many
 * shipments go on.
 */
import type { CourierSync, SyncAllResult, SyncResult } from '#app/dispatch/desk/history/sync-texts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder } from '#sandbox/business/orders.ts';
import type { Business, StoredShipment } from '#sandbox/business/records.ts';
import type { Family } from '#sandbox/service.ts';
import { findShipment, isOpen } from './shipments.ts';

/** How a parcel goes on, each time that its courier is asked. */
const STEPS = ['Pickup Scheduled', 'In Transit', 'Out For Delivery'];

type Platform = 'bigship' | 'fship';

/** What couriers report of the parcels on their way. */
export const courierSyncs: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  for (const platform of ['bigship', 'fship'] as const) {
    on('POST', `/dispatch/shipments/:id/sync-${platform}`, ({ params }) =>
      sync(findShipment(business, params.id), platform),
    );
  }

  on('POST', '/dispatch/shipments/sync-all-couriers', (): SyncAllResult => {
    // Both platforms work on this one list, taken before any status changes.
    const open = business.shipments.filter(isOpen);
    return {
      bigship: syncAll(business, open, 'bigship'),
      fship: syncAll(business, open, 'fship'),
      notSyncable: open.filter((shipment) => !shipment.bigshipOrderId && !shipment.fshipOrderId).length,
    };
  });
};

function sync(shipment: StoredShipment, platform: Platform): SyncResult {
  if (!shipment[`${platform}OrderId`]) return { success: false, message: 'The courier does not know this booking.' };
  // Freight that hasn't been picked up yet.
  if (!shipment.awbNumber && platform === 'fship') return { success: false, message: 'No AWB is assigned yet.' };
  // The platform's name picks the fields, such as `bigshipOrderId` and `bigshipStatus`.
  const last = shipment[`${platform}Status`] ?? '';
  const cancelledAtCourier = last.includes('Cancel');
  // No status yet gives index -1, so the next step is the first, "Pickup Scheduled". After "Out
  // For Delivery" there is no step left, and `??` keeps that status.
  const status = cancelledAtCourier ? last : (STEPS[STEPS.indexOf(last) + 1] ?? last);
  shipment[`${platform}Status`] = status;
  if (platform === 'bigship') shipment.bigshipSyncedAt = new Date().toISOString();
  // A booking cancelled at the courier keeps its own shipment status. It still counts as a
  // success, and the flag in the result tells the desk.
  if (!cancelledAtCourier) shipment.status = 'IN_TRANSIT';
  return { success: true, cancelledAtCourier, status, awbNumber: shipment.awbNumber };
}

function syncAll(business: Business, open: StoredShipment[], platform: Platform): CourierSync {
  const booked = open.filter((shipment) => shipment[`${platform}OrderId`]);
  // The shipment is kept beside its result, because the result alone doesn't lead back to the
  // order number needed below.
  const results = booked.map((shipment) => ({ shipment, ...sync(shipment, platform) }));
  const synced = results.filter(({ success }) => success).length;
  // `total` counts only what is booked on this platform. With 5 booked, one without an AWB at
  // `fship` and one cancelled, 4 are synced, 1 failed and 1 order number is listed.
  return {
    synced,
    total: booked.length,
    failed: booked.length - synced,
    cancelledAtCourier: results
      .filter(({ cancelledAtCourier }) => cancelledAtCourier)
      .map(({ shipment }) => findOrder(business, shipment.orderId).orderNo),
  };
}
