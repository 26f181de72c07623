/*
 * Shows the search box, a select for each property of a line, and one for vendors. The choices are
 * held by the caller: each control reports only its own change through `onChoose`, and the new
 * values come back in `chosen`. What the selects offer is drawn from the lines themselves, so a
 * value that no line has isn't offered, except for vendors, who are all listed.
 */
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { FilterSelect, naturalOrder } from '#app/production/board/sheets/filter-select.tsx';
import { inchText } from '#app/production/board/sheets/sheet-texts.ts';
import { type ChosenLineFilters, LINE_FILTERS, type LineFilter, type ProcessingLine } from './processing-lines.ts';

type LineFiltersProps = {
  /**
   * Should be the lines before filtering: the selects take their values from them, and their
   * number is shown as pending. With filtered lines, choosing one sheet would remove the others
   * from the select.
   */
  lines: readonly ProcessingLine[];
  vendors: readonly Vendor[];
  /**
   * An empty text means that a filter is off.
   */
  chosen: ChosenLineFilters;
  /**
   * Gets only the fields that change; the caller merges them into the rest.
   */
  onChoose: (change: Partial<ChosenLineFilters>) => void;
  onClear: () => void;
};

/**
 * Vendors are missing here because they aren't a property of the line: their select works with ids
 * and looks up the names. `textOf` changes only what is shown; the value compared with the line
 * stays bare, "300" and not "300 GSM".
 */
const FILTERS: { filter: LineFilter; all: string; textOf?: (value: string) => string }[] = [
  { filter: 'sheet', all: 'All Sheets', textOf: (sheetNo) => `Sheet ${sheetNo}` },
  { filter: 'product', all: 'All Products' },
  { filter: 'gsm', all: 'All GSM', textOf: (gsm) => `${gsm} GSM` },
  { filter: 'size', all: 'All Sizes', textOf: inchText },
];

/** Narrows the items in processing. */
export function LineFilters({ lines, vendors, chosen, onChoose, onClear }: LineFiltersProps) {
  // The search is kept out of the count, as its text is visible in its own box.
  const { search, ...others } = chosen;
  // With a paper weight and a vendor chosen and something searched, this is 2. The button to clear
  // also appears for a search alone, when the count is 0.
  const count = Object.values(others).filter(Boolean).length;
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search the items in processing"
          placeholder="Search order, customer, product, agent..."
          value={search}
          onChange={(text) => onChoose({ search: text })}
        />
      }
      count={count}
      end={
        <>
          {(count > 0 || search) && <Button onClick={onClear}>✕ Clear</Button>}
          <p role="status" className="self-center text-slate-600 text-xs tabular-nums">
            {lines.length} pending
          </p>
        </>
      }
    >
      {FILTERS.map(({ filter, all, textOf }) => (
        <FilterSelect
          key={filter}
          ariaLabel={all}
          all={all}
          values={lines.map(LINE_FILTERS[filter]).sort(naturalOrder)}
          textOf={textOf}
          value={chosen[filter]}
          onChange={(value) => onChoose({ [filter]: value })}
        />
      ))}
      <FilterSelect
        ariaLabel="All Vendors"
        all="All Vendors"
        values={vendors.map(({ id }) => id)}
        textOf={(vendorId) => vendors.find(({ id }) => id === vendorId)?.name ?? vendorId}
        value={chosen.vendor}
        onChange={(vendor) => onChoose({ vendor })}
      />
    </FilterBar>
  );
}
