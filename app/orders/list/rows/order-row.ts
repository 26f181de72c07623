import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { OrderRights } from '#app/orders/list/order-rights.ts';
import type { OrderActions } from '#app/orders/list/row-actions/use-order-actions.ts';

/**
 * What all orders on the page are drawn with. It stays the same object until something in it changes: an order is drawn
 * again only then, or when it has changed itself.
 */
export type OrderView = {
  /** They can be ticked to leave together. */
  isDispatchTab: boolean;
  rights: OrderRights;
  actions: OrderActions;
  /** Reloads the list after a write. */
  onChanged: () => void;
  /** The page stays open overnight, and the orders grow older. */
  today: string;
};

/** An order as a row of the table or as a card. */
export type OrderRowProps = {
  order: OrderListRow;
  view: OrderView;
  isSelected: boolean;
  /** It is being deleted. */
  isBusy: boolean;
  showsPayments: boolean;
  showsJourney: boolean;
};
