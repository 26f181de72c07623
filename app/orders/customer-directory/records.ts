/*
 * Describes the customers, purchases and places of the directory, and turns the service's answers
 * into these shapes. The readers build new objects field by field, so a new field must be added
 * both to its type and to its reader, or it gets lost on the way. `readPurchases` serves the
 * orders within a search as well as a history that is loaded by itself, so both can be shown
 * alike.
 */
import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** A customer with what they bought. A text that isn't known is empty. */
export type ListedCustomer = {
  id: string;
  businessName: string;
  phone: string;
  email: string;
  address: string;
  city: string;
  state: string;
  pincode: string;
  totalRevenue: number;
  /**
   * Read from the answer and not counted from `orders`, so the two may differ.
   */
  orderCount: number;
  /** Of the latest order. */
  lastSalesAgentName: string;
  /** The newest first. The search may send only some of them. */
  orders: Purchase[];
};

export type Purchase = {
  id: string;
  orderNo: string;
  invoiceNumber: string;
  /** An instant. */
  orderDate: string;
  salesAgentName: string;
  total: number;
  products: { name: string; quantity: number }[];
};

/** The service's totals for a search, over all of its pages. */
export type DirectorySummary = { customers: number; orders: number; revenue: number };

/**
 * A missing `hasMore` is taken by `useDirectory` as the end of the list.
 */
export type DirectoryPage = { customers: ListedCustomer[]; summary?: DirectorySummary; hasMore?: boolean };

export type DirectoryPlaces = { cities: string[]; states: string[] };

export function readCustomers({ customers }: DirectoryPage): ListedCustomer[] {
  return asList(customers).map((customer) => ({
    id: readText(customer.id),
    businessName: readText(customer.businessName),
    phone: readText(customer.phone),
    email: readText(customer.email),
    address: readText(customer.address),
    city: readText(customer.city),
    state: readText(customer.state),
    pincode: readText(customer.pincode),
    totalRevenue: readAmount(customer.totalRevenue) ?? 0,
    orderCount: readAmount(customer.orderCount) ?? 0,
    lastSalesAgentName: readText(customer.lastSalesAgentName),
    orders: readPurchases(customer.orders),
  }));
}

/**
 * Nothing is sorted here, so the newest come first only if the service sends them so. An amount
 * for which `readAmount` gives null or undefined becomes 0, which keeps `total` and `quantity`
 * numbers.
 */
export function readPurchases(purchases: readonly Purchase[] | null | undefined): Purchase[] {
  return readRecords(purchases).map((purchase) => ({
    id: readText(purchase.id),
    orderNo: readText(purchase.orderNo),
    invoiceNumber: readText(purchase.invoiceNumber),
    orderDate: readText(purchase.orderDate),
    salesAgentName: readText(purchase.salesAgentName),
    total: readAmount(purchase.total) ?? 0,
    products: readRecords(purchase.products).map(({ name, quantity }) => ({
      name: readText(name),
      quantity: readAmount(quantity) ?? 0,
    })),
  }));
}

export function readPlaces({ cities, states }: Partial<DirectoryPlaces>): DirectoryPlaces {
  return { cities: readNames(cities), states: readNames(states) };
}

/**
 * Empty names must go, as the filter bar uses the empty value for its choice of all. The set drops
 * repeats, which would otherwise appear as equal options: Pune, an empty text and Pune again leave
 * one Pune.
 */
function readNames(names: unknown): string[] {
  return [...new Set(readTexts(names).filter(Boolean))];
}
