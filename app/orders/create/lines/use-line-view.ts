/*
 * Bundles the catalogue, offer data and line actions into one memoised object for the line blocks.
 * It is rebuilt when a listed dependency changes identity, so the callbacks passed in must be
 * stable themselves for the memo to help.
 */
import { useMemo } from 'react';
import { ADD_ITEM, type useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import type { EntryLoads } from '#app/orders/create/use-entry-loads.ts';
import type { useOrderEntry } from '#app/orders/create/use-order-entry.ts';
import type { LineView } from './line-block.tsx';

/** What all lines share, as one object that stays the same while a line is typed. */
export function useLineView(
  { order: { offer }, changeLine, removeLine }: ReturnType<typeof useOrderEntry>,
  { catalogue, areProductsLoaded, offerCodes, itemFields }: EntryLoads,
  { goOn, goTo }: ReturnType<typeof useNextBox>,
): LineView {
  return useMemo(
    () => ({
      catalogue,
      areProductsLoaded,
      offer,
      offerCodes,
      itemFields,
      change: changeLine,
      // The box in use can vanish with its line, so the focus gets a new place after the removal.
      remove: (lineId) => {
        removeLine(lineId);
        goTo(ADD_ITEM);
      },
      goOn,
    }),
    [catalogue, areProductsLoaded, offer, offerCodes, itemFields, changeLine, removeLine, goOn, goTo],
  );
}
