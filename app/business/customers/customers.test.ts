/*
 * Pins how a directory record becomes the customer of an order, and how that customer is cut down
 * to its filled fields before it is sent.
 */
import { expect, test } from 'vitest';
import { customerBody, NO_CUSTOMER, readCustomer } from './customers.ts';

test('an order takes over an old customer, without a contact person who is only the business again', () => {
  const stored = {
    id: 'c-1',
    businessName: 'Lotus Dental',
    phone: '+91 98670 54321',
    state: 'TAMIL NADU',
    contactPerson: 'Lotus Dental',
    dateOfBirth: '1980-06-15T00:00:00.000Z',
    orderCount: 4,
  };
  // `NO_CUSTOMER` comes first, so each field not listed below must be an empty text, and
  // `orderCount` must not come through.
  expect(readCustomer(stored)).toEqual({
    ...NO_CUSTOMER,
    customerId: 'c-1',
    name: 'Lotus Dental',
    phone: '9867054321',
    state: 'Tamil Nadu',
    dateOfBirth: '1980-06-15',
  });
  expect(readCustomer({ ...stored, contactPerson: 'Meena' }).contactPerson).toBe('Meena');
});

test('only what is filled in is sent of a customer', () => {
  expect(customerBody({ ...NO_CUSTOMER, name: 'Lotus', phone: '9867054321' })).toEqual({
    name: 'Lotus',
    phone: '9867054321',
  });
});
