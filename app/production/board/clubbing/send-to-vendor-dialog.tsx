import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { DateInput } from '#app/foundation/ui/date-input.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { FailedLoad } from '#app/foundation/ui/failed-load.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/text-field.tsx';
import { sendItemStage } from '#app/production/board/items/item-requests.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { readJobWork } from '#app/production/records/job-works.ts';
import { createJobWork, sendVendorDraft } from './job-requests.ts';
import type { ListedJob } from './list-jobs.ts';
import { writePurchaseOrder } from './purchase-order.ts';

/** What both dialogs of the tab are given. */
export type JobDialogProps = {
  board: Board;
  /** Lets only one of them be sent for an item at a time, also when it was closed meanwhile and opened again. */
  run: (send: () => Promise<unknown>) => Promise<void>;
  onClose: () => void;
};

/** Gives an item to an outside vendor, who gets a purchase order. */
export function SendToVendorDialog({
  order,
  item,
  board,
  run,
  onClose,
}: Pick<ListedJob, 'order' | 'item'> & JobDialogProps) {
  const [vendorId, setVendorId] = useState('');
  const [typedDescription, setTypedDescription] = useState('');
  const [dueDate, setDueDate] = useState('');
  const vendors = board.vendors.data ?? [];

  const sendToVendor = async () => {
    const vendor = vendors.find(({ id }) => id === vendorId);
    if (!vendor) {
      showMessage('Please select a vendor');
      return;
    }
    const description = typedDescription.trim() || 'Job Work';
    const answer = await createJobWork({
      orderItemId: item.id,
      vendorId,
      description,
      cost: 0,
      dueDate: dueDate || null,
    });
    if (!answer.ok) {
      showMessage(answer.message || 'Failed to send to vendor');
      return;
    }

    // The vendor has the job from here on. Whatever fails now, sending it again would order it twice.
    const job = readJobWork({ status: 'PENDING', vendorId, vendorName: vendor.name, dueDate, ...answer.body });
    board.changeItem(item.id, { jobWorks: [...item.jobWorks, job] });
    const stage = await sendItemStage(item.id, 'PRINTING', { on401: 'refuse' });
    if (stage.ok) board.changeItem(item.id, { itemProductionStage: 'PRINTING' });
    const poNumber = job.poNumber || order.orderNo;
    const notice = await sendVendorDraft(writePurchaseOrder({ order, item, vendor, poNumber, description, dueDate }));
    onClose();
    board.reload();
    if (!stage.ok) showMessage(stage.message || 'Update failed');
    if (!notice.ok) showMessage('Vendor notifications failed — continuing');
  };

  return (
    <Dialog
      title="Send to Vendor"
      onClose={onClose}
      onSubmit={() => run(sendToVendor)}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={!vendorId}>
            Send →
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {order.orderNo} — {item.productName}
      </p>
      <FailedLoad loads={{ 'the vendors': board.vendors }} />
      <Field label="Vendor" required>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Select vendor..."
            value={vendorId}
            onChange={setVendorId}
            options={[
              { value: '', label: 'Select vendor...' },
              ...vendors.map(({ id, name }) => ({ value: id, label: name })),
            ]}
          />
        )}
      </Field>
      <TextField
        label={<Remarked remark="(optional)">Description</Remarked>}
        placeholder="e.g. Lamination, Die cut"
        value={typedDescription}
        onChange={setTypedDescription}
      />
      <Field label={<Remarked remark="(CEO report)">Schedule Date</Remarked>}>
        {(box) => (
          <DateInput
            {...box}
            className="field-box"
            value={dueDate}
            onChange={({ target }) => setDueDate(target.value)}
          />
        )}
      </Field>
    </Dialog>
  );
}

function Remarked({ children, remark }: { children: string; remark: string }) {
  return (
    <>
      {children} <span className="font-normal text-slate-500">{remark}</span>
    </>
  );
}
