/** What stands now, with what stood before and what was taken back. */
export type Undoable<State> = { now: State; earlier: readonly State[]; undone: readonly State[] };

const MAX_STEPS = 20;

export function undoable<State>(now: State): Undoable<State> {
  return { now, earlier: [], undone: [] };
}

/** A change that can be undone by itself. */
export function commit<State>({ now, earlier }: Undoable<State>, next: State): Undoable<State> {
  return { now: next, earlier: [...earlier, now].slice(-MAX_STEPS), undone: [] };
}

/** Goes on with the last change, as a drag does: one "Undo" takes back all of it. */
export function amend<State>(history: Undoable<State>, next: State): Undoable<State> {
  return { ...history, now: next };
}

export function undo<State>({ now, earlier, undone }: Undoable<State>): Undoable<State> {
  const [before] = earlier.slice(-1);
  return before === undefined
    ? { now, earlier, undone }
    : { now: before, earlier: earlier.slice(0, -1), undone: [...undone, now] };
}

export function redo<State>({ now, earlier, undone }: Undoable<State>): Undoable<State> {
  const [after] = undone.slice(-1);
  return after === undefined
    ? { now, earlier, undone }
    : { now: after, earlier: [...earlier, now], undone: undone.slice(0, -1) };
}
