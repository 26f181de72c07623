import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

type AccountName = Pick<PaymentAccount, 'id' | 'name'>;

/** The answer of GET /accounts/payment-accounts, where only the names are needed. */
export function readAccountNames(accounts: readonly AccountName[]): AccountName[] {
  return asList(accounts).map(({ id, name }) => ({ id: readText(id), name: readText(name) }));
}
