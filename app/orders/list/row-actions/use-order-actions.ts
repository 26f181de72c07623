import { useMemo } from 'react';
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';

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
  toggleSelection: (order: OrderListRow) => void;
};

type Options = {
  toggleSelection: OrderActions['toggleSelection'];
  /** Reads the rows anew that a dialog opens over: others have worked on them since. */
  reloadRows: () => unknown;
};

export function useOrderActions({ toggleSelection, reloadRows }: Options) {
  const { open, ...dialog } = useOpenDialog<OrderDialog>();
  const [openPanels, setOpenPanels] = useListView<Partial<Record<OrderPanel, string>>>('panels', {});

  const actions = useMemo<OrderActions>(
    () => ({
      openDialog: (subject) => {
        open(subject);
        reloadRows();
      },
      togglePanel: (panel, orderId) =>
        setOpenPanels((before) => ({ ...before, [panel]: before[panel] === orderId ? undefined : orderId })),
      toggleSelection,
    }),
    [open, reloadRows, toggleSelection],
  );
  const { subject } = dialog;
  return {
    actions,
    dialog,
    openPanels,
    showPayments: (orderId: string) => setOpenPanels((before) => ({ ...before, payments: orderId })),
    /** While an order is being deleted. */
    isBusy: (orderId: string) => subject?.about === 'deletion' && subject.order.id === orderId,
  };
}
