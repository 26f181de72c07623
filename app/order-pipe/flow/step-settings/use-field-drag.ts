import { type PointerEvent, useRef, useState } from 'react';

/** A field that is dragged to another place in its list. */
type FieldDrag = { fieldId: string; from: number; to: number };

/** Takes a field to the row that the pointer passed over last. A row has its place as `data-field-index`. */
export function useFieldDrag(onMove: (fieldId: string, index: number) => void) {
  const latest = useRef<FieldDrag | null>(null);
  const [drag, setDrag] = useState<FieldDrag | null>(null);
  const show = (next: FieldDrag | null) => {
    latest.current = next;
    setDrag(next);
  };
  const end = () => {
    const ended = latest.current;
    show(null);
    if (ended && ended.to !== ended.from) onMove(ended.fieldId, ended.to);
  };
  return {
    drag,
    /** For the handle of a row. */
    handleOf: (fieldId: string, index: number) => ({
      onPointerDown: (event: PointerEvent<HTMLElement>) => {
        if (event.button !== 0) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        show({ fieldId, from: index, to: index });
      },
      onPointerMove: ({ clientX, clientY }: PointerEvent) => {
        if (!latest.current) return;
        const row = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>('[data-field-index]');
        if (row) show({ ...latest.current, to: Number(row.dataset.fieldIndex) });
      },
      onPointerUp: end,
      onPointerCancel: end,
    }),
  };
}
