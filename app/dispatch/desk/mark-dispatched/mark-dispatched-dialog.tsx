/*
 * Asks for the tracking number, carrier, COD amount and notes of an order booked elsewhere, and
 * records it as dispatched. What is typed is kept apart from the order and laid over its values
 * when drawn. Submitting hands `mark` to `actions.send`, which gets back how it ended. `mark`
 * first checks the COD amount, then that the order is still as it was seen, and only then posts;
 * the dialog closes after a success alone.
 */
import { useState } from 'react';
import { type Sending, sendingFailed } from '#app/dispatch/desk/card/sending.ts';
import { bookingRestsOn, readCod, type TypedCod } from '#app/dispatch/desk/courier/cod.ts';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { request } from '#app/foundation/service/request.ts';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';

type MarkDispatchedDialogProps = {
  order: DispatchQueueOrder;
  /** Someone else has sent it since the dialog was opened. */
  hasLeft: boolean;
  actions: Pick<CardActions, 'send' | 'queue'>;
  onClose: () => void;
};

/** For an order that was booked at the courier's own site. */
export function MarkDispatchedDialog({ order, hasLeft, actions, onClose }: MarkDispatchedDialogProps) {
  // The carrier is mostly that of the last parcel. Its number never is: what still waits leaves in another one.
  const [typed, setTyped] = useState<{ awbNumber?: string; carrierName?: string; notes?: string }>({});
  // `typed` is spread last and holds only the fields that were touched. An untouched carrier
  // follows the order, while one that was cleared stays empty, because '' is a typed value too.
  const form = { awbNumber: '', carrierName: order.latestShipment?.carrierName ?? '', notes: '', ...typed };
  const change = (part: typeof typed) => setTyped({ ...typed, ...part });
  // Null until something is typed. The `afterParcel` of that moment is stored with the text, so
  // `readCod` gets both and can tell which parcel the amount was typed after.
  const [typedCod, setTypedCod] = useState<TypedCod | null>(null);
  const cod = readCod(order, { cod: typedCod });
  // Without a `cod` the typed text still counts, so the box keeps what is entered for an order
  // that isn't COD.
  const codText = cod?.text ?? typedCod?.text ?? '';

  const mark = async (): Promise<Sending> => {
    // Stops before any request, and the dialog stays open with everything that was typed.
    if (cod?.problem) {
      showMessage(cod.problem);
      return 'not sent';
    }
    // All that is ready counts as sent, also what has come back or got ready since.
    if (!(await checkRows([order], actions.queue, restsOn, ({ orderNo }) => orderNo)).stand) return 'not sent';
    // The amount is read from the text in the box, suggested or typed. Where `readNumber` finds
    // none, null becomes undefined, so no amount is sent.
    const answer = await request('/dispatch/mark-dispatched', {
      json: { orderId: order.id, ...form, codAmount: readNumber(codText) ?? undefined },
      on401: 'refuse',
      // Asks by the ids of the items that were ready here, not by the order alone: items that
      // still wait can keep the order in the queue after this parcel has gone.
      wasDone: () =>
        actions.queue.haveLeft(
          order.id,
          order.readyItems.map(({ id }) => id),
        ),
    });
    // Returns before `onClose`, so a failed attempt loses nothing that was typed.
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
      <Field
        label={`COD Amount (₹) ${cod ? '· COD Order' : ''}`}
        required={cod !== null}
        hint={cod?.notes.join('\n')}
        className="whitespace-pre-line"
      >
        {(box) => (
          <NumberInput
            {...box}
            signed
            className="field-box"
            placeholder="Enter COD amount to collect"
            value={codText}
            onChange={(_, text) => setTypedCod({ text, afterParcel: cod?.afterParcel ?? '' })}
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

/**
 * The facts that must be unchanged between opening and sending. The keys are plain words, and the
 * ready products are joined into one text: "Rope, Hook" that has become "Rope" is a change.
 */
function restsOn(order: DispatchQueueOrder) {
  return {
    'what is ready': order.readyItems.map(({ productName }) => productName).join(', '),
    ...bookingRestsOn(order),
  };
}
