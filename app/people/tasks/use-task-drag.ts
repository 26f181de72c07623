/*
 * Holds which row is dragged and which one it is over; both are null while nothing is dragged. The
 * handlers in `actions` keep their identity for rows in `memo`, whereas `partOf` is made anew on
 * each render and tells each row its part.
 */
import { type DragEvent, useState } from 'react';
import { useSteady } from './use-steady.ts';

/** Dragging a row by its handle onto another one. */
export function useTaskDrag(onDrop: (draggedId: string, ontoId: string) => void) {
  const [draggedId, setDraggedId] = useState<string | null>(null);
  const [overId, setOverId] = useState<string | null>(null);
  const end = () => {
    setDraggedId(null);
    setOverId(null);
  };
  const actions = useSteady({
    start: (event: DragEvent<HTMLElement>, id: string) => {
      event.dataTransfer.effectAllowed = 'move';
      event.dataTransfer.setData('text/plain', id);
      const row = event.currentTarget.closest('li');
      if (row) event.dataTransfer.setDragImage(row, 12, 12);
      setDraggedId(id);
    },
    end,
    over: (event: DragEvent<HTMLElement>, id: string) => {
      if (!draggedId) return;
      // Browsers allow a drop only where dragover is cancelled. Drags that didn't start here
      // returned above, so rows don't accept them.
      event.preventDefault();
      event.dataTransfer.dropEffect = 'move';
      if (overId !== id) setOverId(id);
    },
    drop: (event: DragEvent<HTMLElement>, id: string) => {
      if (!draggedId) return;
      event.preventDefault();
      // Clears the state for the next render only; `draggedId` below still holds the row that was
      // dropped.
      end();
      if (draggedId !== id) onDrop(draggedId, id);
    },
  });
  return {
    actions,
    /** What a row is to the drag. */
    partOf: (id: string) => {
      if (id === draggedId) return 'dragged';
      return id === overId ? 'target' : null;
    },
  };
}

export type TaskDrag = ReturnType<typeof useTaskDrag>;
