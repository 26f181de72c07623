import { customerQuery, ownerOf } from '#app/orders/customer-lookup/customer-search.ts';
import { useCustomerLookup } from '#app/orders/customer-lookup/use-customer-lookup.ts';
import { usePostalCode } from '#app/orders/customer-lookup/use-postal-code.ts';
import { type DirectoryCustomer, type OrderCustomer, readCustomer } from '#app/orders/records/customers.ts';
import { fillFound } from './fill-found.ts';

/** What fills itself in while a customer is typed. */
export function useCustomerForm(
  customer: OrderCustomer,
  onChange: (update: (now: OrderCustomer) => OrderCustomer) => void,
  goOn: () => void,
) {
  const lookup = useCustomerLookup({ query: 'limit=20&suggest=1', waitMs: 120 });
  const postalCode = usePostalCode();
  const change = (part: Partial<OrderCustomer>) => onChange((now) => ({ ...now, ...part }));

  /** Another name or phone is another customer. */
  const typeAnother = async (part: { name: string } | { phone: string }) => {
    change({ ...part, customerId: '' });
    const query = customerQuery({ ...customer, ...part });
    if (query) return lookup.search(query);
    lookup.clear();
    return null;
  };

  return {
    change,
    lookup,
    typeName: (name: string) => typeAnother({ name }),
    /** A whole phone finds its customer by itself. */
    typePhone: async (phone: string) => {
      // A letter, which the box didn't take.
      if (phone === customer.phone) return;
      const asked = { ...customer, phone, customerId: '' };
      const owner = ownerOf(phone, (await typeAnother({ phone })) ?? []);
      if (!owner) return;
      lookup.clear();
      onChange((now) => fillFound(now, asked, 'phone', readCustomer(owner)));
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
    postalMessage: postalCode.messageFor(customer.pincode),
    /** The only state that has a typed city. */
    fillState: (state: string, city: string) => {
      const asked = { ...customer, city };
      onChange((now) => fillFound(now, asked, 'city', { state }));
    },
  };
}
