/*
 * Draws the boxes that narrow a vendor statement and keeps no filter state of its own. The current
 * filter comes in as a prop, a change in a box is merged into a copy of it, and the whole copy
 * goes out through `onChange`. Clear sends `NO_FILTER` instead, which is also what the current
 * filter is compared with to tell whether there is anything to clear.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { NO_FILTER, PAID_STATES, type StatementFilter } from './find-entries.ts';

type StatementFilterBarProps = {
  filter: StatementFilter;
  /**
   * Gets the complete filter, not just the changed field. The boxes show `filter`, so the caller
   * has to store what it gets here and pass it back.
   */
  onChange: (filter: StatementFilter) => void;
  vendorNames: readonly string[];
  /** The entries that pass; undefined until they are loaded. */
  count: number | undefined;
};

export function StatementFilterBar({ filter, onChange, vendorNames, count }: StatementFilterBarProps) {
  // Builds on the filter of the current render. Two calls before the next render would both start
  // from the same one, and the second would undo the first, so fields that change together belong
  // in one call.
  const set = (change: Partial<StatementFilter>) => onChange({ ...filter, ...change });
  // A field left out of `NO_FILTER` would never count as changed. With the search "box" and the
  // status "paid" this holds two fields: Clear appears, but the bar's count is 1, as the search is
  // taken out there.
  const changed = Object.entries(NO_FILTER).filter(([name, none]) => filter[name as keyof StatementFilter] !== none);
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search vendor statements"
          placeholder="Search vendor, product, order..."
          value={filter.search}
          onChange={(search) => set({ search })}
        />
      }
      count={changed.filter(([name]) => name !== 'search').length}
      end={
        <>
          {changed.length > 0 && (
            <Button boxes="cleared" onClick={() => onChange(NO_FILTER)}>
              Clear
            </Button>
          )}
          {count !== undefined && (
            <span className="self-center text-slate-600 tabular-nums" aria-live="polite">
              {`${formatNumber(count)} entries`}
            </span>
          )}
        </>
      }
    >
      <div className="w-44 phone:w-auto">
        <MobileSelect
          className="field-box"
          ariaLabel="Vendor"
          placeholder="All Vendors"
          value={filter.vendorName}
          onChange={(vendorName) => set({ vendorName })}
          options={[{ value: '', label: 'All Vendors' }, ...vendorNames.map((name) => ({ value: name, label: name }))]}
        />
      </div>
      <div className="w-32 phone:w-auto">
        <MobileSelect
          className="field-box"
          ariaLabel="Status"
          placeholder="All Status"
          value={filter.status}
          onChange={(status) => set({ status: status as StatementFilter['status'] })}
          options={PAID_STATES}
        />
      </div>
      <DayBox label="From:" value={filter.from} onChange={(from) => set({ from })} />
      <DayBox label="To:" value={filter.to} onChange={(to) => set({ to })} />
    </FilterBar>
  );
}

type DayBoxProps = { label: string; value: string; onChange: (day: string) => void };

function DayBox({ label, value, onChange }: DayBoxProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the box stands in it.
    <label className="flex min-w-0 items-center gap-2 phone:flex-col phone:items-start phone:gap-1">
      <span className="text-slate-600">{label}</span>
      <span className="w-36 phone:w-full">
        <DateInput className="field-box" value={value} onChange={({ target }) => onChange(target.value)} />
      </span>
    </label>
  );
}
