/*
 * Offers the same unassigning in three looks, each of which asks first and is blocked while it
 * runs.
 */
import { X } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';

type UndoButtonProps = {
  item: ProductionItem;
  /** `mark` is a small cross beside the type, seen while the pointer is over the row. */
  look: 'card' | 'table' | 'mark';
};

/** Sends an item back to the unassigned ones. */
export function UndoButton({ item, look }: UndoButtonProps) {
  const { unassignItem, isBusy } = useItemActions();
  // Kept by the item's id for the whole board, so the button is blocked in each list that shows
  // the item.
  const isRunning = isBusy('category', item.id);
  // No words for a refusal are given, so unassignItem lets the reloaded board tell, and speaks up
  // only where that wouldn't show it.
  const undo = () => unassignItem(item, { question: 'Unassign from Inhouse?' });
  if (look === 'mark') {
    return (
      <button
        type="button"
        aria-label="Unassign category"
        title="Unassign category"
        disabled={isRunning}
        onClick={undo}
        className="rounded p-1 text-slate-500 opacity-0 hover:bg-red-100 hover:text-red-700 focus-visible:opacity-100 touch:opacity-100 group-hover/row:opacity-100"
      >
        <X className="size-3.5" aria-hidden />
      </button>
    );
  }
  return (
    <Button
      small
      busy={isRunning}
      onClick={undo}
      className={look === 'table' ? 'whitespace-nowrap px-1.5!' : 'ml-auto'}
    >
      {look === 'table' ? '✕ Undo' : 'Undo'}
    </Button>
  );
}
