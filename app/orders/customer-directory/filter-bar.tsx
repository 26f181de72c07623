/*
 * Draws the boxes that narrow the customer directory by search, state, city and product. It keeps
 * no state of its own: each box shows its value from `filters` and reports a whole new filter
 * object through `onChange`, so the parent must hand the changed object back. The choices of state
 * and city come from `places`, the product suggestions from `products`.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import type { DirectoryFilters } from './directory-search.ts';
import type { DirectoryPlaces } from './records.ts';

type CustomerFilterBarProps = {
  filters: DirectoryFilters;
  onChange: (filters: DirectoryFilters) => void;
  places: DirectoryPlaces | undefined;
  /** The products that are suggested. Any other text may be typed. */
  products: readonly string[];
};

export function CustomerFilterBar({ filters, onChange, places, products }: CustomerFilterBarProps) {
  // Makes the handler for one box. It copies the filters of this render and replaces one name, so
  // no box clears another: with the city Pune chosen, `change('state')('Kerala')` reports Pune and
  // Kerala together.
  const change = (name: keyof DirectoryFilters) => (text: string) => onChange({ ...filters, [name]: text });
  const changeProduct = change('product');
  // The count leaves out the search text: a state and a product without a city give 2.
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search customers"
          placeholder="Search Ahmedabad, customer, phone..."
          value={filters.search}
          onChange={change('search')}
        />
      }
      count={[filters.state, filters.city, filters.product].filter(Boolean).length}
    >
      <MobileSelect
        ariaLabel="State"
        className="field-box desk:w-44"
        value={filters.state}
        options={withAll('All states', places?.states)}
        onChange={change('state')}
      />
      <MobileSelect
        ariaLabel="City"
        className="field-box desk:w-44"
        value={filters.city}
        options={withAll('All cities', places?.cities)}
        onChange={change('city')}
      />
      <div className="desk:w-56 phone:col-span-full">
        <SuggestionInput<string>
          aria-label="Product filter"
          placeholder="Product filter"
          className="field-box"
          value={filters.product}
          onValue={changeProduct}
          from={(text) => products.filter((name) => name.toLowerCase().includes(text.trim().toLowerCase()))}
          itemKey={(name) => name}
          onPick={changeProduct}
        >
          {(name) => name}
        </SuggestionInput>
      </div>
    </FilterBar>
  );
}

/**
 * The empty value in front means no filter, as `searchPath` leaves empty texts out. Until the
 * places are loaded, that one choice stands alone.
 */
function withAll(label: string, names: readonly string[] = []) {
  return [{ value: '', label }, ...names.map((name) => ({ value: name, label: name }))];
}
