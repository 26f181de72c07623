import { useEffect, useState } from 'react';
import type { useProducts } from '#app/business/products/use-products.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { beginAt } from '#app/foundation/ui/use-go-on.ts';
import { ChangeForm } from '#app/orders/change-form/change-form.tsx';
import { useSendChange } from '#app/orders/change-form/use-send-change.ts';
import { openBoxes } from '#app/orders/item-lines/item-line.ts';
import { CurrentItems } from './current-items.tsx';
import { NewItems } from './new-items.tsx';
import { PickedOrder } from './picked-order.tsx';
import type { UpsellEligibleOrder } from './records.ts';
import { findProblems, NO_UPSELL, quantityEntry, upsellBody, upsellQuestion } from './upsell.ts';
import { UpsellTotals } from './upsell-totals.tsx';

type UpsellFormProps = {
  order: UpsellEligibleOrder;
  products: ReturnType<typeof useProducts>;
  onChangeOrder: () => void;
};

export function UpsellForm({ order, products, onChangeOrder }: UpsellFormProps) {
  const [upsell, setUpsell] = useState(NO_UPSELL);
  useEffect(() => {
    const [first] = order.items;
    if (first) beginAt(quantityEntry(first.id));
  }, [order]);
  const { run, isBusy } = useBusy();
  const send = useSendChange();
  const sendUpsell = () =>
    send(`/orders/${encodeURIComponent(order.id)}/upsell`, {
      json: upsellBody(order, upsell),
      refused: 'Failed to submit upsell',
      done: () => 'Upsell sent to Accounts for approval.',
    });
  const ask = async () => {
    if (await askQuestion(upsellQuestion(order, upsell), { yes: 'Send' })) await run('send', sendUpsell);
  };

  return (
    <ChangeForm
      problems={findProblems(order, upsell)}
      open={upsell.newItems.flatMap(openBoxes)}
      // Not awaited: nothing is on its way while the question stands.
      onSend={async () => void ask()}
      busy={isBusy()}
      submit={['Submit for Approval', 'Submitting...']}
      totals={<UpsellTotals order={order} upsell={upsell} />}
    >
      {(steps) => (
        <>
          <PickedOrder order={order} onChangeOrder={onChangeOrder} />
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
