import { expect, test } from 'vitest';
import type { OrderListRow, PaymentAccount } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import { type DispatchForm, draftFor, keepDraft, markSent } from './dispatch-form.ts';

const account = (id: string): PaymentAccount => ({ id, name: id, accountType: 'BANK' });
const ACCOUNTS = [account('bank'), account('cash')];
const batch = (customerName: string, ...orderIds: string[]): Batch => ({
  orders: orderIds.map((id) => ({ id, customerName, courierChargeQuoted: 60 }) as OrderListRow),
  orderIds,
});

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

test('what is typed stays for the same orders until they are sent; others only take over habits', () => {
  const first = draftFor([], batch('Sharma', '1', '2'), ACCOUNTS);
  expect(first.form).toMatchObject({ courierCharges: '120', paymentAccountId: 'bank' });
  const filled = { ...first, form: { ...first.form, ...FILLED } };

  const habits = { dispatchType: 'TRANSPORT', paymentMethod: 'UPI', paymentAccountId: 'cash' };
  const sameCustomer = draftFor([filled], batch('Sharma', '1'), ACCOUNTS);
  expect(sameCustomer.form).toEqual({ ...first.form, ...habits, courierCharges: '60' });

  // Also when others were looked at meanwhile.
  const kept = keepDraft([filled], sameCustomer);
  expect(draftFor(kept, batch('Sharma', '2', '1'), ACCOUNTS).form).toMatchObject(FILLED);
  const sent = markSent(kept, filled.batch);
  expect(draftFor(sent, batch('Sharma', '1', '2'), ACCOUNTS).form).toEqual({
    ...first.form,
    ...habits,
    courierCharges: '120',
  });
});

test('accounts that are loaded while the form is open never change the chosen one', () => {
  const open = batch('Sharma', '1');
  const early = draftFor([], open, []);
  expect(early.form.paymentAccountId).toBe('');
  const loaded = draftFor([early], open, ACCOUNTS);
  expect(loaded.form.paymentAccountId).toBe('bank');
  expect(draftFor([loaded], open, ACCOUNTS)).toBe(loaded);
  expect(draftFor([loaded], open, [account('new'), ...ACCOUNTS]).form.paymentAccountId).toBe('bank');
});
