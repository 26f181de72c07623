import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/**
 * An order of the online shop, before it becomes one of ours. Amounts are rupees, times are instants, and a text that
 * the shop doesn't have is empty.
 */
export type ShopifyInboxOrder = {
  id: string;
  /** "NEW", "APPROVED", "REJECTED" or "CANCELLED". */
  status: string;
  /** The shop's own number of it, such as "#1042". */
  shopifyName: string;
  isTest: boolean;
  orderDate: string;
  shopifyUrl: string;
  /** The number that it gets with its approval. */
  orderNumberIfApproved: string;
  customer: { name: string; company: string; phone: string; email: string; gstin: string };
  shippingAddress: ShopAddress | null;
  billingAddress: ShopAddress | null;
  lines: ShopLine[];
  /** The product for whatever the catalogue lacks. */
  genericProductId: string;
  itemsTotal: number;
  shippingCharge: number;
  totalPrice: number;
  /** By how much the shop's total differs from items and shipping. */
  totalsMismatch: number;
  gateway: string;
  financialStatus: string;
  gatewayNames: string[];
  discountCodes: { code: string; amount: number }[];
  note: string;
  noteAttributes: NamedValue[];
  tags: string;
  sourceName: string;
  suggestedCustomers: SuggestedCustomer[];
  /** Who can be named its sales agent. */
  agents: { id: string; fullName: string; role: string }[];
  approvedByName: string;
  approvedAt: string;
  erpOrder: { orderNumber: string; status: string } | null;
  rejectedByName: string;
  rejectedAt: string;
  rejectReason: string;
  cancelReason: string;
};

export type NamedValue = { name: string; value: string };

export type ShopAddress = {
  name: string;
  company: string;
  address1: string;
  address2: string;
  city: string;
  province: string;
  zip: string;
  phone: string;
};

export type SuggestedCustomer = {
  id: string;
  businessName: string;
  phone: string;
  email: string;
  customerCode: string;
  matchedBy: string;
};

export type ShopLine = {
  title: string;
  variantTitle: string;
  sku: string;
  grams: number;
  /** What the customer typed or uploaded for the print. */
  properties: NamedValue[];
  quantity: number;
  unitPrice: number;
  lineDiscount: number;
  lineTotal: number;
  /** Without it no product can be remembered for it. */
  shopifyProductId: string;
  suggestedProduct: (ErpProduct & { matchedBy: string }) | null;
};

/** How an item is printed, as far as an order can change it. */
export type Specs = {
  sizeInches: string;
  /** As it is typed; empty for none. */
  gsm: string;
  paperType: string;
  sides: string;
};

/** A product of our catalogue. */
export type ErpProduct = { id: string; sku: string; specs: Specs };

export type ListedProduct = ErpProduct & { name: string };

/** The same as sent: the details of a product stand beside its id, and may be missing. */
export type SentProduct = {
  id: string;
  sku: string;
  sizeInches: string;
  gsm: number;
  paperType?: string | null;
  sides: string;
};

export type SentShopOrder = Omit<ShopifyInboxOrder, 'lines'> & {
  lines: (Omit<ShopLine, 'suggestedProduct'> & { suggestedProduct: (SentProduct & { matchedBy: string }) | null })[];
};

export function readShopOrder(order: SentShopOrder): ShopifyInboxOrder {
  const { customer, erpOrder } = order;
  return {
    id: readText(order.id),
    status: readText(order.status),
    shopifyName: readText(order.shopifyName),
    isTest: order.isTest === true,
    orderDate: readText(order.orderDate),
    shopifyUrl: readText(order.shopifyUrl),
    orderNumberIfApproved: readText(order.orderNumberIfApproved),
    customer: {
      name: readText(customer?.name),
      company: readText(customer?.company),
      phone: readText(customer?.phone),
      email: readText(customer?.email),
      gstin: readText(customer?.gstin),
    },
    shippingAddress: readAddress(order.shippingAddress),
    billingAddress: readAddress(order.billingAddress),
    // An approval that leaves lines out would lose them, so an order without a list of them isn't readable.
    lines: asList(order.lines).map(readLine),
    genericProductId: readText(order.genericProductId),
    itemsTotal: readAmount(order.itemsTotal) ?? 0,
    shippingCharge: readAmount(order.shippingCharge) ?? 0,
    totalPrice: readAmount(order.totalPrice) ?? 0,
    totalsMismatch: readAmount(order.totalsMismatch) ?? 0,
    gateway: readText(order.gateway),
    financialStatus: readText(order.financialStatus),
    gatewayNames: readTexts(order.gatewayNames).filter(Boolean),
    discountCodes: readRecords(order.discountCodes).map(({ code, amount }) => ({
      code: readText(code),
      amount: readAmount(amount) ?? 0,
    })),
    note: readText(order.note),
    noteAttributes: readRecords(order.noteAttributes).map(readNamedValue),
    tags: readText(order.tags),
    sourceName: readText(order.sourceName),
    suggestedCustomers: readRecords(order.suggestedCustomers)
      .map(({ id, businessName, phone, email, customerCode, matchedBy }) => ({
        id: readText(id),
        businessName: readText(businessName),
        phone: readText(phone),
        email: readText(email),
        customerCode: readText(customerCode),
        matchedBy: readText(matchedBy),
      }))
      .filter(({ id }) => id),
    agents: readRecords(order.agents)
      .map(({ id, fullName, role }) => ({ id: readText(id), fullName: readText(fullName), role: readText(role) }))
      .filter(({ id }) => id),
    approvedByName: readText(order.approvedByName),
    approvedAt: readText(order.approvedAt),
    erpOrder: erpOrder && { orderNumber: readText(erpOrder.orderNumber), status: readText(erpOrder.status) },
    rejectedByName: readText(order.rejectedByName),
    rejectedAt: readText(order.rejectedAt),
    rejectReason: readText(order.rejectReason),
    cancelReason: readText(order.cancelReason),
  };
}

export function readListedProducts(products: readonly (SentProduct & { name: string })[]): ListedProduct[] {
  return asList(products)
    .map((product) => ({ ...readProduct(product), name: readText(product.name) }))
    .filter(({ id }) => id);
}

function readProduct({ id, sku, sizeInches, gsm, paperType, sides }: SentProduct): ErpProduct {
  return {
    id: readText(id),
    sku: readText(sku),
    specs: {
      sizeInches: readText(sizeInches),
      gsm: String(readAmount(gsm) || ''),
      paperType: readText(paperType),
      sides: readText(sides),
    },
  };
}

function readLine(line: SentShopOrder['lines'][number]): ShopLine {
  const { suggestedProduct: suggested } = line;
  return {
    title: readText(line.title),
    variantTitle: readText(line.variantTitle),
    sku: readText(line.sku),
    grams: readAmount(line.grams) ?? 0,
    properties: readRecords(line.properties).map(readNamedValue),
    quantity: readAmount(line.quantity) ?? 0,
    unitPrice: readAmount(line.unitPrice) ?? 0,
    lineDiscount: readAmount(line.lineDiscount) ?? 0,
    lineTotal: readAmount(line.lineTotal) ?? 0,
    shopifyProductId: readText(line.shopifyProductId),
    suggestedProduct: suggested?.id ? { ...readProduct(suggested), matchedBy: readText(suggested.matchedBy) } : null,
  };
}

function readAddress(address: ShopAddress | null | undefined): ShopAddress | null {
  if (!address) return null;
  const { name, company, address1, address2, city, province, zip, phone } = address;
  return {
    name: readText(name),
    company: readText(company),
    address1: readText(address1),
    address2: readText(address2),
    city: readText(city),
    province: readText(province),
    zip: readText(zip),
    phone: readText(phone),
  };
}

function readNamedValue({ name, value }: NamedValue): NamedValue {
  return { name: readText(name), value: readText(value) };
}
