/*
 * Puts the button for an item's files beside the one for uploading more, and hands the upload
 * button the file types it accepts.
 */
import { FilesButton } from '#app/production/board/design-files/files-button.tsx';
import { UploadFileButton } from '#app/production/board/design-files/upload-file-button.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';

/** What vendors can print from. */
const VENDOR_FILE_TYPES = '.pdf,.ai,.psd,.cdr,.png,.jpg,.svg,.eps,.zip';

/** The artwork that goes to the vendor. */
export function JobFiles({ item, layout }: { item: ProductionItem; layout: 'card' | 'table' }) {
  // A fragment, so the flex box of the card or table cell around it spaces the buttons.
  return (
    <>
      <FilesButton item={item} layout={layout} />
      <UploadFileButton item={item} layout={layout} accept={VENDOR_FILE_TYPES} />
    </>
  );
}
