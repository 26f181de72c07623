import { useCallback, useRef, useState } from 'react';

type Write = { id: string; kind: string };

export type WriteQueue = ReturnType<typeof useWriteQueue>;

/**
 * The writes to one record go one after another, so that an older answer never comes last. A refused one stops those that
 * wait behind it: who presses "Checked" right after typing a note means the entry with that note.
 */
export function useWriteQueue() {
  const ends = useRef(new Map<string, Promise<boolean>>());
  const open = useRef<readonly Write[]>([]);
  const [shown, setShown] = useState<readonly Write[]>([]);

  /** Tells whether it was done. `write` tells the same, and never throws. */
  const add = useCallback((id: string, kind: string, write: () => Promise<boolean>): Promise<boolean> => {
    const own = { id, kind };
    const note = (writes: readonly Write[]) => {
      open.current = writes;
      setShown(writes);
    };
    note([...open.current, own]);
    const before = ends.current.get(id) ?? Promise.resolve(true);
    const end = before
      .then((isDone) => isDone && write())
      .finally(() => {
        note(open.current.filter((other) => other !== own));
        if (ends.current.get(id) === end) ends.current.delete(id);
      });
    ends.current.set(id, end);
    return end;
  }, []);

  return {
    add,
    /** As the screen shows it. */
    isBusy: (id: string, kind: string) => shown.some((write) => write.id === id && write.kind === kind),
    /** As it is at this moment; without a kind, whether anything is written to the record. */
    isOpen: useCallback(
      (id: string, kind?: string) => open.current.some((write) => write.id === id && (!kind || write.kind === kind)),
      [],
    ),
  };
}
