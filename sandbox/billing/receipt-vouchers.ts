/*
 * Lists receipt vouchers, prints one, and stores none of them. A voucher is put together from the
 * order's invoice and from its payments that are marked VERIFIED. Both routes start from the same
 * choice of orders, so a voucher can be printed exactly when the unsearched list would show it.
 */
import type { ReceiptVoucher } from '#app/billing/page/receipts/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { allInvoicedOrders, showInvoice } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { verifiedAmount } from '#sandbox/business/orders.ts';
import type { Business, StoredOrder, StoredPayment } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { BILLING_STAFF } from './invoices.ts';
import { printPdf } from './print-pdf.ts';

/** One for each invoiced order, once accounts has found some of its money. */
export const receiptVouchers: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  // A function and not a list, so that each request sees the payments verified since the last one.
  const receiptedOrders = () => allInvoicedOrders(business).filter((order) => verifiedPayments(order).length > 0);

  on(
    'GET',
    '/billing/receipts',
    ({ query }) => {
      const search = query.get('search')?.trim().toLowerCase() ?? '';
      return receiptedOrders()
        .map((order) => showVoucher(business, order))
        .filter(({ invoiceNumber, customerName, customerPhone }) =>
          [invoiceNumber, customerName, customerPhone].some((text) => text.toLowerCase().includes(search)),
        );
    },
    BILLING_STAFF,
  );

  on(
    'GET',
    '/billing/receipts/:orderId/pdf',
    ({ params }) => {
      // Vouchers are found by the id of their order. An order whose payments are all unverified
      // gives 404 as well.
      const order = receiptedOrders().find(({ id }) => id === params.orderId);
      if (!order) throw new Refusal(404, 'This receipt no longer exists.');
      const voucher = showVoucher(business, order);
      return printPdf([
        [
          `Receipt Voucher ${voucher.receiptNumber}`,
          voucher.customerName,
          `Invoice ${voucher.invoiceNumber}: ${formatMoney(voucher.invoiceAmount)}`,
          ...verifiedPayments(order).map(
            ({ paymentDate, method, amount }) =>
              `${formatDate(paymentDate, 'day month year')}  ${method}  ${formatMoney(amount)}`,
          ),
          `Still to be paid: ${formatMoney(voucher.balanceAmount)}`,
        ],
      ]);
    },
    BILLING_STAFF,
  );
};

/**
 * Decides both which orders have a voucher and which payments are printed and counted on it.
 */
function verifiedPayments({ payments }: StoredOrder): StoredPayment[] {
  return payments.filter(({ verificationStatus }) => verificationStatus === 'VERIFIED');
}

/**
 * All verified payments of an order share one voucher, whose number comes from the order's: QV-101
 * gives RV/26-27/101.
 */
function showVoucher(business: Business, order: StoredOrder): ReceiptVoucher {
  const { invoiceNumber, customerName, customerPhone, totalAmount, balanceAmount } = showInvoice(business, order);
  // The receipt date is the last verifiedAt. The times are sorted as text, which follows time as
  // long as they share one ISO form. A missing one becomes empty text, sorts first, and is taken
  // only if there is no other.
  const payments = verifiedPayments(order);
  return {
    orderId: order.id,
    receiptNumber: order.orderNo.replace('QV-', 'RV/26-27/'),
    receiptDate:
      payments
        .map(({ verifiedAt }) => verifiedAt ?? '')
        .toSorted()
        .at(-1) ?? '',
    invoiceNumber,
    customerName,
    customerPhone,
    paymentCount: payments.length,
    invoiceAmount: totalAmount,
    receivedAmount: verifiedAmount(order),
    balanceAmount,
  };
}
