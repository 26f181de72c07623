import { type PickupWarehouse, pickupWarehousesForCarrier } from '#app/business/parcels/carriers.ts';
import { type Pickup, pickupAt } from '#app/business/parcels/courier-rates.ts';
import type { CourierForm } from './courier-form.ts';

/** Where couriers can pick up, and who ships where nobody chooses. */
export type Pickups = {
  warehouses: readonly PickupWarehouse[];
  /** The warehouses are still on their way. */
  isComing?: boolean;
  activeCarrier: string;
};

/** The id of a pickup that is typed on the card. */
export const TYPED_PICKUP = 'CUSTOM';

/** The warehouses that the card's carrier may pick up from. */
export function listedPickups({ carrier }: CourierForm, { warehouses, activeCarrier }: Pickups): PickupWarehouse[] {
  return pickupWarehousesForCarrier(warehouses, carrier, activeCarrier);
}

export type ShownPickup = { id: string; name: string; pincode: string; address: string };

/** The pickup that the card shows as chosen. Until the warehouses are there it is none, and its address has its line. */
export function shownPickup(form: CourierForm, pickups: Pickups): ShownPickup {
  if (pickups.isComing && !form.pickupId) return { id: '', name: 'Loading…', pincode: '', address: '\u00a0' };
  const listed = listedPickups(form, pickups);
  const id = form.pickupId || listed[0]?.id || TYPED_PICKUP;
  if (id === TYPED_PICKUP) return { id, name: typedName(form), pincode: form.pickupPincode, address: '' };
  const { name = '', pincode = '', address, city, state } = listed.find((place) => place.id === id) ?? {};
  const parts = [address, city, state].map((part) => part?.trim()).filter(Boolean);
  return { id, name, pincode, address: parts.join(', ') };
}

/**
 * The pickup as it is sent. Where the carrier has no warehouse, or none yet, and nobody typed one there is none, and the
 * service chooses.
 */
export function sentPickup(form: CourierForm, pickups: Pickups): Pickup {
  const { id } = shownPickup(form, pickups);
  if (id !== TYPED_PICKUP) {
    const place = listedPickups(form, pickups).find((listed) => listed.id === id);
    if (place) return pickupAt(place);
    return id ? { warehouseId: id } : {};
  }
  if (!isPickupTyped(form)) return {};
  const name = typedName(form);
  return { warehouseId: id, pickupName: name, pickupLocation: name, pickupPincode: form.pickupPincode.trim() };
}

export function lacksPincode(form: CourierForm, pickups: Pickups): boolean {
  return shownPickup(form, pickups).id === TYPED_PICKUP && isPickupTyped(form) && !form.pickupPincode.trim();
}

function isPickupTyped({ pickupId, pickupName, pickupPincode }: CourierForm): boolean {
  return pickupId === TYPED_PICKUP || pickupName.trim() !== '' || pickupPincode.trim() !== '';
}

function typedName({ pickupName }: CourierForm): string {
  return pickupName.trim() || 'Custom Pickup';
}
