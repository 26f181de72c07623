import { expect, test } from 'vitest';
import type { OrderListRow, PaymentAccount } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import { accountOf, type DispatchForm, draftFor, isBegun, keepDraft, markSent, setAside } from './dispatch-form.ts';

const ACCOUNTS: PaymentAccount[] = [
  { id: 'bank', name: 'Current Account', accountType: 'BANK' },
  { id: 'cash', name: 'Cash Counter', accountType: 'CASH' },
];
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
  const first = draftFor([], batch('Sharma', '1', '2'));
  expect(first.form).toMatchObject({ courierCharges: '120', isCod: false });
  const filled = { ...first, form: { ...first.form, ...FILLED } };

  // Not the account: that one payment came into it tells nothing of the next.
  const habits = { dispatchType: 'TRANSPORT', paymentMethod: 'UPI' };
  const sameCustomer = draftFor([filled], batch('Sharma', '1'));
  expect(sameCustomer.form).toEqual({ ...first.form, ...habits, courierCharges: '60' });

  expect([first, filled, sameCustomer].map(isBegun)).toEqual([false, true, false]);

  // Also when others were looked at meanwhile, and after "Cancel", which asks nothing until it is open again.
  const kept = setAside(keepDraft([filled], sameCustomer), filled.batch);
  expect(kept.map(isBegun)).toEqual([false, false]);
  const again = draftFor(kept, batch('Sharma', '2', '1'));
  expect(again.form).toMatchObject(FILLED);
  expect(isBegun(again)).toBe(true);
  const sent = markSent(kept, filled.batch);
  expect(draftFor(sent, batch('Sharma', '1', '2')).form).toEqual({
    ...first.form,
    ...habits,
    courierCharges: '120',
  });
});

test.each<[orders: Partial<OrderListRow>[], courierCharges: string, isCod: boolean]>([
  [[{ parcelCourierCharge: 80, parcelPaymentType: 'PREPAID' }], '80', false],
  // What was taken in advance is a part of the whole charge, whoever pays the rest.
  [[{ parcelCourierCharge: 80, parcelPaymentType: 'COD' }, { courierChargeQuoted: 250 }], '330', true],
  [[{ courierChargeQuoted: 250, alreadyDispatchedValue: 900 }], '', false],
])('%#. the form begins with what %o were entered with', (orders, courierCharges, isCod) => {
  const { form } = draftFor([], { orders: orders as OrderListRow[], orderIds: [] });
  expect(form).toMatchObject({ courierCharges, isCod });
});

test.each<[chosen: string | undefined, balances: number[], account: string]>([
  // One order that owes is enough, whatever another was paid too much.
  [undefined, [500, -500], ''],
  [undefined, [0], 'cash'],
  ['bank', [500], 'bank'],
  // Deleted meanwhile.
  ['old', [0], ''],
])('cash into the account "%s" with the balances %j is "%s"', (paymentAccountId, balances, account) => {
  const orders = balances.map((balanceDue) => ({ balanceDue }) as OrderListRow);
  expect(accountOf({ paymentMethod: 'CASH', paymentAccountId }, { orders, orderIds: [] }, ACCOUNTS)).toBe(account);
});
