import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
import { useOpenDialog } from '#app/foundation/ui/use-open-dialog.ts';

type DecisionOptions<Row> = {
  kind: 'cancellation' | 'upsell';
  list: DeskList<Row>;
  /** Told to the person after a rejection. */
  rejectedText: string;
  /** Loads anew what else an approval changes. */
  onApproved?: () => unknown;
};

/** Approving and rejecting what sales agents ask for, and the request whose rejection is being written. */
export function useRequestDecisions<Row extends { id: string }>(options: DecisionOptions<Row>) {
  const { kind, list, rejectedText, onApproved } = options;
  const { run, isBusy } = useBusy();
  const { subject: rejected, open: askForRejection, close: closeRejection } = useOpenDialog<Row>();

  const send = (id: string, decision: 'approve' | 'reject', json: unknown, otherwise: string, onDone: () => unknown) =>
    run(id, async () => {
      const path = `/accounts/${encodeURIComponent(id)}/${decision}-${kind}`;
      const answer = await request(path, { method: 'PATCH', json, on401: 'refuse' });
      if (answer.ok) onDone();
      if (await settleRow(answer, id, list, ({ message }) => message || otherwise)) closeRejection();
    });

  return {
    isBusy,
    approve: ({ id }: Row, json?: unknown) =>
      send(id, 'approve', json, `Failed to approve ${kind}`, () => onApproved?.()),
    reject: ({ id }: Row, reason: string) =>
      send(id, 'reject', { reason }, 'Failed to reject', () => {
        closeRejection();
        showMessage(rejectedText);
      }),
    rejected,
    askForRejection,
    closeRejection,
  };
}
