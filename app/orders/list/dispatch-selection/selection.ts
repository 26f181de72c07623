import type { OrderListRow } from '#app/business/orders/orders.ts';

/** The orders that are to leave together. */
export type DispatchSelection = {
  /** The customers of the ticked orders by the orders' ids, in the order of ticking. */
  ticked: ReadonlyMap<string, string>;
  /** Why the last press ticked nothing. */
  message: string;
};

export const NOTHING_SELECTED: DispatchSelection = { ticked: new Map(), message: '' };

export function canSelectForDispatch({ readyItemsCount }: OrderListRow): boolean {
  return Number(readyItemsCount) > 0;
}

/** Ticks an order or takes its tick away. A shipment goes to one customer: another's order isn't added. */
export function toggleSelection(
  { ticked }: DispatchSelection,
  readyOrders: readonly OrderListRow[],
  { id, customerName }: OrderListRow,
): DispatchSelection {
  const next = new Map(ticked);
  if (next.delete(id)) return { ticked: next, message: '' };
  // A search may hide the ticked orders; they still count.
  const customer = selectedOrders(ticked, readyOrders)[0]?.customerName ?? ticked.values().next().value;
  if (customer !== undefined && customer !== customerName) {
    return { ticked, message: refusalBeside(customer) };
  }
  return { ticked: next.set(id, customerName), message: '' };
}

/** Why these orders can't leave together; an empty text when they can. A ticked order may have got another customer. */
export function findBookingProblem([first, ...others]: readonly OrderListRow[]): string {
  if (!first) return 'Select at least one order';
  return others.some(({ customerName }) => customerName !== first.customerName)
    ? refusalBeside(first.customerName)
    : '';
}

function refusalBeside(customer: string): string {
  return `Cannot combine orders from different customers. Selected: "${customer}".`;
}

/** The ticked orders, as the list has them now. */
export function selectedOrders(
  ticked: DispatchSelection['ticked'],
  readyOrders: readonly OrderListRow[],
): OrderListRow[] {
  return readyOrders.filter(({ id }) => ticked.has(id));
}
