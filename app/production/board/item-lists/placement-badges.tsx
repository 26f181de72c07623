import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import type { Placement } from './item-row.ts';

/** How much of an item stands on which sheets: "SHT-2027-009 · 1,000", in a narrow column on two lines. */
export function PlacementBadges({ placements }: { placements: readonly Placement[] }) {
  return placements.map(({ id, sheetNo, quantityOnSheet }) => (
    <Badge key={id} tone="cyan">
      <span className="whitespace-normal">
        <span className="whitespace-nowrap">{sheetNo} ·</span> {formatNumber(quantityOnSheet)}
      </span>
    </Badge>
  ));
}
