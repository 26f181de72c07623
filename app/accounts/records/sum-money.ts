import { readAmount } from '#app/foundation/service/read-fields.ts';

/** Rupees, summed in whole paise: 0.1 and 0.2 make 0.3. */
export function sumMoney(amounts: readonly unknown[]): number {
  return amounts.reduce<number>((paise, amount) => paise + Math.round((readAmount(amount) ?? 0) * 100), 0) / 100;
}
