/*
 * Gives an order's payments to the history and the dialogs through one hook, with `readPayments`
 * as their common reader.
 */
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { useOrderRecords } from '#app/orders/list/use-order-records.ts';

/** The payments of an order, wherever they are shown. */
export const usePayments = (order: OrderListRow) => useOrderRecords(order, 'payments', readPayments);

/**
 * The account is nested in the payment and so needs a reader of its own.
 */
export const readPayments = (payments: Payment[]) =>
  asList(payments).map((payment) => readPlain(payment, { paymentAccount: readPlain }));
