import { type DragEvent, useState } from 'react';

/** Dragging a row by its handle onto another one. */
export function useTaskDrag(isResting: boolean, onDrop: (draggedId: string, ontoId: string) => void) {
  const [draggedId, setDraggedId] = useState<string | null>(null);
  const [overId, setOverId] = useState<string | null>(null);
  const end = () => {
    setDraggedId(null);
    setOverId(null);
  };
  return {
    draggedId,
    overId: overId === draggedId ? null : overId,
    handle: (id: string) => ({
      draggable: !isResting,
      onDragStart: (event: DragEvent<HTMLElement>) => {
        event.dataTransfer.effectAllowed = 'move';
        event.dataTransfer.setData('text/plain', id);
        const row = event.currentTarget.closest('li');
        if (row) event.dataTransfer.setDragImage(row, 12, 12);
        setDraggedId(id);
      },
      onDragEnd: end,
    }),
    target: (id: string) => ({
      onDragOver: (event: DragEvent<HTMLElement>) => {
        if (!draggedId) return;
        event.preventDefault();
        event.dataTransfer.dropEffect = 'move';
        if (overId !== id) setOverId(id);
      },
      onDrop: (event: DragEvent<HTMLElement>) => {
        if (!draggedId) return;
        event.preventDefault();
        end();
        if (draggedId !== id) onDrop(draggedId, id);
      },
    }),
  };
}

export type TaskDrag = ReturnType<typeof useTaskDrag>;
