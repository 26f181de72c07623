/*
 * Draws the search box, the switch between one's own leads and all, and the choice of a status
 * above the lead list. The values and their setters come from the filters passed in, so this bar
 * only shows and changes them and does no filtering itself.
 */
import { User } from 'lucide-react';
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES } from '#app/business/leads/leads.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FilterBar } from '#app/foundation/ui/lists/filter-bar.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { ALL, type LeadFilters } from './use-lead-filters.ts';

/**
 * Built once when the module loads: "All" comes first, then the statuses open to choice, in their
 * own order and with their shared labels.
 */
const STATUSES = [
  { value: ALL, label: 'All' },
  ...CHOSEN_LEAD_STATUSES.map((status) => ({ value: status, label: LEAD_STATUSES[status].label })),
];

/**
 * The count covers the switch and the status but not the search text: own leads with one status
 * chosen give 2.
 */
export function LeadFilterBar({ filters }: { filters: LeadFilters }) {
  return (
    <FilterBar
      search={
        <SearchBox
          label="Search leads"
          placeholder="Search name, phone…"
          value={filters.typed}
          onChange={(text) => {
            filters.setTyped(text);
            // Waits for the next frame, so that the page scrolls after React has taken in the new
            // text.
            requestAnimationFrame(clearKeyboard);
          }}
        />
      }
      count={[filters.isMine, filters.status !== ALL].filter(Boolean).length}
    >
      <MineButton isMine={filters.isMine} onSwitch={() => filters.setIsMine(!filters.isMine)} />
      <div className="w-40 phone:w-auto">
        <MobileSelect
          ariaLabel="Status"
          className="field-box"
          value={filters.status}
          options={STATUSES}
          onChange={filters.setStatus}
        />
      </div>
    </FilterBar>
  );
}

/** The keyboard of a phone covers what is found, unless the search box goes to the upper edge. */
function clearKeyboard(): void {
  // Applies only where the main pointer is a finger, so a desktop page doesn't jump while somebody
  // types. The focused element is the search box, since this follows typing in it.
  if (window.matchMedia('(pointer: coarse)').matches) document.activeElement?.scrollIntoView({ block: 'start' });
}

/**
 * The label names what is shown now, not what a click would bring.
 */
function MineButton({ isMine, onSwitch }: { isMine: boolean; onSwitch: () => void }) {
  return (
    <Button
      tone="own"
      aria-pressed={isMine}
      title="Show only the leads that are yours"
      onClick={onSwitch}
      className={classNames(
        'min-w-20 border',
        isMine ? 'border-indigo-600 bg-indigo-50 text-indigo-900' : 'border-slate-300 bg-white text-slate-700',
      )}
    >
      {isMine ? (
        <>
          <User className="size-4" aria-hidden />
          <span>
            My<span className="desk:hidden"> leads</span>
          </span>
        </>
      ) : (
        'All'
      )}
    </Button>
  );
}
