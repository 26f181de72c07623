import { readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** A supplier, outside press or job worker. */
export type Vendor = {
  id: string;
  name: string;
  phone?: string | null;
  email?: string | null;
  gstNumber?: string | null;
  address?: string | null;
  city?: string | null;
  state?: string | null;
  /** Prints sheets, and keeps paper of the business for that. */
  isPress?: boolean;
};

/** The answer of GET /vendors, whatever the service left out. */
export function readVendors(vendors: readonly Partial<Vendor>[]): Vendor[] {
  return asList(vendors).map(readVendor);
}

function readVendor(vendor: Partial<Vendor>): Vendor {
  return {
    id: readText(vendor.id),
    name: readText(vendor.name),
    phone: readText(vendor.phone),
    email: readText(vendor.email),
    gstNumber: readText(vendor.gstNumber),
    address: readText(vendor.address),
    city: readText(vendor.city),
    state: readText(vendor.state),
    isPress: vendor.isPress === true,
  };
}
