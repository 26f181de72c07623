import type { Task } from './records.ts';

/** In the order that people gave them; the newer first where they gave none. */
export function sortTasks(tasks: readonly Task[]): Task[] {
  return tasks.toSorted(
    (one, other) => one.orderIndex - other.orderIndex || Date.parse(other.createdAt) - Date.parse(one.createdAt),
  );
}

/**
 * The ids of all tasks after one was dropped onto another: moved down it stands just after that one, moved up just
 * before it. Tasks that a filter hides keep their places among the others. Null when nothing moves.
 */
export function dropTask(
  sorted: readonly Task[],
  visible: readonly Task[],
  droppedId: string,
  ontoId: string,
): string[] | null {
  const shown = visible.map(({ id }) => id);
  const place = shown.indexOf(ontoId);
  if (droppedId === ontoId || place < 0 || !shown.includes(droppedId)) return null;
  const next = shown.filter((id) => id !== droppedId);
  next.splice(place, 0, droppedId);
  const isShown = new Set(shown);
  return sorted.map(({ id }) => (isShown.has(id) ? (next.shift() ?? id) : id));
}

/** Places by task, with room between them: 1000, 2000, 3000 … */
export function numberTasks(ids: readonly string[]): Map<string, number> {
  return new Map(ids.map((id, index) => [id, (index + 1) * 1000]));
}

/** Gives tasks their places, and leaves the rest of them as it is. */
export function placeTasks(tasks: readonly Task[], places: ReadonlyMap<string, number>): Task[] {
  return tasks.map((task) => ({ ...task, orderIndex: places.get(task.id) ?? task.orderIndex }));
}
