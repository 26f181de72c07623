import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { usePaymentAccounts } from './use-payment-accounts.ts';

/** Without any account no money can be booked. Earlier ones serve as well as new ones. */
export function MissingAccounts() {
  const { load } = usePaymentAccounts();
  return load.data === undefined && <FailedLoad loads={{ 'the payment accounts': load }} />;
}
