/*
 * Hands the first picked file to the shared upload action, which sends it and reloads the board.
 * The button is busy under the item's id, since a new file has no filename yet to be known by.
 */
import { Upload } from 'lucide-react';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { ARTWORK_TYPES } from './file-texts.ts';

type UploadFileButtonProps = {
  item: ProductionItem;
  layout: 'card' | 'table';
  /** The offered types. */
  accept?: string;
};

/** Picks a file and attaches it to the item at once. */
export function UploadFileButton({ item, layout, accept = ARTWORK_TYPES }: UploadFileButtonProps) {
  const { uploadDesignFile, isBusy } = useItemActions();
  // A pick without a file does nothing. The whole item is passed, not its id alone, because
  // uploadDesignFile also needs the files that the item already has.
  return (
    <UploadButton
      small
      accept={accept}
      aria-label={layout === 'table' ? `Upload a file for ${item.productName}` : undefined}
      onPick={([file]) => file && uploadDesignFile(item, file)}
      busy={isBusy('upload', item.id)}
      busyText={layout === 'table' ? '...' : 'Uploading...'}
      className={layout === 'table' ? 'px-2!' : undefined}
    >
      {layout === 'card' && <Upload className="size-3.5" aria-hidden />}
      Upload
    </UploadButton>
  );
}
