import { useMemo } from 'react';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { filterChoices, type OutstandingFilters } from './find-customers.ts';
import type { CustomerOutstanding } from './records.ts';

type OutstandingFilterBarProps = {
  /** All that were loaded, which the choices are made of. */
  customers: readonly CustomerOutstanding[];
  filters: OutstandingFilters;
  onChange: (part: Partial<OutstandingFilters>) => void;
};

const CHOICES = [
  { name: 'productStatus', label: 'Product status' },
  { name: 'orderStatus', label: 'Order status' },
  { name: 'seller', label: 'Seller' },
] as const;

export function OutstandingFilterBar({ customers, filters, onChange }: OutstandingFilterBarProps) {
  const choices = useMemo(() => filterChoices(customers), [customers]);
  return (
    <div className="grid grid-cols-[2fr_1fr_1fr_1fr] gap-2 phone:grid-cols-2 phone:*:first:col-span-2 phone:*:last:col-span-2">
      <SearchBox
        label="Search customers"
        placeholder="Search customer, phone, order..."
        value={filters.search}
        onChange={(search) => onChange({ search })}
      />
      {CHOICES.map(({ name, label }) => (
        <MobileSelect
          key={name}
          className="field-box phone:px-1.5!"
          ariaLabel={label}
          placeholder={label}
          options={choices[name]}
          value={filters[name]}
          onChange={(value) => onChange({ [name]: value })}
        />
      ))}
    </div>
  );
}
