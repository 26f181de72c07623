import { type Amount, formatMoney, formatMoneySignFirst } from '#app/foundation/text/money.ts';

/** "₹1,500.00", "₹10.125" and, of an overdrawn account, "₹-500.00". */
export function moneyText(amount: Amount): string {
  return formatMoneySignFirst(amount, 'two-or-three');
}

/** Money that came in has a plus, money that went out a minus. */
export function movementText({ amount, isDebit }: { amount: Amount; isDebit: boolean }): string {
  return `${isDebit ? '−' : '+'}${formatMoney(amount, 'two-or-three')}`;
}
