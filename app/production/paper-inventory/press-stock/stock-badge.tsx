/*
 * Turns a balance into a coloured badge: stockLevel picks the level, and LEVELS gives its label,
 * tone and icon.
 */
import { CircleCheck, TriangleAlert } from 'lucide-react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { stockLevel } from './stock-level.ts';

/**
 * The keys have to cover what stockLevel returns. Out and low share an icon, so label and tone
 * tell them apart.
 */
const LEVELS = {
  out: { label: 'Out of stock', tone: 'red', Glyph: TriangleAlert },
  low: { label: 'Low stock', tone: 'orange', Glyph: TriangleAlert },
  available: { label: 'Available', tone: 'green', Glyph: CircleCheck },
} as const;

/** Whether there is enough of a paper. */
export function StockBadge({ balanceSheets }: { balanceSheets: number }) {
  const { label, tone, Glyph } = LEVELS[stockLevel(balanceSheets)];
  return (
    <Badge tone={tone}>
      <Glyph className="size-3.5" aria-hidden /> {label}
    </Badge>
  );
}
