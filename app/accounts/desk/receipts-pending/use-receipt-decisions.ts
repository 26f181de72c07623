import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
import { bankReference } from './find-money.ts';

export type ReceiptDecisions = ReturnType<typeof useReceiptDecisions>;

/** Verifies receipts or rejects them. Each runs once at a time, and `onDone` closes the dialog that it came from. */
export function useReceiptDecisions({ receipts, receiptHistory, reloadReceipts, reloadOrders }: Desk) {
  const { run, isBusy } = useBusy();

  const list = {
    remove: receipts.remove,
    /** A receipt that is decided may let its order go on. */
    reload: async () => {
      const [loaded] = await Promise.all([reloadReceipts(), reloadOrders()]);
      return loaded;
    },
  };
  /** Tells whether the receipt has left the list. */
  const finish = (answer: Answer<unknown>, { id }: ReceiptRow) => settleRow(answer, id, list, verificationFailure);

  const matchBankLine = (receipt: ReceiptRow, line: BankLine, onDone: () => void) =>
    run(receipt.id, async () => {
      const verified = await verify(receipt.id, bankReference(line));
      const hasLeft = verified.ok || (await finish(verified, receipt));
      // Without an answer it is verified if it has left the list.
      if (verified.ok || (hasLeft && verified.isLost)) {
        // The receipt stays verified, whether or not the line can be marked.
        await send(`/bank-statement/transactions/${encodeURIComponent(line.id)}/reconcile`, 'PATCH', {
          reconcileStatus: 'MATCHED_PAYMENT',
          matchedPaymentId: receipt.id,
          reviewNote: `Matched from receipt checking for ${receipt.orderNo}`,
        });
      }
      if (hasLeft) onDone();
      if (verified.ok) await finish(verified, receipt);
    });

  const matchGatewayPayment = (receipt: ReceiptRow, payment: RazorpayPayment, onDone: () => void) =>
    run(receipt.id, async () => {
      const matchPath = `/razorpay-statement/payments/${encodeURIComponent(payment.id)}/match`;
      const matched = await send(matchPath, 'PATCH', { paymentId: receipt.id });
      if (!matched.ok) return tell(matched, matched.message || 'Could not match this Razorpay payment');
      const verified = await verify(receipt.id, payment.id);
      // The match is right when someone else has verified the receipt. Without an answer it may be verified, too.
      const isRefused = !verified.ok && verified.status !== null;
      if (isRefused && !(await isVerified(receipt))) await send(matchPath, 'DELETE');
      if (verified.ok) onDone();
      if (await finish(verified, receipt)) onDone();
    });

  const isVerified = async ({ id }: ReceiptRow) => {
    const { data } = await receiptHistory.reload();
    return data?.some((other) => other.id === id && other.verificationStatus === 'VERIFIED');
  };

  const verifyByHand = (receipt: ReceiptRow, referenceNumber: string) =>
    run(receipt.id, async () => {
      const verified = await verify(receipt.id, referenceNumber);
      await finish(verified, receipt);
    });

  const reject = (receipt: ReceiptRow, reason: string, onDone: () => void) =>
    run(receipt.id, async () => {
      const rejected = await send(`/accounts/payments/${encodeURIComponent(receipt.id)}/reject`, 'PATCH', { reason });
      if (rejected.status !== null) onDone();
      if (await settleRow(rejected, receipt.id, list)) onDone();
      await receiptHistory.reload();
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

function verificationFailure({ message, statusText }: FailedAnswer): string {
  return `Receipt verification failed: ${message || statusText}`;
}

/** An unreachable service is told of by the problem bar. */
function tell({ status }: FailedAnswer, text: string): void {
  if (status !== null) showMessage(text);
}
