import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';

/** The accounts that money is received into. The page reads them along with its lists, and its dialogs share them. */
export function usePaymentAccounts() {
  const load = useServiceData<PaymentAccount[]>('/orders/payment-accounts', {
    enabled: false,
    on401: 'refuse',
    accept: asPlainList,
  });
  return { load, accounts: load.data ?? NO_ACCOUNTS };
}

const NO_ACCOUNTS: PaymentAccount[] = [];
