import { useCallback, useMemo, useState } from 'react';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import { orderPath } from '#app/orders/list/use-order-records.ts';

/** What opens over the page for one order. */
export type OrderDialog = { about: 'payment' | 'files' | 'cancellation' | 'deletion'; order: OrderListRow };

/** What opens under an order. Each kind is open for one order at a time. */
export type OrderPanel = 'payments' | 'journey';

/** What a person does with an order where it stands. These stay the same functions while the page is open. */
export type OrderActions = {
  openDialog: (dialog: OrderDialog) => void;
  togglePanel: (panel: OrderPanel, orderId: string) => void;
  /** Deletes it after a question. */
  remove: (order: OrderListRow) => void;
  toggleSelection: (order: OrderListRow) => void;
};

export function useOrderActions(toggleSelection: OrderActions['toggleSelection'], onChanged: () => void) {
  const { open: openDialog, ...dialog } = useOpenDialog<OrderDialog>();
  const [openPanels, setOpenPanels] = useState<Partial<Record<OrderPanel, string>>>({});
  const { run, isBusy } = useBusy();

  const remove = useCallback(
    (order: OrderListRow) => run(order.id, () => deleteAfterQuestion(order, onChanged)),
    [run, onChanged],
  );
  const actions = useMemo<OrderActions>(
    () => ({
      openDialog,
      togglePanel: (panel, orderId) =>
        setOpenPanels((before) => ({ ...before, [panel]: before[panel] === orderId ? undefined : orderId })),
      remove,
      toggleSelection,
    }),
    [openDialog, remove, toggleSelection],
  );
  return {
    actions,
    dialog,
    openPanels,
    showPayments: (orderId: string) => setOpenPanels((before) => ({ ...before, payments: orderId })),
    /** While an order is being deleted. */
    isBusy,
  };
}

async function deleteAfterQuestion(order: OrderListRow, onDeleted: () => void): Promise<void> {
  const question = `Delete order ${order.orderNo}? Cannot be undone.`;
  if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
  const answer = await request(orderPath(order.id), { method: 'DELETE', on401: 'refuse' });
  if (answer.ok) {
    onDeleted();
    showMessage('Order deleted!');
  } else if (answer.status !== null) {
    // Of a service out of reach the problem bar tells.
    showMessage(answer.message || 'Delete failed');
  }
}
