import type { OrderItem } from '#app/business/orders/orders.ts';
import {
  type CourierRatesResult,
  type PickupWarehouse,
  pickupWarehousesForCarrier,
  sortPickupWarehouses,
} from '#app/business/parcels/carriers.ts';
import { type Parcel, pickupAt, ratesPath, readWarehouses } from '#app/business/parcels/courier-rates.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';

/** Couriers charge for half a kilo at least. */
export const MIN_WEIGHT_KG = 0.5;

/** To whole grams. */
export function productWeight(items: readonly OrderItem[]): number {
  return Math.round(items.reduce((sum, { weightKg }) => sum + (weightKg ?? 0), 0) * 1000) / 1000;
}

/**
 * What couriers are told that a parcel weighs; null where the service finds out. It only weighs the items of the order
 * that it is asked about, so what leaves with them is weighed here.
 */
export function weightToQuote(typed: number | null, itemsByOrder: readonly (readonly OrderItem[])[]): number | null {
  if (typed) return typed;
  const weight = productWeight(itemsByOrder.flat());
  return itemsByOrder.length > 1 && weight > 0 ? Math.max(MIN_WEIGHT_KG, weight) : null;
}

/** Asks what it costs from where the carrier picks up. Without the places the service chooses one. */
export async function askForRates(
  orderId: string,
  parcel: Omit<Parcel, 'pickup'>,
  signal: AbortSignal,
): Promise<Answer<Partial<CourierRatesResult>>> {
  const [warehouses, settings] = await Promise.all([
    request<PickupWarehouse[]>('/dispatch/warehouses', { on401: 'refuse', signal }),
    request<{ activeCarrier?: string } | null>('/carrier-config', { on401: 'refuse', signal }),
  ]);
  const places = sortPickupWarehouses(warehouses.ok ? readWarehouses(warehouses.body) : []);
  const activeCarrier = settings.ok ? readText(settings.body?.activeCarrier) : '';
  const [place] = pickupWarehousesForCarrier(places, parcel.carrier, activeCarrier);
  return request(ratesPath(orderId, { ...parcel, pickup: place ? pickupAt(place) : {} }), { on401: 'refuse', signal });
}
