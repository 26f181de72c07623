import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { CommissionRow } from './records.ts';

/** A correction is typed in rupees, or in percent of the line's amount. */
export type CorrectionMode = 'amount' | 'percent';

type Line = Pick<CommissionRow, 'amount' | 'commissionAmt' | 'commissionPct'>;

/** What stands in the editor at first: the commission that was refused before, or else that of the line. */
export function firstText(line: Line, mode: CorrectionMode, refused?: number): string {
  const { commissionAmt, commissionPct } = line;
  if (refused !== undefined) return mode === 'percent' ? convertText(String(refused), line, mode) : String(refused);
  return String(mode === 'percent' ? commissionPct : commissionAmt);
}

/** The typed text in the other mode. What is no number yet stays. */
export function convertText(text: string, { amount }: Line, to: CorrectionMode): string {
  const value = readNumber(text);
  if (value === null) return text;
  if (to === 'amount') return String(shareOf(amount, value));
  return String(amount > 0 ? hundredths((value / amount) * 10_000) : 0);
}

/** The commission in rupees that a typed text stands for; null where it can be none. */
export function correctedCommission(text: string, { amount }: Line, mode: CorrectionMode): number | null {
  const value = readNumber(text);
  if (value === null || value < 0) return null;
  if (mode === 'amount') return value;
  return value > 100 ? null : shareOf(amount, value);
}

function shareOf(amount: number, percent: number): number {
  return hundredths(amount * percent);
}

/** Rounded to a whole number first, without what computers add to it: 1.005 × 100 is 100.49999999999999 to them. */
function hundredths(value: number): number {
  return Math.round(Number(value.toPrecision(12))) / 100;
}
