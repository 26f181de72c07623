import { useState } from 'react';

export type SlotNote = { warning?: string; error?: string };

/** What there is to say of the designs, each at its own row. */
export function useSlotNotes() {
  const [notes, setNotes] = useState<Readonly<Record<string, SlotNote>>>({});
  return {
    noteOf: (key: string): SlotNote => notes[key] ?? {},
    note: (key: string, changed: SlotNote) => setNotes((now) => ({ ...now, [key]: { ...now[key], ...changed } })),
    forget: () => setNotes({}),
  };
}
