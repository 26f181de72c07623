/*
 * Serves the order book as filtered pages, lists an order's items, creates test orders and deletes
 * orders. A page request runs through the filter first, then through paging, and only the orders
 * on that page are turned into rows with their totals, margin and commission. The rows are
 * computed from the shared sample store on each request, so a change made by another route shows
 * at once. New test orders go to the front of the book, and the list keeps the book's order.
 */
import type { OrderItem, OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import type { VariationField, VariationSetups } from '#app/business/products/records.ts';
import { lineFieldValue } from '#app/business/products/variations.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { commissionBooks } from '#sandbox/business/commission-books.ts';
import { orderCommissions } from '#sandbox/business/commission-sheets.ts';
import { orderCost } from '#sandbox/business/earnings.ts';
import { newItem, newOrder } from '#sandbox/business/new-order.ts';
import {
  balanceDue,
  customerOf,
  dispatchedValue,
  findOrder,
  isReadyToSend,
  itemPrice,
  liveItems,
  orderTotal,
  paidAmount,
} from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { findCategory, sampleCategories, sampleProducts, sampleProductValues } from '#sandbox/catalog/catalogue.ts';
import { findProduct, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { returnPoints } from '#sandbox/marketing/loyalty.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { OWNER_EMAIL } from '#sandbox/users.ts';

/** The order book: its pages, and orders that come and go as a whole. */
export const orderList: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const agents = store.use(sampleSalesAgents);
  const books = commissionBooks(store);
  const categories = store.use(sampleCategories);
  const productValues = store.use(sampleProductValues);

  const agentName = ({ salesAgentId }: StoredOrder) => agents.find(({ id }) => id === salesAgentId)?.fullName ?? null;

  // The share of the sale that is left after cost: a total of 1000 with a cost of 700 gives 30. It
  // is null when the cost is unknown or the total isn't above 0, which also avoids dividing by
  // zero.
  const marginPct = (order: StoredOrder): number | null => {
    const total = orderTotal(order);
    const cost = orderCost(order, products);
    return cost === null || total <= 0 ? null : ((total - cost) / total) * 100;
  };

  // The commission is handed in rather than worked out here, because the page prepares one
  // calculation for all its rows. Null means that none is known; the percentage then shows as 0
  // while the total stays null.
  const showOrder = (order: StoredOrder, commission: number | null): OrderListRow => {
    const customer = customerOf(business, order);
    const total = orderTotal(order);
    return {
      id: order.id,
      orderNo: order.orderNo,
      date: order.orderDate,
      status: order.status,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      shippingAddress: [customer.address, customer.city, customer.state, customer.pincode].filter(Boolean).join(', '),
      salesAgentName: agentName(order),
      products: productNames(order).join(' | '),
      itemDetails: order.items.map(showItem),
      items: order.items.map(({ id, designFiles }) => ({ id, designFiles })),
      totalAmount: total,
      advancePaid: paidAmount(order),
      balanceDue: balanceDue(order),
      marginPct: marginPct(order),
      commissionTotal: commission,
      commissionPctOfSale: commission === null || total <= 0 ? 0 : (commission / total) * 100,
      isTest: order.isTest,
      isParcelBooking: order.isParcelBooking,
      isSample: order.isSample,
      readyItemsCount: order.items.filter(isReadyToSend).length,
      totalItemsCount: liveItems(order).length,
      courierChargeQuoted: order.courierChargeQuoted,
      alreadyDispatchedValue: dispatchedValue(order),
      parcelCourierCharge: order.parcelCourierCharge,
      parcelPaymentType: order.parcelPaymentType,
      cancellationRequestedAt: order.cancellation?.requestedAt ?? null,
      cancellationReason: order.cancellation?.reason ?? null,
      ...(order.status === 'DRAFT' ? { draft: showDraft(order) } : {}),
    };
  };

  /** What a filter of the list lets through. */
  const findOrders = ({ query, user }: Call): StoredOrder[] => {
    // Drafts stay out of the full list and appear only when their own status is asked for.
    const status = query.get('status') ?? 'ALL';
    // Extra spaces leave empty words, which are dropped, so a blank search filters nothing.
    const words = (query.get('search') ?? '').toLowerCase().split(/\s+/).filter(Boolean);
    const agentId = query.get('salesAgentId');
    const categoryId = query.get('categoryId');
    const variations = readVariations(query.get('variations'));
    // For anybody but the owner the mode is null, so the margin filter is ignored rather than
    // refused.
    const mode = user.email === OWNER_EMAIL ? query.get('marginMode') : null;
    // A missing threshold reads as 0.
    const threshold = Number(query.get('marginThreshold'));

    // An order without a margin fits neither side. A margin equal to the threshold counts as
    // above: with 20, "below" leaves out an order at exactly 20.
    const isInMargin = (order: StoredOrder) => {
      const margin = marginPct(order);
      return margin !== null && (mode === 'below' ? margin < threshold : margin >= threshold);
    };
    // Each word may be found in a different field, so a name and a city can be searched together
    // in either order. The line breaks between the fields keep a word from matching across the end
    // of one and the start of the next.
    const isFound = (order: StoredOrder) => {
      const { businessName, phone, phone2, city, state } = customerOf(business, order);
      const texts = [order.orderNo, businessName, phone, phone2, city, state, agentName(order), ...productNames(order)];
      const text = texts.join('\n').toLowerCase();
      return words.every((word) => text.includes(word));
    };
    // The conditions add up, and a filter that wasn't sent lets everything pass. The costlier text
    // and margin checks come last, so they run only for orders that passed the others.
    return business.orders.filter(
      (order) =>
        (status === 'ALL' ? order.status !== 'DRAFT' : order.status === status) &&
        (!agentId || order.salesAgentId === agentId) &&
        (query.get('isTest') !== 'true' || order.isTest) &&
        (query.get('isParcelBooking') !== 'true' || order.isParcelBooking) &&
        (!categoryId || order.items.some((item) => isOfKind(item, categoryId, variations))) &&
        (words.length === 0 || isFound(order)) &&
        (!mode || isInMargin(order)),
    );
  };

  // One single item has to match the category and all the details; two items can't share them out.
  // Without details the category is enough.
  const isOfKind = (item: StoredItem, categoryId: string, variations: ReturnType<typeof readVariations>) =>
    findProduct(products, item.productId).category?.id === categoryId &&
    variations.every(({ label, value }) => {
      // Details are looked up by label within the chosen category. A label that it doesn't have
      // matches no item.
      const field = findCategory(categories, categoryId).config.fields.find((candidate) => candidate.label === label);
      return field && detailOf(item, field, productValues).toLowerCase().includes(String(value).toLowerCase());
    });

  const showPage = (orders: StoredOrder[], { query }: Call) => {
    // Text, zero or a missing page gives page 1, and negative pages are raised to it. Pages count
    // from 1, so page 2 at 25 per page takes the orders at positions 25 to 49, and there is more
    // only if over 50 were found.
    const page = Math.max(1, Number(query.get('page')) || 1);
    // At most 100 rows a page; zero or text falls back to 25.
    const limit = Math.min(100, Number(query.get('limit')) || 25);
    // Prepared once for each page and then asked for each order shown.
    const commissionOf = orderCommissions(books);
    return {
      data: orders.slice((page - 1) * limit, page * limit).map((order) => showOrder(order, commissionOf(order))),
      page,
      limit,
      total: orders.length,
      hasMore: orders.length > page * limit,
    };
  };

  on('GET', '/orders', (call) => showPage(findOrders(call), call));

  // The dispatch condition is applied before paging, so the total and the hint of further pages
  // count only orders that pass it.
  on('GET', '/orders/ready-for-dispatch', (call) => showPage(findOrders(call).filter(isAtDispatch), call));

  on('GET', '/orders/payment-accounts', () => business.paymentAccounts);

  on('GET', '/orders/:id/items', ({ params }): OrderItem[] => {
    const order = findOrder(business, params.id);
    return order.items.map((item) => ({
      id: item.id,
      productName: item.productName,
      quantity: item.quantity,
      // The COD of a parcel is suggested from it.
      lineTotal: itemPrice(order, item),
      productionNotes: item.productionNotes,
      itemProductionStage: item.itemProductionStage,
      dispatchLocked: item.dispatchLocked,
      weightKg: item.weightKg,
      designFiles: item.designFiles,
      cancelledAt: item.cancelledAt,
    }));
  });

  on(
    'POST',
    '/orders/test',
    ({ user }) => {
      // Counted before the new order joins the book: with two test orders there, the next one is
      // QV-TEST-9.
      const count = business.orders.filter(({ isTest }) => isTest).length;
      const order = newOrder(
        {
          orderNo: `QV-TEST-${count + 7}`,
          customerId: business.customers[0]?.id ?? '',
          isTest: true,
          items: products.slice(0, 1).map((product) => newItem(product, { quantity: 100, unitPrice: 1 })),
        },
        user,
      );
      // Put at the front, where the first page of the list shows it.
      business.orders.unshift(order);
      return { id: order.id };
    },
    { roles: ['ADMIN'] },
  );

  on('DELETE', '/orders/:id', ({ params, user }) => {
    const order = findOrder(business, params.id);
    // Test orders and orders awaiting approval pass this check for every role. All others need an
    // administrator.
    if (!order.isTest && order.status !== 'PENDING_APPROVAL' && user.role !== 'ADMIN') {
      throw new Refusal(403, 'Only an administrator can delete an approved order.');
    }
    // The order leaves the book before its points are settled, this time with an explicit 0, which
    // the edit route doesn't pass.
    business.orders.splice(business.orders.indexOf(order), 1);
    returnPoints(store, order, 0);
  });
};

/** Something of it can leave, or has left. */
function isAtDispatch({ status, items }: StoredOrder): boolean {
  // The items are asked as well, because a single one can be ready while the order's own status
  // hasn't reached dispatch.
  return ['READY_FOR_DISPATCH', 'PARTIALLY_DISPATCHED'].includes(status) || items.some(isReadyToSend);
}

/**
 * An imported order's own list of product names wins over its items. Both the search and the list
 * column read from here, so what is shown can also be found.
 */
function productNames({ imported, items }: StoredOrder): string[] {
  return imported?.products ?? items.map(({ productName }) => productName);
}

/**
 * The variations key is left out entirely when the item has none, rather than sent empty.
 */
function showItem(item: StoredItem): OrderListItem {
  return {
    id: item.id,
    productName: item.productName,
    categoryName: item.categoryName,
    size: item.size,
    gsm: item.gsm,
    paper: item.paper,
    sides: item.sides,
    quantity: item.quantity,
    lineTotal: item.lineTotal,
    itemProductionStage: item.itemProductionStage,
    dispatchStatus: item.dispatchStatus,
    cancelledAt: item.cancelledAt,
    ...(item.variations ? { variations: item.variations } : {}),
    artworkNotes: item.artworkNotes,
  };
}

/**
 * Added to a row only for drafts. The total and the items are read from the draft at the time of
 * the request.
 */
function showDraft(order: StoredOrder): OrderListRow['draft'] {
  return {
    mergedInto: order.mergedInto,
    originalTotal: orderTotal(order),
    originalItems: order.items.map(({ productName, productionNotes, quantity, lineTotal }) => ({
      productName,
      productionNotes,
      quantity,
      lineTotal,
    })),
  };
}

/** Pairs of a detail's label and what is looked for in it. */
function readVariations(text: string | null): { label: string; value: string }[] {
  // A missing filter and valid JSON that isn't a list both count as no filter; only text that
  // can't be parsed is refused. The entries themselves aren't checked, which is why the value is
  // turned into text before it is compared.
  try {
    const list: unknown = JSON.parse(text || '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    throw new Refusal(400, 'The variations are no list.');
  }
}

/** What an item has in a detail of its category. */
function detailOf(item: StoredItem, field: VariationField, productValues: VariationSetups['productValues']): string {
  // Stored items name size and paper differently from what the shared reader expects, so they are
  // renamed here. A product without values of its own gets an empty set.
  const { size: sizeInches, gsm, paper: paperType, sides } = item;
  return lineFieldValue(field, { sizeInches, gsm, paperType, sides }, productValues[item.productId] ?? {});
}
