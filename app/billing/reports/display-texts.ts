import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoneySignFirst, formatNumber } from '#app/foundation/text/money.ts';
import type { ReportRow, ReportValue } from './records.ts';

/** The labels that aren't the plain words of their keys. */
const REPORT_COLUMN_LABELS: Record<string, string> = {
  orderNo: 'Order',
  salesAgent: 'Sales agent',
  productionStage: 'Production stage',
  gstNumber: 'GST number',
  jobWorks: 'Job works',
  jobWorkCost: 'Job work cost',
  purchaseBills: 'Purchase bills',
  purchaseBillTotal: 'Purchase bill total',
  updatedAt: 'Updated',
};

/** "Customer" of `customer`. */
export function reportFieldLabel(key: string): string {
  if (Object.hasOwn(REPORT_COLUMN_LABELS, key)) return REPORT_COLUMN_LABELS[key] ?? key;
  const words = key.replace(/([a-z])([A-Z])/g, '$1 $2');
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/** Codes as words: "In production" of IN_PRODUCTION. */
export function reportValueText(value: ReportValue): string {
  const text = String(value ?? '');
  if (!/^[A-Z][A-Z_]+$/.test(text)) return text;
  return text.charAt(0) + text.slice(1).toLowerCase().replaceAll('_', ' ');
}

export function reportMoney(value: ReportValue): string {
  return typeof value === 'number' ? formatMoneySignFirst(value, 'none-or-two') : (value ?? '');
}

/** Of a whole day. A moment stays as it was sent. */
export function reportDate(value: ReportValue): string {
  const text = String(value ?? '');
  return (/^\d{4}-\d{2}-\d{2}$/.test(text) && formatDate(text, 'day month year')) || text;
}

export function reportCount(value: ReportValue): string {
  return typeof value === 'number' ? formatNumber(value) : (value ?? '');
}

/** The parts that there are. */
export function joinParts(...parts: (ReportValue | false)[]): string {
  return parts.filter((part) => part !== '' && part !== null && part !== undefined && part !== false).join(' · ');
}

/** What a row holds beside the fields that its card has places for. */
export function extraFields(row: ReportRow, placed: readonly string[]): string {
  return joinParts(
    ...Object.entries(row).map(
      ([key, value]) =>
        !placed.includes(key) &&
        value !== '' &&
        value !== null &&
        value !== undefined &&
        `${reportFieldLabel(key)}: ${reportValueText(value)}`,
    ),
  );
}
