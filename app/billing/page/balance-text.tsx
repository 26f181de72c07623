import { formatMoney } from '#app/foundation/text/money.ts';

/** What is still owed: red while it is anything, else green. */
export function BalanceText({ amount, label = '' }: { amount: number; label?: string }) {
  return <span className={amount > 0 ? 'text-red-700' : 'text-green-700'}>{label + formatMoney(amount)}</span>;
}
