import { useState } from 'react';
import { Tabs } from '#app/foundation/ui/tabs.tsx';
import { countItems, isInhouse } from '#app/production/board/items/item-states.ts';
import type { Board } from '#app/production/board/use-board.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { ItemList } from './item-list.tsx';
import { listItems } from './list-items.ts';

/** The work that waits, by what is to be done next. What is ready has left the house's machines. */
const WAITING = [
  { id: 'printing_pending', label: 'Printing Pending', stages: ['NOT_PRINTED', 'PRINTING'] },
  { id: 'processing_pending', label: 'Processing Pending', stages: ['PROCESSING'] },
] as const;

type InhouseTabProps = { board: Board; search: string; canUndo: boolean };

/** The items that are printed and finished on the house's own machines. */
export function InhouseTab({ board, search, canUndo }: InhouseTabProps) {
  const [open, setOpen] = useState<(typeof WAITING)[number]['id']>('printing_pending');
  const orders = board.orders.data;
  if (!orders) return null;
  const waitsFor = (id: typeof open) => (item: ProductionItem) =>
    isInhouse(item) &&
    WAITING.some((part) => part.id === id && part.stages.some((stage) => stage === item.itemProductionStage));
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        label="Inhouse"
        small
        tabs={WAITING.map(({ id, label }) => ({ id, label, count: countItems(orders, waitsFor(id)) }))}
        active={open}
        onChange={setOpen}
      >
        <ItemList
          list="inhouse"
          canUndo={canUndo}
          items={listItems(orders, waitsFor(open), search)}
          view={`${open} ${search}`}
          sheets={board.sheets.data}
        />
      </Tabs>
    </div>
  );
}
