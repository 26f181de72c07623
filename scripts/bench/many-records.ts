/*
 * Makes long lists for the bench out of the sandbox's few samples. Where a page receives a view of
 * a record, the sandbox's own functions make that view first. The samples are then repeated in a
 * circle up to the asked count, and each copy spreads its sample before it writes over the
 * identifier, so the order of the fields matters. Identifiers count from 0 and shown numbers from
 * 1: index 6 gives order-6 and Order-7.
 */
import type { PendingApprovalOrder } from '#app/accounts/desk/order-approval/records.ts';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { Lead } from '#app/business/leads/leads.ts';
import type { CourierCharges } from '#app/dispatch/desk/courier-charges/courier-charges.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import type { CourierChargeRow } from '#app/dispatch/records/shipments.ts';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import type { CustomPhase } from '#app/order-pipe/records/pipe.ts';
import type { ProductionOrder } from '#app/production/records/orders.ts';
import { approvalView, isWaiting } from '#sandbox/accounts/order-approvals.ts';
import { invoicedOrders, showInvoice } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { leadView } from '#sandbox/business/leads.ts';
import type { Business, StoredOrder } from '#sandbox/business/records.ts';
import { approvedItems } from '#sandbox/business/shipping.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { chargeView } from '#sandbox/dispatch/courier-charges.ts';
import { queueView } from '#sandbox/dispatch/dispatch-queue.ts';
import { showBoard } from '#sandbox/order-pipe/order-pipe.ts';
import { samplePipe } from '#sandbox/order-pipe/samples-of-pipe.ts';
import { isInProduction, productionView } from '#sandbox/production/production-orders.ts';
import { Sandbox } from '#sandbox/sandbox.ts';

/**
 * With three samples, index 4 takes the second one and becomes product-4 with CODE-4 and a name
 * that ends in "No. 5". For a search for 7, index 6 is the first whose added number holds that
 * digit.
 */
export function manyProducts(count: number) {
  const samples = sampleProducts();
  return Array.from({ length: count }, (_, index) => {
    const sample = samples[index % samples.length];
    return { ...sample, id: `product-${index}`, sku: `CODE-${index}`, name: `${sample?.name} No. ${index + 1}` };
  });
}

/** Orders of every kind. The first is new, the second in production, and every third is of one customer. */
export function manyOrders(count: number, { orders, customers }: Business): StoredOrder[] {
  const [zenith] = customers;
  // This renames the record in the business that was passed in, not a copy. Without customers it
  // is skipped.
  if (zenith) zenith.businessName = 'Zenith Traders';
  const samples = orders.filter(({ status }) => status !== 'DRAFT');
  const statuses = ['PENDING_APPROVAL', 'IN_PRODUCTION', 'READY_FOR_DISPATCH'];
  // Index 0 waits for approval and belongs to customer-2, index 1 is in production for customer-3,
  // and index 2 is ready for customer-1, as are 5, 8 and so on. The rest go round customer-2 to
  // customer-51.
  return Array.from({ length: count }, (_, index) => ({
    ...(samples[index % samples.length] as StoredOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
    status: statuses[index % statuses.length] ?? '',
    customerId: `customer-${index % 3 === 2 ? 1 : 2 + (index % 50)}`,
  }));
}

/** Orders whose items stand at every stage. */
export function manyProductionOrders(count: number): ProductionOrder[] {
  const samples = new Sandbox();
  const showOrder = productionView(samples);
  const orders = samples
    .use(sampleBusiness)
    .orders.filter(isInProduction)
    .map((order) => showOrder(order));
  return Array.from({ length: count }, (_, index) => {
    // At least one sample must be in production: with none, the remainder by 0 is NaN, the sample
    // is undefined and reading its items throws.
    const sample = orders[index % orders.length] as ProductionOrder;
    // Copies of one sample would otherwise share item ids. With two samples, item "a" becomes
    // "a-0" in the first order and "a-2" in the third.
    const items = sample.items.map((item) => ({ ...item, id: `${item.id}-${index}` }));
    return { ...sample, id: `order-${index}`, orderNo: `Order-${index + 1}`, items };
  });
}

export function manyQueueOrders(count: number): DispatchQueueOrder[] {
  const samples = new Sandbox();
  const orders = samples.use(sampleBusiness).orders.filter((order) => approvedItems(order).length > 0);
  const shown = orders.map(queueView(samples));
  // The phone number below holds no 7, so the key 7 on the dispatch screen cannot find Order-1
  // through its phone.
  return Array.from({ length: count }, (_, index) => ({
    ...(shown[index % shown.length] as DispatchQueueOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
    // The search looks there too.
    customerPhone: '9810000000',
  }));
}

/** A month of shipments. */
export function manyCharges(count: number): CourierCharges {
  const samples = new Sandbox();
  const rows = samples.use(sampleBusiness).shipments.map(chargeView(samples));
  return {
    rows: Array.from({ length: count }, (_, index) => ({
      ...(rows[index % rows.length] as CourierChargeRow),
      shipmentId: `shipment-${index}`,
      orderNo: `Shipped-${index + 1}`,
    })),
    totals: { actual: 0, taken: 0, net: 0 },
  };
}

export function manyWaitingOrders(count: number): PendingApprovalOrder[] {
  const samples = new Sandbox();
  const orders = samples.use(sampleBusiness).orders.filter(isWaiting).map(approvalView(samples));
  return Array.from({ length: count }, (_, index) => ({
    ...(orders[index % orders.length] as PendingApprovalOrder),
    id: `order-${index}`,
    orderNo: `Order-${index + 1}`,
  }));
}

export function manyInvoices(count: number): Invoice[] {
  const business = new Sandbox().use(sampleBusiness);
  const invoices = invoicedOrders(business).map((order) => showInvoice(business, order));
  return Array.from({ length: count }, (_, index) => ({
    ...(invoices[index % invoices.length] as Invoice),
    id: `invoice-${index}`,
    invoiceNumber: `Invoice-${index + 1}`,
  }));
}

/** As many own steps as a pipe can have, each with its orders. */
export function manyPlacedOrders(count: number): PipeBoard {
  const samples = new Sandbox();
  // This version is changed in place, and showBoard gets the same sandbox, so the steps have to be
  // set before the board is made.
  const [inUse] = samples.use(samplePipe).versions;
  const stages = ['PENDING_APPROVAL', 'APPROVED', 'IN_PRODUCTION', 'DISPATCH_APPROVED'];
  if (inUse) {
    // The callback still reads the old list, as the new one is assigned only when complete. Ten
    // steps go under each stage: index 24 becomes "Step 25" under IN_PRODUCTION.
    inUse.config.customPhases = Array.from({ length: 40 }, (_, index) => ({
      ...(inUse.config.customPhases[index % inUse.config.customPhases.length] as CustomPhase),
      id: `cp_${index}`,
      label: `Step ${index + 1}`,
      parent: String(stages[Math.floor(index / 10)]),
    }));
  }
  const board = showBoard(samples, { role: 'ADMIN' });
  const cards = board.columns.flatMap((column) => column.cards);
  // Rounded up, so the board can hold more than was asked for: 500 orders on 40 columns would make
  // 13 each, 520 in all.
  const each = Math.ceil(count / board.columns.length);
  // The cards come from all columns together, so a column that had none is filled too. The index
  // starts anew in each column, which is why the id carries the column's key.
  const fill = (column: PipeColumn): PipeColumn => ({
    ...column,
    count: each,
    cards: Array.from({ length: each }, (_, index) => ({
      ...(cards[index % cards.length] as PipeCard),
      id: `${column.key}-${index}`,
    })),
  });
  return { ...board, columns: board.columns.map(fill) };
}

export function manyLeads(count: number): Lead[] {
  const samples = new Sandbox();
  const leads = samples.use(sampleBusiness).leads.map(leadView(samples).summary);
  return Array.from({ length: count }, (_, index) => ({
    ...(leads[index % leads.length] as Lead),
    id: `lead-${index}`,
    name: `Lead-${index + 1}`,
  }));
}
