/*
 * Loads the three lists that the purchases tab works with and joins their state. It counts as
 * reloading while at least one of them is, and one reload covers them all.
 */
import { type PurchaseBill, readPurchaseBill } from '#app/business/books/purchase-bills.ts';
import { readAccountNames } from '#app/business/money/account-names.ts';
import { readVendors } from '#app/business/vendors/vendors.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export type Purchases = ReturnType<typeof usePurchases>;

/** The bills, and whom and from where they are paid. Each list that can't be loaded stays as it was. */
export function usePurchases() {
  const bills = useServiceData('/accounts/purchase-bills', {
    on401: 'refuse',
    accept: readBills,
    remember: 'until-write',
  });
  const vendors = useServiceData('/vendors', { on401: 'refuse', accept: readVendors });
  const accounts = useServiceData('/accounts/payment-accounts', { on401: 'refuse', accept: readAccountNames });
  const all = [bills, vendors, accounts];
  return {
    bills,
    vendors,
    accounts,
    isReloading: all.some(({ isReloading }) => isReloading),
    // The three requests start together, and the promise resolves once all of them have; savers
    // hand it on to their form.
    reload: () => Promise.all(all.map(({ reload }) => reload())),
  };
}

const readBills = (rows: PurchaseBill[]) => asList(rows).map(readPurchaseBill);
