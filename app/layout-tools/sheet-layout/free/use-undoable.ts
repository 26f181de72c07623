import { useCallback, useRef, useState } from 'react';
import { amend, commit, redo, type Undoable, undo, undoable } from './undo.ts';

/** A state whose changes can be undone. `latest` is what stands now also for work that began before. */
export function useUndoable<State>(first: State) {
  const [history, setHistory] = useState(() => undoable(first));
  const newest = useRef(history);
  const show = useCallback((next: Undoable<State>) => {
    newest.current = next;
    setHistory(next);
  }, []);
  return {
    steps: history,
    now: history.now,
    canUndo: history.earlier.length > 0,
    canRedo: history.undone.length > 0,
    latest: useCallback(() => newest.current.now, []),
    /** `goesOn` makes it one step with the change before. */
    change: useCallback(
      (next: State, { goesOn = false } = {}) => show((goesOn ? amend : commit)(newest.current, next)),
      [show],
    ),
    undo: useCallback(() => show(undo(newest.current)), [show]),
    redo: useCallback(() => show(redo(newest.current)), [show]),
  };
}
