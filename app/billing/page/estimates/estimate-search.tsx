/*
 * Draws the search box, the refresh button, the number of estimates and the button for a new one.
 * It keeps no state: the typed text comes from the tab and goes back to it with each change.
 */
import { Plus, RefreshCw } from 'lucide-react';
import { countText } from '#app/billing/count-text.ts';
import type { ListedEstimate } from '#app/business/books/estimates.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';

type EstimateSearchProps = {
  list: ServiceLoad<ListedEstimate[]>;
  /**
   * Can be ahead of the search that the list answers, because the tab waits for the text to
   * settle.
   */
  typed: string;
  onType: (text: string) => void;
  /**
   * Searches at once, without that wait.
   */
  onEnter: () => void;
  onCreate: () => void;
};

/** What stands above the list. */
export function EstimateSearch({ list, typed, onType, onEnter, onCreate }: EstimateSearchProps) {
  // The number is that of the loaded list, so during a search it counts what was found. Before the
  // first load it is left out, not shown as 0.
  return (
    <div className="flex flex-wrap items-center gap-3 phone:gap-2">
      <div className="w-80 phone:w-full">
        <SearchBox
          label="Search estimates"
          placeholder="Search estimate #, party, phone…"
          value={typed}
          onChange={onType}
          onEnter={onEnter}
        />
      </div>
      <Button onClick={() => list.reload()}>
        <RefreshCw className={classNames('size-4', list.isReloading && 'animate-spin')} aria-hidden />
        Refresh
      </Button>
      {list.data && <span className="text-slate-500 tabular-nums">{countText(list.data.length, 'estimate')}</span>}
      <Button tone="primary" className="ml-auto" onClick={onCreate}>
        <Plus className="size-4" aria-hidden />
        Create Estimate
      </Button>
    </div>
  );
}
