import { sumMoney } from '#app/accounts/records/sum-money.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { someHolds } from '#app/foundation/text/lists.ts';

/** The receipts that hold the searched text in what one looks a receipt up by. */
export function findReceipts(receipts: readonly ReceiptRow[], search: string): readonly ReceiptRow[] {
  const wanted = search.trim();
  if (!wanted) return receipts;
  return receipts.filter((receipt) =>
    someHolds(
      [
        receipt.orderNo,
        receipt.customerName,
        receipt.customerPhone,
        receipt.salesAgentName,
        receipt.referenceNumber,
        receipt.paymentAccountName,
        receipt.verifiedByName,
      ],
      wanted,
    ),
  );
}

/** What accounts has found of the money. A rejected receipt is none. */
export function verifiedOf(receipts: readonly ReceiptRow[]): { count: number; total: number } {
  const verified = receipts.filter(({ verificationStatus }) => verificationStatus === 'VERIFIED');
  return { count: verified.length, total: sumMoney(verified.map(({ amount }) => amount)) };
}
