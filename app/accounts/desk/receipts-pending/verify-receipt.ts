import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { type Answer, type FailedAnswer, request } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { type DecidedList, decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { hasVerified } from './decided-receipts.ts';
import { settleTies } from './tied-payments.ts';

/** What a decision about a receipt changes: its order may go on then. */
export function waitingReceipts({ receipts, reloadReceipts, reloadOrders }: Desk): DecidedList<ReceiptRow> {
  const { remove, reloadIfOld } = receipts;
  const reload = async () => {
    const [loaded] = await Promise.all([reloadReceipts(), reloadOrders()]);
    return loaded;
  };
  return { remove, reloadIfOld, reload };
}

type Verification = {
  receipt: ReceiptRow;
  /** Empty where nothing is known: the agent's own then stays. */
  reference: string;
  desk: Desk;
  /** Ties the payment of this reference before, and holds it up when that fails. */
  first?: () => Promise<Answer<unknown>>;
  /** Follows it, whatever came of it. */
  last?: (verified: Answer<unknown>) => Promise<unknown>;
  refused?: (refusal: FailedAnswer) => string;
  onDone?: () => void;
};

/** Verifies a receipt. Tells whether it waits no more, also by somebody else's decision. */
export async function verifyReceipt(verification: Verification): Promise<boolean> {
  const { receipt, reference, desk, first, last, refused = verificationFailure, onDone } = verification;
  const { answer, hasLeft } = await decideRow(receipt, waitingReceipts(desk), {
    title: `Receipt of ${receipt.orderNo}`,
    restsOn,
    send: async () => {
      const ready = await first?.();
      if (ready && !ready.ok) return ready;
      const verified = await request(`/accounts/payments/${encodeURIComponent(receipt.id)}/verify`, {
        method: 'PATCH',
        json: reference ? { referenceNumber: reference } : {},
        on401: 'refuse',
        wasDone: () => hasVerified(receipt, reference),
      });
      await last?.(verified);
      return verified;
    },
    onAnswer: ({ ok }) => ok && onDone?.(),
    refused,
  });
  if (hasLeft) {
    onDone?.();
    settleTies(receipt, first && answer?.ok ? reference : '');
  }
  return hasLeft;
}

export function verificationFailure({ message, statusText }: FailedAnswer): string {
  return `Receipt verification failed: ${message || statusText}`;
}

/** What a dialog shows to choose from, read anew. */
export type Reread<Data> = () => Promise<{ data?: Data }>;

export function notRead(what: string): string {
  return `Nothing was sent: ${what} couldn't be read anew. Please try again.`;
}

/** What a person decides about a receipt by. */
export function restsOn({ orderNo, amount, paymentDate, method, paymentAccountName }: ReceiptRow) {
  return {
    Order: orderNo,
    Amount: formatMoney(amount),
    Date: formatDate(paymentDate),
    Method: method,
    Account: paymentAccountName,
  };
}
