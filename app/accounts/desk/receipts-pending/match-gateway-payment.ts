import type { GatewayStatement, RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { notSent } from '#app/foundation/service/send-once.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { offerAgain } from '#app/foundation/ui/offer-again.ts';
import { hasVerified } from './decided-receipts.ts';
import { candidateState } from './find-money.ts';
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

  const isTied = async (paymentId: string) => {
    const latest = (await reread()).data?.payments.find(({ id }) => id === paymentId);
    return latest && latest.matchedPaymentId === receipt.id;
  };

  /** Frees a payment that hasn't verified this receipt: its own couldn't have it otherwise. */
  const untie = async (paymentId: string): Promise<Answer<unknown>> => {
    // Somebody else may have verified it with the same payment a moment before.
    const isUsed = await hasVerified(receipt, paymentId);
    if (isUsed !== false) return isUsed ? IN_ORDER : notSent();
    const wasDone = async () => (await isTied(paymentId)) === false;
    return request(matchPath(paymentId), { method: 'DELETE', on401: 'refuse', wasDone });
  };
  const untieAgain = (paymentId: string, untied: Answer<unknown>) => {
    const told = `${paymentId} is still tied to ${receipt.orderNo}, and can verify no other receipt`;
    return offerAgain(
      untied,
      () => untie(paymentId),
      (why) => `${told}: ${why}`,
    );
  };

  // An earlier choice stays tied where neither the receipt could be verified with it nor the payment be freed.
  for (const { id, matchedPaymentId } of data.payments) {
    const isLeft = matchedPaymentId === receipt.id && id !== payment.id;
    if (isLeft && !(await untieAgain(id, await untie(id)))) return;
  }

  let isMatched = false;
  let untied = null as Answer<unknown> | null;
  await verifyReceipt({
    receipt,
    reference: payment.id,
    desk,
    first: async () => {
      const matched = await sendChoice(matchPath(payment.id), {
        json: { paymentId: receipt.id },
        on401: 'refuse',
        wasDone: () => isTied(payment.id),
      });
      isMatched = matched.ok;
      return matched;
    },
    // Without an answer it may be verified, and the match right.
    last: async (verified) => {
      if (!verified.ok && verified.status !== null) untied = await untie(payment.id);
    },
    refused: (refusal) =>
      isMatched ? verificationFailure(refusal) : refusal.message || 'Could not match this Razorpay payment',
    onDone,
  });
  if (untied) await untieAgain(payment.id, untied);
}

function matchPath(paymentId: string): string {
  return `/razorpay-statement/payments/${encodeURIComponent(paymentId)}/match`;
}

const IN_ORDER: Answer<null> = { ok: true, status: 200, body: null };
