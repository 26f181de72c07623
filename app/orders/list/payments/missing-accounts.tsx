import { NoAccounts } from '#app/business/money/no-accounts.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { usePaymentAccounts } from './use-payment-accounts.ts';

/** Without any account no money can be booked. Earlier ones serve as well as new ones. */
export function MissingAccounts() {
  const { load, accounts } = usePaymentAccounts();
  if (accounts.length > 0) return null;
  return load.error ? <FailedLoad loads={{ 'the payment accounts': load }} /> : <NoAccounts accounts={load} />;
}
