import { expect, test } from 'vitest';
import type { OrderListRow, PaymentAccount } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import { type DispatchForm, type Draft, draftFor } from './dispatch-form.ts';

const account = (id: string): PaymentAccount => ({ id, name: id, accountType: 'BANK' });
const ACCOUNTS = [account('bank'), account('cash')];
const batch = (customerName: string, ...orderIds: string[]): Batch => ({
  orders: orderIds.map((id) => ({ id, customerName, courierChargeQuoted: 60 }) as OrderListRow),
  orderIds,
});
const typed = (draft: Draft, form: Partial<DispatchForm>): Draft => ({ ...draft, form: { ...draft.form, ...form } });

const FILLED: Partial<DispatchForm> = {
  dispatchType: 'TRANSPORT',
  paymentMethod: 'UPI',
  paymentAccountId: 'cash',
  isCredit: true,
  codAmount: '900',
  courierCharges: '75',
  awbNumber: 'AWB 1',
  notes: 'Call first',
  productPhoto: 'data:image/png;base64,',
};

test('what is typed stays for the customer until it is sent, and what is true of a parcel for that parcel', () => {
  const first = draftFor(null, batch('Sharma', '1', '2'), ACCOUNTS);
  expect(first.form).toMatchObject({ courierCharges: '120', paymentAccountId: 'bank' });
  const filled = typed(first, FILLED);

  expect(draftFor(filled, batch('Sharma', '2', '1'), ACCOUNTS).form).toMatchObject(FILLED);
  expect(draftFor(filled, batch('Sharma', '1'), ACCOUNTS).form).toMatchObject({
    ...FILLED,
    courierCharges: '60',
    productPhoto: '',
  });

  const habits = { dispatchType: 'TRANSPORT', paymentMethod: 'UPI', paymentAccountId: 'cash' };
  const next = { ...first.form, ...habits, courierCharges: '60' };
  expect(draftFor(filled, batch('Mehta', '3'), ACCOUNTS).form).toEqual(next);
  expect(draftFor({ ...filled, isSent: true }, batch('Sharma', '1'), ACCOUNTS).form).toEqual(next);
});

test('accounts that are loaded while the form is open never change the chosen one', () => {
  const open = batch('Sharma', '1');
  const early = draftFor(null, open, []);
  expect(early.form.paymentAccountId).toBe('');
  const loaded = draftFor(early, open, ACCOUNTS);
  expect(loaded.form.paymentAccountId).toBe('bank');
  expect(draftFor(loaded, open, ACCOUNTS)).toBe(loaded);
  expect(draftFor(loaded, open, [account('new'), ...ACCOUNTS]).form.paymentAccountId).toBe('bank');
});
