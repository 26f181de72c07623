import { useCallback, useMemo, useState } from 'react';
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';
import { orderPath } from '#app/orders/list/use-order-records.ts';

/** What opens over the page for one order. */
export type OrderDialog = { order: OrderListRow } & (
  | { about: 'payment' | 'files' | 'cancellation' | 'deletion' }
  | { about: 'correction'; payment: Payment }
);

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

export function useOrderActions(
  toggleSelection: OrderActions['toggleSelection'],
  /** Reads the rows anew that a dialog opens over: others have worked on them since. */
  reloadRows: () => unknown,
  onChanged: () => void,
) {
  const { open, ...dialog } = useOpenDialog<OrderDialog>();
  const [openPanels, setOpenPanels] = useState<Partial<Record<OrderPanel, string>>>({});
  const { run, isBusy } = useBusy();

  const remove = useCallback(
    (order: OrderListRow) => run(order.id, () => deleteAfterQuestion(order, onChanged)),
    [run, onChanged],
  );
  const actions = useMemo<OrderActions>(
    () => ({
      openDialog: (subject) => {
        open(subject);
        reloadRows();
      },
      togglePanel: (panel, orderId) =>
        setOpenPanels((before) => ({ ...before, [panel]: before[panel] === orderId ? undefined : orderId })),
      remove,
      toggleSelection,
    }),
    [open, reloadRows, remove, toggleSelection],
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

async function deleteAfterQuestion(order: OrderListRow, onSent: () => void): Promise<void> {
  const question = `Delete order ${order.orderNo}? Cannot be undone.`;
  if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
  const answer = await request(orderPath(order.id), { method: 'DELETE', on401: 'refuse' });
  onSent();
  if (answer.ok) showMessage('Order deleted!');
  else showFailure(answer, 'Delete failed');
}
