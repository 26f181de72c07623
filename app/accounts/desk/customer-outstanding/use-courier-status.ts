/*
 * Loads the shipments of outstanding orders. Saving a COD booking uses the same path and
 * `readShipments`, so both see rows in one form; a change to either affects the save too.
 */
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { type OutstandingOrderShipment, readOrderShipment } from './records.ts';

export const SHIPMENTS_PATH = '/accounts/outstanding-order-shipments';

export type CourierStatusLoad = ReturnType<typeof useCourierStatus>;

/** How the orders that customers still owe were sent. */
export function useCourierStatus(isOpen: boolean) {
  return useDeskLoad(SHIPMENTS_PATH, {
    accept: readShipments,
    area: 'Courier status',
    isOpen,
  });
}

export const readShipments = (rows: OutstandingOrderShipment[]) => asList(rows).map(readOrderShipment);
