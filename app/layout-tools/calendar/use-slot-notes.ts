import { useState } from 'react';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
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
  const isGone = useIsGone();
  const keyOf = (slot: string) => `${group}|${slot}`;
  return {
    noteOf: (slot: string): SlotNote => notes[keyOf(slot)] ?? {},
    /** Whoever has left the rows is told of an error in a message box, where `what` names the design. */
    note: (slot: string, changed: SlotNote, what?: string) => {
      if (what && changed.error && isGone()) showMessage(changed.error, { title: what });
      else setNotes((now) => ({ ...now, [keyOf(slot)]: { ...now[keyOf(slot)], ...changed } }));
    },
    forget: () => setNotes({}),
  };
}
