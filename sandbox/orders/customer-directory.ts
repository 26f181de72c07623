/*
 * Answers searches over the customers, lists what one of them bought, and takes in customers from
 * rows of a file. Purchases are not stored with a customer: they are gathered from the sold orders
 * at each request, and the search gathers them for everybody before it filters. Older orders exist
 * only as a count, which is turned into totals in the search and into made-up purchases in the
 * full list. Import and location sync change the same customer records that the search reads.
 */
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import type {
  DirectoryPage,
  DirectoryPlaces,
  ListedCustomer,
  Purchase,
} from '#app/orders/customer-directory/records.ts';
import { sum } from '#sandbox/business/amounts.ts';
import { invoiceNumber, isInvoiced } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { soldIn } from '#sandbox/business/earnings.ts';
import { addCustomer } from '#sandbox/business/new-customer.ts';
import { liveItems, orderTotal } from '#sandbox/business/orders.ts';
import type { StoredCustomer, StoredOrder } from '#sandbox/business/records.ts';
import { CITIES } from '#sandbox/business/samples-of-customers.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** So many of a customer's purchases come with a search; the others are asked for. */
const SENT_PURCHASES = 3;

/** Every customer of the business, with all that is known of them. */
export const customerDirectory: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);

  // An imported order gives only the names of its products, so each is shown with quantity 1. An
  // agent who is not in the list becomes an empty name.
  const showPurchase = (order: StoredOrder): Purchase => ({
    id: order.id,
    orderNo: order.orderNo,
    invoiceNumber: isInvoiced(order) ? invoiceNumber(order) : '',
    orderDate: order.orderDate,
    salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? '',
    total: orderTotal(order),
    products: order.imported
      ? order.imported.products.map((name) => ({ name, quantity: 1 }))
      : liveItems(order).map(({ productName, quantity }) => ({ name: productName, quantity })),
  });

  // Newest first. The search relies on this order for the last sales agent and for the few
  // purchases it sends along.
  const purchasesOf = ({ id }: StoredCustomer) =>
    soldIn(business)
      .filter(({ customerId }) => customerId === id)
      .map(showPurchase)
      .sort((a, b) => b.orderDate.localeCompare(a.orderDate));

  on(
    'GET',
    '/customer-directory/search',
    ({ query }): DirectoryPage & { page: number; customers: DirectoryCustomer[] } => {
      const wanted = (name: string) => (query.get(name) ?? '').trim().toLowerCase();
      // An empty text is contained in any text, so a request without search words shuts nobody
      // out.
      const holds = (texts: string[], text: string) =>
        texts.some((candidate) => candidate.toLowerCase().includes(text));
      // A missing, zero or unreadable number falls back to page 1 or to 20 customers. Page 2 then
      // holds the indexes 20 to 39, and hasMore needs at least 41 found.
      const page = Math.max(1, Number(query.get('page')) || 1);
      const limit = Math.min(100, Number(query.get('limit')) || 20);

      const found = business.customers
        .map((customer) => ({ customer, purchases: purchasesOf(customer) }))
        .filter(({ customer, purchases }) => {
          const { businessName, phone, phone2, contactPerson, city, state } = customer;
          // A customer without purchases has an empty list here, in which not even an empty text
          // is found. That is why the product is compared only when one was asked for.
          const products = purchases.flatMap((purchase) => purchase.products.map(({ name }) => name));
          return (
            holds([businessName, phone, phone2, contactPerson, city, state], wanted('search')) &&
            (!wanted('city') || city.toLowerCase() === wanted('city')) &&
            (!wanted('state') || state.toLowerCase() === wanted('state')) &&
            (!wanted('product') || holds(products, wanted('product')))
          );
        })
        .map(({ customer, purchases }) => showCustomer(customer, purchases));

      // The summary covers everyone found, not just the customers on this page.
      return {
        customers: found.slice((page - 1) * limit, page * limit),
        summary: {
          customers: found.length,
          orders: sum(found.map(({ orderCount }) => orderCount)),
          revenue: sum(found.map(({ totalRevenue }) => totalRevenue)),
        },
        hasMore: found.length > page * limit,
        page,
      };
    },
  );

  on('GET', '/customer-directory/filters', (): DirectoryPlaces => {
    const names = (name: 'city' | 'state') =>
      [...new Set(business.customers.map((customer) => customer[name]).filter(Boolean))].sort();
    return { cities: names('city'), states: names('state') };
  });

  on('GET', '/customer-directory/orders', ({ query }) => {
    const customer = business.customers.find(({ id }) => id === query.get('customerId'));
    if (!customer) throw new Refusal(404, 'This customer no longer exists.');
    return { orders: [...purchasesOf(customer), ...earlierPurchases(customer)] };
  });

  on('POST', '/customer-directory/import', ({ body }) => {
    if (!Array.isArray(body?.rows)) throw new Refusal(400, 'There are no rows to import.');
    const result = { created: 0, updated: 0, skipped: 0, errors: [] as string[] };
    for (const [index, row] of body.rows.entries()) {
      const details = readRow(row);
      const { businessName = '', phone = '' } = details;
      const known = business.customers.find((customer) => customer.phone === phone);
      // Checked ahead of the match above, so that an empty phone can't update a customer who has
      // none. A failed row is reported, counting from 1, and the import goes on with the next.
      if (!businessName || !/^\d{10}$/.test(phone)) {
        result.skipped++;
        result.errors.push(`Row ${index + 1}: a customer needs a businessName and a phone of 10 digits`);
      } else if (known) {
        Object.assign(known, details);
        result.updated++;
      } else {
        addCustomer(business, { ...details, businessName, phone });
        result.created++;
      }
    }
    return result;
  });

  on('POST', '/customer-directory/sync-locations', () => {
    let updated = 0;
    for (const customer of business.customers) {
      const place = CITIES.find(({ pincode }) => pincode === customer.pincode);
      // One missing name is enough to have both city and state written from the pincode; a
      // customer with both is left alone.
      if (!place || (customer.city && customer.state)) continue;
      Object.assign(customer, { city: place.city, state: place.state });
      updated++;
    }
    return { updated };
  });
};

function showCustomer(
  { earlierOrderCount, ...customer }: StoredCustomer,
  purchases: Purchase[],
): ListedCustomer & DirectoryCustomer {
  // Purchases of 500 and 700 with 3 earlier orders give a count of 5 and a revenue of 1200 + 3 *
  // 1200 = 4800.
  return {
    ...customer,
    orderCount: purchases.length + earlierOrderCount,
    totalRevenue: sum(purchases.map(({ total }) => total)) + earlierOrderCount * EARLIER_TOTAL,
    lastSalesAgentName: purchases[0]?.salesAgentName ?? '',
    orders: purchases.slice(0, SENT_PURCHASES),
  };
}

const EARLIER_TOTAL = 1200;

/** Of the years before these records only this is left. */
function earlierPurchases({ id, earlierOrderCount }: StoredCustomer): Purchase[] {
  // A count of 3 gives OLD-3, OLD-2 and OLD-1, each a month before the last, from December back.
  // Index 12 asks for month -1, which Date.UTC turns into December of the year before.
  return Array.from({ length: earlierOrderCount }, (_, index) => ({
    id: `${id}-earlier-${index + 1}`,
    orderNo: `OLD-${earlierOrderCount - index}`,
    invoiceNumber: `INV-OLD-${earlierOrderCount - index}`,
    orderDate: new Date(Date.UTC(2025, 11 - index, 15, 6)).toISOString(),
    salesAgentName: '',
    total: EARLIER_TOTAL,
    products: [{ name: 'Visiting Card', quantity: 1000 }],
  }));
}

const IMPORTED = [
  'businessName',
  'contactPerson',
  'phone',
  'email',
  'city',
  'state',
  'pincode',
  'gstNumber',
  'address',
] as const;

/** What a row of the file says. Empty fields leave what is known. */
function readRow(row: Record<string, unknown> | null): Partial<StoredCustomer> {
  // Numbers in a row become text, and a null row ends as an empty object, which the import then
  // skips.
  const fields = IMPORTED.map((name) => [name, String(row?.[name] ?? '').trim()] as const);
  return Object.fromEntries(fields.filter(([, text]) => text));
}
