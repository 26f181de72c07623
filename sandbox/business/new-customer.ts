/*
 * Fills in blanks for whatever isn't known of a new customer, lets the given details replace them,
 * and puts the record at the end of the directory.
 */
import { randomUUID } from 'node:crypto';
import type { Business, StoredCustomer } from './records.ts';

/** Takes somebody new into the directory. */
export function addCustomer(
  { customers }: Business,
  details: Pick<StoredCustomer, 'businessName' | 'phone'> & Partial<StoredCustomer>,
): StoredCustomer {
  const customer: StoredCustomer = {
    id: randomUUID(),
    phone2: '',
    email: '',
    address: '',
    city: '',
    state: '',
    pincode: '',
    gstNumber: '',
    contactPerson: '',
    dateOfBirth: null,
    earlierOrderCount: 0,
    ...details,
  };
  customers.push(customer);
  return customer;
}
