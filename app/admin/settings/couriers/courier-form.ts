import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import type { ActiveCarrier, CarrierConfig } from './carrier-config.ts';

/** An address as it is typed. `key` tells the rows apart, also from those that a colleague adds meanwhile. */
export type AddressRow = { key: string; id: string; name: string; pincode: string };

export function newAddress(): AddressRow {
  return { key: `new-${Date.now()}`, id: '', name: '', pincode: '' };
}

/** The form of all couriers: every field is text, and the secrets begin empty. */
export type CourierForm = {
  activeCarrier: ActiveCarrier;
  bigshipUsername: string;
  bigshipPassword: string;
  bigshipAccessKey: string;
  pickupWarehouseId: string;
  returnWarehouseId: string;
  shiprocketEmail: string;
  shiprocketPassword: string;
  shiprocketLocation: string;
  shiprocketPincode: string;
  fshipClientKey: string;
  fshipPincode: string;
  fshipAddressId: string;
  fshipAddresses: AddressRow[];
};

export function fillForm({ activeCarrier, bigship, shiprocket, fship }: CarrierConfig): CourierForm {
  return {
    activeCarrier,
    bigshipUsername: readText(bigship?.username),
    bigshipPassword: '',
    bigshipAccessKey: '',
    pickupWarehouseId: idText(bigship?.pickupWarehouseId),
    returnWarehouseId: idText(bigship?.returnWarehouseId),
    shiprocketEmail: readText(shiprocket?.email),
    shiprocketPassword: '',
    shiprocketLocation: readText(shiprocket?.pickupLocation),
    shiprocketPincode: readText(shiprocket?.pickupPincode),
    fshipClientKey: '',
    fshipPincode: readText(fship?.pickupPincode),
    fshipAddressId: idText(fship?.pickupAddressId),
    fshipAddresses: readRecords(fship?.pickupAddresses).map(({ id, name, pincode }, place) => ({
      key: `${place}-${id}`,
      id: idText(id),
      name: readText(name),
      pincode: readText(pincode),
    })),
  };
}

/** The body of a save. A secret that wasn't typed is left out, and stays as it is stored; so is half an address. */
export function formBody(form: CourierForm) {
  return {
    activeCarrier: form.activeCarrier,
    bigship: {
      username: form.bigshipUsername,
      password: form.bigshipPassword || undefined,
      accessKey: form.bigshipAccessKey || undefined,
      pickupWarehouseId: readId(form.pickupWarehouseId),
      returnWarehouseId: readId(form.returnWarehouseId),
    },
    shiprocket: {
      email: form.shiprocketEmail,
      password: form.shiprocketPassword || undefined,
      pickupLocation: form.shiprocketLocation,
      pickupPincode: form.shiprocketPincode,
    },
    fship: {
      clientKey: form.fshipClientKey || undefined,
      pickupPincode: form.fshipPincode,
      pickupAddressId: readId(form.fshipAddressId),
      pickupAddresses: form.fshipAddresses
        .filter((row) => !isEmptyRow(row) && missingOfRow(row) === '')
        .map(({ id, name, pincode }) => ({ id: readId(id), name: name.trim(), pincode: pincode.trim() })),
    },
  };
}

/** What a pickup address still lacks before it can be saved; empty when it is whole, or has nothing in it. */
export function missingOfRow(row: AddressRow): string {
  if (isEmptyRow(row)) return '';
  const missing = [
    row.name.trim() === '' && 'a name',
    row.pincode.trim() === '' && 'a pincode',
    readId(row.id) === null && 'its Fship Address Id',
  ].filter(Boolean);
  return missing.length > 0 ? `This address still needs ${missing.join(' and ')}.` : '';
}

function isEmptyRow({ id, name, pincode }: AddressRow): boolean {
  return `${id}${name}${pincode}`.trim() === '';
}

function idText(id: unknown): string {
  return id ? String(id) : '';
}

function readId(text: string): number | null {
  const id = Number.parseInt(text, 10);
  return Number.isNaN(id) ? null : id;
}
