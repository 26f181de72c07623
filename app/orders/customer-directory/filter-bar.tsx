import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { SuggestionInput } from '#app/foundation/ui/suggestion-input.tsx';
import type { DirectoryFilters } from './directory-search.ts';
import type { DirectoryPlaces } from './records.ts';

type FilterBarProps = {
  filters: DirectoryFilters;
  onChange: (filters: DirectoryFilters) => void;
  places: DirectoryPlaces | undefined;
  /** The products that are suggested. Any other text may be typed. */
  products: readonly string[];
};

export function FilterBar({ filters, onChange, places, products }: FilterBarProps) {
  const change = (name: keyof DirectoryFilters) => (text: string) => onChange({ ...filters, [name]: text });
  const changeProduct = change('product');
  return (
    <search className="grid grid-cols-[2fr_1fr_1fr_1fr] gap-2 phone:grid-cols-2">
      <div className="phone:col-span-2">
        <SearchBox
          label="Search customers"
          placeholder="Search Ahmedabad, customer, phone..."
          value={filters.search}
          onChange={change('search')}
        />
      </div>
      <MobileSelect
        ariaLabel="State"
        className="field-box"
        value={filters.state}
        options={withAll('All states', places?.states)}
        onChange={change('state')}
      />
      <MobileSelect
        ariaLabel="City"
        className="field-box"
        value={filters.city}
        options={withAll('All cities', places?.cities)}
        onChange={change('city')}
      />
      <div className="phone:col-span-2">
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
    </search>
  );
}

function withAll(label: string, names: readonly string[] = []) {
  return [{ value: '', label }, ...names.map((name) => ({ value: name, label: name }))];
}
