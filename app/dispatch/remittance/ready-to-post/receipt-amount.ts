import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** What a row is posted with. Without an amount the service takes what the courier collected. */
export function postBody(typed: string | undefined): { amount?: number } {
  const amount = readNumber(typed ?? '');
  return amount === null ? {} : { amount };
}

/** Whether the receipt would leave the order more than a rupee away from being paid. An emptied box counts as 0. */
export function differsFromBalance(
  { matchedOrder, collectableAmount }: Pick<RemittanceRecord, 'matchedOrder' | 'collectableAmount'>,
  typed: string | undefined,
): boolean {
  const balance = readAmount(matchedOrder?.balanceDue);
  if (balance === null) return false;
  const amount = typed === undefined ? readAmount(collectableAmount) : readNumber(typed);
  // In whole paise, or 500.1 and 499.1 would be more than a rupee apart.
  return Math.round(Math.abs(balance - (amount ?? 0)) * 100) > 100;
}
