import { expect, test } from 'vitest';
import type { OrderListRow, PaymentAccount } from '#app/business/orders/orders.ts';
import type { Batch } from './batch.ts';
import {
  accountOf,
  type DispatchForm,
  draftFor,
  isBegun,
  keepDraft,
  markSent,
  setAside,
  tickCod,
} from './dispatch-form.ts';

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

test('a free parcel starts with what it was booked with', () => {
  const parcel = (parcelPaymentType: string) => {
    const order = { id: '1', parcelCourierCharge: 80, parcelPaymentType } as OrderListRow;
    return draftFor([], { orders: [order], orderIds: ['1'] }).form;
  };
  expect(parcel('COD')).toMatchObject({ courierCharges: '80', isCod: true });
  expect(parcel('PREPAID')).toMatchObject({ courierCharges: '80', isCod: false });
});

const ADVANCE: Partial<OrderListRow> = { courierChargeQuoted: 250 };
const PARCEL: Partial<OrderListRow> = { parcelCourierCharge: 80, parcelPaymentType: 'COD' };

test.each<[orders: Partial<OrderListRow>[], before: string, isCod: boolean, after: string]>([
  // Whoever has paid the courier in advance doesn't pay him again at the door.
  [[ADVANCE], '250', true, ''],
  [[ADVANCE], '90', true, '90'],
  [[ADVANCE], '', false, '250'],
  [[PARCEL], '80', true, '80'],
  [[PARCEL, ADVANCE], '330', true, '80'],
  [[], '90', false, '90'],
])('%#. of %o the charge "%s" with cash on delivery %s is "%s"', (orders, courierCharges, isCod, after) => {
  const own = { orders: orders as OrderListRow[], orderIds: [] };
  const form = { ...draftFor([], own).form, courierCharges };
  expect({ ...form, ...tickCod(form, own, isCod) }).toMatchObject({ isCod, courierCharges: after });
});

test.each<[chosen: string | undefined, balances: number[], account: string]>([
  // One order that owes is enough, whatever another was paid too much.
  [undefined, [500, -500], ''],
  [undefined, [0], 'bank'],
  ['cash', [500], 'cash'],
  // Deleted meanwhile.
  ['old', [0], ''],
])('the account "%s" with the balances %j is "%s"', (paymentAccountId, balances, account) => {
  const orders = balances.map((balanceDue) => ({ balanceDue }) as OrderListRow);
  expect(accountOf({ paymentAccountId }, { orders, orderIds: [] }, ACCOUNTS)).toBe(account);
});
