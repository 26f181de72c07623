/*
 * Checks how a late answer is merged into a customer who was left alone, edited elsewhere, or
 * given another pincode meanwhile.
 */
import { expect, test } from 'vitest';
import { NO_CUSTOMER } from '#app/business/customers/customers.ts';
import { fillFound } from './fill-found.ts';

const asked = { ...NO_CUSTOMER, pincode: '411001', city: 'Mumbai' };
const found = { city: 'Pune', state: 'Maharashtra' };

test('what was found replaces what stood there, but nothing that was typed since', () => {
  expect(fillFound(asked, asked, 'pincode', found)).toEqual({ ...asked, ...found });
  const typedSince = { ...asked, city: 'Shivajinagar', email: 'a@b.test' };
  expect(fillFound(typedSince, asked, 'pincode', found)).toEqual({ ...typedSince, state: 'Maharashtra' });
  const another = { ...asked, pincode: '400001' };
  // `toBe` asks for the very same object: an outdated answer must not even make a copy.
  expect(fillFound(another, asked, 'pincode', found)).toBe(another);
});
