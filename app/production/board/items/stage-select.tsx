/*
 * Shows an item's stage as a select over the stage table. It keeps no choice of its own: the value
 * is read from the item, and a pick goes to `changeItemStage`. Busy is asked by item id, so one
 * saving item doesn't mark the others.
 */
import { ITEM_PRODUCTION_STAGES } from '#app/business/production/vocabularies.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { useItemActions } from './item-actions.tsx';

/** How far an item has come, and the way to any other stage. */
export function StageSelect({ item }: { item: ProductionItem }) {
  const { changeItemStage, isBusy } = useItemActions();
  return (
    <CodeSelect
      ariaLabel={`Stage of ${item.productName}`}
      value={item.itemProductionStage}
      table={ITEM_PRODUCTION_STAGES}
      isSaving={isBusy('stage', item.id)}
      onPick={(stage) => changeItemStage(item, stage)}
      className="w-26 phone:w-36"
    />
  );
}
