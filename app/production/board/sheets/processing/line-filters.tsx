import type { Vendor } from '#app/business/vendors/vendors.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { FilterSelect, naturalOrder } from '#app/production/board/sheets/filter-select.tsx';
import { inchText } from '#app/production/board/sheets/sheet-texts.ts';
import { type ChosenLineFilters, LINE_FILTERS, type LineFilter, type ProcessingLine } from './processing-lines.ts';

type LineFiltersProps = {
  lines: readonly ProcessingLine[];
  vendors: readonly Vendor[];
  chosen: ChosenLineFilters;
  onChoose: (change: Partial<ChosenLineFilters>) => void;
  onClear: () => void;
};

const FILTERS: { filter: LineFilter; all: string; textOf?: (value: string) => string }[] = [
  { filter: 'sheet', all: 'All Sheets', textOf: (sheetNo) => `Sheet ${sheetNo}` },
  { filter: 'product', all: 'All Products' },
  { filter: 'gsm', all: 'All GSM', textOf: (gsm) => `${gsm} GSM` },
  { filter: 'size', all: 'All Sizes', textOf: inchText },
];

/** Narrows the items in processing. */
export function LineFilters({ lines, vendors, chosen, onChoose, onClear }: LineFiltersProps) {
  const isNarrowed = Object.values(chosen).some(Boolean);
  return (
    <div className="flex flex-wrap items-center gap-2">
      <div className="min-w-64 flex-1 phone:basis-full">
        <SearchBox
          label="Search the items in processing"
          placeholder="Search order, customer, product, agent..."
          value={chosen.search}
          onChange={(search) => onChoose({ search })}
        />
      </div>
      <p role="status" className="text-slate-600 text-xs tabular-nums">
        {lines.length} pending
      </p>
      <div className="grid basis-full grid-cols-5 gap-2 phone:grid-cols-2">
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
        {isNarrowed && <Button onClick={onClear}>✕ Clear</Button>}
      </div>
    </div>
  );
}
