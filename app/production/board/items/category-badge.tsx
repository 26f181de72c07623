/*
 * Names an item's production category in a badge; null or an empty text reads "Unassigned" in red.
 */
import { PRODUCTION_CATEGORIES } from '#app/business/production/vocabularies.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';

/** How an item is made. */
export function CategoryBadge({ category }: { category: string | null }) {
  return category ? <CodeBadge code={category} table={PRODUCTION_CATEGORIES} /> : <Badge tone="red">Unassigned</Badge>;
}
