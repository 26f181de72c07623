import { useEffect, useState } from 'react';
import { useLocation, useNavigationType } from 'react-router';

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

/** The `state` of a link that leads back to the board. */
export const BACK = 'back';

let left = FRESH;

/**
 * Whoever works through the overdue tickets goes back and forth between them and the board. On the way back, by the
 * ticket's arrow or the browser's, the board is as it was left; whoever opens it anew sees all tickets.
 */
export function useBoardView() {
  const isPop = useNavigationType() === 'POP';
  const isBack = useLocation().state === BACK || isPop;
  const [shown, setShown] = useState(isBack ? left : FRESH);
  useEffect(() => {
    left = shown;
  }, [shown]);
  return { ...shown, look: (change: Partial<BoardView>) => setShown((before) => ({ ...before, ...change })) };
}
