import { readText } from '#app/foundation/service/read-fields.ts';
import { normalizePhone } from '#app/foundation/text/phones.ts';
import { stateName } from '#app/foundation/text/states.ts';

/** An old customer, as the directory finds them. */
export type DirectoryCustomer = {
  id: string;
  businessName: string;
  phone?: string | null;
  phone2?: string | null;
  email?: string | null;
  address?: string | null;
  city?: string | null;
  state?: string | null;
  pincode?: string | null;
  gstNumber?: string | null;
  contactPerson?: string | null;
  /** An instant. */
  dateOfBirth?: string | null;
  orderCount?: number | null;
};

/** The customer of an order while it is written. What is empty isn't sent. */
export type OrderCustomer = {
  /** Whom the order is for; empty while nobody was picked, and for a new customer. */
  customerId: string;
  name: string;
  phone: string;
  phone2: string;
  email: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  gstNumber: string;
  /** Whose date of birth it is. */
  contactPerson: string;
  dateOfBirth: string;
};

export const NO_CUSTOMER: OrderCustomer = {
  customerId: '',
  name: '',
  phone: '',
  phone2: '',
  email: '',
  address: '',
  city: '',
  state: '',
  pincode: '',
  gstNumber: '',
  contactPerson: '',
  dateOfBirth: '',
};

/** What an order takes over from an old customer. */
export function readCustomer(customer: DirectoryCustomer): OrderCustomer {
  const name = readText(customer.businessName);
  const contactPerson = readText(customer.contactPerson);
  return {
    customerId: readText(customer.id),
    name,
    phone: normalizePhone(readText(customer.phone)),
    phone2: normalizePhone(readText(customer.phone2)),
    email: readText(customer.email),
    address: readText(customer.address),
    city: readText(customer.city),
    state: stateName(readText(customer.state)),
    pincode: readText(customer.pincode),
    gstNumber: readText(customer.gstNumber),
    // Customers whose person nobody asked for carry the name of the business.
    contactPerson: contactPerson === name ? '' : contactPerson,
    dateOfBirth: readText(customer.dateOfBirth).slice(0, 10),
  };
}

/** Only what is filled in. */
export function customerBody(customer: Partial<OrderCustomer>): Partial<OrderCustomer> {
  return Object.fromEntries(Object.entries(customer).filter(([, text]) => text !== ''));
}
