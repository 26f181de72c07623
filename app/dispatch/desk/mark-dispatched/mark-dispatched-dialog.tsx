import { useState } from 'react';
import { paymentOf } from '#app/dispatch/desk/card/order-texts.ts';
import { type Sending, sendingFailed } from '#app/dispatch/desk/card/sending.ts';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { codInNotes } from '#app/dispatch/records/shipments.ts';
import { request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { checkRows } from '#app/foundation/ui/decide-row.ts';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/number-input.tsx';
import { TextField } from '#app/foundation/ui/text-field.tsx';

type MarkDispatchedDialogProps = {
  order: DispatchQueueOrder;
  /** Someone else has sent it since the dialog was opened. */
  hasLeft: boolean;
  actions: Pick<CardActions, 'send' | 'queue'>;
  onClose: () => void;
};

/** For an order that was booked at the courier's own site. */
export function MarkDispatchedDialog({ order, hasLeft, actions, onClose }: MarkDispatchedDialogProps) {
  const [typed, setTyped] = useState<Partial<ReturnType<typeof startForm>>>({});
  const form = { ...startForm(order), ...typed };
  const change = (part: typeof typed) => setTyped({ ...typed, ...part });

  const mark = async (): Promise<Sending> => {
    // All that is ready counts as sent, also what has come back or got ready since.
    if (!(await checkRows([order], actions.queue, restsOn)).stand) return 'not sent';
    const answer = await request('/dispatch/mark-dispatched', {
      json: { orderId: order.id, ...form, codAmount: readNumber(form.codAmount) ?? undefined },
      on401: 'refuse',
      wasDone: () =>
        actions.queue.haveLeft(
          order.id,
          order.readyItems.map(({ id }) => id),
        ),
    });
    if (!answer.ok) return sendingFailed(order, answer, 'Failed');
    onClose();
    showMessage(`✅ Order ${order.orderNo} marked as dispatched!`);
    return 'sent';
  };

  return (
    <Dialog
      title="Mark as Dispatched"
      onClose={onClose}
      onSubmit={() => actions.send(order.id, mark)}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={hasLeft}>
            Confirm Dispatch
          </Button>
        </>
      }
    >
      <p className="text-slate-600">Order {order.orderNo} — already booked externally?</p>
      {hasLeft && <Notice tone="warning">This order has left the queue. Look for it in the history.</Notice>}
      <TextField
        label="AWB / Tracking Number"
        placeholder="Enter AWB number"
        value={form.awbNumber}
        onChange={(awbNumber) => change({ awbNumber })}
        // A scanner ends the number with Enter, and the courier is still to be named.
        onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
      />
      <TextField
        label="Carrier / Courier Name"
        placeholder="e.g. Delhivery, Ekart"
        value={form.carrierName}
        onChange={(carrierName) => change({ carrierName })}
      />
      <Field label={`COD Amount (₹) ${paymentOf(order) === 'COD' ? '· COD Order' : ''}`}>
        {(box) => (
          <NumberInput
            {...box}
            signed
            className="field-box"
            placeholder="Enter COD amount to collect"
            value={form.codAmount}
            onChange={(_, codAmount) => change({ codAmount })}
          />
        )}
      </Field>
      <TextField
        label="Notes (optional)"
        placeholder="Any notes"
        value={form.notes}
        onChange={(notes) => change({ notes })}
      />
    </Dialog>
  );
}

function restsOn({ readyItems, latestShipment }: DispatchQueueOrder) {
  return {
    'what is ready': readyItems.map(({ productName }) => productName).join(', '),
    'the last parcel': latestShipment?.trackingNumber || latestShipment?.awbNumber,
  };
}

/** What the last shipment of the order tells already. */
function startForm({ latestShipment, codAmount }: DispatchQueueOrder) {
  return {
    awbNumber: latestShipment?.awbNumber || latestShipment?.trackingNumber || '',
    carrierName: latestShipment?.carrierName || '',
    notes: '',
    codAmount: codInNotes(latestShipment?.notes) || (codAmount ? String(codAmount) : ''),
  };
}
