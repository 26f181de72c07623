/*
 * Holds what is typed for an upsell of one order and sends it to accounts. Submitting reads the
 * orders again, checks the typed upsell against the newest state, asks the user to confirm, and
 * only then posts it. The order as just read is handed from step to step, so the question and the
 * body rest on the same figures. An earlier send whose outcome is in doubt is remembered as long
 * as the form is mounted, and it changes how a waiting upsell is judged.
 */
import { useEffect, useState } from 'react';
import type { useProducts } from '#app/business/products/use-products.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import {
  askToSendAgain,
  type Found,
  type Reading,
  sendOnce,
  type Tries,
  tellReading,
} from '#app/foundation/service/send-once.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { ChangeForm } from '#app/orders/change-form/change-form.tsx';
import { useSendChange } from '#app/orders/change-form/use-send-change.ts';
import { openBoxes } from '#app/orders/item-lines/item-line.ts';
import { CurrentItems } from './current-items.tsx';
import { NewItems } from './new-items.tsx';
import { PickedOrder } from './picked-order.tsx';
import type { UpsellEligibleOrder } from './records.ts';
import { findProblems, NO_UPSELL, quantityEntry, type Upsell, upsellBody, upsellQuestion } from './upsell.ts';
import { UpsellTotals } from './upsell-totals.tsx';

type UpsellFormProps = {
  order: UpsellEligibleOrder;
  products: ReturnType<typeof useProducts>;
  /** Reads the orders anew. */
  reload: ServiceLoad<UpsellEligibleOrder[]>['reload'];
  onChangeOrder: () => void;
};

export function UpsellForm({ order, products, reload, onChangeOrder }: UpsellFormProps) {
  // NO_UPSELL is a shared constant, so changes must build a new object, as the setters below do,
  // and never write into it.
  const [upsell, setUpsell] = useState(NO_UPSELL);
  const firstId = order.items[0]?.id;
  useEffect(() => {
    // Depends on the id alone: a reload that brings a new order object with the same first item
    // doesn't move the user away from where they type. An order without items has no box to begin
    // at.
    if (firstId) beginAt(quantityEntry(firstId));
  }, [firstId]);
  const { run, isBusy } = useBusy();
  const send = useSendChange();
  // State without a setter, to have one object for the form's whole life. A new one on each render
  // would forget that an earlier send is in doubt.
  const [tries] = useState<Tries<object, UpsellEligibleOrder>>({});
  const sendUpsell = (latest: UpsellEligibleOrder) =>
    send({
      title: `Upsell of ${latest.orderNo}`,
      write: async () => {
        const path = `/orders/${encodeURIComponent(latest.id)}/upsell`;
        // Built from the latest order, not from the prop. An untouched item that went from 1000 to
        // 1200 pieces meanwhile is sent with 1200, while an edited one keeps what was typed.
        const json = upsellBody(latest, upsell);
        // The order was read just before, so readBefore needs no request, whereas find reads the
        // orders anew to see whether an upsell of this one waits.
        const evidence = { readBefore: async () => latest, find: async () => findWaiting(await reload(), latest.id) };
        const answer = await sendOnce(tries, evidence, json, () => request<null>(path, { json }));
        // Another request may wait already: the order then says so.
        if (!answer.ok) reload();
        return answer;
      },
      refused: 'Failed to submit upsell',
      done: () => 'Upsell sent to Accounts for approval.',
    });
  /** Every item is sent with its quantity, which a colleague may have raised since. */
  const findLatest = async () => {
    // Nothing is sent on the strength of an old list: if this read fails, its error is shown and
    // the submit ends.
    const { data, error } = await reload();
    const latest = data?.find(({ id }) => id === order.id);
    // The one that waits may be the own one, whose answer got lost.
    const found = tries.doubtful && latest ? { ...latest, upsellPending: false } : latest;
    // The check sees the copy with the flag cleared, but the order handed on is the one that was
    // read, with its flag as it was.
    const problem = error ? failureText(error, 'Failed to submit upsell') : obstacleOf(found, upsell);
    if (problem) showMessage(problem);
    return problem ? undefined : latest;
  };
  // Only the part after the yes runs as 'send', which is what the form's busy state follows, so
  // the button doesn't read "Submitting..." while the question is open.
  const ask = async (latest: UpsellEligibleOrder) => {
    if (await askQuestion(upsellQuestion(latest, upsell), { yes: 'Send' })) await run('send', () => sendUpsell(latest));
  };

  return (
    <ChangeForm
      // As it would be sent, so that a quantity that was typed and taken back is no change.
      opened={upsellBody(order, NO_UPSELL)}
      edited={upsellBody(order, upsell)}
      problems={findProblems(order, upsell)}
      open={upsell.newItems.flatMap(openBoxes)}
      onSend={async () => {
        const latest = await findLatest();
        // Not awaited: nothing is on its way while the question stands.
        if (latest) run('ask', () => ask(latest));
      }}
      busy={isBusy('send')}
      submit={['Submit for Approval', 'Submitting...']}
      totals={<UpsellTotals order={order} upsell={upsell} />}
    >
      {(steps) => (
        <>
          <PickedOrder order={order} onChangeOrder={async () => (await mayLeave('Discard')) && onChangeOrder()} />
          <CurrentItems
            items={order.items}
            upsell={upsell}
            onChange={(id, edit) => setUpsell({ ...upsell, edits: { ...upsell.edits, [id]: edit } })}
          />
          <NewItems
            lines={upsell.newItems}
            products={products}
            onChange={(newItems) => setUpsell({ ...upsell, newItems })}
            steps={steps}
          />
        </>
      )}
    </ChangeForm>
  );
}

/** Whether the order has an upsell that waits. */
async function findWaiting(reading: Reading<UpsellEligibleOrder[]>, orderId: string): Promise<Found<never>> {
  const orders = tellReading(reading);
  // Null leads to asking the user, and another missing reading leaves the outcome unsure. An empty
  // list is a reading like any other and goes on to the search below.
  if (!orders) return orders === null ? askToSendAgain() : 'unsure';
  return orders.find(({ id }) => id === orderId)?.upsellPending ? { arrived: true } : 'missing';
}

/**
 * Gives the first reason not to send, or undefined. The state of the order comes before the typed
 * values, since correcting those wouldn't help while a request waits.
 */
function obstacleOf(latest: UpsellEligibleOrder | undefined, upsell: Upsell): string | undefined {
  if (!latest) return 'This order can no longer be upsold.';
  if (latest.upsellPending) return 'An upsell of this order already waits for Accounts.';
  if (latest.cancellationPending) return 'A cancellation of this order waits for Accounts.';
  // Checked again on the latest order, as the form's own check used the one it was showing: 1200
  // typed over 1000 is fine there, but is refused if the item has 1500 by now.
  return findProblems(latest, upsell)[0]?.message;
}
