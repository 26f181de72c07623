import { useState } from 'react';
import type { CalendarAsset } from './records.ts';

export type SlotNote = {
  warning?: string;
  error?: string;
  /** The file that `error` is about, and what stood in its place before. */
  sent?: { fileName: string; before?: CalendarAsset };
};

/** What there is to say of the designs, each at its own row. Each `group` has the same slots for other designs. */
export function useSlotNotes(group: string | number) {
  const [notes, setNotes] = useState<Readonly<Record<string, SlotNote>>>({});
  const keyOf = (slot: string) => `${group}|${slot}`;
  return {
    noteOf: (slot: string): SlotNote => notes[keyOf(slot)] ?? {},
    note: (slot: string, changed: SlotNote) =>
      setNotes((now) => ({ ...now, [keyOf(slot)]: { ...now[keyOf(slot)], ...changed } })),
    forget: () => setNotes({}),
  };
}
