/*
 * Checks that leftovers appear only once the `customerId` is gone.
 */
import { expect, test } from 'vitest';
import { NO_CUSTOMER } from '#app/business/customers/customers.ts';
import { findLeftovers } from './leftovers.ts';

test('what nobody has typed since is left over once the customer is another one', () => {
  const former = { ...NO_CUSTOMER, customerId: 'c-1', name: 'Sharma Sweets', phone: '9820012345', city: 'Mumbai' };
  expect(findLeftovers(former, former)).toEqual([]);
  // The phone differs from the former one and the email was empty there, so neither counts as left
  // over.
  const another = { ...former, customerId: '', phone: '9999999999', email: 'a@b.test' };
  expect(findLeftovers(another, former)).toEqual(['name', 'city']);
});
