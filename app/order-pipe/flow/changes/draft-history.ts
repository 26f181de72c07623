import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';

/** The pipe as it is being edited, with the way back and forth. */
export type DraftHistory = {
  draft: PipeConfig;
  /** Earlier drafts as JSON, the oldest first. */
  undo: string[];
  /** Those taken back, the next one first. */
  redo: string[];
  /** When the draft last changed; 0 when the next change is a step of its own whatever the time. */
  changedAt: number;
};

const MOST_STEPS = 100;
/** Changes that follow so closely, as when a name is typed, are one step. */
const MERGE_MS = 700;

export function beginHistory(draft: PipeConfig): DraftHistory {
  return { draft, undo: [], redo: [], changedAt: 0 };
}

export function changeDraft({ draft, undo, changedAt }: DraftHistory, next: PipeConfig, now: number): DraftHistory {
  const isOneStep = now - changedAt <= MERGE_MS;
  return {
    draft: next,
    undo: isOneStep ? undo : [...undo.slice(1 - MOST_STEPS), JSON.stringify(draft)],
    redo: [],
    changedAt: now,
  };
}

export function undoChange(history: DraftHistory): DraftHistory {
  const { draft, undo, redo } = history;
  const last = undo.at(-1);
  if (last === undefined) return history;
  return { draft: JSON.parse(last), undo: undo.slice(0, -1), redo: [JSON.stringify(draft), ...redo], changedAt: 0 };
}

export function redoChange(history: DraftHistory): DraftHistory {
  const { draft, undo, redo } = history;
  const [next, ...rest] = redo;
  if (next === undefined) return history;
  return { draft: JSON.parse(next), undo: [...undo, JSON.stringify(draft)], redo: rest, changedAt: 0 };
}
