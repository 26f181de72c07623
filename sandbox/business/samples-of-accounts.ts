import type { PaymentAccount } from '#app/business/orders/orders.ts';

/** The business's own current account, and the one behind its UPI code, as their bank statements number them. */
export const CURRENT_ACCOUNT_NUMBER = '0338104000112277';
export const UPI_ACCOUNT_NUMBER = '0338651100004417';

/** Their numbers stand here as people type them. */
export const samplePaymentAccounts = (): PaymentAccount[] => [
  {
    id: 'account-bank',
    name: 'Current Account',
    bankName: 'IDBI',
    accountNumber: '0338 1040 0011 2277',
    accountType: 'BANK',
  },
  { id: 'account-upi', name: 'Shop UPI', bankName: null, accountNumber: 'xx-4417', accountType: 'UPI' },
  { id: 'account-cash', name: 'Cash Counter', bankName: null, accountType: 'CASH' },
  { id: 'account-cod', name: 'Courier COD', bankName: null, accountType: 'COURIER_COD' },
];
