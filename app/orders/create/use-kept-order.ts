import type { RefObject } from 'react';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { useKeptWork } from '#app/foundation/ui/unsaved/use-kept-work.ts';
import { addLines } from './lines/order-line.ts';
import type { OrderEntry } from './order-entry.ts';
import type { OrderTries } from './sending/hand-in.ts';

type KeptOrderOptions = {
  /** As it stands now; null while nothing is begun. */
  order: OrderEntry | null;
  /** As the form opened. */
  opened: OrderEntry;
  tries: RefObject<OrderTries>;
  /** What it is made from, if anything. */
  estimateId?: string;
  change: (order: Partial<OrderEntry>) => void;
};

type KeptOrder = { order: OrderEntry; doubtful: OrderTries['doubtful'] };

/** Keeps a begun order for when the phone has ended the app. */
export function useKeptOrder({ order, opened, tries, estimateId = '', change }: KeptOrderOptions) {
  const set = ({ order, doubtful }: KeptOrder) => {
    // An older version may have kept it.
    change({ ...order, lines: addLines([], order.lines) });
    tries.current.doubtful = doubtful;
  };
  return useKeptWork<KeptOrder>({
    name: `order${estimateId}`,
    getWork: () => order && { order, doubtful: tries.current.doubtful },
    takeBack: set,
    empty: () => {
      set({ order: opened, doubtful: undefined });
      beginAt('name');
    },
  });
}
