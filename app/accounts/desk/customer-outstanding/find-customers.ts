import { DESK_ITEM_STAGE_LABELS, DESK_ORDER_STATUS_LABELS } from '#app/accounts/records/status-labels.ts';
import { sumMoney } from '#app/accounts/records/sum-money.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import { type BadgeTable, codeLabel } from '#app/foundation/ui/badge.tsx';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { type CustomerOutstanding, entriesOf } from './records.ts';

/** What narrows the list; an empty text lets every customer pass. */
export type OutstandingFilters = {
  search: string;
  productStatus: string;
  /** A status, or `READY_DELIVERED`. */
  orderStatus: string;
  seller: string;
};

/** Who can be asked for money now: something is owed on goods that are ready or delivered, or were given on credit. */
export const READY_DELIVERED = 'READY_DELIVERED';

export const FIRST_FILTERS: OutstandingFilters = {
  search: '',
  productStatus: '',
  orderStatus: READY_DELIVERED,
  seller: '',
};

export function findCustomers(
  customers: readonly CustomerOutstanding[],
  { search, productStatus, orderStatus, seller }: OutstandingFilters,
): CustomerOutstanding[] {
  const wanted = search.trim();
  return customers.filter((customer) => {
    const { customerName, customerPhone, customerEmail, orderNumbers } = customer;
    return (
      isAmong(productStatus, customer.productStatuses) &&
      isAmong(seller, customer.sellerNames) &&
      // A search looks through all customers, whether or not anything can be asked of them now.
      (orderStatus === READY_DELIVERED
        ? wanted !== '' || customer.reminderAmount > 0 || Number(customer.creditAmount) > 0
        : isAmong(orderStatus, customer.orderStatuses)) &&
      (wanted === '' || someHolds([customerName, customerPhone, customerEmail, orderNumbers], wanted))
    );
  });
}

function isAmong(wanted: string, list: string | null | undefined): boolean {
  return wanted === '' || entriesOf(list).includes(wanted);
}

/** What each filter offers, from all customers that were loaded. */
export function filterChoices(
  customers: readonly CustomerOutstanding[],
): Record<Exclude<keyof OutstandingFilters, 'search'>, SelectOption[]> {
  const found = (field: 'productStatuses' | 'orderStatuses' | 'sellerNames') =>
    [...new Set(customers.flatMap((customer) => entriesOf(customer[field])))].sort();
  return {
    productStatus: [
      { value: '', label: 'All Product Status' },
      ...labelled(found('productStatuses'), DESK_ITEM_STAGE_LABELS),
    ],
    orderStatus: [
      { value: READY_DELIVERED, label: 'Ready / Delivered' },
      { value: '', label: 'All Order Status' },
      ...labelled(found('orderStatuses'), DESK_ORDER_STATUS_LABELS),
    ],
    seller: [
      { value: '', label: 'All Sellers' },
      ...found('sellerNames').map((name) => ({ value: name, label: name })),
    ],
  };
}

function labelled(codes: readonly string[], table: BadgeTable): SelectOption[] {
  return codes.map((code) => ({ value: code, label: codeLabel(code, table) }));
}

export function totalsOf(customers: readonly CustomerOutstanding[]) {
  return {
    outstanding: sumMoney(customers.map(({ outstandingAmount }) => outstandingAmount)),
    paid: sumMoney(customers.map(({ paidAmount }) => paidAmount)),
  };
}
