import type { PaymentAccount } from '#app/business/orders/orders.ts';

/** The accounts to offer for a payment method; all of them where none fits, since the money did come in somewhere. */
export function accountsForMethod(accounts: readonly PaymentAccount[], method: string): readonly PaymentAccount[] {
  if (!method) return [];
  const fitting = accounts.filter(({ accountType }) =>
    method === 'CASH' ? accountType === 'CASH' : accountType !== 'CASH' && accountType !== 'COURIER_COD',
  );
  return fitting.length > 0 ? fitting : accounts;
}

/** The choices of a drop-down: "Current Account (Union Bank)". */
export function accountOptions(accounts: readonly PaymentAccount[]): { value: string; label: string }[] {
  return accounts.map(({ id, name, bankName }) => ({ value: id, label: bankName ? `${name} (${bankName})` : name }));
}
