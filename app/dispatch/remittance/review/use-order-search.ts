/*
 * Turns what is typed into a search for orders, once the typing has paused for 300 ms, and tells
 * apart searching, failed and nothing found.
 */
import type { RemittanceOrderHit } from '#app/dispatch/remittance/records.ts';
import { OPENS_LOGIN } from '#app/dispatch/remittance/remittance-request.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { searchText } from '#app/foundation/text/search-text.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';

const SHORTEST_SEARCH = 2;
const NONE: readonly RemittanceOrderHit[] = [];

/** The orders that a typed text finds. The last ones stay until others have come. */
export function useOrderSearch(typed: string) {
  const [settled] = useSettled(typed, 300);
  const wanted = searchText(settled).trim();
  // The current text counts too, so shortening it hides the hits at once: with "98765" settled and
  // "9" typed, the second check fails.
  const isWanted = wanted.length >= SHORTEST_SEARCH && typed.trim().length >= SHORTEST_SEARCH;
  const load = useServiceData<RemittanceOrderHit[], RemittanceOrderHit[]>(
    isWanted ? `/remittance/order-search?${new URLSearchParams({ q: wanted })}` : null,
    { ...OPENS_LOGIN, accept: asPlainList, keepPrevious: isWanted },
  );
  const hits = isWanted ? (load.data ?? NONE) : NONE;

  // Counts the pause as searching, so that hasNone doesn't show before the new text was asked.
  const isSearching = load.isReloading || typed !== settled;
  return { hits, isSearching, load, hasNone: isWanted && !isSearching && !load.error && hits.length === 0 };
}
