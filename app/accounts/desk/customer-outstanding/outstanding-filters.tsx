/*
 * Shows the search box and three drop-downs over the customer list. It holds no filters itself:
 * each change goes out through `onChange` as just the changed field, for the owner to merge into
 * `filters`.
 */
import { useMemo } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { FIRST_FILTERS, filterChoices, type OutstandingFilters } from './find-customers.ts';
import type { CustomerOutstanding } from './records.ts';

type OutstandingFilterBarProps = {
  /** All that were loaded, which the choices are made of. */
  customers: readonly CustomerOutstanding[];
  filters: OutstandingFilters;
  onChange: (part: Partial<OutstandingFilters>) => void;
};

/**
 * Each name has to be a key of both `OutstandingFilters` and the result of `filterChoices`, as it
 * picks the value and the options.
 */
const CHOICES = [
  { name: 'productStatus', label: 'Product status' },
  { name: 'orderStatus', label: 'Order status' },
  { name: 'seller', label: 'Seller' },
] as const;

export function OutstandingFilterBar({ customers, filters, onChange }: OutstandingFilterBarProps) {
  const choices = useMemo(() => filterChoices(customers), [customers]);
  // The count compares with `FIRST_FILTERS`, not with empty: choosing "All Order Status" counts as
  // 1, while `READY_DELIVERED` counts as 0. The search is left out.
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search customers"
          placeholder="Search customer, phone, order..."
          value={filters.search}
          onChange={(search) => onChange({ search })}
        />
      }
      count={CHOICES.filter(({ name }) => filters[name] !== FIRST_FILTERS[name]).length}
    >
      {CHOICES.map(({ name, label }) => (
        <MobileSelect
          key={name}
          className="field-box desk:w-44"
          ariaLabel={label}
          placeholder={label}
          options={choices[name]}
          value={filters[name]}
          onChange={(value) => onChange({ [name]: value })}
        />
      ))}
    </FilterBar>
  );
}
