/*
 * Builds the sample inbox of the online shop: orders in every state, abandoned carts and one
 * product link. Everything is derived from a running index by remainders, so each call gives the
 * same mix and single cases can be found by their index. Buyers are partly taken from the sample
 * customers, and four orders are overlaid with data from our own sample orders, so that both sides
 * agree. Changing a divisor or a count shifts which order shows which case.
 */
import type { ShopCart } from '#app/orders/shop-inbox/records.ts';
import type { ShopAddress, ShopifyInboxOrder, ShopLine } from '#app/orders/shop-review/records.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { customerOf, orderTotal } from '#sandbox/business/orders.ts';
import type { StoredCustomer, StoredOrder } from '#sandbox/business/records.ts';
import { sampleCustomers } from '#sandbox/business/samples-of-customers.ts';
import { sampleOrders } from '#sandbox/business/samples-of-orders.ts';
import { instant } from '#sandbox/sample-times.ts';

/**
 * The suggested product is left out because it is worked out when an order is opened, from links
 * and products that may have changed by then.
 */
export type StoredShopLine = Omit<ShopLine, 'suggestedProduct'>;

/** An order as the shop sent it. What it suggests for us follows from the catalogue and the directory. */
export type StoredShopOrder = Omit<
  ShopifyInboxOrder,
  'lines' | 'orderNumberIfApproved' | 'genericProductId' | 'suggestedCustomers' | 'agents' | 'erpOrder'
> & {
  /**
   * Approval matches its choices to these by position, so their order has to stay as it is.
   */
  lines: StoredShopLine[];
  /** The number of our order that it has become. */
  approvedAs: string | null;
};

export type ShopInbox = {
  /** The newest first. */
  orders: StoredShopOrder[];
  /**
   * Listed and counted by the inbox, but not turned into orders there.
   */
  carts: ShopCart[];
  /** Our product for a product of the shop, as somebody linked them. */
  links: Record<string, string>;
};

/** What the shop sells: a product with our code, one that is linked by hand, and one that we don't know. */
const WARES: Omit<StoredShopLine, 'quantity' | 'lineTotal' | 'lineDiscount'>[] = [
  {
    title: 'Premium Visiting Cards',
    variantTitle: 'Matt / 300 GSM',
    sku: 'VC3.5X2-300GSM-SS',
    grams: 420,
    properties: [
      { name: 'Name on card', value: 'Anil Sharma' },
      { name: 'Artwork', value: 'https://shop.example/uploads/card.pdf' },
    ],
    unitPrice: 1.75,
    shopifyProductId: 'shop-product-cards',
  },
  {
    title: 'Letterheads',
    variantTitle: 'A4',
    sku: 'SHOP-LH-A4',
    grams: 6200,
    properties: [],
    unitPrice: 2.4,
    shopifyProductId: 'shop-product-letterheads',
  },
  {
    title: 'Gift Tags',
    variantTitle: '',
    sku: '',
    grams: 0,
    properties: [{ name: 'Greeting', value: 'With love from our family' }],
    unitPrice: 3.5,
    shopifyProductId: 'shop-product-tags',
  },
];

/** The numbers of our orders that approved ones have become. */
const APPROVED_AS: Record<number, string> = { 72: 'QV-2107', 75: 'QV-2106', 78: 'QV-2105', 81: 'QV-2104' };

/**
 * Nine first names against ten last names: the pairs repeat only after 90 indexes, more than the
 * samples use.
 */
const FIRST_NAMES = ['Divya', 'Karan', 'Zoya', 'Arjun', 'Nisha', 'Vikram', 'Tanvi', 'Sameer', 'Leela'];
const LAST_NAMES = ['Nair', 'Malhotra', 'Khan', 'Bose', 'Iyer', 'Chauhan', 'Pinto', 'Reddy', 'Sethi', 'Das'];

export const sampleShopInbox = (): ShopInbox => {
  // Read once and searched for each of the approved numbers.
  const ours = sampleOrders();
  return {
    orders: Array.from({ length: 82 }, (_, index) => {
      // Most indexes have no number here and so find no order. If a listed number is missing among
      // our orders, the sample keeps the state that its index gives it.
      const order = ours.find(({ orderNo }) => orderNo === APPROVED_AS[index]);
      // The overlay comes second so that its fields win. What it doesn't set, such as the id and
      // the shop's own number, stays from the sample. It also brings our order's date, which is
      // why the sorting has to follow.
      return order ? { ...sampleOrder(index), ...approvedOrder(order) } : sampleOrder(index);
    }).sort((a, b) => b.orderDate.localeCompare(a.orderDate)),
    carts: Array.from({ length: 50 }, (_, index) => sampleCart(index)),
    links: { 'shop-product-letterheads': 'product-6' },
  };
};

/** What the shop knew of an order that is ours by now. It was to be paid to the courier. */
function approvedOrder(order: StoredOrder): Partial<StoredShopOrder> {
  // The lookup needs only a list of customers, so a small object stands in for the whole business.
  const customer = customerOf({ customers: sampleCustomers() }, order);
  const { address: address1, city, state: province, pincode: zip } = customer;
  // The same shape as for any returning buyer, so the inbox can match it by phone.
  const buyer = oldBuyer(customer);
  const { name, company, phone } = buyer;
  // A missing courier charge counts as 0, so that the total below can be added up.
  const [itemsTotal, shippingCharge] = [orderTotal(order), order.courierChargeQuoted ?? 0];
  return {
    status: 'APPROVED',
    orderDate: order.orderDate,
    customer: buyer,
    shippingAddress: { name, company, phone, address1, address2: '', city, province, zip },
    billingAddress: null,
    lines: order.items.map(({ productName: title, size: variantTitle, sku, quantity, unitPrice, lineTotal }) => ({
      ...{ title, variantTitle, sku, quantity, unitPrice, lineTotal },
      ...{ grams: 0, properties: [], lineDiscount: 0, shopifyProductId: '' },
    })),
    itemsTotal,
    shippingCharge,
    totalPrice: round(itemsTotal + shippingCharge),
    gateway: 'COD',
    financialStatus: 'pending',
    gatewayNames: [],
    discountCodes: [],
    approvedByName: 'Joseph Dsouza',
    approvedAt: order.orderDate,
    approvedAs: order.orderNo,
  };
}

/** Seventy new ones, then four of each other state. */
function sampleOrder(index: number): StoredShopOrder {
  // From index 70 the remainder decides: 70 is rejected, 71 cancelled, and 72 begins as cancelled
  // until the overlay makes it approved. The approved indexes are all multiples of 3, which leaves
  // four of each.
  const status = index < 70 ? 'NEW' : index % 3 === 1 ? 'REJECTED' : 'CANCELLED';
  const buyer = sampleBuyer(index);
  // The first order carries all the wares, so one order shows every kind of match; the others take
  // one in turn. The filter only satisfies the type, as the remainder stays within the list.
  const wares = index === 0 ? WARES : [WARES[index % WARES.length]].filter((ware) => ware !== undefined);
  const lines = wares.map((ware, line) => {
    const quantity = 100 * ((index % 5) + 1);
    // Every fourth order has a discount, and only on its first line.
    const lineDiscount = index % 4 === 0 && line === 0 ? 25 : 0;
    // At index 4 this is 500 letterheads at 2.40, less 25, which makes 1175. The line total is
    // already net of the discount.
    return { ...ware, quantity, lineDiscount, lineTotal: round(quantity * ware.unitPrice - lineDiscount) };
  });
  const itemsTotal = round(sum(lines.map(({ lineTotal }) => lineTotal)));
  const shippingCharge = index % 2 === 0 ? 80 : 0;
  // One order whose total doesn't add up: at index 2 the items make 1050 and shipping 80, but the
  // total is 1120 instead of 1130.
  const totalsMismatch = index === 2 ? -10 : 0;
  // Five orders a day, two hours apart from 17 down to 9. Index 7 falls one day back at 13, so a
  // higher index is older.
  const [daysAgo, hour] = [Math.floor(index / 5), 17 - (index % 5) * 2];
  // An hour and a half after the order came in; used only for rejected ones.
  const decidedAt = instant(daysAgo, hour + 1.5);
  return {
    id: `shop-order-${index + 1}`,
    status,
    shopifyName: `#${1182 - index}`,
    isTest: index === 5,
    orderDate: instant(daysAgo, hour),
    shopifyUrl: `https://shop.example/admin/orders/${1182 - index}`,
    customer: buyer,
    shippingAddress: addressOf(index, buyer),
    billingAddress: index % 3 === 0 ? addressOf(index, buyer) : null,
    lines,
    itemsTotal,
    shippingCharge,
    totalPrice: round(itemsTotal + shippingCharge + totalsMismatch),
    totalsMismatch,
    gateway: ['RAZORPAY', 'COD', 'MANUAL'][index % 3] ?? '',
    financialStatus: index % 3 === 0 ? 'paid' : 'pending',
    gatewayNames: index % 3 === 0 ? ['Razorpay Secure'] : [],
    discountCodes: lines.flatMap(({ lineDiscount }) =>
      lineDiscount ? { code: 'WELCOME25', amount: lineDiscount } : [],
    ),
    note: index % 6 === 0 ? 'Please send before the weekend.' : '',
    noteAttributes: index % 6 === 0 ? [{ name: 'Gift', value: 'no' }] : [],
    tags: index % 6 === 0 ? 'repeat, print' : '',
    sourceName: 'web',
    approvedByName: '',
    approvedAt: '',
    approvedAs: null,
    rejectedByName: status === 'REJECTED' ? 'Asha Menon' : '',
    rejectedAt: status === 'REJECTED' ? decidedAt : '',
    rejectReason: status === 'REJECTED' ? 'Ordered twice' : '',
    cancelReason: status === 'CANCELLED' ? 'customer' : '',
  };
}

/** Every second one is an old customer of ours. */
function sampleBuyer(index: number): ShopifyInboxOrder['customer'] {
  // Even indexes take a stored customer and repeat after sixty, so orders 2 and 62 share a buyer.
  // Odd ones, and even ones without a customer at that place, fall through to an invented buyer.
  const known = index % 2 === 0 && sampleCustomers()[index % 60];
  if (known) return oldBuyer(known);
  const name = `${FIRST_NAMES[index % FIRST_NAMES.length]} ${LAST_NAMES[index % LAST_NAMES.length]}`;
  return {
    name,
    company: '',
    phone: `+9197000000${String(index).padStart(2, '0')}`,
    email: `buyer${index}@mail.test`,
    gstin: '',
  };
}

/**
 * Stored phones go without the country code while the shop sends it, so it is put in front. The
 * inbox allows for this when it compares phones.
 */
function oldBuyer({ contactPerson, businessName, phone, email, gstNumber }: StoredCustomer) {
  return { name: contactPerson, company: businessName, phone: `+91${phone}`, email, gstin: gstNumber };
}

/**
 * Sixty is a multiple of 3, so the second address line repeats together with the house number, and
 * a returning buyer gets the same address.
 */
function addressOf(index: number, { name, company, phone }: ShopifyInboxOrder['customer']): ShopAddress {
  return {
    name,
    company,
    // The old customers come again after sixty orders, and haven't moved.
    address1: `${(index % 60) + 10}, Market Road`,
    address2: index % 3 === 0 ? 'Near City Mall' : '',
    city: 'Pune',
    province: 'Maharashtra',
    zip: '411001',
    phone,
  };
}

function sampleCart(index: number): ShopCart {
  // Shifted by twenty, so the first carts don't belong to the buyers of the newest orders. Even
  // carts still come from stored customers.
  const { name, phone, email } = sampleBuyer(index + 20);
  const { title = '', unitPrice = 0 } = WARES[index % WARES.length] ?? {};
  const quantity = 100 * ((index % 4) + 1);
  // Three carts a day, at 19, 15 and 11. The price has no discount or shipping: the cart at index
  // 5 holds 200 gift tags at 3.50, which makes 700.
  return {
    id: `shop-cart-${index + 1}`,
    updatedAt: instant(Math.floor(index / 3), 19 - (index % 3) * 4),
    customer: { name, phone, email },
    lines: [{ title, quantity }],
    totalPrice: round(quantity * unitPrice),
  };
}
