/*
 * Keeps the ids, not the debits: `selected` is picked from the `debits` of the current render, so
 * a ticked id that isn't among them stays ticked but yields nothing.
 */
import { useState } from 'react';
import type { Debit } from './records.ts';

export type Selection = ReturnType<typeof useSelection>;

/** The debits that are ticked. They stay so through searches and pages. */
export function useSelection(debits: readonly Debit[]) {
  const [ids, setIds] = useState<ReadonlySet<string>>(new Set());
  return {
    selected: debits.filter(({ id }) => ids.has(id)),
    has: ({ id }: Debit) => ids.has(id),
    set: (changed: readonly Debit[], isSelected: boolean) =>
      setIds((before) => {
        // React skips an update that returns the same object, so the change goes into a copy.
        const after = new Set(before);
        for (const { id } of changed) isSelected ? after.add(id) : after.delete(id);
        return after;
      }),
    clear: () => setIds(new Set()),
  };
}
