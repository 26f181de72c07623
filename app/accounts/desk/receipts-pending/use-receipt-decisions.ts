import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { readDecided } from './decided-receipts.ts';
import { twinsOf } from './find-money.ts';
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
      run(receipt.id, () => verifyByHand(receipt, reference, desk)),
    reject,
    isBusy,
  };
}

/** What is being verified by hand, as the receipt history will show it: one may have gone on to the next by then. */
const underWay = new Map<string, ReceiptRow>();

/** Verifies a receipt without a bank line, and asks first where its transfer has verified another one. */
async function verifyByHand(receipt: ReceiptRow, reference: string, desk: Desk): Promise<void> {
  // An empty one leaves the agent's own where it was.
  const used = reference || receipt.referenceNumber || '';
  // Side by side with the receipt, which `verifyReceipt` then finds new.
  const [decided] = await Promise.all([used ? readDecided() : [], desk.receipts.reloadIfOld()]);
  const title = `Receipt of ${receipt.orderNo}`;
  if (!decided) return showMessage(notRead('the receipt history'), { title });
  const others = [...decided.filter(({ id }) => !underWay.has(id)), ...underWay.values()];
  const twins = twinsOf(receipt, used, others);
  const question = `${used} has already verified ${twins}. Verify this one (${formatMoney(receipt.amount)}) with it too?`;
  if (twins && !(await askQuestion(question, { title, yes: 'Verify', danger: true }))) return;
  underWay.set(receipt.id, { ...receipt, referenceNumber: used, verificationStatus: 'VERIFIED' });
  await verifyReceipt({ receipt, reference, desk }).finally(() => underWay.delete(receipt.id));
}
