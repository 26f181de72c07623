/*
 * Shows the shop's orders and carts, and turns a shop order into one of ours or rejects it.
 * Opening an order adds suggestions that are worked out afresh from our products, customers and
 * remembered links. Approving runs from checks to items, customer, order and payment, and marks
 * the shop order last. That mark is what stops a second approval, and the links remembered on the
 * way improve the suggestions for later orders.
 */
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { ShopCart, ShopOrderRow } from '#app/orders/shop-inbox/records.ts';
import type { approveBody } from '#app/orders/shop-review/line-choice.ts';
import type { SentProduct, SentShopOrder, SuggestedCustomer } from '#app/orders/shop-review/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { addCustomer } from '#sandbox/business/new-customer.ts';
import { newItem, newOrder, nextOrderNo } from '#sandbox/business/new-order.ts';
import type { StoredCustomer, StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct, sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { bookPayment, verifyPayment } from './payments.ts';
import { type StoredShopLine, type StoredShopOrder, sampleShopInbox } from './samples-of-the-shop.ts';

/**
 * Sales agents may look at the inbox, but approving and rejecting use the narrower list below.
 */
const READERS = { roles: ['ADMIN', 'ACCOUNTS', 'SALES_AGENT'] };
const DECIDERS = { roles: ['ADMIN', 'ACCOUNTS'] };

/** The online shop's orders until they are ours, and its abandoned carts. */
export const shopInbox: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);
  const agents = store.use(sampleSalesAgents);
  const users = store.use(sampleUsers);
  const inbox = store.use(sampleShopInbox);

  // Returns the stored order itself, so approving and rejecting change the inbox directly.
  const findShopOrder = (id: unknown): StoredShopOrder => {
    const order = inbox.orders.find((candidate) => candidate.id === id);
    if (!order) throw new Refusal(404, 'This Shopify order no longer exists.');
    return order;
  };
  // Looked up at each use, so a change to the products is noticed. The answer is empty if there is
  // no such product.
  const genericProductId = () => products.find(({ sku }) => sku === 'SHOPIFY-ITEM')?.id ?? '';

  /** The product that was linked by hand, else the one with the same code. */
  const suggestProduct = ({
    shopifyProductId,
    sku,
  }: StoredShopLine): SentShopOrder['lines'][number]['suggestedProduct'] => {
    // A link to a product that is gone finds nothing, and the code gets its turn.
    const linked = products.find(({ id }) => id === inbox.links[shopifyProductId]);
    // Wares of the shop may have no code; without this check they would match any product whose
    // code is empty too.
    const product = linked ?? products.find((candidate) => sku !== '' && candidate.sku === sku);
    if (!product) return null;
    const { id, sizeInches, gsm, paperType, sides }: SentProduct = product;
    return { id, sku: product.sku, sizeInches, gsm, paperType, sides, matchedBy: linked ? 'link' : 'sku' };
  };

  // Several customers may fit, and all are offered in the order of the directory.
  const suggestCustomers = ({ customer: { phone, email } }: Pick<StoredShopOrder, 'customer'>): SuggestedCustomer[] =>
    business.customers.flatMap((customer, index) => {
      // The shop's number carries the country code, so only its end is compared. The phone wins
      // over the email, and an empty email never counts as a match.
      const matchedBy = phone.endsWith(customer.phone) ? 'phone' : email && email === customer.email ? 'email' : null;
      if (!matchedBy) return [];
      const { id, businessName, phone: ownPhone, email: ownEmail } = customer;
      // Made from the place in the directory, not stored: the seventh customer shows as C-0007.
      const customerCode = `C-${String(index + 1).padStart(4, '0')}`;
      return { id, businessName, phone: ownPhone, email: ownEmail, customerCode, matchedBy };
    });

  on(
    'GET',
    '/shopify/inbox/counts',
    () => ({
      enabled: true,
      newOrders: inbox.orders.filter(({ status }) => status === 'NEW').length,
      waitingCarts: inbox.carts.length,
    }),
    READERS,
  );

  on(
    'GET',
    '/shopify/inbox/orders',
    ({ query }): ShopOrderRow[] => {
      const status = query.get('status');
      // The search is one phrase that has to appear as typed, apart from case and outer spaces. An
      // empty one matches everything.
      const wanted = (query.get('search') ?? '').trim().toLowerCase();
      return inbox.orders.filter(
        ({ status: own, shopifyName, customer: { name, phone } }) =>
          (!status || own === status) && [shopifyName, name, phone].join('\n').toLowerCase().includes(wanted),
      );
    },
    READERS,
  );

  on('GET', '/shopify/inbox/carts', (): ShopCart[] => inbox.carts, READERS);

  on(
    'GET',
    '/shopify/inbox/orders/:id',
    ({ params }): SentShopOrder => {
      // Our order number is taken out of the rest and sent as part of the linked order instead. If
      // that order has since been deleted, its number still shows, with an empty status. The next
      // order number is only a preview, because approval asks for it again.
      const { approvedAs, ...order } = findShopOrder(params.id);
      return {
        ...order,
        erpOrder: approvedAs
          ? {
              orderNumber: approvedAs,
              status: business.orders.find(({ orderNo }) => orderNo === approvedAs)?.status ?? '',
            }
          : null,
        orderNumberIfApproved: nextOrderNo(business),
        genericProductId: genericProductId(),
        lines: order.lines.map((line) => ({ ...line, suggestedProduct: suggestProduct(line) })),
        suggestedCustomers: suggestCustomers(order),
        agents: users
          .filter(({ id, role }) => role === 'ADMIN' || agents.some((agent) => agent.id === id))
          .map(({ id, fullName, role }) => ({ id, fullName, role })),
      };
    },
    READERS,
  );

  on(
    'POST',
    '/shopify/inbox/orders/:id/approve',
    ({ params, body, user }) => {
      const shopOrder = findShopOrder(params.id);
      // Two people may have the same order open; the second approval ends here instead of creating
      // another order.
      if (shopOrder.status !== 'NEW') throw new Refusal(409, 'This order is no longer new. Load it again.');
      const { customer, lines, salesAgentId, note }: ReturnType<typeof approveBody> = body ?? {};
      // Choices carry no line ids and are matched by position, so the counts must agree.
      if (!Array.isArray(lines) || lines.length !== shopOrder.lines.length) {
        throw new Refusal(400, 'Every line of the order needs its product.');
      }
      // An id that is found is used even if the mode says new. Only without one is a customer
      // added.
      const known = business.customers.find(({ id }) => id === customer?.customerId);
      if (customer?.mode !== 'new' && !known) throw new Refusal(400, 'Choose the customer of the order.');
      // Made before the customer is added, so a failure here leaves no new customer behind.
      const items = shopOrder.lines.map((line, index) => makeItem(line, lines[index]));
      const buyer = known ?? addCustomer(business, customerOf(shopOrder));
      // An old customer may have moved since.
      Object.assign(buyer, placeOf(shopOrder));

      const order = newOrder(
        {
          orderNo: nextOrderNo(business),
          customerId: buyer.id,
          items,
          salesAgentId,
          notes: [`Shopify ${shopOrder.shopifyName}`, shopOrder.note, note].filter(Boolean).join('\n'),
          leadSource: 'OTHER',
          courierChargeQuoted: shopOrder.shippingCharge || null,
          isTest: shopOrder.isTest,
        },
        user,
      );
      // At the front, like other new orders, and before the payment is booked on it.
      business.orders.unshift(order);
      // Orders that are still to be paid get no payment here.
      if (shopOrder.financialStatus === 'paid') bookShopPayment(order, shopOrder, user);
      // A link is kept only if the user asked for it and both sides have an id. It replaces an
      // earlier link for the same ware.
      for (const [index, { shopifyProductId }] of shopOrder.lines.entries()) {
        const { remember, productId } = lines[index] ?? {};
        if (remember && productId && shopifyProductId) inbox.links[shopifyProductId] = productId;
      }
      // Comes last, so a failure on the way leaves the shop order new and open to another try.
      Object.assign(shopOrder, {
        status: 'APPROVED',
        approvedByName: user.fullName,
        approvedAt: new Date().toISOString(),
        approvedAs: order.orderNo,
      });
      return { orderNumber: order.orderNo };
    },
    DECIDERS,
  );

  on(
    'POST',
    '/shopify/inbox/orders/:id/reject',
    ({ params, body, user }) => {
      const order = findShopOrder(params.id);
      // A cancelled order can still be rejected, but one that was approved or already rejected
      // can't.
      if (!['NEW', 'CANCELLED'].includes(order.status)) throw new Refusal(409, 'This order was already decided.');
      // Spaces alone don't count as a reason, though the text is stored as it was sent.
      if (!String(body?.reason ?? '').trim()) throw new Refusal(400, 'A reason is required');
      Object.assign(order, {
        status: 'REJECTED',
        rejectedByName: user.fullName,
        rejectedAt: new Date().toISOString(),
        rejectReason: body.reason,
      });
    },
    DECIDERS,
  );

  function makeItem(
    line: StoredShopLine,
    choice: ReturnType<typeof approveBody>['lines'][number] | undefined,
  ): StoredItem {
    // Without a choice of product the line becomes the generic item. Its title and variant then go
    // into the artwork notes, as they would otherwise be lost.
    const { productId = '', size = '', gsm = '', paper = '', sides = '' } = choice ?? {};
    const { quantity, lineTotal, title, variantTitle, properties } = line;
    const wishes = properties.map(({ name, value }) => `${name}: ${value}`);
    // The unit price is worked back from the line total, so it includes the discount: 500 pieces
    // for 1175 come to 2.35 each, not the shop's 2.40.
    return newItem(findProduct(products, productId || genericProductId()), {
      quantity,
      unitPrice: round(lineTotal / quantity),
      lineTotal,
      size,
      gsm: Number(gsm) || 0,
      paper,
      sides,
      artworkNotes: [...(productId ? [] : [title, variantTitle]), ...wishes].filter(Boolean).join('\n'),
      productionNotes: writeProductionNotes({ sizeInches: size, gsm: Number(gsm) || 0, paperType: paper, sides }),
    });
  }
};

/** Somebody who has never bought from us but in the shop. */
function customerOf({ customer }: StoredShopOrder) {
  // The last ten digits drop the country code, which gives the form in which stored customers keep
  // their phone. Private buyers have no company, so their own name serves as the business name.
  return {
    businessName: customer.company || customer.name,
    contactPerson: customer.name,
    phone: customer.phone.slice(-10),
    email: customer.email,
    gstNumber: customer.gstin,
  } satisfies Partial<StoredCustomer>;
}

function placeOf({ shippingAddress }: StoredShopOrder): Partial<StoredCustomer> {
  // Without a shipping address nothing is returned, so a known customer keeps the address on
  // record.
  if (!shippingAddress) return {};
  const { address1, address2, city, province: state, zip: pincode } = shippingAddress;
  // Empty parts are left out first, so a missing second line leaves no stray comma.
  return { address: [address1, address2].filter(Boolean).join(', '), city, state, pincode };
}

/** The gateway has told the shop of the money, so that accounts needn't look for it. The rest of it is for the courier. */
function bookShopPayment(order: StoredOrder, shopOrder: StoredShopOrder, user: Call['user']): void {
  // Shipping is taken off the amount: a paid order of 430 with 80 for shipping books 350. The date
  // is the day in India on which the order was placed, not the day of approval.
  const { shopifyName, totalPrice, shippingCharge, gatewayNames, orderDate } = shopOrder;
  const payment = bookPayment(
    order,
    {
      amount: round(totalPrice - shippingCharge),
      method: 'UPI',
      paymentAccountId: 'account-upi',
      referenceNumber: `Shopify ${shopifyName}`,
      notes: gatewayNames.join(', '),
      paymentDate: indiaDay(orderDate),
    },
    user,
  );
  // Booking always starts a payment as unverified, so this has to be a second step. The journey
  // gets both entries, under the name of the user who approved the order.
  verifyPayment(order, payment, user);
}
