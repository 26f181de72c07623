import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { DateInput } from '#app/foundation/ui/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { NO_FILTER, PAID_STATES, type StatementFilter } from './find-entries.ts';

type FilterBarProps = {
  filter: StatementFilter;
  onChange: (filter: StatementFilter) => void;
  vendorNames: readonly string[];
  /** The entries that pass; undefined until they are loaded. */
  count: number | undefined;
};

export function FilterBar({ filter, onChange, vendorNames, count }: FilterBarProps) {
  const set = (change: Partial<StatementFilter>) => onChange({ ...filter, ...change });
  const isFiltered = Object.entries(NO_FILTER).some(([name, none]) => filter[name as keyof StatementFilter] !== none);
  return (
    <div className="flex flex-wrap items-center gap-3 phone:grid phone:grid-cols-2 phone:gap-2">
      <div className="min-w-56 flex-1 phone:col-span-2">
        <SearchBox
          label="Search vendor statements"
          placeholder="Search vendor, product, order..."
          value={filter.search}
          onChange={(search) => set({ search })}
        />
      </div>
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
      {isFiltered && <Button onClick={() => onChange(NO_FILTER)}>Clear</Button>}
      {count !== undefined && (
        <span className="text-slate-600 tabular-nums" aria-live="polite">{`${formatNumber(count)} entries`}</span>
      )}
    </div>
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
