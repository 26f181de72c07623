/*
 * Keeps estimates from their writing to their conversion into an order. Create and change share
 * read, which checks the body and prices each item from the product list, so amounts don't come
 * from the sender. Only an OPEN estimate can be changed or converted, and conversion notes the
 * order's number. The listing and the PDF both take their total from showEstimate, which adds up
 * the lines.
 */
import { randomUUID } from 'node:crypto';
import type { Estimate, EstimateBody, EstimateItem, ListedEstimate } from '#app/business/books/estimates.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { addDays, formatDate, indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder } from '#sandbox/business/orders.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { printPdf } from './print-pdf.ts';

/** One for an old customer, one for somebody new, and one that has become an order. The newest comes first. */
export const sampleEstimates = (): Estimate[] => [
  {
    id: 'estimate-2',
    estimateNumber: 'EST-102',
    estimateDate: day(-4),
    status: 'OPEN',
    customerName: 'Zaika Cloud Kitchen',
    customerPhone: '09198765432',
    customerState: 'JAMMU & KASHMIR',
    items: [sampleItem('product-1', 5000, 0.9)],
  },
  {
    id: 'estimate-1',
    estimateNumber: 'EST-101',
    estimateDate: day(-11),
    validUntil: day(19),
    status: 'OPEN',
    customerId: 'customer-2',
    customerName: 'Lotus Dental Care',
    customerPhone: '+91 98670 54321',
    customerAddress: '5, Station Road',
    customerCity: 'Pune',
    customerState: 'MAHARASHTRA',
    customerPincode: '411001',
    customerGstin: '',
    notes: 'Delivery before the 15th.',
    items: [
      { ...sampleItem('product-4', 1000, 1.5), notes: 'Two names, 500 each' },
      sampleItem('product-6', 2000, 2.6),
    ],
  },
  {
    id: 'estimate-3',
    estimateNumber: 'EST-98',
    estimateDate: day(-33),
    status: 'CONVERTED',
    convertedOrderNumber: 'QV-2041',
    customerName: 'Sharma Sweets',
    customerPhone: '9820012345',
    items: [sampleItem('product-7', 2000, 3.2), sampleItem('product-7', 5000, 2.9), sampleItem('product-9', 1000, 4.5)],
  },
];

/**
 * Counts from today in India, so the samples keep their age: day(-4) is four days ago, and day(19)
 * is still ahead.
 */
const day = (days: number) => `${addDays(indiaToday(), days)}T00:00:00.000Z`;

/**
 * Goes through the same pricing as a written item, so a sample's details and total can't differ
 * from those of its product and rate.
 */
function sampleItem(productId: string, quantity: number, unitPrice: number): EstimateItem {
  return priceItem(sampleProducts(), { productId, quantity, unitPrice, notes: '' });
}

type Products = ReturnType<typeof sampleProducts>;

/** A line with its product's details and its amount. */
function priceItem(products: Products, { productId, quantity, unitPrice, notes }: EstimateBody['items'][number]) {
  const { sizeInches, gsm, paperType, sides } = findProduct(products, productId);
  // 2000 pieces at 2.6 give 5200. The amount is rounded for each line, before the lines are added
  // up.
  const lineTotal = round(quantity * unitPrice);
  return { productId, sizeInches, gsm, paperType, sides, quantity, unitPrice, lineTotal, notes };
}

export const estimates: Family = (on, store) => {
  const records = store.use(sampleEstimates);
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);

  const find = (id: unknown): Estimate => {
    const estimate = records.find((candidate) => candidate.id === id);
    if (!estimate) throw new Refusal(404, 'This estimate no longer exists.');
    return estimate;
  };

  // Guards both changing and converting. A converted estimate stays readable through find but
  // can't be altered or converted twice.
  const findOpen = (id: unknown): Estimate => {
    const estimate = find(id);
    if (estimate.status !== 'OPEN') throw new Refusal(409, 'This estimate was already converted.');
    return estimate;
  };

  /** What was written, with what the service adds to it. */
  const read = (body: Partial<EstimateBody> | null) => {
    const customer: Partial<EstimateBody['customer']> = body?.customer ?? {};
    const items = readRecords(body?.items).map((item) => {
      // The fallbacks are chosen to fail the check below: a missing quantity becomes 0 and a
      // missing rate -1. A rate of 0 that was really entered passes.
      const quantity = readAmount(item.quantity) ?? 0;
      const unitPrice = readAmount(item.unitPrice) ?? -1;
      if (quantity <= 0 || unitPrice < 0) throw new Refusal(400, ['Enter a quantity above 0.', 'Enter a rate.']);
      // Only these four fields of an item are used. A lineTotal or paper size in the body is
      // ignored.
      return priceItem(products, { productId: item.productId, quantity, unitPrice, notes: readText(item.notes) });
    });
    if (!customer.name?.trim() || items.length === 0) throw new Refusal(400, 'An estimate needs a party and an item.');
    // An estimate may be for somebody new, without a customerId. If there is one, it must belong
    // to a known customer.
    if (customer.customerId && !business.customers.some(({ id }) => id === customer.customerId)) {
      throw new Refusal(404, 'This customer no longer exists.');
    }
    // Every field is filled, also when the body lacks it, so a change replaces the whole content:
    // leaving out validUntil clears it, and leaving out the date sets today. The id, number and
    // status aren't among the fields and therefore survive a change.
    return {
      estimateDate: body?.estimateDate ?? indiaToday(),
      validUntil: body?.validUntil ?? null,
      customerId: customer.customerId ?? null,
      customerName: customer.name.trim(),
      customerPhone: readText(customer.phone),
      customerGstin: readText(customer.gstNumber),
      customerAddress: readText(customer.address),
      customerCity: readText(customer.city),
      customerState: readText(customer.state),
      customerPincode: readText(customer.pincode),
      notes: readText(body?.notes),
      items,
    };
  };

  on('GET', '/billing/estimates', ({ query }) => {
    // Without a search the text is empty, and as every text includes the empty one, all estimates
    // are listed.
    const wanted = (query.get('search') ?? '').trim().toLowerCase();
    return records
      .map(showEstimate)
      .filter(({ estimateNumber, customerName, customerPhone }) =>
        [estimateNumber, customerName, customerPhone].some((text) => text.toLowerCase().includes(wanted)),
      );
  });

  on('GET', '/billing/estimates/:id', ({ params }) => find(params.id));

  on('POST', '/billing/estimates', ({ body }) => {
    // The next number follows the highest, not the count: EST-102, EST-101 and EST-98 lead to
    // EST-103. The 0 in Math.max makes the first one EST-1 when there are no records.
    const numbers = records.map(({ estimateNumber }) => Number(estimateNumber.replace('EST-', '')));
    const estimate: Estimate = {
      id: randomUUID(),
      estimateNumber: `EST-${Math.max(0, ...numbers) + 1}`,
      status: 'OPEN',
      ...read(body),
    };
    // By now read has accepted the body. A refused one throws earlier and adds nothing. New
    // estimates go to the front, which keeps the newest first.
    records.unshift(estimate);
    return estimate;
  });

  // findOpen runs before read, so a converted estimate is refused with 409 whatever the body
  // holds. Both run before the assignment, so a refusal changes nothing.
  on('PUT', '/billing/estimates/:id', ({ params, body }) => Object.assign(findOpen(params.id), read(body)));

  on('GET', '/billing/estimates/:id/pdf', ({ params }) => {
    const estimate = find(params.id);
    const lines = readRecords(estimate.items).map(({ productId, quantity, unitPrice, lineTotal }) => {
      // An item stores no product name, so the PDF looks it up and shows the present one.
      const { name } = findProduct(products, productId);
      return `${name}: ${quantity} x ${formatMoney(unitPrice)} = ${formatMoney(lineTotal)}`;
    });
    const { estimateNumber, estimateDate, customerName, totalAmount } = showEstimate(estimate);
    return printPdf([
      [
        `Estimate ${estimateNumber}`,
        `${formatDate(estimateDate, 'day month year')}, for ${customerName}`,
        ...lines,
        `Total ${formatMoney(totalAmount)}`,
        readText(estimate.notes),
      ],
    ]);
  });

  on('POST', '/billing/estimates/:id/converted', ({ params, body }) => {
    const estimate = findOpen(params.id);
    // The order is looked up before the status changes. If that lookup throws, the estimate stays
    // open and can be converted later.
    estimate.convertedOrderNumber = findOrder(business, body?.orderId).orderNo;
    estimate.status = 'CONVERTED';
  });
};

function showEstimate(estimate: Estimate): ListedEstimate {
  // The total isn't stored but added up from the lines: 1500 and 5200 make 6700 for EST-101.
  const items = readRecords(estimate.items);
  return {
    id: estimate.id,
    estimateNumber: estimate.estimateNumber,
    estimateDate: readText(estimate.estimateDate),
    status: estimate.status,
    convertedOrderNumber: readText(estimate.convertedOrderNumber),
    customerName: readText(estimate.customerName),
    customerPhone: readText(estimate.customerPhone),
    itemCount: items.length,
    totalAmount: round(sum(items.map(({ lineTotal }) => lineTotal))),
  };
}
