import { Plus } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { ADD_ITEM } from '#app/foundation/ui/forms/use-next-box.ts';

/** Stands under the lines of an order. `useNextBox` also presses it, by Shift and Enter. */
export function AddItemButton({ onAdd }: { onAdd: () => void }) {
  return (
    <Button data-entry={ADD_ITEM} title="Shift + Enter" className="self-start" onClick={onAdd}>
      <Plus className="size-4" aria-hidden /> Add Item
    </Button>
  );
}
