/*
 * Keeps whether a customer is open and loads the rest of the purchases when they are needed. Until
 * these arrive, or if the answer has no orders, `purchases` are those that came with the search.
 */
import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { holdsAllPurchases } from './customer-texts.ts';
import { type ListedCustomer, type Purchase, readPurchases } from './records.ts';

export type PurchaseHistory = ReturnType<typeof usePurchases>;

/** What a customer bought. The rest of it is asked for once, when somebody opens the customer. */
export function usePurchases(customer: ListedCustomer) {
  const [isOpen, setIsOpen] = useListView(`open ${customer.id}`, false);
  // Never goes back to false, so closing a customer doesn't withdraw the question. It begins as
  // `isOpen`, so one that is open from the start is asked for too.
  const [wasOpened, setWasOpened] = useState(isOpen);
  const isWanted = wasOpened && !holdsAllPurchases(customer);
  const rest = useServiceData<{ orders?: Purchase[] }, Purchase[] | null>(
    isWanted ? `/customer-directory/orders?customerId=${encodeURIComponent(customer.id)}` : null,
    { accept: ({ orders }) => (orders ? readPurchases(orders) : null), on401: 'refuse' },
  );
  return {
    isOpen,
    toggle: () => {
      setIsOpen(!isOpen);
      setWasOpened(true);
    },
    purchases: rest.data ?? customer.orders,
    rest,
  };
}
