import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';

/**
 * For a long list that has no search. At a desk the browser's own search takes its place, which finds only what is
 * drawn: so much stands there from the start. On phones it grows while it is scrolled.
 */
export function useFindableList<Item>(items: readonly Item[] | undefined, isPhone: boolean) {
  return useGrowingList(items ?? [], isPhone ? 'cards' : 'rows', isPhone ? 20 : 300);
}
