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

export function OutstandingFilterBar({ customers, filters, onChange }: OutstandingFilterBarProps) {
  const { productStatuses, orderStatuses, sellers } = useMemo(() => filterChoices(customers), [customers]);
  return (
    <div className="grid grid-cols-[2fr_1fr_1fr_1fr] gap-2 phone:grid-cols-2 phone:*:first:col-span-2 phone:*:last:col-span-2">
      <SearchBox
        label="Search customers"
        placeholder="Search customer, phone, order..."
        value={filters.search}
        onChange={(search) => onChange({ search })}
      />
      <MobileSelect
        className="field-box phone:px-1.5!"
        ariaLabel="Product status"
        placeholder="Product status"
        options={productStatuses}
        value={filters.productStatus}
        onChange={(productStatus) => onChange({ productStatus })}
      />
      <MobileSelect
        className="field-box phone:px-1.5!"
        ariaLabel="Order status"
        placeholder="Order status"
        options={orderStatuses}
        value={filters.orderStatus}
        onChange={(orderStatus) => onChange({ orderStatus })}
      />
      <MobileSelect
        className="field-box phone:px-1.5!"
        ariaLabel="Seller"
        placeholder="Seller"
        options={sellers}
        value={filters.seller}
        onChange={(seller) => onChange({ seller })}
      />
    </div>
  );
}
