/*
 * Toggles the open files of one item through the board's shared actions; FileList on a card or
 * FilesRow in the table then draws them. The button keeps no state itself and turns blue once the
 * item has a file.
 */
import { Paperclip } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';

/** Opens and closes the files of an item: "Files 2" on a card, in a table row a paperclip with their number. */
export function FilesButton({ item, layout }: { item: ProductionItem; layout: 'card' | 'table' }) {
  const { openFilesOf, toggleFiles } = useItemActions();
  const count = item.designFiles.length;
  const name = `Files of ${item.productName}`;
  // Without files nothing unfolds, even when this item's id is the open one, so aria-expanded asks
  // for both. In a table the label has to carry name and number, as only the paperclip and the
  // number are seen.
  return (
    <Button
      boxes="unused"
      small
      tone="own"
      aria-label={layout === 'table' ? `${name}: ${count}` : undefined}
      title={layout === 'table' ? name : undefined}
      aria-expanded={count > 0 && openFilesOf === item.id}
      onClick={() => toggleFiles(item.id)}
      className={classNames(
        'border tabular-nums',
        layout === 'table' && 'px-1.5!',
        count > 0
          ? 'border-sky-300 bg-sky-50 text-sky-800 hover:bg-sky-100'
          : 'border-slate-300 bg-white text-slate-700 hover:bg-slate-50',
      )}
    >
      {layout === 'table' ? <Paperclip className="size-3.5" aria-hidden /> : 'Files'} {count}
    </Button>
  );
}
