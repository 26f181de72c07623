import type { PaymentMethod } from '#app/business/orders/vocabularies.ts';

/** Money paid out to a vendor. */
export type VendorPayment = {
  vendorId: string;
  /** The bill that it pays; empty for a payment on account. */
  purchaseBillId: string;
  paymentAccountId: string;
  amount: number;
  method: PaymentMethod;
  referenceNumber: string;
};
