import type { GatewayStatement, RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { candidateState } from './find-money.ts';
import { tie, untie, untieAgain } from './tied-payments.ts';
import { notRead, type Reread, verificationFailure, verifyReceipt } from './verify-receipt.ts';

export type GatewayMatch = {
  receipt: ReceiptRow;
  chosen: RazorpayPayment;
  reread: Reread<GatewayStatement>;
  onDone: () => void;
};

/** Ties an online payment to a receipt, and verifies the receipt with it. */
export async function matchGatewayPayment(
  { receipt, chosen, reread, onDone }: GatewayMatch,
  desk: Desk,
): Promise<void> {
  // Side by side with the receipt, which `verifyReceipt` then finds new.
  const [{ data }] = await Promise.all([reread(), desk.receipts.reloadIfOld()]);
  const payment = data?.payments.find(({ id }) => id === chosen.id);
  if (!data || !payment) return showMessage(notRead('this payment'));
  const { canMatch, label } = candidateState(payment, receipt.id);
  if (!canMatch) return showMessage(`Nothing was sent: this payment is ${label} by now.`);

  // An earlier choice stays tied where neither the receipt could be verified with it nor the payment be freed.
  for (const { id, matchedPaymentId } of data.payments) {
    const isLeft = matchedPaymentId === receipt.id && id !== payment.id;
    if (isLeft && !(await untieAgain(receipt, id, await untie(receipt, id)))) return;
  }

  let isMatched = false;
  let untied = null as Answer<unknown> | null;
  await verifyReceipt({
    receipt,
    reference: payment.id,
    desk,
    first: async () => {
      const matched = await tie(receipt, payment.id);
      isMatched = matched.ok;
      return matched;
    },
    // Without an answer it may be verified, and the match right.
    last: async (verified) => {
      if (!verified.ok && verified.status !== null) untied = await untie(receipt, payment.id);
    },
    refused: (refusal) =>
      isMatched ? verificationFailure(refusal) : refusal.message || 'Could not match this Razorpay payment',
    onDone,
  });
  if (untied) await untieAgain(receipt, payment.id, untied);
}
