/*
 * Lists an item's design files under its card, each with its name and a button that fetches it.
 * Whether the list shows depends on the id that FilesButton toggles in the board's shared actions,
 * so the two need no props between them.
 */
import { FileText } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';

/** The files of a card's item, while they are open. */
export function FileList({ item }: { item: ProductionItem }) {
  const { openFilesOf, downloadDesignFile, isBusy } = useItemActions();
  // One id is open on the whole board, so opening another item's files closes these. An open item
  // without files draws nothing, not an empty box.
  if (openFilesOf !== item.id || item.designFiles.length === 0) return null;
  return (
    <ul className="flex flex-col divide-y divide-slate-100 rounded-lg border border-slate-200 px-3">
      {item.designFiles.map((file) => (
        <li key={file.filename} className="flex items-center gap-2 py-1">
          <FileText className="size-4 shrink-0 text-slate-500" aria-hidden />
          <span className="min-w-0 flex-1 break-words">{file.originalName}</span>
          <Button
            small
            busy={isBusy('download', file.filename)}
            onClick={() => downloadDesignFile(item.id, file)}
            aria-label={`Open ${file.originalName}`}
          >
            Open
          </Button>
        </li>
      ))}
    </ul>
  );
}
