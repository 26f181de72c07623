import type { Estimate } from '#app/orders/create/estimate/order-of-estimate.ts';
import { findOrder, round, sampleBusiness } from '#sandbox/business/business.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** One for an old customer, one for somebody new, and one that has become an order. */
export const sampleEstimates = (): Estimate[] => [
  {
    id: 'estimate-1',
    estimateNumber: 'EST-101',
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
    items: [{ ...item('product-4', 1000, 1.5), notes: 'Two names, 500 each' }, item('product-6', 2000, 2.6)],
  },
  {
    id: 'estimate-2',
    estimateNumber: 'EST-102',
    status: 'OPEN',
    customerName: 'Zaika Cloud Kitchen',
    customerPhone: '09198765432',
    customerState: 'JAMMU & KASHMIR',
    items: [item('product-1', 5000, 0.9)],
  },
  { id: 'estimate-3', estimateNumber: 'EST-98', status: 'CONVERTED', convertedOrderNumber: 'QV-2041', items: [] },
];

/** A line with its product's details, as the service fills them in. */
function item(productId: string, quantity: number, unitPrice: number) {
  const { sizeInches, gsm, paperType, sides } = findProduct(sampleProducts(), productId);
  return { productId, sizeInches, gsm, paperType, sides, quantity, unitPrice, lineTotal: round(quantity * unitPrice) };
}

export const estimates: Family = (on, store) => {
  const records = store.use(sampleEstimates);
  const business = store.use(sampleBusiness);

  const find = (id: unknown): Estimate => {
    const estimate = records.find((candidate) => candidate.id === id);
    if (!estimate) throw new Refusal(404, 'This estimate no longer exists.');
    return estimate;
  };

  on('GET', '/billing/estimates/:id', ({ params }) => find(params.id));

  on('POST', '/billing/estimates/:id/converted', ({ params, body }) => {
    const estimate = find(params.id);
    if (estimate.status !== 'OPEN') throw new Refusal(409, 'This estimate was already converted.');
    estimate.convertedOrderNumber = findOrder(business, body?.orderId).orderNo;
    estimate.status = 'CONVERTED';
  });
};
