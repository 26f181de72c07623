import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';
import type { PackageBox } from './bookings.ts';
import type { CourierRate, CourierRatesResult, PickupWarehouse } from './carriers.ts';

/** What couriers are asked about a parcel, and what they quote. */

/** Where a parcel is picked up, as rates and bookings name it. Without any of it the service chooses. */
export type Pickup = {
  warehouseId?: string;
  pickupName?: string;
  pickupLocation?: string;
  pickupPincode?: string;
};

export type Parcel = {
  pickup: Pickup;
  /** As weighed; without it the service reckons. */
  weightKg?: number | null;
  packageBoxes?: readonly PackageBox[];
  itemIds: readonly string[];
  /** One of `CARRIER_CODES`; empty for the service's own choice. */
  carrier: string;
};

/** A quote as it is shown, with what it was read from. */
export type Quote = CourierRate & {
  /** To be sent back as it came. */
  original: CourierRate;
};

export function pickupAt({ id, name, location, pincode }: PickupWarehouse): Pickup {
  return { warehouseId: id, pickupName: name, pickupLocation: location, pickupPincode: pincode };
}

export function ratesPath(orderId: string, { pickup, weightKg, packageBoxes, itemIds, carrier }: Parcel): string {
  const query = new URLSearchParams({
    ...pickup,
    ...(weightKg && weightKg > 0 && { weightKg: String(weightKg) }),
    ...(packageBoxes && { packageBoxes: JSON.stringify(packageBoxes) }),
    ...(itemIds.length > 0 && { itemIds: itemIds.join(',') }),
    ...(carrier && { carrier }),
  });
  return withQuery(`/dispatch/rates/${encodeURIComponent(orderId)}`, query);
}

/** Whether quotes for the one weight stand for the other, in kilos. */
export function isSameWeight(one: number, other: number): boolean {
  return Math.abs(one - other) <= 0.0001;
}

export function readWarehouses(answer: readonly PickupWarehouse[] | null): PickupWarehouse[] {
  return readRecords(answer).map((warehouse) => ({
    id: readText(warehouse.id),
    name: readText(warehouse.name),
    location: readText(warehouse.location),
    pincode: readText(warehouse.pincode),
    address: readText(warehouse.address),
    city: readText(warehouse.city),
    state: readText(warehouse.state),
    source: readText(warehouse.source),
  }));
}

/** What was quoted. A quote without an amount can't be chosen. */
export function readRates(answer: Partial<CourierRatesResult> | null) {
  return {
    rates: readRecords(answer?.rates).flatMap((rate): Quote[] => {
      const amount = readAmount(rate.amount);
      if (amount === null) return [];
      return [
        {
          rateId: readText(rate.rateId),
          carrierName: readText(rate.carrierName),
          amount,
          estimatedDays: readAmount(rate.estimatedDays) ?? 0,
          provider: readText(rate.provider),
          original: rate,
        },
      ];
    }),
    warning: readText(answer?.warning),
    weightKg: readAmount(answer?.weightKg),
  };
}
