/*
 * Asks for the cost and invoice number of returned work and books them in two requests: first the
 * job becomes completed, then the item's stage goes to PROCESSING. The stored item is read before
 * anything is sent, so a job that is completed already isn't booked a second time. After each
 * success the board is changed at once, and a reload at the end brings the service's own data. A
 * failure of the second request leaves the booking as it is.
 */
import { useState } from 'react';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { sendItemStage } from '#app/production/board/items/item-requests.ts';
import type { ClubbingJobWork } from '#app/production/records/job-works.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { completeJobWork } from './job-requests.ts';
import type { JobDialogProps } from './send-to-vendor-dialog.tsx';
import { readStoredItem, storedItem } from './stored-item.ts';

type Receipt = Pick<ClubbingJobWork, 'cost' | 'vendorInvoiceNo'>;

type MarkAsReceivedDialogProps = { item: ProductionItem; job: ClubbingJobWork } & JobDialogProps;

/** An item has come back from its vendor, with the invoice. */
export function MarkAsReceivedDialog({ item, job, board, run, onClose }: MarkAsReceivedDialogProps) {
  const [cost, setCost] = useState<number | null>(null);
  const [vendorInvoiceNo, setVendorInvoiceNo] = useState('');

  const title = `${item.productName} — ${job.vendorName}`;

  /** Books what came back, once; false, and said why, when it isn't surely booked. */
  const complete = async (receipt: Receipt): Promise<boolean> => {
    const stored = await storedItem(board, item.id);
    // Without the stored item it can't be told whether the job is booked already, so nothing is
    // sent.
    if (!stored) return false;
    const known = receivedJob(stored);
    if (known) {
      // By an own try whose answer got lost.
      if (holdsSent(known, receipt)) return true;
      const booked = `${formatMoney(known.cost)}, invoice ${known.vendorInvoiceNo}`;
      showMessage(`This has already been received: ${booked}. Nothing was sent.`);
      return false;
    }
    // The check reads the item anew, because `stored` dates from before this request.
    const answer = await completeJobWork(job.id, receipt, async () => {
      const found = receivedJob(await readStoredItem(board, item.id));
      return found && holdsSent(found, receipt);
    });
    if (!answer.ok) showMessage(failureText(answer, 'Failed'), { title });
    return answer.ok;
  };
  // Finds this very job, and only once it is completed. It takes null and undefined too, so the
  // result of a lookup can be passed on unchecked.
  const receivedJob = (stored?: ProductionItem | null) =>
    stored?.jobWorks.find(({ id, status }) => id === job.id && status === 'COMPLETED');

  const receiveJobWork = async () => {
    // Null is an empty cost box, while a cost of 0 passes. An invoice number of blanks alone
    // enables the button but is stopped here.
    if (cost === null || !vendorInvoiceNo.trim()) {
      showMessage('Cost and Invoice No are required to receive');
      return;
    }
    const receipt = { cost, vendorInvoiceNo };
    if (!(await complete(receipt))) return;

    // The receipt is spread after the job, so the cost typed here replaces the one the job had
    // before.
    const received = { ...job, ...receipt, status: 'COMPLETED' };
    // The other jobs of the item keep their places, as it may have been at more than one vendor.
    board.changeItem(item.id, { jobWorks: item.jobWorks.map((other) => (other.id === job.id ? received : other)) });
    // Sent only once the job is surely booked.
    const stage = await sendItemStage(item.id, 'PROCESSING', {
      on401: 'refuse',
      wasDone: () => board.hasBecome(item.id, ({ itemProductionStage }) => itemProductionStage === 'PROCESSING'),
    });
    if (stage.ok) board.changeItem(item.id, { itemProductionStage: 'PROCESSING' });
    // The dialog closes even if the stage failed, since the booking is done by now; the message
    // about the stage follows when it is gone.
    onClose();
    board.reload();
    if (!stage.ok) showMessage(failureText(stage, 'Update failed'), { title });
  };

  return (
    <Dialog
      title="Mark as Received"
      onClose={onClose}
      onSubmit={() => run(receiveJobWork)}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={cost === null || !vendorInvoiceNo}>
            Confirm Received ✓
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">{title}</p>
      <Field label="Cost (₹)" required>
        {(box) => (
          <NumberInput
            {...box}
            className="field-box"
            placeholder="Enter amount paid to vendor"
            value={cost}
            onChange={setCost}
          />
        )}
      </Field>
      <TextField
        label="Invoice No"
        required
        placeholder="Vendor invoice number"
        value={vendorInvoiceNo}
        onChange={setVendorInvoiceNo}
      />
    </Dialog>
  );
}
