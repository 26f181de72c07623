/*
 * Joins the pickup warehouses and the active carrier, from two separate loads, into one object for
 * the cards. What hasn't come is an empty list or an empty text.
 */
import { useMemo } from 'react';
import { type PickupWarehouse, sortPickupWarehouses } from '#app/business/parcels/carriers.ts';
import { readWarehouses } from '#app/business/parcels/courier-rates.ts';
import type { Pickups } from '#app/dispatch/desk/courier/pickup.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** Without the warehouses a pickup can still be typed, so nothing is said of them. */
export function usePickups(): Pickups {
  const { data: warehouses, isLoading: isComing } = useServiceData('/dispatch/warehouses', {
    on401: 'refuse',
    accept: readPlaces,
  });
  const { data: activeCarrier = '' } = useServiceData('/carrier-config', { on401: 'refuse', accept: readCarrier });
  // Gives the same object until one of the three changes. The empty list is made inside the memo:
  // made outside, it would be a new dependency at every drawing.
  return useMemo(
    () => ({ warehouses: warehouses ?? [], isComing, activeCarrier }),
    [warehouses, isComing, activeCarrier],
  );
}

function readPlaces(answer: PickupWarehouse[] | null): PickupWarehouse[] {
  return sortPickupWarehouses(readWarehouses(answer));
}

function readCarrier(answer: { activeCarrier?: string } | null): string {
  return readText(answer?.activeCarrier);
}
