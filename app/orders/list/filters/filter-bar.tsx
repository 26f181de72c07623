/*
 * Lays out the filters of the order list in the shared `FilterBar`: search and status first, then
 * the rarer ones, and at the end the Clear button and the text given as children. Values are read
 * from `state.filters`, and edits go back through `state.change` as a part with just the changed
 * fields, so nothing is stored here. Enter in the search box calls `state.searchNow`, and Clear
 * calls `state.clear`.
 */
import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { codeText, ORDER_STATUSES } from '#app/business/orders/vocabularies.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import type { OrderRights } from '#app/orders/list/order-rights.ts';
import { AdminFilters } from './admin-filters.tsx';
import { FilterToggle } from './filter-toggle.tsx';
import { isNarrowed } from './order-filters.ts';
import type { useOrderFilters } from './use-order-filters.ts';
import { VariationFilter } from './variation-filter.tsx';

/**
 * Built once as the module loads, since it depends on neither user nor filters. DRAFT gets a label
 * of its own; the other codes are worded by `codeText`.
 */
const STATUSES = [
  { value: 'ALL', label: 'All Statuses' },
  ...ORDER_STATUSES.map((status) => ({
    value: status,
    label: status === 'DRAFT' ? 'Drafts (merged)' : codeText(status),
  })),
];

/**
 * Taken from the hook itself, so a field added there is known here without a second declaration.
 */
export type FilterState = ReturnType<typeof useOrderFilters>;

type OrderFilterBarProps = {
  state: FilterState;
  rights: OrderRights;
  /** How much is shown, at the end of the bar. */
  children: ReactNode;
};

/** Everything that narrows the orders. */
export function OrderFilterBar({ state, rights, children }: OrderFilterBarProps) {
  const { filters, change } = state;
  const { agentId, testOnly, parcelsOnly, categoryId, marginMode } = filters;
  // `count` leaves out search and status, which have places of their own in the bar. With agent
  // "user-3" and `testOnly` on, the list is [true, true, false, '', ''] and the count is 2; the
  // texts `categoryId` and `marginMode` count once they aren't empty.
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search orders"
          placeholder="Search order, customer, phone, agent…"
          value={filters.search}
          onChange={(search) => change({ search })}
          onEnter={state.searchNow}
        />
      }
      first={
        <MobileSelect
          ariaLabel="Status"
          placeholder="All Statuses"
          className="field-box desk:w-44 phone:min-w-36 phone:flex-1"
          options={STATUSES}
          value={filters.status}
          onChange={(status) => change({ status })}
        />
      }
      count={[agentId !== 'ALL', testOnly, parcelsOnly, categoryId, marginMode].filter(Boolean).length}
      end={
        <>
          {isNarrowed(filters) && (
            <Button boxes="cleared" tone="quiet" onClick={state.clear}>
              <X className="size-4" aria-hidden /> Clear
            </Button>
          )}
          {/* As wide whatever it says, or the boxes beside it would move. */}
          <p
            role="status"
            className="ml-auto w-36 self-center text-right text-slate-500 text-xs tabular-nums phone:w-20"
          >
            {children}
          </p>
        </>
      }
    >
      {(rights.isAdmin || rights.seesMargins) && <AdminFilters filters={filters} rights={rights} onChange={change} />}
      <FilterToggle
        isOn={parcelsOnly}
        title="Show only Parcel Bookings (free gift / sample shipments)"
        onLook="border-sky-400 bg-sky-100 text-sky-900"
        onPress={() => change({ parcelsOnly: !parcelsOnly })}
      >
        Parcel Bookings Only
      </FilterToggle>
      <VariationFilter state={state} />
    </FilterBar>
  );
}
