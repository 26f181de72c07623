import { type Dispatch, type SetStateAction, useState } from 'react';
import { openVisit, useKeep } from '#app/foundation/ui/page/visits.ts';

/**
 * A `useState` for how a list is looked at: what is searched, filtered and open. On the way back it is as it was left, in
 * memory only; whoever opens the page anew finds it fresh. The name tells it from the others on its page:
 *
 *     const [filters, setFilters] = useListView('filters', NO_FILTERS);
 *
 * The browser's Back is a way back by itself, and so is what says so:
 *
 *     <Link to="/complaints" state={BACK}>
 *     await leadOn('/orders', { state: BACK });
 */
export function useListView<View>(name: string, fresh: View): [View, Dispatch<SetStateAction<View>>] {
  const [view, setView] = useState(() => {
    const { left } = openVisit();
    return left.has(name) ? (left.get(name) as View) : fresh;
  });
  useKeep(name, view === fresh ? undefined : view);
  return [view, setView];
}
