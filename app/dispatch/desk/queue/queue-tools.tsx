/*
 * Draws the row above the queue: search box, courier choice, clear button and count. It keeps no
 * state; each change goes up through onSearch or filter.choose and comes back as props.
 */
import { X } from 'lucide-react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import type { CourierFilter } from './use-courier-filter.ts';

type QueueToolsProps = {
  search: string;
  onSearch: (text: string) => void;
  filter: CourierFilter;
  /** How many orders the search lets through; null until they are loaded. */
  count: number | null;
};

export function QueueTools({ search, onSearch, filter, count }: QueueToolsProps) {
  // The options begin with the entry for all couriers, so a length of 1 means that nothing is
  // quoted yet and there is nothing to choose. One quoted courier makes 2, and the select appears.
  // The status element stays in place while count is null, only without text.
  return (
    <div className="flex flex-wrap items-center gap-2">
      <div className="min-w-0 flex-1 basis-64 desk:max-w-md">
        <SearchBox
          label="Search the queue"
          placeholder="Search order, customer, phone, agent…"
          value={search}
          onChange={onSearch}
        />
      </div>
      {filter.options.length > 1 && (
        <MobileSelect
          className="field-box w-auto phone:flex-1"
          ariaLabel="Filter by courier"
          placeholder="Courier"
          value={filter.value}
          options={filter.options}
          onChange={filter.choose}
        />
      )}
      {search && (
        <Button tone="quiet" onClick={() => onSearch('')}>
          <X className="size-4" aria-hidden /> Clear
        </Button>
      )}
      <span role="status" className="text-slate-600 tabular-nums">
        {count !== null && `${count} orders`}
      </span>
    </div>
  );
}
