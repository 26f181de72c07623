import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { bankReference } from './find-money.ts';

export type ReceiptDecisions = ReturnType<typeof useReceiptDecisions>;

/** Verifies receipts or rejects them. Each runs once at a time, and `onDone` closes the dialog that it came from. */
export function useReceiptDecisions({ receipts, receiptHistory, reloadReceipts, reloadOrders }: Desk) {
  const { run, isBusy } = useBusy();

  /** What was decided leaves the list at once, and may let its order go on. */
  const finish = (receiptId: string) => {
    receipts.remove(receiptId);
    return Promise.all([reloadReceipts(), reloadOrders()]);
  };

  const matchBankLine = (receipt: ReceiptRow, line: BankLine, onDone: () => void) =>
    run(receipt.id, async () => {
      const verified = await verify(receipt.id, bankReference(line));
      if (!verified.ok) return tellNotVerified(verified);
      // The receipt stays verified, whether or not the line can be marked.
      await send(`/bank-statement/transactions/${encodeURIComponent(line.id)}/reconcile`, 'PATCH', {
        reconcileStatus: 'MATCHED_PAYMENT',
        matchedPaymentId: receipt.id,
        reviewNote: `Matched from receipt checking for ${receipt.orderNo}`,
      });
      onDone();
      await finish(receipt.id);
    });

  const matchGatewayPayment = (receipt: ReceiptRow, payment: RazorpayPayment, onDone: () => void) =>
    run(receipt.id, async () => {
      const matchPath = `/razorpay-statement/payments/${encodeURIComponent(payment.id)}/match`;
      const matched = await send(matchPath, 'PATCH', { paymentId: receipt.id });
      if (!matched.ok) return tell(matched, matched.message || 'Could not match this Razorpay payment');
      const verified = await verify(receipt.id, payment.id);
      if (!verified.ok) {
        // Without an answer the receipt may well be verified, and then the match is right.
        if (verified.status !== null) await send(matchPath, 'DELETE');
        return tellNotVerified(verified);
      }
      onDone();
      await finish(receipt.id);
    });

  const verifyByHand = (receipt: ReceiptRow, referenceNumber: string) =>
    run(receipt.id, async () => {
      const verified = await verify(receipt.id, referenceNumber);
      if (!verified.ok) return tellNotVerified(verified);
      await finish(receipt.id);
    });

  const reject = (receipt: ReceiptRow, reason: string, onDone: () => void) =>
    run(receipt.id, async () => {
      const rejected = await send(`/accounts/payments/${encodeURIComponent(receipt.id)}/reject`, 'PATCH', { reason });
      if (rejected.status === null) return;
      onDone();
      if (rejected.ok) receipts.remove(receipt.id);
      // What was refused is still on the list, which says enough.
      await Promise.all([reloadReceipts(), reloadOrders(), receiptHistory.reload()]);
    });

  return { matchBankLine, matchGatewayPayment, verifyByHand, reject, isBusy };
}

function send(path: string, method: string, json?: object): Promise<Answer<unknown>> {
  return request(path, { method, json, on401: 'refuse' });
}

function verify(receiptId: string, referenceNumber: string): Promise<Answer<unknown>> {
  return send(
    `/accounts/payments/${encodeURIComponent(receiptId)}/verify`,
    'PATCH',
    referenceNumber ? { referenceNumber } : {},
  );
}

function tellNotVerified(refusal: FailedAnswer): void {
  tell(refusal, `Receipt verification failed: ${refusal.message || refusal.statusText}`);
}

/** An unreachable service is told of by the problem bar. */
function tell({ status }: FailedAnswer, text: string): void {
  if (status !== null) showMessage(text);
}
