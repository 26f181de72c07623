import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { OrderReceipt, PendingApprovalOrder } from './records.ts';

/** A receipt of a waiting order, as the editor takes it. The order only tells the name of its account. */
export function receiptOfOrder(
  order: PendingApprovalOrder,
  { date, accountName, ...payment }: OrderReceipt,
  accounts: readonly PaymentAccount[],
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
    paymentAccountId: accounts.find(({ name }) => name === accountName)?.id ?? '',
  };
}
