/*
 * Handles both kinds of request, cancellations and upsells, with `kind` choosing the path, the
 * title and which other list to reload. `approve` and `reject` both go through `send`, which runs
 * under the row's id and hands the request to `decideRow`. After success the row is kept in
 * `decided` with its outcome, and a rejection then closes its dialog and shows a message.
 */
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { decideRow, type RestsOn } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';

type DecisionOptions<Row> = {
  kind: 'cancellation' | 'upsell';
  desk: Desk;
  list: DeskList<Row>;
  restsOn: RestsOn<Row>;
  /** Told to the person after a rejection. */
  rejectedText: string;
};

/** Approving and rejecting what sales agents ask for, and the request whose rejection is being written. */
export function useRequestDecisions<Row extends { id: string; orderNo: string }>(options: DecisionOptions<Row>) {
  const { kind, desk, list, restsOn, rejectedText } = options;
  const { run, isBusy } = useBusy();
  const decided = useDecidedRows<Row>(list.data ?? []);
  const { subject: rejected, open: askForRejection, close: closeRejection } = useOpenDialog<Row>();

  /** The order's sums stand on the other cards about it too. */
  const reload = async () => {
    const other = kind === 'upsell' ? desk.cancellations : desk.upsells;
    // The three reloads run side by side, but the caller gets the result of this list alone, since
    // that is where the decided row belongs.
    const [loaded] = await Promise.all([list.reload(), other.reload(), desk.reloadOrders()]);
    return loaded;
  };
  const send = (row: Row, decision: 'approve' | 'reject', json: unknown, otherwise: string, onDone?: () => void) =>
    run(row.id, async () => {
      const path = `/accounts/${encodeURIComponent(row.id)}/${decision}-${kind}`;
      const { hasLeft } = await decideRow(
        row,
        { ...list, reload },
        {
          title: `${kind === 'upsell' ? 'Upsell' : 'Cancellation'} of ${row.orderNo}`,
          restsOn,
          send: () => request(path, { method: 'PATCH', json, on401: 'refuse' }),
          onAnswer: ({ ok }) => {
            // A refusal marks nothing and skips `onDone`, so the rejection dialog isn't closed
            // from here and its reason can be sent again.
            if (!ok) return;
            decided.keep(row, decision === 'approve' ? 'Approved' : 'Rejected');
            onDone?.();
          },
          // The service's own words come first; the fixed text, such as "Failed to approve
          // upsell", steps in when they are empty.
          refused: ({ message }) => message || otherwise,
        },
      );
      if (hasLeft) closeRejection();
    });

  return {
    /** The requests, with those that were just decided. */
    decided,
    isBusy,
    approve: (row: Row, json?: unknown) => send(row, 'approve', json, `Failed to approve ${kind}`),
    reject: (row: Row, reason: string) =>
      send(row, 'reject', { reason }, 'Failed to reject', () => {
        closeRejection();
        showMessage(rejectedText);
      }),
    rejected,
    askForRejection,
    closeRejection,
  };
}
