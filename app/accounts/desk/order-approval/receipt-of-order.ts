import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { OrderReceipt, PendingApprovalOrder } from './records.ts';

/** A receipt of a waiting order, as the editor takes it. Only the name of its account is known. */
export function receiptOfOrder(
  order: PendingApprovalOrder,
  { date, accountName, ...payment }: OrderReceipt,
): ReceiptRow {
  const { id: orderId, orderNo, customerName, customerPhone, salesAgentName } = order;
  return {
    ...payment,
    orderId,
    orderNo,
    customerName,
    customerPhone,
    salesAgentName,
    paymentDate: date,
    createdAt: date,
    paymentAccountName: accountName ?? '',
    paymentAccountId: '',
  };
}
