/*
 * Checks the two pure steps between the form and the request: which problem is reported first, and
 * what body is sent. Both tests start from one complete COD parcel and change only the part in
 * question.
 */
import { expect, test } from 'vitest';
import type { OrderProduct } from '#app/business/products/products.ts';
import {
  addLine,
  anotherCustomer,
  BLANK_PARCEL,
  oldCustomer,
  type Parcel,
  parcelBody,
  parcelProblems,
} from './parcel.ts';

/**
 * The cast leaves out the other product fields, as the functions under test read only `id` from a
 * product.
 */
const PRODUCT = { id: 'kit', name: 'Sample Kit' } as OrderProduct;
/**
 * The null city must come out as empty text, and so be absent from the body expected below.
 */
const SHARMA = oldCustomer({ id: '7', businessName: 'Sharma', phone: '9820012345', phone2: '9820054321', city: null });
const PARCEL: Parcel = {
  ...BLANK_PARCEL,
  customer: SHARMA,
  lines: [{ id: 1, product: PRODUCT, quantity: 2, unitPrice: 0 }],
};

// Undefined in the last column means that no problem is found. In the case of two lines, `addLine`
// runs twice on a list with one good line, so the first faulty one is the second and the message
// says 'Item 2'. The phone with its country code has 14 characters, not 10.
test.each<[string, Partial<Parcel>, string | undefined]>([
  ['a whole parcel', {}, undefined],
  ['no name goes before no phone', { customer: { ...SHARMA, name: ' ', phone: '' } }, 'Customer name is required'],
  [
    'a phone that the directory holds with its country code',
    { customer: oldCustomer({ id: '7', businessName: 'Sharma', phone: '+91 9820012345' }) },
    'A 10-digit phone number is required',
  ],
  [
    'two lines without a product',
    { lines: addLine(addLine(PARCEL.lines)) },
    'Item 2: select a product from the dropdown and enter a quantity greater than 0',
  ],
  [
    'money that went into no account',
    { paymentType: 'PREPAID', courierCharge: '80' },
    'Select a payment account to record the prepaid courier charge',
  ],
  ['nothing prepaid', { paymentType: 'PREPAID', courierCharge: '0' }, undefined],
])('%s', (_, part, message) => {
  expect(parcelProblems({ ...PARCEL, ...part })[0]?.message).toBe(message);
});

test('only what is filled in is sent, and a typed name takes nothing along of the old customer', () => {
  // The round trip through JSON drops keys that are undefined, as sending would, so `toEqual`
  // compares what really goes out.
  const sent = (parcel: Parcel) => JSON.parse(JSON.stringify(parcelBody(parcel)));
  const order = {
    items: [{ productId: 'kit', quantity: 2, unitPrice: 0 }],
    leadSource: 'OTHER',
    isParcelBooking: true,
    parcelPaymentType: 'COD',
  };
  expect(sent(PARCEL)).toEqual({
    ...order,
    customer: { customerId: '7', name: 'Sharma', phone: '9820012345', phone2: '9820054321' },
  });
  // The new name removes `customerId` and `phone2` but keeps the phone. The charge of '80.5' is
  // sent as a number even though COD needs no receipt.
  const customer = anotherCustomer(SHARMA, { name: 'Sharma & Co' });
  expect(sent({ ...PARCEL, customer, courierCharge: '80.5' })).toEqual({
    ...order,
    customer: { name: 'Sharma & Co', phone: '9820012345' },
    courierCharge: 80.5,
  });
});
