import { HISTORY_PATH, readDebits } from '#app/accounts/desk/payment-verification/use-debits.ts';
import { useDeskLoad } from '#app/accounts/desk/use-desk-list.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';

/** The ids of a vendor and of an expense category; an empty one means all. */
export type HistoryFilter = typeof ALL_PAYMENTS;

export const ALL_PAYMENTS = { vendorId: '', expenseCategoryId: '' };

export function usePaymentHistory(filter: HistoryFilter, isOpen: boolean) {
  const query = new URLSearchParams(Object.entries(filter).filter(([, id]) => id !== ''));
  return useDeskLoad(withQuery(HISTORY_PATH, query), {
    area: 'Payment history',
    isOpen,
    accept: readDebits,
  });
}
