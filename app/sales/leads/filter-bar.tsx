import { User } from 'lucide-react';
import { CHOSEN_LEAD_STATUSES, LEAD_STATUSES } from '#app/business/leads/leads.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { SearchBox } from '#app/foundation/ui/search-box.tsx';
import { ALL, type LeadFilters } from './use-lead-filters.ts';

const STATUSES = [
  { value: ALL, label: 'All' },
  ...CHOSEN_LEAD_STATUSES.map((status) => ({ value: status, label: LEAD_STATUSES[status].label })),
];

export function FilterBar({ filters }: { filters: LeadFilters }) {
  const { isMine } = filters;
  return (
    <search className="flex flex-wrap gap-2">
      <div className="min-w-64 flex-1 phone:basis-full">
        <SearchBox
          label="Search leads"
          placeholder="Search name, phone…"
          value={filters.typed}
          onChange={filters.setTyped}
        />
      </div>
      <Button
        tone="own"
        aria-pressed={isMine}
        title="Show only the leads that are yours"
        onClick={() => filters.setIsMine(!isMine)}
        className={classNames(
          'min-w-20 border phone:flex-1',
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
      <div className="w-40 phone:w-auto phone:flex-1">
        <MobileSelect
          ariaLabel="Status"
          className="field-box"
          value={filters.status}
          options={STATUSES}
          onChange={filters.setStatus}
        />
      </div>
    </search>
  );
}
