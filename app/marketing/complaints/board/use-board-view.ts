import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';

/** How the tickets are looked at. */
export type BoardView = {
  view: 'board' | 'table';
  search: string;
  priority: string;
  status: string;
  isOverdueOnly: boolean;
};

/** Stands for every priority, and for every status. */
export const ALL = 'ALL';

const FRESH: BoardView = { view: 'board', search: '', priority: ALL, status: ALL, isOverdueOnly: false };

export function useBoardView() {
  const [shown, setShown] = useListView('board', FRESH);
  return { ...shown, look: (change: Partial<BoardView>) => setShown((before) => ({ ...before, ...change })) };
}
