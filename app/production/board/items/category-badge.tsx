import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { PRODUCTION_CATEGORIES } from '#app/production/records/vocabularies.ts';

/** How an item is made. */
export function CategoryBadge({ category }: { category: string | null }) {
  return category ? <CodeBadge code={category} table={PRODUCTION_CATEGORIES} /> : <Badge tone="red">Unassigned</Badge>;
}
