import { type KeyboardEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { customerQuery, findCustomers, ownerOf } from '#app/business/customers/customer-search.ts';
import {
  type DirectoryCustomer,
  NO_CUSTOMER,
  type OrderCustomer,
  readCustomer,
} from '#app/business/customers/customers.ts';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { usePostalCode } from '#app/orders/customer-lookup/use-postal-code.ts';
import { fillFound } from './fill-found.ts';
import { findLeftovers } from './leftovers.ts';

/** What fills itself in while a customer is typed. */
export function useCustomerForm(
  customer: OrderCustomer,
  onChange: (update: (now: OrderCustomer) => OrderCustomer) => void,
  goOn: () => void,
) {
  const lookup = useLookup<DirectoryCustomer>({
    ask: (search, signal) => findCustomers(search, 'limit=20&suggest=1', { signal }),
    waitMs: 120,
  });
  const postalCode = usePostalCode();
  const change = (part: Partial<OrderCustomer>) => onChange((now) => ({ ...now, ...part }));
  /** The last old customer whose name or phone was typed over. */
  const [former, setFormer] = useState(NO_CUSTOMER);
  const leftovers = findLeftovers(customer, former);

  /** Another name or phone is another customer. */
  const typeAnother = async (part: { name: string } | { phone: string }) => {
    if (customer.customerId) setFormer(customer);
    change({ ...part, customerId: '' });
    const query = customerQuery({ ...customer, ...part });
    if (query) return lookup.search(query);
    lookup.clear();
    return null;
  };

  const looking = useRef<Promise<void>>(null);
  /** A whole phone finds its customer by itself. */
  const findOwner = async (phone: string) => {
    const asked = { ...customer, phone, customerId: '' };
    const owner = ownerOf(phone, (await typeAnother({ phone })) ?? []);
    if (!owner) return;
    lookup.clear();
    const box = document.activeElement;
    const before = box instanceof HTMLInputElement && box.value;
    flushSync(() => onChange((now) => fillFound(now, asked, 'phone', readCustomer(owner))));
    // Who has come to a box that fills just now writes over it, and not behind it.
    if (box instanceof HTMLInputElement && box.value !== before) box.select();
  };

  return {
    change,
    lookup,
    typeName: (name: string) => typeAnother({ name }),
    typePhone: async (phone: string) => {
      const current = findOwner(phone);
      looking.current = current;
      await current;
      if (looking.current === current) looking.current = null;
    },
    /** Enter right behind the phone waits for its customer: his details could fall into what is typed next. */
    holdEnter: (event: KeyboardEvent<HTMLInputElement>) => {
      const { key, currentTarget: box } = event;
      const isPlain = !(event.ctrlKey || event.metaKey || event.shiftKey || box.getAttribute('aria-activedescendant'));
      if (key !== 'Enter' || !isPlain || !looking.current) return;
      event.preventDefault();
      event.stopPropagation();
      const patience = new Promise((resolve) => setTimeout(resolve, 1000));
      Promise.race([looking.current, patience]).then(() => document.activeElement === box && goOn());
    },
    pick: (found: DirectoryCustomer) => {
      lookup.clear();
      change(readCustomer(found));
      goOn();
    },
    typePincode: async (pincode: string) => {
      const asked = { ...customer, pincode };
      change({ pincode });
      const place = await postalCode.find(pincode);
      if (place) onChange((now) => fillFound(now, asked, 'pincode', { city: place.district, state: place.state }));
    },
    hasLeftovers: leftovers.length > 0,
    clearLeftovers: () => {
      change(Object.fromEntries(leftovers.map((key) => [key, ''])));
      findEntry('name')?.focus();
    },
    postalMessage: postalCode.messageFor(customer.pincode),
    /** The only state that has a typed city. */
    fillState: (state: string, city: string) => {
      const asked = { ...customer, city };
      onChange((now) => fillFound(now, asked, 'city', { state }));
    },
  };
}
