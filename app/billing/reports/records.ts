import { asList } from '#app/foundation/service/use-service-data.ts';

/** The reports that the service makes, as the chooser offers them. */
export const REPORT_TYPES = [
  {
    value: 'orders',
    label: 'Order Report',
    description: 'Customer, products, sales value, payment, and status summary',
  },
  {
    value: 'vendors',
    label: 'Vendor Report',
    description: 'Vendor job work, purchase bills, and payment totals',
  },
  {
    value: 'stages',
    label: 'Stage Report',
    description: 'Production item stage and status movement snapshot',
  },
] as const;

export type ReportType = (typeof REPORT_TYPES)[number]['value'];

export type ReportValue = string | number | null | undefined;

/** Under the service's own names, in its order. */
export type ReportRow = Record<string, ReportValue>;

/** The rows of an answer. What is neither text nor number reads as missing. */
export function readReport(answer: { rows?: Record<string, unknown>[] | null }): ReportRow[] {
  return asList(answer.rows ?? []).map((row) =>
    Object.fromEntries(Object.entries(row).map(([key, value]) => [key, isValue(value) ? value : null])),
  );
}

function isValue(value: unknown): value is string | number {
  return typeof value === 'string' || typeof value === 'number';
}
