import { useState } from 'react';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { Batch } from './batch.ts';
import type { ReadyOrders } from './book-shipment-dialog.tsx';
import { type Draft, isBegun } from './dispatch-form.ts';
import type { DispatchReceipt } from './dispatch-receipt.ts';
import type { KeptDrafts } from './use-dispatch-form.ts';

const BookShipmentDialog = late(async () => (await import('./book-shipment-dialog.tsx')).BookShipmentDialog);
const ReceiptDialog = late(async () => (await import('./receipt-dialog.tsx')).ReceiptDialog);

type BookShipmentProps = {
  /** What is to leave; none while nothing is being booked. */
  batch: Batch | undefined;
  list: ReadyOrders;
  /** Lets the goods leave on credit. */
  ownerRights: boolean;
  onClose: () => void;
  /** The request is at accounts: the page clears the ticks and reloads the list. */
  onSubmitted: (batch: Batch) => void;
};

/** Hands the ticked orders to accounts, which lets them leave, and gives a receipt. */
export function BookShipment({ batch, list, ownerRights, onClose, onSubmitted }: BookShipmentProps) {
  const drafts: KeptDrafts = useState<readonly Draft[]>([]);
  useLeaveGuard(drafts[0].some(isBegun), "What you filled in to send your orders hasn't been sent yet.");
  const [receipts, setReceipts] = useState<readonly DispatchReceipt[]>([]);

  if (batch) {
    return (
      <BookShipmentDialog
        batch={batch}
        list={list}
        drafts={drafts}
        ownerRights={ownerRights}
        onClose={onClose}
        onSent={async (receipt, message) => {
          onClose();
          onSubmitted(batch);
          if (message) await showMessage(message);
          if (receipt.orders.length > 0) setReceipts((waiting) => [...waiting, receipt]);
        }}
      />
    );
  }
  // One that comes while the next batch is being booked waits until then.
  const [receipt] = receipts;
  return receipt && <ReceiptDialog receipt={receipt} onClose={() => setReceipts((waiting) => waiting.slice(1))} />;
}
