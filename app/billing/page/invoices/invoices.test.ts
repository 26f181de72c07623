/*
 * Checks the address that a filter turns into, the last row of the sales register and the name of
 * its file. These come from plain functions, so neither a service nor a spreadsheet is needed.
 */
import { expect, test } from 'vitest';
import { readInvoice } from '#app/business/books/invoices.ts';
import { invoicesPath } from './invoice-filter.ts';
import { registerFileName, registerTotal } from './sales-register.ts';

/**
 * Narrows nothing; the cases below lay their own fields over it.
 */
const ALL = { search: '', from: '', to: '', gstType: '' };

// The expected text also fixes the order of the parameters, and that those without a value are
// left out.
test('the service is asked for whole days in India', () => {
  expect(invoicesPath(ALL)).toBe('/billing/invoices');
  expect(invoicesPath({ search: 'A & B', from: '2026-04-01', to: '2026-04-30', gstType: 'registered' })).toBe(
    '/billing/invoices?search=A+%26+B&from=2026-04-01T00%3A00%3A00%2B05%3A30&to=2026-04-30T23%3A59%3A59.999%2B05%3A30&gstType=registered',
  );
});

// In floating point 0.1 + 0.2 gives 0.30000000000000004, so 0.3 comes out only with rounding. The
// second invoice has no discount and adds 0 to the 5.
test('the register adds up to whole paise, also without some amounts', () => {
  const invoices = [readInvoice({ totalAmount: 0.1, discountAmount: 5 }), readInvoice({ totalAmount: 0.2 })];
  expect(registerTotal(invoices)).toEqual(['', '', '', '', '', '', 'Total', 0.3, 0, 5, 0, 0, 0, '']);
});

test.each([
  [{}, 'Sales_Register.xlsx'],
  [{ from: '2026-04-01' }, 'Sales_Register_2026-04-01_to_today.xlsx'],
  [{ to: '2026-04-30', gstType: 'registered' }, 'Sales_Register_Registered_start_to_2026-04-30.xlsx'],
])('the register of %j is the file %s', (filter, fileName) => {
  expect(registerFileName({ ...ALL, ...filter })).toBe(fileName);
});
