import type { ListedShipment } from './listed-shipment.ts';

/** What the couriers tell of a shipment, and what can be done about it. */

export const COURIER_CANCELLED_ADVICE =
  "Check on the courier's website. If the parcel went on another booking, nothing to do. If it still has to go, press ↩ Queue and book it again.";

export function isOnItsWay({ status }: Pick<ListedShipment, 'status'>): boolean {
  return status === 'PACKED' || status === 'IN_TRANSIT';
}

/** As the courier platform reported it last, in its own words. */
export function liveStatus({ bigshipStatus, fshipStatus }: Pick<ListedShipment, 'bigshipStatus' | 'fshipStatus'>) {
  return bigshipStatus || fshipStatus;
}

export function courierShowsCancelled(shipment: Pick<ListedShipment, 'status' | 'bigshipStatus' | 'fshipStatus'>) {
  return isOnItsWay(shipment) && liveStatus(shipment).toLowerCase().includes('cancel');
}

export function isFshipTracked({
  bigshipOrderId,
  fshipOrderId,
  fshipStatus,
  awbNumber,
}: Pick<ListedShipment, 'bigshipOrderId' | 'fshipOrderId' | 'fshipStatus' | 'awbNumber'>): boolean {
  return !bigshipOrderId && Boolean(fshipOrderId || fshipStatus) && awbNumber !== '';
}

/** The service writes it into the notes of a freight booking, which has a label of its own. */
export function hasFshipB2bPickup(notes: string): boolean {
  return /Fship B2B pickup #\d/.test(notes);
}
