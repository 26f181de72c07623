/*
 * Draws the filter bar above the ledger: search, four choosers, the range of days and a reload
 * button. It keeps no state of its own; values come in as props and each change goes back out, the
 * days to the statement and the rest to the tab. An empty text means "no filter" throughout, which
 * is why each list of options starts with an "all" entry of that value.
 */
import { RefreshCw } from 'lucide-react';
import { type Named, STATE_LOOKS } from '#app/billing/bank-statement/records.ts';
import type { Rules } from '#app/billing/bank-statement/rules/use-rules.ts';
import type { LinePages } from '#app/billing/bank-statement/use-line-pages.ts';
import { START, type Statement } from '#app/billing/bank-statement/use-statement.ts';
import { DayRangeFields } from '#app/billing/page/day-range-fields.tsx';
import { RECONCILE_STATUSES } from '#app/business/money/bank-transactions.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';

/** As the service is asked for them. */
export const NO_FILTERS = { reconcileStatus: '', crDr: '', vendorId: '', expenseCategoryId: '' };

/**
 * The keys double as the names of the query fields, so renaming one changes what the service is
 * asked.
 */
type Filters = typeof NO_FILTERS;

type LedgerFiltersProps = {
  statement: Statement;
  rules: Rules;
  search: string;
  onSearch: (text: string) => void;
  filters: Filters;
  /**
   * Gets only the fields that change. Two that change together must come in one call, as clearing
   * vendor and expense does: the tab merges each part into the filters it last rendered, so a
   * second call in the same click would undo the first.
   */
  onChange: (part: Partial<Filters>) => void;
  pages: LinePages;
};

export function LedgerFilters({ statement, rules, search, onSearch, filters, onChange, pages }: LedgerFiltersProps) {
  const { days, changeDays } = statement;
  // Vendors and categories come from the rules and may still be loading; their choosers then offer
  // just the "all" entry.
  const choosers: { key: keyof Filters; label: string; options: { value: string; label: string }[] }[] = [
    { key: 'reconcileStatus', label: 'Status', options: STATUSES },
    { key: 'crDr', label: 'Direction', options: DIRECTIONS },
    { key: 'vendorId', label: 'Vendor', options: optionsOf(rules.vendors.data, 'All Vendors') },
    {
      key: 'expenseCategoryId',
      label: 'Expense category',
      options: optionsOf(rules.categories.data, 'All Expense Categories'),
    },
  ];
  // Compared by both dates and not by object, so choosing the starting days by hand also hides
  // "Reset dates". Changed days count as one filter however many ends differ: with 'DR' chosen and
  // both dates moved, the bar counts 2.
  const isOtherDays = days.from !== START.from || days.to !== START.to;
  return (
    <FilterBar
      search={
        <SearchBox label="Search description" placeholder="Search description…" value={search} onChange={onSearch} />
      }
      count={[...Object.values(filters), isOtherDays].filter(Boolean).length}
      end={
        <IconButton label="Reload" className="phone:ml-auto" onClick={() => pages.reload()}>
          <RefreshCw className={classNames('size-4', pages.isReloading && 'animate-spin')} aria-hidden />
        </IconButton>
      }
    >
      {choosers.map(({ key, label, options }) => (
        <MobileSelect
          key={key}
          className="field-box desk:w-44"
          ariaLabel={label}
          placeholder={label}
          options={options}
          value={filters[key]}
          onChange={(value) => onChange({ [key]: value })}
        />
      ))}
      {(filters.vendorId || filters.expenseCategoryId) && (
        <Button
          boxes="unused"
          tone="quiet"
          className="phone:col-span-full"
          onClick={() => onChange({ vendorId: '', expenseCategoryId: '' })}
        >
          Clear vendor/expense
        </Button>
      )}
      <DayRangeFields range={days} onChange={changeDays} />
      {isOtherDays && (
        <Button boxes="cleared" tone="quiet" onClick={() => changeDays(START)}>
          Reset dates
        </Button>
      )}
    </FilterBar>
  );
}

/**
 * Labels come from the same looks as the records' states, so a status is named alike wherever
 * those are used.
 */
const STATUSES = [
  { value: '', label: 'All Statuses' },
  ...RECONCILE_STATUSES.map((value) => ({ value, label: STATE_LOOKS[value].label })),
];

const DIRECTIONS = [
  { value: '', label: 'CR + DR' },
  { value: 'CR', label: 'Credits only' },
  { value: 'DR', label: 'Debits only' },
];

/**
 * Undefined records are treated as none, which keeps the chooser usable before they arrive or
 * after they failed to load.
 */
function optionsOf(records: readonly Named[] | undefined, all: string) {
  return [{ value: '', label: all }, ...(records ?? []).map(({ id, name }) => ({ value: id, label: name }))];
}
