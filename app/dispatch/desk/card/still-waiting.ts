import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { checkRows, type RestsOn } from '#app/foundation/ui/forms/decide-row.ts';

/**
 * Whether the chosen items still wait, before they are sent; what has changed is told. Someone else may have sent them, or
 * an earlier try whose answer got lost. `restsOn` tells what else must be as it was seen.
 */
export async function isStillWaiting(
  order: DispatchQueueOrder,
  itemIds: readonly string[],
  queue: CardActions['queue'],
  restsOn?: RestsOn<DispatchQueueOrder>,
): Promise<boolean> {
  const facts = (latest: DispatchQueueOrder) => ({
    'what leaves': latest.readyItems
      .filter(({ id }) => itemIds.includes(id))
      .map(({ productName }) => productName)
      .join(', '),
    ...restsOn?.(latest),
  });
  return (await checkRows([order], queue, facts, ({ orderNo }) => orderNo)).stand;
}
