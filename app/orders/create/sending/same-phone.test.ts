/*
 * Checks when a typed phone leads to the question about an existing customer, and the exact text
 * of that question. A null stands for an order that can go on unasked.
 */
import { expect, test } from 'vitest';
import { NO_CUSTOMER } from '#app/business/customers/customers.ts';
import { samePhoneQuestion } from './same-phone.ts';

/**
 * Differs from the owner below only in capitals, a space at the end and the way the phone is
 * written, so the first case expects no question.
 */
const typed = { ...NO_CUSTOMER, name: 'acme prints ', phone: '9820012345' };
const owner = { id: 'c-1', businessName: 'Acme Prints', phone: '+91 98200 12345' };

test.each([
  ['the same name in other letters', typed, [owner], null],
  ['nobody', { ...typed, name: 'Zenith' }, [{ ...owner, phone: '9867054321' }], null],
  ['an owner without a name', { ...typed, name: 'Zenith' }, [{ ...owner, businessName: ' ' }], null],
  [
    'another name',
    { ...typed, name: ' Zenith ' },
    [{ ...owner, id: 'c-2', phone: '' }, owner],
    `This phone number belongs to existing customer "Acme Prints".

The order will be saved under "Acme Prints" — the name typed here ("Zenith") will not be used.

To rename this customer, use Billing → Parties.

Save the order under "Acme Prints"?`,
  ],
])('a phone of %s', (_, customer, customers, question) => {
  expect(samePhoneQuestion(customer, customers)).toBe(question);
});
