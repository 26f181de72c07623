import { formatDate } from '#app/foundation/text/dates.ts';
import type { CommissionRow } from './records.ts';

/** Who looks at a sheet, and whether what the lines cost is left out. */
export type SheetView = { isAccountsStaff: boolean; hidesCosts: boolean };

type Column = {
  header: string;
  /** Accounts staff alone sees it; what belongs to the costs can be hidden from them too. */
  shownTo?: 'staff' | 'costs';
  /** What stands in it in a downloaded sheet. */
  value: (row: CommissionRow) => string | number;
};

const COLUMNS = [
  { header: 'Date', value: ({ date }) => formatDate(date, 'short date') },
  { header: 'Invoice', value: ({ invoiceNo }) => invoiceNo },
  { header: 'Party Name', value: ({ partyName }) => partyName },
  { header: 'Item', value: ({ itemName }) => itemName },
  { header: 'Size / GSM', value: (row) => [sizeText(row), ...paperTexts(row)].filter(Boolean).join(' ') || '—' },
  { header: 'Order Status', shownTo: 'staff', value: (row) => orderStatusText(row) || '—' },
  { header: 'Qty', value: ({ quantity }) => quantity },
  { header: 'Amount', value: ({ amount }) => amount },
  { header: 'Rate Total', shownTo: 'staff', value: ({ ratePerUnit }) => ratePerUnit ?? '—' },
  { header: 'Disc%', shownTo: 'staff', value: discountText },
  { header: 'Cost', shownTo: 'costs', value: ({ cost }) => cost ?? '—' },
  { header: 'Gr. Profit', shownTo: 'costs', value: ({ grossProfit }) => grossProfit ?? '—' },
  { header: 'Margin', shownTo: 'costs', value: marginText },
  { header: 'Rate%', value: ({ hasCost, commissionPct }) => (hasCost ? `${commissionPct}%` : '—') },
  { header: 'Balance Due', shownTo: 'staff', value: ({ balanceDue }) => (balanceDue > 0 ? balanceDue : 'Paid') },
  { header: 'Commission', value: ({ hasCost, commissionAmt }) => (hasCost ? commissionAmt : '—') },
] as const satisfies Column[];

export type ColumnHeader = (typeof COLUMNS)[number]['header'];

export type CommissionColumn = Column & { header: ColumnHeader };

/** The columns of the sheet for who looks at it, on the screen as in its downloads. */
export function commissionColumns({ isAccountsStaff, hidesCosts }: SheetView): CommissionColumn[] {
  return COLUMNS.filter((column: Column) => {
    if (!column.shownTo) return true;
    return isAccountsStaff && (column.shownTo === 'staff' || !hidesCosts);
  });
}

const TEXTS: readonly ColumnHeader[] = ['Date', 'Invoice', 'Party Name', 'Item', 'Size / GSM', 'Order Status'];

/** Figures stand at the right, with what stands for a missing one. */
export function isFigure(header: ColumnHeader): boolean {
  return !TEXTS.includes(header);
}

export function sizeText({ sizeInches }: CommissionRow): string {
  return sizeInches && `${sizeInches}"`;
}

/** "300GSM" and "2S", as far as they are known. */
export function paperTexts({ gsm, sides }: CommissionRow): string[] {
  const printed = { SINGLE_SIDE: '1S', DOUBLE_SIDE: '2S' }[sides] ?? '';
  return [gsm ? `${gsm}GSM` : '', printed].filter(Boolean);
}

export function orderStatusText({ orderStatus }: CommissionRow): string {
  return orderStatus.replaceAll('_', ' ');
}

export function discountText({ discountPct }: CommissionRow): string {
  return discountPct > 0 ? `-${discountPct.toFixed(1)}%` : 'No disc';
}

export function marginText({ marginPct }: CommissionRow): string {
  return marginPct === null ? '—' : `${marginPct.toFixed(1)}%`;
}
