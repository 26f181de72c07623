import { SlidersHorizontal, X } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { codeText, ORDER_STATUSES } from '#app/business/orders/vocabularies.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { late } from '#app/foundation/ui/late.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import type { OrderRights } from '#app/orders/list/order-rights.ts';
import { FilterToggle } from './filter-toggle.tsx';
import { isNarrowed } from './order-filters.ts';
import type { useOrderFilters } from './use-order-filters.ts';
import { VariationFilter } from './variation-filter.tsx';

const AdminFilters = late(async () => (await import('./admin-filters.tsx')).AdminFilters, { unasked: true });

const STATUSES = [
  { value: 'ALL', label: 'All Statuses' },
  ...ORDER_STATUSES.map((status) => ({
    value: status,
    label: status === 'DRAFT' ? 'Drafts (merged)' : codeText(status),
  })),
];

export type FilterState = ReturnType<typeof useOrderFilters>;

type FilterBarProps = {
  state: FilterState;
  rights: OrderRights;
  /** How much is shown, at the end of the bar. */
  children: ReactNode;
};

/** Everything that narrows the orders. Phones show the search and the status, and the rest on request. */
export function FilterBar({ state, rights, children }: FilterBarProps) {
  const { filters, change } = state;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <search className="flex flex-wrap items-center gap-2">
      <div className="min-w-64 flex-1 phone:basis-full">
        <SearchBox
          label="Search orders"
          placeholder="Search order, customer, phone, agent…"
          value={filters.search}
          onChange={(search) => change({ search })}
          onEnter={state.searchNow}
        />
      </div>
      <MobileSelect
        ariaLabel="Status"
        placeholder="All Statuses"
        className="field-box desk:w-44 phone:min-w-36 phone:flex-1"
        options={STATUSES}
        value={filters.status}
        onChange={(status) => change({ status })}
      />
      <Button
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="desk:hidden aria-expanded:bg-slate-200"
      >
        <SlidersHorizontal className="size-4" aria-hidden /> Filters
      </Button>
      <div
        className={classNames(
          'contents phone:w-full phone:grid-cols-2 phone:gap-2',
          isOpen ? 'phone:grid' : 'phone:hidden',
        )}
      >
        {(rights.isAdmin || rights.seesMargins) && <AdminFilters filters={filters} rights={rights} onChange={change} />}
        <FilterToggle
          isOn={filters.parcelsOnly}
          title="Show only Parcel Bookings (free gift / sample shipments)"
          onLook="border-sky-400 bg-sky-100 text-sky-900"
          onPress={() => change({ parcelsOnly: !filters.parcelsOnly })}
        >
          Parcel Bookings Only
        </FilterToggle>
        <VariationFilter state={state} />
      </div>
      {isNarrowed(filters) && (
        <Button tone="quiet" onClick={state.clear}>
          <X className="size-4" aria-hidden /> Clear
        </Button>
      )}
      <p role="status" className="ml-auto text-slate-500 text-xs tabular-nums">
        {children}
      </p>
    </search>
  );
}
