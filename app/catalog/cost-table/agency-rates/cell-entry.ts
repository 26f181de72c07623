import { formatAmount } from '#app/catalog/cost-table/amounts.ts';
import type { AgencyRateRow } from './records.ts';

/** What can be typed into a cell: the rate itself, or the margin that the service calculates it from. */
export type EntryKind = 'margin' | 'rate';

const REFUSALS: Record<EntryKind, string> = {
  margin: 'Enter a valid, non-negative margin %.',
  rate: 'Enter a valid, non-negative rate.',
};

export type CellEntry = {
  rate: number | null;
  marginPct?: number;
  /** The cost has changed since, so that the same margin is another rate by now. */
  isOld?: true;
};

/** What a cell holds, as if it were typed. */
export function storedEntry({ cells, margins, stale }: AgencyRateRow, quantity: number): CellEntry {
  const marginPct = margins?.[quantity] ?? undefined;
  if (marginPct === undefined) return { rate: cells[quantity] ?? null };
  return { rate: null, marginPct, isOld: stale?.[quantity] ? true : undefined };
}

/** "margin 12%" or "₹1,250.00"; empty without a rate. */
export function entryText({ rate, marginPct }: CellEntry): string {
  if (marginPct !== undefined) return `margin ${marginPct}%`;
  return rate === null ? '' : formatAmount(rate);
}

/** What a typed text asks the service to store, or why it can't. An emptied box, of either kind, clears the rate. */
export function readEntry(kind: EntryKind, text: string): { entry: CellEntry } | { refusal: string } {
  const plain = text.trim().replaceAll(',', '');
  if (plain === '') return { entry: { rate: null } };
  const value = Number(plain);
  if (!Number.isFinite(value) || value < 0) return { refusal: REFUSALS[kind] };
  return { entry: kind === 'margin' ? { rate: null, marginPct: value } : { rate: value } };
}
