/*
 * Lets the user choose which ready items of a batch leave, and hands them to accounts. Each render
 * brings the batch up to the loaded list and works out the sums from the items that aren't held
 * back. Sending goes through fixed steps: look for a problem in the form, reload the list and
 * check the money facts, write the request, then read the answer. Once at least one order was
 * processed, the draft is marked as sent and the caller gets the receipt; otherwise the dialog
 * stays open with a message.
 */
import { type KeyboardEvent, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { usePaymentAccounts } from '#app/orders/list/payments/use-payment-accounts.ts';
import type { OrderPages } from '#app/orders/list/use-order-lists.ts';
import { type Batch, type BatchSums, batchSums, bookedCourierCharge, followBatch, sentBefore } from './batch.ts';
import { CourierRatesSection } from './courier-rates-section.tsx';
import { accountOf } from './dispatch-form.ts';
import { DispatchMethod } from './dispatch-method.tsx';
import { type DispatchReceipt, writeReceipt } from './dispatch-receipt.ts';
import { type DispatchOutcome, findProblem, outcomeMessage, readOutcome, writeRequest } from './dispatch-request.ts';
import { MoneySection } from './money-section.tsx';
import { OrderChoice } from './order-choice.tsx';
import { PhotoBox } from './photo-box.tsx';
import { useCourierRates } from './use-courier-rates.ts';
import { type KeptDrafts, useDispatchForm } from './use-dispatch-form.ts';
import { useReadyItems } from './use-ready-items.ts';
import { wereHandedInByMe } from './were-handed-in-by-me.ts';

/** The list that the orders were ticked in. */
export type ReadyOrders = Pick<OrderPages, 'data' | 'reload'>;

type BookShipmentDialogProps = {
  batch: Batch;
  list: ReadyOrders;
  /**
   * The state pair belongs to the caller, because this dialog is taken off the page whenever no
   * batch is being booked.
   */
  drafts: KeptDrafts;
  ownerRights: boolean;
  onClose: () => void;
  /** With what is to be said of orders that were left out, if any were. */
  onSent: (receipt: DispatchReceipt, message: string) => void;
};

/** Which ready items leave now, how, and who pays. Accounts decides on it. */
export function BookShipmentDialog(props: BookShipmentDialogProps) {
  const { batch: opened, list, drafts, ownerRights, onClose, onSent } = props;
  const { load, accounts } = usePaymentAccounts();
  // The draft is looked up with the batch as it was opened, not with the rows that follow the
  // list.
  const { form: draft, change, setAside, markSent } = useDispatchForm(drafts, opened);
  const batch = followBatch(opened, list.data);
  // The account is worked out in each render and laid over the draft, without being written back
  // to it. What is shown and sent must therefore come from `form`, not from `draft`.
  const form = { ...draft, paymentAccountId: accountOf(draft, batch, accounts) };
  const { orders, orderIds } = batch;
  const ready = useReadyItems(orderIds);
  // Holds the items left out rather than those chosen. So everything ready leaves unless it is
  // unticked, and an item that turns up with a reload is chosen too. The id of an item that is
  // gone does nothing.
  const [heldBack, setHeldBack] = useState<ReadonlySet<string>>(new Set());
  // Both photo boxes share this one, and the send button is disabled as long as it is busy.
  const files = useBusy();
  const sending = useLongRuns('dispatches');
  // Made of the ids and not of this dialog, so the same orders ticked in the same order give the
  // same key: 3 and then 1 give "3,1".
  const sendingKey = orderIds.join();
  const rates = useCourierRates(({ rates: [first] }) => {
    // Rates arrive some time after they were asked for. The box is looked at only then, so a
    // charge typed meanwhile stays, and just a blank one takes the first rate. Without rates
    // nothing changes.
    if (first) change((latest) => (latest.courierCharges.trim() ? {} : { courierCharges: String(first.amount) }));
  });

  // Empty for an order whose items aren't loaded. The sums then show a shipment worth 0, which is
  // why `ready.data` is checked before that figure is shown.
  const chosenOf = (orderId: string) => (ready.data?.get(orderId) ?? []).filter(({ id }) => !heldBack.has(id));
  const sums = batchSums(batch, orderIds.flatMap(chosenOf), form);

  const send = async () => {
    // An order whose items are all held back keeps its key with an empty list: `{ "1": ["a"], "3":
    // [] }`.
    const itemIdsByOrder = Object.fromEntries(orderIds.map((id) => [id, chosenOf(id).map((item) => item.id)]));
    const chosen = { batch, itemIdsByOrder, form, ownerRights };
    const problem = findProblem(chosen);
    if (problem) {
      // The message gives the focus back to the box that mends it.
      if (problem.entry) findEntry(problem.entry)?.focus();
      showMessage(problem.message);
      return;
    }
    // What was paid since the dialog opened mustn't be booked or collected again. What isn't ready any more, the service
    // leaves out.
    const reloadIfOld = async () => {
      // `followBatch` keeps to the orders of the opened batch and their sequence, so the new rows
      // line up with `orders` whatever else the list has gained or lost.
      const { data, isSuccess } = await list.reload();
      return { data: followBatch(opened, data).orders, isSuccess };
    };
    // Has to come before the request is written: `sums` were worked out before this reload, and a
    // batch that doesn't stand ends here.
    if (!(await checkRows(orders, { reloadIfOld }, moneyFacts, ({ orderNo }) => orderNo)).stand) return;
    const sent = writeRequest(chosen, sums);
    const answer = await request<Partial<DispatchOutcome> | null>('/orders/submit-dispatch-batch', {
      json: sent,
      on401: 'refuse',
      // Handed in, they are no longer ready. A colleague may have done that, in another way and for another sum.
      wasDone: async () => {
        const { data, isSuccess } = await ready.reload();
        // Without data this set is empty and every item would seem to have left, so the next line
        // counts on a reload that succeeded.
        const left = new Set([...(data?.values() ?? [])].flat().map(({ id }) => id));
        // One item that is still ready is enough to say no: if a and b were sent and b is still
        // there, the batch wasn't handed in. Whose doing it was is asked only after that.
        const haveLeft = isSuccess && Object.values(itemIdsByOrder).every((ids) => !ids.some((id) => left.has(id)));
        return haveLeft && wereHandedInByMe(orderIds);
      },
    });
    const outcome = answer.ok && readOutcome(answer.body, orderIds.length);
    const title = `Dispatch of ${orders.map(({ orderNo }) => orderNo).join(', ')}`;
    // One processed order is enough. If 2 of 3 went through, the dialog still closes, since
    // sending again would include those two; the message goes along to the caller.
    if (outcome && outcome.processedOrders > 0) {
      markSent();
      onSent(writeReceipt(batch, sent, outcome), outcomeMessage(outcome, sent));
      return;
    }
    // The service answered, but processed no order. The draft isn't marked as sent, and the dialog
    // stays open.
    if (outcome) showMessage(outcomeMessage(outcome, sent), { title });
    else if (!answer.ok) showMessage(failureText(answer, 'Failed'), { title });
    // Someone else may have sent them, or this has arrived without an answer: the items then say that none is ready.
    if (answer.ok || answer.status !== null || answer.isLost) {
      // Neither reload is awaited, so `send` ends here and the new rows come in by themselves.
      ready.reload();
      list.reload();
    }
  };

  // The Cancel button alone sets the draft aside. The dialog's own way of closing calls just
  // `onClose`.
  const cancel = () => {
    setAside();
    onClose();
  };

  const count = `${orders.length} ${orders.length > 1 ? 'orders' : 'order'}`;
  return (
    <Dialog
      title={
        <>
          Book Shipment
          <span className="block break-words font-normal text-slate-600 text-sm">
            {count} · {orders[0]?.customerName}
          </span>
        </>
      }
      width="medium"
      onClose={onClose}
      keepsText
      onSubmit={() => sending.run(sendingKey, send)}
      busy={sending.isBusy(sendingKey)}
      actions={
        <>
          <Button onClick={cancel}>Cancel</Button>
          <Button
            type="submit"
            tone="primary"
            disabled={!ready.data || (!load.data && load.isReloading) || files.isBusy()}
          >
            Send to Accounts for Approval
          </Button>
        </>
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only holds back a key of the boxes in it. */}
      <div className="flex flex-col gap-5" onKeyDown={keepFromSending}>
        <Sums sums={sums} isLoaded={ready.data !== undefined} />
        <FailedLoad loads={{ [`the items of ${orders.map(({ orderNo }) => orderNo).join(', ')}`]: ready }} />
        <OrderChoice
          orders={orders}
          ready={ready}
          heldBack={heldBack}
          onToggle={(itemId) =>
            setHeldBack((before) => {
              // A copy, since React would take the same set for no change. `delete` tells whether
              // the item was held back: if so, it now leaves again, if not, it is added.
              const next = new Set(before);
              if (!next.delete(itemId)) next.add(itemId);
              return next;
            })
          }
        />
        <DispatchMethod form={form} change={change} />
        <div className="grid grid-cols-2 gap-3 sheet:grid-cols-1">
          <PhotoBox kind="productPhoto" file={form.productPhoto} change={change} reading={files} />
          <PhotoBox kind="billPhoto" file={form.billPhoto} change={change} reading={files} />
        </div>
        {form.dispatchType === 'COURIER' && (
          <CourierRatesSection
            form={form}
            change={change}
            rates={rates}
            orderId={orderIds[0] ?? ''}
            itemsByOrder={ready.data && orderIds.map(chosenOf)}
            booked={bookedCourierCharge(batch)}
          />
        )}
        <MoneySection
          form={form}
          change={change}
          sums={ready.data && sums}
          accounts={accounts}
          ownerRights={ownerRights}
        />
      </div>
    </Dialog>
  );
}

/** What the payment of a batch rests on. */
function moneyFacts(order: OrderListRow) {
  // Both go into the suggested collection. With 1000 paid, 800 sent before and 2000 leaving now,
  // 200 of the advance is left and 1800 is to be collected; a change in either figure would make
  // that wrong.
  return { 'the balance': formatMoney(order.balanceDue), 'the value sent before': formatMoney(sentBefore(order)) };
}

/** A scanner ends a tracking number with Enter. What has gone to accounts can't be called back, so only the button sends. */
function keepFromSending(event: KeyboardEvent) {
  // Cancelling the key press stops the browser from submitting the form. Buttons aren't inputs, so
  // Enter still presses them, and a box's own key handler has already run when the event gets
  // here: Enter in the weight box still fetches rates.
  if (event.key === 'Enter' && event.target instanceof HTMLInputElement) event.preventDefault();
}

/**
 * Paid and Balance are those of the whole orders, so holding an item back changes the shipment
 * value alone.
 */
function Sums({ sums: { shipmentValue, paid, balance }, isLoaded }: { sums: BatchSums; isLoaded: boolean }) {
  const figures = [
    // Before the items are there it isn't known.
    ['Shipment Value', isLoaded ? formatMoney(shipmentValue) : '—'],
    ['Paid', formatMoney(paid)],
    ['Balance', formatMoney(balance)],
  ];
  return (
    <dl className="grid grid-cols-3 gap-2 rounded-lg bg-slate-50 px-3 py-2">
      {figures.map(([name, value]) => (
        <div key={name} className="min-w-0">
          <dt className="text-slate-600 text-xs">{name}</dt>
          <dd className="break-words font-semibold tabular-nums">{value}</dd>
        </div>
      ))}
    </dl>
  );
}
