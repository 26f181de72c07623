import { useVariationSetups } from '#app/business/products/use-variation-setups.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { NO_FILTERS, type OrderFilters, orderQuery, variationQuery } from './order-filters.ts';

/** The filters as they are typed and chosen, and the query that they come to once typing rests. */
export function useOrderFilters() {
  const [filters, setFilters] = useListView('filters', NO_FILTERS);
  const { setups, error } = useVariationSetups();
  const categories = readRecords(setups?.categories);
  const category = categories.find(({ id }) => id === filters.categoryId);
  const [search, searchNow] = useSettled(filters.search, 300);
  const [variations] = useSettled(variationQuery(category, filters.variations), 400);
  return {
    filters,
    change: (part: Partial<OrderFilters>) => setFilters((before) => ({ ...before, ...part })),
    clear: () => setFilters(NO_FILTERS),
    categories,
    areCategoriesComing: !setups && !error,
    category,
    productValues: setups?.productValues ?? {},
    searchNow,
    /** The typed search is still to be asked for. */
    isTyping: filters.search !== search,
    query: orderQuery({ ...filters, search }, variations),
  };
}
