import { Badge, type BadgeTable } from '#app/foundation/ui/badge.tsx';

/** Why a stock changed. What the table doesn't name was set by hand. */
export function MovementType({ code, table }: { code: string; table: BadgeTable }) {
  const { label, tone } =
    (Object.hasOwn(table, code) && table[code]) || ({ label: 'Adjustment', tone: 'yellow' } as const);
  return <Badge tone={tone}>{label}</Badge>;
}
