/*
 * Tests the check of the courier calculator's form and the body that is made from it. The cases
 * start from one complete form and replace only the fields that they are about.
 */
import { expect, test } from 'vitest';
import { BLANK_FORM, type CalculatorForm, calculationBody, findProblem } from './calculator-form.ts';
import { newLine } from './calculator-line.ts';

const LINE = { ...newLine(1), productId: 'card', quantity: 2, weightKg: '0.5' };
/**
 * Valid as it stands, although it has an amount that prepaid orders don't need and a second line
 * without a product.
 */
const FORM: CalculatorForm = {
  platform: 'fship',
  pickupId: '7',
  deliveryPincode: '560001',
  paymentMode: 'PREPAID',
  codAmount: '4200',
  lines: [LINE, newLine(2)],
};

// Some cases have two faults and so fix which is named first: the pickup address before the
// pincode, and the second line's quantity before the first line's weight.
test.each<[Partial<CalculatorForm>, string | null]>([
  [{}, null],
  [BLANK_FORM, 'Select a platform'],
  [{ pickupId: '', deliveryPincode: '' }, 'Select a pickup address'],
  [{ deliveryPincode: '56000' }, 'Delivery pincode must be 6 digits'],
  [{ paymentMode: 'COD', codAmount: '0' }, 'Enter the COD amount'],
  [{ lines: [newLine(1)] }, 'Add at least one product'],
  [
    {
      lines: [
        { ...LINE, weightKg: '' },
        { ...LINE, quantity: 0 },
      ],
    },
    'Quantity must be at least 1',
  ],
  [{ lines: [{ ...LINE, weightKg: '-1' }] }, 'Enter the weight for Visiting Card'],
  [{ lines: [{ ...LINE, productId: 'gone', weightKg: '' }] }, 'Enter the weight for each product'],
])('%j: %s', (part, problem) => {
  expect(findProblem({ ...FORM, ...part }, [{ id: 'card', name: 'Visiting Card' }])).toBe(problem);
});

test('couriers are asked about chosen products, and only hear of money that they collect', () => {
  const items = [{ productId: 'card', quantity: 2, weightKg: 0.5 }];
  const asked = { platform: 'fship', pickupId: '7', deliveryPincode: '560001', items };
  // Through JSON and back, fields that are `undefined` drop out.
  const sent = (form: CalculatorForm) => JSON.parse(JSON.stringify(calculationBody(form)));
  expect(sent(FORM)).toEqual({ ...asked, paymentMode: 'PREPAID' });
  expect(sent({ ...FORM, paymentMode: 'COD' })).toEqual({ ...asked, paymentMode: 'COD', codAmount: 4200 });
});
