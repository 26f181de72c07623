/*
 * Gives an item to a chosen vendor in three steps: it creates the job, sets the item's stage to
 * PRINTING and sends the purchase order. The stored item is read first, since a job found there
 * decides whether a new one may be created. `asked` remembers a job request whose outcome is
 * unknown, so that the next press can pick up that job instead of ordering twice. Once the job is
 * certain, a failed stage doesn't hold back the purchase order, and each failure is told after the
 * dialog has closed.
 */
import { useState } from 'react';
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { offerAgain } from '#app/foundation/ui/messages/offer-again.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { sendItemStage } from '#app/production/board/items/item-requests.ts';
import type { Board } from '#app/production/board/use-board.ts';
import { type ClubbingJobWork, readJobWork } from '#app/production/records/job-works.ts';
import { createJobWork, sendVendorDraft } from './job-requests.ts';
import type { ListedJob } from './list-jobs.ts';
import { writePurchaseOrder } from './purchase-order.ts';
import { readStoredItem, storedItem } from './stored-item.ts';

/** From the list, where the job may stand by now, nobody can send it. */
const NO_ORDER_YET =
  '\n\nThe vendor has no purchase order yet: press "Send →" here once more. It looks for the job first.';

/**
 * The part of a job that the user chooses, kept to compare a later try with an earlier one.
 */
export type SentJob = Pick<ClubbingJobWork, 'vendorId' | 'description' | 'dueDate'>;

/** What both dialogs of the tab are given. */
export type JobDialogProps = {
  board: Board;
  /** Lets only one of them be sent for an item at a time, also when it was closed meanwhile and opened again. */
  run: (send: () => Promise<unknown>) => Promise<void>;
  onClose: () => void;
};

type SendToVendorDialogProps = Pick<ListedJob, 'order' | 'item'> &
  JobDialogProps & {
    /** By item the job that a vendor may have already: the answer got lost, and it couldn't be looked for. */
    asked: Map<string, SentJob>;
  };

/** Gives an item to an outside vendor, who gets a purchase order. */
export function SendToVendorDialog({ order, item, board, run, onClose, asked }: SendToVendorDialogProps) {
  const [vendorId, setVendorId] = useState('');
  const [typedDescription, setTypedDescription] = useState('');
  const [dueDate, setDueDate] = useState('');
  // Empty until the vendors are loaded, so nothing can be chosen before.
  const vendors = board.vendors.data ?? [];

  /** Gives the vendor the job, once; null, and said why, when he doesn't surely have it. */
  const giveJob = async (
    [known]: readonly ClubbingJobWork[],
    vendor: Vendor,
    description: string,
  ): Promise<ClubbingJobWork | null> => {
    // An empty date box gives an empty string, which is sent and compared as null.
    const work: SentJob = { vendorId: vendor.id, description, dueDate: dueDate || null };
    const earlier = asked.get(item.id);
    // The stored job counts as the user's own only if its vendor is both the one of the unanswered
    // try and the one chosen now.
    if (known && known.vendorId === earlier?.vendorId && known.vendorId === vendor.id) {
      // The same details go through without a question. If “Lamination” was sent and “Die cut” is
      // typed now, the user is asked, and a yes goes on with the stored “Lamination” job.
      const isMeant = isSame(earlier, work) || (await askQuestion(firstArrived(known), { yes: 'Send' }));
      return isMeant ? known : null;
    }
    // A job that isn't from an unanswered try to this vendor blocks the item, whoever made it.
    if (known) {
      showMessage(`${known.vendorName || 'A vendor'} has this item already. Nothing was sent.`);
      return null;
    }
    // The cast keeps the type open. With a plain null TypeScript would take `found` for null
    // below, as it doesn't follow the assignment inside the callback.
    let found = null as ClubbingJobWork | null;
    const answer = await createJobWork({ ...work, orderItemId: item.id, cost: 0 }, async () => {
      const latest = await readStoredItem(board, item.id);
      // The item had no job when it was read before the request, so one at this vendor now is
      // taken for the job just asked for.
      found = latest?.jobWorks.find(({ vendorId }) => vendorId === vendor.id) ?? null;
      return found !== null;
    });
    // A job found in the stored data comes first. Otherwise it is put together from what was sent,
    // and the fields of the answer are spread last so that they win; a null body adds nothing.
    if (answer.ok) return found ?? readJobWork({ ...work, status: 'PENDING', vendorName: vendor.name, ...answer.body });
    // Remembered only when the outcome is unknown; a plain refusal made no job to look for.
    if (answer.isLost) asked.set(item.id, work);
    showMessage(failureText(answer, 'Failed to send to vendor') + (answer.isLost ? NO_ORDER_YET : ''), {
      title: `${order.orderNo} — ${item.productName}`,
    });
    return null;
  };

  const sendToVendor = async () => {
    const vendor = vendors.find(({ id }) => id === vendorId);
    if (!vendor) {
      showMessage('Please select a vendor');
      return;
    }
    const title = `${vendor.name}: ${order.orderNo} — ${item.productName}`;
    // The vendor makes what is ordered now, not what was when this opened.
    const stored = await storedItem(board, item.id);
    if (!stored) return;
    // A blank description becomes “Job Work” before it is sent or compared, so two blank tries
    // count as the same.
    const job = await giveJob(stored.jobWorks, vendor, typedDescription.trim() || 'Job Work');
    if (!job) return;
    // The job is certain now, so the item has no open try any more.
    asked.delete(item.id);

    // The vendor has the job from here on. Whatever fails now, sending it again would order it twice.
    board.changeItem(item.id, { jobWorks: [job] });
    // The result is kept and not acted on with a return, because the vendor needs the purchase
    // order whether or not the stage could be set.
    const stage = await sendItemStage(item.id, 'PRINTING', {
      on401: 'refuse',
      wasDone: () => board.hasBecome(item.id, ({ itemProductionStage }) => itemProductionStage === 'PRINTING'),
    });
    if (stage.ok) board.changeItem(item.id, { itemProductionStage: 'PRINTING' });
    // Takes the item as just read from the service and the job as it is stored, which can differ
    // from what is typed in the dialog.
    const purchaseOrder = writePurchaseOrder({ order, item: stored, vendor, job });
    // Sends this one draft and nothing else, so repeating it can't create another job.
    const notify = () => sendVendorDraft(purchaseOrder);
    const notice = await notify();
    // Comes after the first try at the purchase order, so the dialog stays until that is answered.
    onClose();
    board.reload();
    if (!stage.ok) showMessage(failureText(stage, 'Update failed'), { title });
    // Hands over the first result together with `notify`, so that a repeat goes through the same
    // call.
    await offerAgain(notice, notify, noticeFailure, { title, yes: 'Send again' });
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
      <NoVendors vendors={board.vendors} />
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

/**
 * Sets a remark in lighter type after the label's own text.
 */
function Remarked({ children, remark }: { children: string; remark: string }) {
  return (
    <>
      {children} <span className="font-normal text-slate-500">{remark}</span>
    </>
  );
}

/**
 * A lost answer leaves open whether the message went out, so the text warns of a possible second
 * copy before the user sends again. After a plain failure that line is left out.
 */
function noticeFailure(why: string, { isLost }: FailedAnswer): string {
  const doubt = isLost ? '\nThe vendor may have got the purchase order already.' : '';
  return `Vendor notifications failed — continuing: ${why}${doubt}`;
}

/** The purchase order would tell the vendor something else than was typed last. */
function firstArrived({ vendorName, description, dueDate }: ClubbingJobWork): string {
  // A job without a due date gets no such part, so the quoted description is followed directly by
  // the full stop.
  const due = dueDate ? `, due ${formatDate(dueDate)}` : '';
  return `${vendorName || 'The vendor'} has got the job as you first sent it: “${description}”${due}. What you have changed since can't be sent. Send the purchase order for that job?`;
}
