import { useEffect, useMemo, useState } from 'react';
import { useLocation, useNavigate, useNavigationType } from 'react-router';
import { getStoredUser } from '#app/foundation/session/session.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { type BoardView, readAddress, writeAddress } from './board-address.ts';

/**
 * Which tab is open and what is searched. The address says so at first, and follows the tabs from then on; a link to the
 * board, such as the bell's, also moves one that is open.
 */
export function useBoardAddress() {
  const isAlive = useIsAlive();
  /** Null in the first view, which is the same for everybody; an empty text for none. */
  const role = useMemo(() => (isAlive ? (getStoredUser()?.role ?? '') : null), [isAlive]);
  const { key, search: query, state } = useLocation();
  const isOwnStep = useNavigationType() === 'REPLACE' && state === OWN_STEP;

  const [view, setView] = useListView('board', FIRST);
  const [lastKey, setLastKey] = useState<string | null>(null);
  if (role !== null && key !== lastKey) {
    setLastKey(key);
    // Whoever comes back finds the board as it was left, with a search that the address lacks.
    const isLeft = lastKey === null && view !== FIRST;
    if (!isOwnStep && !isLeft) setView(readAddress(query, role));
  }

  const navigate = useNavigate();
  const ownQuery = writeAddress(query, view);
  useEffect(() => {
    if (lastKey === null || ownQuery === query) return;
    navigate({ search: ownQuery }, { replace: true, preventScrollReset: true, state: OWN_STEP });
  }, [lastKey, ownQuery, query, navigate]);

  const change = (part: Partial<BoardView>) => setView((before) => ({ ...before, ...part }));
  return {
    ...view,
    role,
    setTab: (tab: BoardView['tab']) => change({ tab }),
    setSheetsTab: (sheetsTab: string) => change({ sheetsTab }),
    setSearch: (search: string) => change({ search }),
  };
}

const FIRST = readAddress('', '');

const OWN_STEP = 'the board followed its tabs';
