/*
 * Holds the shapes of the shop's orders and carts as the inbox lists them, the labels and colours
 * of the order statuses, and the readers that bring the service's answers into these shapes. Both
 * readers go through the answer entry by entry and fill in what is missing, so that the tables can
 * render without checks.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';
import type { ShopifyInboxOrder } from '#app/orders/shop-review/records.ts';

/** Where an order of the online shop stands. */
export const SHOP_ORDER_STATUSES = {
  NEW: { label: 'New', tone: 'sky' },
  APPROVED: { label: 'Approved', tone: 'green' },
  REJECTED: { label: 'Rejected', tone: 'red' },
  CANCELLED: { label: 'Cancelled on Shopify', tone: 'amber' },
} as const satisfies BadgeTable;

/** What the list shows of an order; the review has the rest. */
export type ShopOrderRow = Pick<
  ShopifyInboxOrder,
  'id' | 'status' | 'shopifyName' | 'isTest' | 'orderDate' | 'totalPrice'
> & {
  /**
   * Narrower than a cart's customer, which has an email as well.
   */
  customer: { name: string; phone: string };
};

/** What somebody put into the shop's cart, and never ordered. */
export type ShopCart = {
  id: string;
  /** An instant. */
  updatedAt: string;
  customer: { name: string; phone: string; email: string };
  lines: { title: string; quantity: number }[];
  totalPrice: number;
};

export function readShopOrders(orders: readonly ShopOrderRow[]): ShopOrderRow[] {
  // Missing totals become 0, and only a real `true` marks a test order. An order without a
  // customer still gets a customer object, so `customer.name` can be read on each row.
  return asList(orders).map((order) => ({
    id: readText(order.id),
    status: readText(order.status),
    shopifyName: readText(order.shopifyName),
    isTest: order.isTest === true,
    orderDate: readText(order.orderDate),
    totalPrice: readAmount(order.totalPrice) ?? 0,
    customer: { name: readText(order.customer?.name), phone: readText(order.customer?.phone) },
  }));
}

export function readCarts(carts: readonly ShopCart[]): ShopCart[] {
  // A cart's lines are read one by one as well: a line without a quantity stays in the list and
  // counts 0.
  return asList(carts).map((cart) => ({
    id: readText(cart.id),
    updatedAt: readText(cart.updatedAt),
    customer: {
      name: readText(cart.customer?.name),
      phone: readText(cart.customer?.phone),
      email: readText(cart.customer?.email),
    },
    lines: readRecords(cart.lines).map(({ title, quantity }) => ({
      title: readText(title),
      quantity: readAmount(quantity) ?? 0,
    })),
    totalPrice: readAmount(cart.totalPrice) ?? 0,
  }));
}
