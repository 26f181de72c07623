import { useCallback, useState } from 'react';
import type { OrderCustomer } from '#app/business/customers/customers.ts';
import { addLines, lineEntry, type OrderEntryLine } from './lines/order-line.ts';
import type { OrderEntry } from './order-entry.ts';

/** What is typed of a new order, and its changes. Each starts from what stands there by then, not from what was drawn. */
export function useOrderEntry(start: OrderEntry) {
  const [order, setOrder] = useState(start);

  const changeLines = useCallback(
    (update: (lines: OrderEntryLine[]) => OrderEntryLine[]) =>
      setOrder((now) => ({ ...now, lines: update(now.lines) })),
    [],
  );

  return {
    order,
    change: (part: Partial<OrderEntry>) => setOrder((now) => ({ ...now, ...part })),
    changeCustomer: (update: (now: OrderCustomer) => OrderCustomer) =>
      setOrder((now) => {
        const customer = update(now.customer);
        // The points were another customer's.
        const isSame = customer.customerId === now.customer.customerId;
        return { ...now, customer, redeemedPoints: isSame ? now.redeemedPoints : '' };
      }),
    changeLine: useCallback(
      (id: number, update: (line: OrderEntryLine) => OrderEntryLine) =>
        changeLines((lines) => lines.map((line) => (line.id === id ? update(line) : line))),
      [changeLines],
    ),
    removeLine: useCallback(
      (id: number) => changeLines((lines) => lines.filter((line) => line.id !== id)),
      [changeLines],
    ),
    /** Gives the new line's first box. */
    addLine: (): string => {
      const lines = addLines(order.lines, [{}]);
      changeLines(() => lines);
      return lineEntry(lines.at(-1) as OrderEntryLine, 'category');
    },
  };
}
