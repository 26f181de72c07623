/*
 * Shows the purchase orders as a growing list of cards and lets those who may do so verify a bill.
 * The loaded orders are the shared source: the cards, the check behind a verification and the
 * reload after an unclear answer all use the same `ServiceLoad`. Editing is passed up to the
 * parent, while opening a card and verifying are handled here.
 */
import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { NothingYet } from '#app/production/paper-inventory/nothing-yet.tsx';
import type { PaperPurchaseOrder } from '#app/production/paper-inventory/records.ts';
import { PurchaseCard } from './purchase-card.tsx';
import { useMayVerify } from './use-may-verify.ts';

type PurchasesTabProps = {
  orders: ServiceLoad<PaperPurchaseOrder[]>;
  onEdit: (order: PaperPurchaseOrder) => void;
};

/** Every purchase of paper. One at a time shows its lines. */
export function PurchasesTab({ orders, onEdit }: PurchasesTabProps) {
  // One id and not a set, so opening a card closes the one before it. Toggling the open card sets
  // it back to null.
  const [openId, setOpenId] = useState<string | null>(null);
  const mayVerify = useMayVerify();
  // Busy is kept by order id, so a verification blocks the buttons of its own card and leaves the
  // others usable.
  const { run, isBusy } = useBusy();
  const { shown, end } = useGrowingList(orders.data ?? [], '');

  const verify = (order: PaperPurchaseOrder) =>
    decideRow(order, orders, {
      title: `Verification of ${order.poNumber}`,
      restsOn: billFacts,
      // Sends no figures, only the order's id in the path. What the user saw of the bill is
      // covered by `restsOn`.
      send: () =>
        request(`/paper-inventory/purchase-orders/${encodeURIComponent(order.id)}/verify`, {
          method: 'PATCH',
          on401: 'refuse',
          // Answers from a fresh list whether the order is verified by now. It gives undefined
          // when the reload brought no data or the order is gone from it.
          wasDone: async () => (await orders.reload()).data?.find(({ id }) => id === order.id)?.isVerified,
        }),
      // An empty message falls back to the general sentence as well.
      refused: ({ message }) => message || 'Could not verify the bill',
    });

  // Comes after all the hooks, which must run in the same order on each render.
  if (orders.isLoading) return <Loading />;
  return (
    <>
      <FailedLoad loads={{ 'the purchase orders': orders }} />
      {orders.data?.length === 0 && (
        <NothingYet title="No purchase orders yet">Create your first paper PO to get started</NothingYet>
      )}
      <ul className="flex flex-col gap-3">
        {shown.map((order) => (
          <Boundary key={order.id} what={order.poNumber} around={(note) => <li>{note}</li>}>
            <PurchaseCard
              order={order}
              isOpen={order.id === openId}
              onToggle={() => setOpenId(order.id === openId ? null : order.id)}
              onEdit={() => onEdit(order)}
              onVerify={mayVerify ? () => run(order.id, () => verify(order)) : undefined}
              isVerifying={isBusy(order.id)}
            />
          </Boundary>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}

/** What is seen of a bill when it is found right. */
function billFacts({ totalBillAmount, supplier, invoiceNumber, isVerified }: PaperPurchaseOrder) {
  // Gives plain texts and a flag, not the nested supplier record, because a reload makes new
  // objects that are never identical to the old ones. The amount has the same format as on the
  // card.
  return {
    'the bill': formatMoney(totalBillAmount, 'up-to-three'),
    'the supplier': supplier?.name,
    'the invoice': invoiceNumber,
    verified: isVerified,
  };
}
