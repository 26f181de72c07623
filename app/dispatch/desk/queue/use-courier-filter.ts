import type { Cards } from '#app/dispatch/desk/card/card.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';

const ALL = 'ALL';

export type CourierFilter = ReturnType<typeof useCourierFilter>;

/** Narrows the quotes of every card to one courier. */
export function useCourierFilter(orders: readonly DispatchQueueOrder[] | null, cards: Cards) {
  const [wanted, setWanted] = useListView('courier', ALL);
  const names = quotedCouriers(orders ?? [], cards);
  // A courier that nobody quotes any more would hide every quote.
  const chosen = names.includes(wanted) ? wanted : null;
  return {
    /** Null shows all. */
    chosen,
    value: chosen ?? ALL,
    options: [{ value: ALL, label: 'All Couriers' }, ...names.map((name) => ({ value: name, label: name }))],
    choose: setWanted,
  };
}

/** In the order in which the cards show them. */
function quotedCouriers(orders: readonly DispatchQueueOrder[], cards: Cards): string[] {
  const rates = orders.flatMap(({ id }) => cards.get(id)?.courier.quotes?.rates ?? []);
  return [...new Set(rates.map(({ carrierName }) => carrierName))];
}
