import { SlidersHorizontal } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';

type FilterBarProps = {
  /** The search box of the list, where it has one. */
  search?: ReactNode;
  /** The one filter that is used all day, and so stays beside the button. */
  first?: ReactNode;
  /** How many of the others narrow the list now. The button says so, since nobody sees them. */
  count: number;
  /** The boxes that phones fold away. */
  children: ReactNode;
  /** Stands after them: buttons, and how much is shown. */
  end?: ReactNode;
};

/**
 * Everything that narrows a list. Phones show the search and fold the rest away behind a button, so that the list
 * begins on the first screen.
 *
 *     <FilterBar search={<SearchBox … />} count={[state, city].filter(Boolean).length} end={`${found.length} customers`}>
 *       <MobileSelect ariaLabel="State" … />
 *       <MobileSelect ariaLabel="City" … />
 *     </FilterBar>
 */
export function FilterBar({ search, first, count, children, end }: FilterBarProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <search className="flex flex-wrap items-end gap-2">
      {/* Whoever is quick types in it before the page has come alive. */}
      {search && (
        <div className={classNames('visible min-w-56 flex-1 phone:min-w-40', first ? 'phone:basis-full' : undefined)}>
          {search}
        </div>
      )}
      {first}
      <Button
        boxes="unused"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="desk:hidden aria-expanded:bg-slate-200"
      >
        <SlidersHorizontal className="size-4" aria-hidden /> Filters
        {count > 0 && <span className="rounded-full bg-brand px-1.5 text-white text-xs tabular-nums">{count}</span>}
      </Button>
      <div
        className={classNames(
          'contents phone:w-full phone:grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] phone:items-end phone:gap-2',
          isOpen ? 'phone:grid' : 'phone:hidden',
        )}
      >
        {children}
      </div>
      {end}
    </search>
  );
}
