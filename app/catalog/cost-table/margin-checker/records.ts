import { CircleCheck, CircleX, type LucideIcon, TriangleAlert } from 'lucide-react';
import type { CostTableSettings } from '#app/catalog/cost-table/records.ts';
import type { BadgeTone } from '#app/foundation/ui/badge.tsx';

type MarginStatus = { label: string; tone: BadgeTone; Glyph?: LucideIcon; card: string };

/** How the service judges a margin, and the look of the card that tells it. */
export const MARGIN_STATUSES: Record<string, MarginStatus> = {
  APPROVED: { label: 'Approved', tone: 'green', Glyph: CircleCheck, card: 'border-emerald-200 bg-emerald-50' },
  LOW_MARGIN: { label: 'Low Margin', tone: 'amber', Glyph: TriangleAlert, card: 'border-amber-200 bg-amber-50' },
  DISAPPROVED: { label: 'Disapproved', tone: 'red', Glyph: CircleX, card: 'border-red-200 bg-red-50' },
};

const NO_COST_DATA: MarginStatus = { label: 'No Cost Data', tone: 'grey', card: 'border-slate-200 bg-slate-50' };

export function marginStatus(code: string): MarginStatus {
  return (Object.hasOwn(MARGIN_STATUSES, code) && MARGIN_STATUSES[code]) || NO_COST_DATA;
}

/** What the service makes of a product, a quantity and a price. Without a cost there are no figures. */
export type MarginCheckResult = {
  status: string;
  /** Whether a cost slab of the product holds for the quantity. */
  hasCost: boolean;
  costPerUnit?: number;
  salePricePerUnit?: number;
  marginPerUnit?: number;
  marginPct?: number;
  totalMargin?: number;
  commissionPct?: number;
  commissionAmount?: number;
  /** Why there is no cost. */
  message?: string;
  /** What the margin was judged by. */
  settings?: Partial<Pick<CostTableSettings, 'minApprovalMarginPct' | 'warningMarginPct'>>;
};
