import type { GatewayStatement, RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { decideRow } from '#app/foundation/ui/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { bankReference } from './find-money.ts';

export type ReceiptDecisions = ReturnType<typeof useReceiptDecisions>;

/** What a dialog shows to choose from, read anew. */
type Reread<Data> = () => Promise<{ data?: Data }>;
type FoundLines = Record<'reload' | 'reloadIfOld', Reread<BankLine[]>>;

type Verification = {
  /** Goes before it, and holds it up when it fails. */
  first?: () => Promise<Answer<unknown>>;
  /** Follows it, whatever came of it. */
  last?: (verified: Answer<unknown>) => Promise<unknown>;
  refused?: (refusal: FailedAnswer) => string;
  onDone?: () => void;
};

/** Verifies receipts or rejects them. Each runs once at a time, and `onDone` closes the dialog that it came from. */
export function useReceiptDecisions({ receipts, receiptHistory, reloadReceipts, reloadOrders }: Desk) {
  const { run, isBusy } = useBusy();

  const list = {
    remove: receipts.remove,
    reloadIfOld: receipts.reloadIfOld,
    /** A receipt that is decided may let its order go on. */
    reload: async () => {
      const [loaded] = await Promise.all([reloadReceipts(), reloadOrders()]);
      return loaded;
    },
  };

  const verify = async (receipt: ReceiptRow, referenceNumber: string, options: Verification = {}) => {
    const { first, last, refused = verificationFailure, onDone } = options;
    const { hasLeft } = await decideRow(receipt, list, {
      restsOn,
      send: async () => {
        const ready = await first?.();
        if (ready && !ready.ok) return ready;
        const verified = await request(`/accounts/payments/${encodeURIComponent(receipt.id)}/verify`, {
          method: 'PATCH',
          json: referenceNumber ? { referenceNumber } : {},
          on401: 'refuse',
          // Without an answer it is verified if it has left the list.
          wasDone: async () => {
            const { data, isSuccess } = await reloadReceipts();
            return isSuccess && !data?.some(({ id }) => id === receipt.id);
          },
        });
        await last?.(verified);
        return verified;
      },
      onAnswer: ({ ok }) => ok && onDone?.(),
      refused,
    });
    if (hasLeft) onDone?.();
  };

  /** The order of another receipt that a credit has verified, as far as it is known. */
  const findOrder = async ({ matchedPaymentId, reviewNote }: BankLine) => {
    const history = await receiptHistory.reloadIfOld();
    const other = [...(receipts.data ?? []), ...(history.data ?? [])].find(({ id }) => id === matchedPaymentId);
    return other ? `the receipt of ${other.orderNo}` : `another receipt${reviewNote && ` (“${reviewNote}”)`}`;
  };

  const matchBankLine = (receipt: ReceiptRow, chosen: BankLine, found: FoundLines, onDone: () => void) =>
    run(receipt.id, async () => {
      // Side by side with the receipt, which `verify` then finds new.
      const [{ data }] = await Promise.all([found.reloadIfOld(), receipts.reloadIfOld()]);
      const line = data?.find(({ id }) => id === chosen.id);
      if (!line) return showMessage("Nothing was sent: this bank entry couldn't be read anew. Please try again.");
      if (line.matchedPaymentId && line.matchedPaymentId !== receipt.id) {
        const question = `This credit has already verified ${await findOrder(line)}, which would lose it. Match it with ${receipt.orderNo} all the same?`;
        if (!(await askQuestion(question, { yes: 'Match', danger: true }))) return;
      }
      await verify(receipt, bankReference(line), {
        // The receipt stays verified, whether or not the line can be marked.
        last: async ({ ok }) =>
          ok &&
          sendChoice(`/bank-statement/transactions/${encodeURIComponent(line.id)}/reconcile`, {
            json: {
              reconcileStatus: 'MATCHED_PAYMENT',
              matchedPaymentId: receipt.id,
              reviewNote: `Matched from receipt checking for ${receipt.orderNo}`,
            },
            on401: 'refuse',
            wasDone: async () => {
              const { data: latest } = await found.reload();
              return latest?.some(({ id, matchedPaymentId }) => id === line.id && matchedPaymentId === receipt.id);
            },
          }),
        onDone,
      });
    });

  const matchGatewayPayment = (
    receipt: ReceiptRow,
    payment: RazorpayPayment,
    reread: Reread<GatewayStatement>,
    onDone: () => void,
  ) =>
    run(receipt.id, async () => {
      const path = `/razorpay-statement/payments/${encodeURIComponent(payment.id)}/match`;
      let isMatched = false;
      await verify(receipt, payment.id, {
        first: async () => {
          const matched = await sendChoice(path, {
            json: { paymentId: receipt.id },
            on401: 'refuse',
            wasDone: async () => {
              const { data } = await reread();
              return data?.payments.some(
                ({ id, matchedPaymentId }) => id === payment.id && matchedPaymentId === receipt.id,
              );
            },
          });
          isMatched = matched.ok;
          return matched;
        },
        // Without an answer it may be verified, and the match right.
        last: async (verified) => {
          const isRefused = !verified.ok && verified.status !== null;
          if (isRefused && !(await isVerifiedWith(receipt, payment))) {
            await request(path, { method: 'DELETE', on401: 'refuse' });
          }
        },
        refused: (refusal) =>
          isMatched ? verificationFailure(refusal) : refusal.message || 'Could not match this Razorpay payment',
        onDone,
      });
    });

  /** Somebody else may have verified it with the same payment a moment before. */
  const isVerifiedWith = async (receipt: ReceiptRow, payment: RazorpayPayment) => {
    const { data } = await receiptHistory.reload();
    return data?.some(
      ({ id, verificationStatus, referenceNumber }) =>
        id === receipt.id && verificationStatus === 'VERIFIED' && referenceNumber === payment.id,
    );
  };

  const verifyByHand = (receipt: ReceiptRow, referenceNumber: string) =>
    run(receipt.id, () => verify(receipt, referenceNumber));

  const reject = (receipt: ReceiptRow, reason: string, onDone: () => void) =>
    run(receipt.id, async () => {
      const path = `/accounts/payments/${encodeURIComponent(receipt.id)}/reject`;
      const { hasLeft } = await decideRow(receipt, list, {
        restsOn,
        send: () => request(path, { method: 'PATCH', json: { reason }, on401: 'refuse' }),
        onAnswer: ({ status }) => status !== null && onDone(),
      });
      if (hasLeft) onDone();
      await receiptHistory.reload();
    });

  return { matchBankLine, matchGatewayPayment, verifyByHand, reject, isBusy };
}

function restsOn({ orderNo, amount, paymentDate, method, paymentAccountName }: ReceiptRow) {
  return {
    Order: orderNo,
    Amount: formatMoney(amount),
    Date: formatDate(paymentDate),
    Method: method,
    Account: paymentAccountName,
  };
}

function verificationFailure({ message, statusText }: FailedAnswer): string {
  return `Receipt verification failed: ${message || statusText}`;
}
