import { codeText } from '#app/business/orders/vocabularies.ts';
import { ITEM_PRODUCTION_STAGES } from '#app/business/production/vocabularies.ts';
import { Badge, type BadgeTable } from '#app/foundation/ui/badge.tsx';

const STAGES: BadgeTable = ITEM_PRODUCTION_STAGES;

/** How far an item has come. Beside a vendor's work the stage reads as its code: "NOT PRINTED". */
export function StageBadge({ stage }: { stage: string }) {
  return <Badge tone={Object.hasOwn(STAGES, stage) ? STAGES[stage]?.tone : 'grey'}>{codeText(stage)}</Badge>;
}
