import type { ReactNode } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { FilterSelect, naturalOrder } from '#app/production/board/sheets/filter-select.tsx';
import { type ChosenFilters, ITEM_FILTERS, type ItemFilter, type WaitingItem } from './waiting-items.ts';

type ItemFiltersProps = {
  /** All waiting items, from which products are chosen. */
  items: readonly WaitingItem[];
  /** Those that the search finds, for the other choices. */
  found: readonly WaitingItem[];
  chosen: ChosenFilters;
  onChoose: (change: Partial<ChosenFilters>) => void;
  onClear: () => void;
  /** How much is shown, at the end of the bar. */
  children: ReactNode;
};

/** Narrows the waiting items to one product, size, paper or kind of printing. */
export function ItemFilters({ items, found, chosen, onChoose, onClear, children }: ItemFiltersProps) {
  return (
    <FilterBar
      count={Object.values(chosen).filter(Boolean).length}
      end={
        <>
          <Button onClick={onClear}>Clear</Button>
          <p role="status" className="ml-auto self-center text-slate-500 text-xs tabular-nums">
            {children}
          </p>
        </>
      }
    >
      {(Object.keys(ITEM_FILTERS) as ItemFilter[]).map((filter) => (
        <Field key={filter} label={filter}>
          {(box) => (
            <FilterSelect
              {...box}
              all="All"
              values={(filter === 'Product' ? items : found).map(ITEM_FILTERS[filter]).sort(naturalOrder)}
              value={chosen[filter]}
              onChange={(value) => onChoose({ [filter]: value })}
            />
          )}
        </Field>
      ))}
    </FilterBar>
  );
}
