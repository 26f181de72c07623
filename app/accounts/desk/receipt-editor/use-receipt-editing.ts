import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';

export type ReceiptEditing = ReturnType<typeof useReceiptEditing>;

/**
 * The one editor for receipts, which several tabs open:
 *
 *     <Button disabled={editing.isSaving(receipt.id)} onClick={() => editing.open(receipt)}>Edit</Button>
 */
export function useReceiptEditing() {
  const { subject: receipt, open, close } = useOpenDialog<ReceiptRow>();
  const { run: save, isBusy: isSaving } = useBusy();
  return { receipt, open, close, save, isSaving };
}
