import type { Plan } from './samples-of-orders.ts';

/** The plain orders that differ in what accounts has to do with them, by their numbers: in what speaks against them… */
export const AT_ACCOUNTS: Record<string, Partial<Plan>> = {
  // Nothing. One line is a gift.
  'QV-2148': {
    lines: [
      { product: 3, quantity: 200, unitPrice: 16 },
      { product: 7, quantity: 50, unitPrice: 0, offerCodeId: 'code-proof' },
    ],
    paid: [{ share: 0.5, verified: true }],
  },
  // Less than the usual advance.
  'QV-2147': { paid: [{ share: 0.3, verified: true }] },
  // Hardly any margin.
  'QV-2146': { lines: [{ product: 1, quantity: 1000, unitPrice: 0.45 }], paid: [{ share: 1, verified: true }] },
  // Nobody knows what it costs.
  'QV-2144': { lines: [{ product: 7, quantity: 2000, unitPrice: 3.2 }], paid: [{ share: 1, verified: true }] },
  // …and in the courier who collects their money. One parcel has no AWB yet.
  'QV-2110': { codBooking: { courierPlatform: 'BIGSHIP', awbNumber: '', courierOrderId: 'BS-40073' } },
  'QV-2107': { codBooking: { courierPlatform: 'BLUEDART', awbNumber: 'AWB77001005', courierOrderId: '' } },
  // He has already handed over what he collected for this one.
  'QV-2104': {
    paid: [
      { share: 0.5, verified: true },
      {
        ...{ share: 0.5, verified: true, daysAgo: 5 },
        ...{ method: 'BANK_TRANSFER', paymentAccountId: 'account-cod', referenceNumber: 'AWB77001008' },
      },
    ],
  },
};
