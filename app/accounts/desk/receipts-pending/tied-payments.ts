import { type GatewayAnswer, readGatewayStatement } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { notSent } from '#app/foundation/service/send-once.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { offerAgain } from '#app/foundation/ui/messages/offer-again.ts';
import { hasVerified } from './decided-receipts.ts';
import { gatewaySearch } from './find-money.ts';

/** Ties an online payment to a receipt: it can verify no other one then. */
export function tie(receipt: ReceiptRow, paymentId: string): Promise<Answer<unknown>> {
  return sendChoice(matchPath(paymentId), {
    json: { paymentId: receipt.id },
    on401: 'refuse',
    wasDone: () => isTied(receipt, paymentId),
  });
}

/** Frees a payment that hasn't verified this receipt: its own couldn't have it otherwise. */
export async function untie(receipt: ReceiptRow, paymentId: string): Promise<Answer<unknown>> {
  // Somebody else may have verified it with the same payment a moment before.
  const isUsed = await hasVerified(receipt, paymentId);
  if (isUsed !== false) return isUsed ? IN_ORDER : NOT_TOLD;
  const wasDone = async () => (await isTied(receipt, paymentId)) === false;
  return request(matchPath(paymentId), { method: 'DELETE', on401: 'refuse', wasDone });
}

/** Tells that a payment couldn't be freed, and tries again for as long as that is wanted. True once it is free. */
export function untieAgain(receipt: ReceiptRow, paymentId: string, untied: Answer<unknown>): Promise<boolean> {
  const told = `${paymentId} is still tied to ${receipt.orderNo}, and can verify no other receipt`;
  return offerAgain(
    untied,
    () => untie(receipt, paymentId),
    (why) => `${told}: ${why}`,
  );
}

/**
 * Once a receipt is decided, only the payment that has verified it belongs to it. Another one may be left of a try that
 * came to nothing, and a colleague who chose that at the same moment may have freed the right one.
 */
export async function settleTies(receipt: ReceiptRow, usedId = ''): Promise<void> {
  for (const { id, matchedPaymentId } of (await readPayments(receipt)) ?? []) {
    const isOwn = matchedPaymentId === receipt.id;
    if (id === usedId && !isOwn) {
      const told = `${id} has verified ${receipt.orderNo}, but isn't tied to it, and could verify another receipt`;
      await offerAgain(
        await tie(receipt, id),
        () => tie(receipt, id),
        (why) => `${told}: ${why}`,
      );
    }
    const isLeft = isOwn && id !== usedId && (await hasVerified(receipt, id)) === false;
    if (isLeft) await untieAgain(receipt, id, await untie(receipt, id));
  }
}

async function isTied(receipt: ReceiptRow, paymentId: string): Promise<boolean | undefined> {
  const payment = (await readPayments(receipt))?.find(({ id }) => id === paymentId);
  return payment && payment.matchedPaymentId === receipt.id;
}

async function readPayments(receipt: ReceiptRow) {
  const path = `/razorpay-statement/payments?${new URLSearchParams(gatewaySearch(receipt))}`;
  return (await readRows(path, (answer: GatewayAnswer) => readGatewayStatement(answer).payments)).data;
}

function matchPath(paymentId: string): string {
  return `/razorpay-statement/payments/${encodeURIComponent(paymentId)}/match`;
}

/** Nobody can tell whether anything needs to be sent. */
export const NOT_TOLD = notSent("the receipt history couldn't be read.");

/** Nothing needs to be sent. */
export const IN_ORDER: Answer<null> = { ok: true, status: 200, body: null };
