/*
 * Picks the dialog for the subject that is open and gives it the order as the list now has it. The
 * text of a new payment is held here, above the dialogs, so it outlasts each of them. Changes are
 * reported upwards through `onChanged`; a new payment also opens the payments under its order.
 */
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { CancellationDialog } from '#app/orders/list/cancellation/cancellation-dialog.tsx';
import { DeleteQuestion } from '#app/orders/list/cancellation/delete-question.tsx';
import { ForceDeleteDialog } from '#app/orders/list/cancellation/force-delete-dialog.tsx';
import { DesignFilesDialog } from '#app/orders/list/design-files/design-files-dialog.tsx';
import { latestOrder } from '#app/orders/list/latest-order.ts';
import { AddPaymentDialog } from '#app/orders/list/payments/add-payment-dialog.tsx';
import { EditPaymentDialog } from '#app/orders/list/payments/edit-payment-dialog.tsx';
import { useTypedPayment } from '#app/orders/list/payments/use-typed-payment.ts';
import { deletionOf } from './deletion.ts';
import type { OrderDialog } from './use-order-actions.ts';

type OrderDialogsProps = {
  dialog: { subject: OrderDialog | undefined; close: () => void };
  /** The list that it was opened from. */
  orders: readonly OrderListRow[] | undefined;
  onChanged: () => void;
  /** Opens the payments under their order, where a new one is seen. */
  onPaymentAdded: (orderId: string) => void;
};

/** The dialog that is open for an order, if any. */
export function OrderDialogs({ dialog, orders, onChanged, onPaymentAdded }: OrderDialogsProps) {
  // Must stay above the early return: React needs the same hooks on each render, and the typed
  // text has to survive while no dialog is open.
  const typedPayment = useTypedPayment({ isOpen: dialog.subject?.about === 'payment', close: dialog.close });
  if (!dialog.subject) return null;
  const { subject } = dialog;
  const order = latestOrder(subject.order, orders);
  // The payment dialog takes its props one by one, since it reports through `onSaved`.
  const common = { order, onClose: dialog.close, onChanged };
  switch (subject.about) {
    case 'payment':
      return (
        <AddPaymentDialog
          order={order}
          form={typedPayment}
          onClose={dialog.close}
          onSaved={() => {
            onPaymentAdded(order.id);
            onChanged();
          }}
        />
      );
    case 'correction':
      return <EditPaymentDialog {...common} payment={subject.payment} />;
    case 'files':
      return <DesignFilesDialog {...common} />;
    case 'cancellation':
      return <CancellationDialog {...common} />;
    case 'deletion':
      // The kind of dialog is settled by the order as it was when opened, so a reload of the list
      // can't swap it midway. Passing true asks only whether force is needed: an approved order
      // that isn't a test gives true, one in 'PENDING_APPROVAL' false. `DeleteQuestion` also gets
      // that opened order, which overrides the one in `common`.
      return deletionOf(subject.order, true)?.isForced ? (
        <ForceDeleteDialog {...common} />
      ) : (
        <DeleteQuestion key={order.id} {...common} order={subject.order} />
      );
  }
}
