/*
 * Splits the waiting inhouse items by stage into two small tabs and lists those of the open one
 * that the search finds. When the search also finds items in the other tab, a button below the
 * list leads there.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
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

type WaitingPart = (typeof WAITING)[number];

type InhouseTabProps = { board: Board; search: string; canUndo: boolean };

/** The items that are printed and finished on the house's own machines. */
export function InhouseTab({ board, search, canUndo }: InhouseTabProps) {
  // Stands before the early return below, since a hook must run on every render.
  const [open, setOpen] = useListView<WaitingPart>('inhouse', WAITING[0]);
  const orders = board.orders.data;
  if (!orders) return null;
  // With "Printing Pending" open, a search that finds a single item in PROCESSING leaves this list
  // empty and offers "1 found in Processing Pending".
  const find = (part: WaitingPart) => listItems(orders, waitsFor(part), search);
  // Who looks for an order needn't know how far it has come.
  const elsewhere = search.trim() ? WAITING.find((part) => part !== open && find(part).length > 0) : undefined;
  // The numbers on the tabs leave the search out: they tell how much work waits, not how much was
  // found. The view holds the tab's id too, so changing tabs also begins at the top.
  return (
    <div className="flex flex-col gap-3">
      <Tabs
        label="Inhouse"
        small
        tabs={WAITING.map((part) => ({ ...part, count: countItems(orders, waitsFor(part)) }))}
        active={open.id}
        onChange={(id) => setOpen(WAITING.find((part) => part.id === id) ?? open)}
      >
        <ItemList
          list="inhouse"
          canUndo={canUndo}
          items={find(open)}
          view={`${open.id} ${search}`}
          sheets={board.sheets.data}
        />
        {elsewhere && (
          <Button className="self-center" onClick={() => setOpen(elsewhere)}>
            {formatNumber(find(elsewhere).length)} found in {elsewhere.label}
          </Button>
        )}
      </Tabs>
    </div>
  );
}

function waitsFor({ stages }: WaitingPart) {
  // `some` compares the stages one by one, because `includes` on these literal tuples wouldn't
  // accept the item's stage as an argument.
  return (item: ProductionItem) => isInhouse(item) && stages.some((stage) => stage === item.itemProductionStage);
}
