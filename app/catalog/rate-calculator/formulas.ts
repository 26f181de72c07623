import { type Amount, formatMoneySignFirst, formatNumber } from '#app/foundation/text/money.ts';
import type { CalendarEstimate, MultiplierSlabs, QuoteResult } from './records.ts';

/** "₹12,34,567.89", and "₹-12.50". */
export function formatRupees(amount: Amount): string {
  return formatMoneySignFirst(amount);
}

/** "1,25,000", with at most three decimals. */
export function formatCount(value: Amount): string {
  return formatNumber(value);
}

const PAPER_NAMES: Record<string, string> = { bond: 'Bond', map: 'Maplitho' };

/** "map100" reads "100 GSM Maplitho"; a key of another form stays as it is. */
export function paperLabel(key: string): string {
  const [, letters, gsm] = /^([a-z]+)(\d+(?:\.\d+)?)$/i.exec(key) ?? [];
  if (!letters || !gsm) return key;
  const name = letters.toLowerCase();
  return `${gsm} GSM ${PAPER_NAMES[name] ?? capitalise(name)}`;
}

/** "gloss-single" reads "Gloss Single". */
export function laminationLabel(value: string | undefined): string {
  if (!value || value === 'none') return 'None';
  return value.split('-').map(capitalise).join(' ');
}

export function yesNo(flag: unknown): string {
  return flag ? 'Yes' : 'No';
}

/** "12 x 15" reads 12×15"; another text stays as it is. */
export function bagSizeLabel(text: string): string {
  const [, width, height] = /^\s*(\d+(?:\.\d+)?)\s*[x×]\s*(\d+(?:\.\d+)?)\s*$/i.exec(text) ?? [];
  return width && height ? `${width}×${height}"` : text;
}

export function capitalise(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

/** The selling multiplier for a cost. The slabs count in their stored order. */
export function multiplierForCost(cost: number, group: MultiplierSlabs | undefined): number {
  const slab = slabsOf(group).find(([limit]) => Number(limit) > cost);
  return Number((slab ? slab[1] : group?.multiplierAbove) ?? 0);
}

/** "Under 500=×3 · 500-1000=×2.5 · 1000+=×2", or an empty text without slabs. */
export function multiplierSlabText(group: MultiplierSlabs | undefined): string {
  const slabs = slabsOf(group);
  const last = slabs.at(-1);
  if (!last) return '';
  const parts = slabs.map(([limit, multiplier], index) => {
    const previous = slabs[index - 1];
    return `${previous ? `${previous[0]}-` : 'Under '}${limit}=×${multiplier}`;
  });
  return [...parts, `${last[0]}+=×${group?.multiplierAbove ?? ''}`].join(' · ');
}

function slabsOf(group: MultiplierSlabs | undefined) {
  return Array.isArray(group?.multiplierSlabs) ? group.multiplierSlabs : [];
}

/** Where a sales agent works; agents at home earn a share of the selling price on top. */
export type CommissionMode = 'office' | 'wfh';

export function commissionFor(selling: number, cost: number, mode: CommissionMode): number {
  const base = Math.max(0, selling - cost) / 4;
  return mode === 'office' ? base : base + 0.02 * selling;
}

/** The calendar estimate of an answer whose cost figures this user may see. */
export function calendarCosts(result: QuoteResult | null): CalendarEstimate | undefined {
  return result?.costsVisible ? result.calendar : undefined;
}
