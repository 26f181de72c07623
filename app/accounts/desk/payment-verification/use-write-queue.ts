import { useCallback, useRef, useState } from 'react';

type Write = { id: string; kind: string };

export type WriteQueue = ReturnType<typeof useWriteQueue>;

/** What of a record is on its way: when it ends, and which kinds of write were refused last. */
type Line = { end: Promise<boolean>; refused: Set<string> };

/** The writes to one record go one after another, so that an older answer never comes last. */
export function useWriteQueue() {
  const lines = useRef(new Map<string, Line>());
  const open = useRef<readonly Write[]>([]);
  const [shown, setShown] = useState<readonly Write[]>([]);

  /**
   * Tells whether it was done. `write` tells the same, and never throws. It learns whether something that it waited for
   * was refused: who presses "Checked" right after typing a note means the entry with that note.
   */
  const add = useCallback((id: string, kind: string, write: (isHeldUp: boolean) => Promise<boolean>) => {
    const own = { id, kind };
    const note = (writes: readonly Write[]) => {
      open.current = writes;
      setShown(writes);
    };
    note([...open.current, own]);
    const { end: before, refused } = lines.current.get(id) ?? {
      end: Promise.resolve(true),
      refused: new Set<string>(),
    };
    const end = before
      .then(async () => {
        const isDone = await write(refused.size > 0);
        if (isDone) refused.delete(kind);
        else refused.add(kind);
        return isDone;
      })
      .finally(() => {
        note(open.current.filter((other) => other !== own));
        if (lines.current.get(id)?.end === end) lines.current.delete(id);
      });
    lines.current.set(id, { end, refused });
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
