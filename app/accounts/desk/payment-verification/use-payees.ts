/*
 * Loads two lists, vendors and expense categories, and merges them into one list of names with
 * `payeeNames`. Neither is fetched by itself: opening the tab, `loadNames` and `include` go
 * through the same reload functions.
 */
import { useCallback, useMemo } from 'react';
import type { ExpenseCategory } from '#app/business/money/bank-transactions.ts';
import { readVendors, type Vendor } from '#app/business/vendors/vendors.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { payeeNames } from './payees.ts';

export type Payees = ReturnType<typeof usePayees>;

/** The vendors and expense categories. Opening the tab asks for them only while there are none. */
export function usePayees(isOpen: boolean) {
  const options = { enabled: false, on401: 'refuse' } as const;
  const vendors = useServiceData('/vendors', { ...options, accept: readVendors });
  const categories = useServiceData('/bank-statement/expense-categories', { ...options, accept: readCategories });

  const { data: vendorList, reload: reloadVendors, change: changeVendors } = vendors;
  const { data: categoryList, reload: reloadCategories } = categories;
  useLoadByHand(
    (isAgain) => {
      // Each list is judged alone, so a filled one isn't fetched again for the sake of the other.
      // An empty list counts as missing and is asked for anew.
      if (isAgain || !vendorList?.length) reloadVendors();
      if (isAgain || !categoryList?.length) reloadCategories();
    },
    isOpen ? '' : null,
  );

  const names = useMemo(() => payeeNames(vendorList ?? [], categoryList ?? []), [vendorList, categoryList]);

  /** All names as they stand there now; null when they can't be had. */
  const loadNames = useCallback(async () => {
    const [latestVendors, latestCategories] = await Promise.all([reloadVendors(), reloadCategories()]);
    // Half the names could pass for all of them, so both lists must be there. An empty list still
    // counts as an answer; only missing data gives null.
    return latestVendors.data && latestCategories.data ? payeeNames(latestVendors.data, latestCategories.data) : null;
  }, [reloadVendors, reloadCategories]);

  return {
    vendors: vendorList ?? [],
    categories: categoryList ?? [],
    names,
    loadNames,
    /** Brings a vendor who was just added into the list. */
    include: async (vendor: Vendor | null) => {
      const { isSuccess } = await reloadVendors();
      // After a reload that worked, adding the vendor by hand could list them twice, so this is
      // only for a failed one. A null vendor adds nothing.
      if (!isSuccess) changeVendors((rows) => asList([...rows, ...(vendor ? [vendor] : [])]));
    },
  };
}

const readCategories = (rows: ExpenseCategory[]) =>
  asList(rows).map(({ id, name }) => ({ id: readText(id), name: readText(name) }));
