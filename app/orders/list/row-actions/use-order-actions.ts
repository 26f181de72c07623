import { useCallback, useMemo, useState } from 'react';
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { codeText } from '#app/business/orders/vocabularies.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows, type DecidedList } from '#app/foundation/ui/decide-row.ts';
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

type Options = {
  toggleSelection: OrderActions['toggleSelection'];
  /** The one whose rows are shown. Others work on them too, so that it is read anew when a dialog opens. */
  list: DecidedList<OrderListRow>;
  onChanged: () => void;
};

export function useOrderActions({ toggleSelection, list, onChanged }: Options) {
  const { open, ...dialog } = useOpenDialog<OrderDialog>();
  const [openPanels, setOpenPanels] = useState<Partial<Record<OrderPanel, string>>>({});
  const { run, isBusy } = useBusy();

  const remove = useCallback(
    (order: OrderListRow) => run(order.id, () => deleteAfterQuestion(order, list, onChanged)),
    [run, list, onChanged],
  );
  const actions = useMemo<OrderActions>(
    () => ({
      openDialog: (subject) => {
        open(subject);
        list.reload();
      },
      togglePanel: (panel, orderId) =>
        setOpenPanels((before) => ({ ...before, [panel]: before[panel] === orderId ? undefined : orderId })),
      remove,
      toggleSelection,
    }),
    [open, list, remove, toggleSelection],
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

async function deleteAfterQuestion(
  order: OrderListRow,
  list: DecidedList<OrderListRow>,
  onSent: () => void,
): Promise<void> {
  const question = `Delete order ${order.orderNo}? Cannot be undone.`;
  if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
  // Once accounts has approved it, it is deleted by force or not at all.
  if (!(await checkRows([order], list, orderState)).stand) return;
  const answer = await request(orderPath(order.id), {
    method: 'DELETE',
    on401: 'refuse',
    wasDone: async () => hasGone(await list.reload(), order.id),
  });
  onSent();
  if (answer.ok) showMessage('Order deleted!');
  else showFailure(answer, 'Delete failed');
}

/** What the deletion of an order rests on. */
export function orderState({ status, advancePaid }: OrderListRow) {
  return { Status: codeText(status), Paid: formatMoney(advancePaid) };
}
