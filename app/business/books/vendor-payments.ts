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

/** A payment before anything is typed; its amount is as typed. */
export const VENDOR_PAYMENT_DEFAULTS = {
  vendorId: '',
  purchaseBillId: '',
  paymentAccountId: '',
  amount: '',
  method: 'BANK_TRANSFER' as PaymentMethod,
  referenceNumber: '',
};
