import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { readDecided } from './decided-receipts.ts';
import { twinOf } from './find-money.ts';
import { type BankMatch, matchBankLine } from './match-bank-line.ts';
import { type GatewayMatch, matchGatewayPayment } from './match-gateway-payment.ts';
import { settleTies } from './tied-payments.ts';
import { notRead, restsOn, verifyReceipt, waitingReceipts } from './verify-receipt.ts';

export type ReceiptDecisions = ReturnType<typeof useReceiptDecisions>;

/** Verifies receipts or rejects them. Each runs once at a time, and `onDone` closes the dialog that it came from. */
export function useReceiptDecisions(desk: Desk) {
  const { run, isBusy } = useLongRuns('receipts');

  const reject = (receipt: ReceiptRow, reason: string, onDone: () => void) =>
    run(receipt.id, async () => {
      const path = `/accounts/payments/${encodeURIComponent(receipt.id)}/reject`;
      const { hasLeft } = await decideRow(receipt, waitingReceipts(desk), {
        title: `Receipt rejection of ${receipt.orderNo}`,
        restsOn,
        send: () => request(path, { method: 'PATCH', json: { reason }, on401: 'refuse' }),
        onAnswer: ({ status }) => status !== null && onDone(),
      });
      if (hasLeft) {
        onDone();
        settleTies(receipt);
      }
      await desk.receiptHistory.reload();
    });

  return {
    matchBankLine: (match: BankMatch) => run(match.receipt.id, () => matchBankLine(match, desk)),
    matchGatewayPayment: (match: GatewayMatch) => run(match.receipt.id, () => matchGatewayPayment(match, desk)),
    verifyByHand: (receipt: ReceiptRow, reference: string) =>
      run(receipt.id, async () => {
        // Side by side with the receipt, which `verifyReceipt` then finds new.
        const [decided] = await Promise.all([reference ? readDecided() : [], desk.receipts.reloadIfOld()]);
        const title = `Receipt of ${receipt.orderNo}`;
        if (!decided) return showMessage(notRead('the receipt history'), { title });
        const twin = twinOf(receipt, reference, decided);
        const question = `${reference} has already verified ${twin}, of the same amount and day. Verify this one with it too?`;
        if (twin && !(await askQuestion(question, { title, yes: 'Verify', danger: true }))) return;
        await verifyReceipt({ receipt, reference, desk });
      }),
    reject,
    isBusy,
  };
}
