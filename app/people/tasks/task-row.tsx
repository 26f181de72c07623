/*
 * Draws one task as a list item: the drag handle, badges and facts, the buttons and status box,
 * and beneath them whatever is handed in as children. It keeps no state of its own; the props say
 * how the row looks, and what is pressed goes back through `actions` and `drag`. Only the handle
 * can start a drag, while the whole item takes what is dragged over it or dropped. Because of
 * `memo` the row is drawn again only when a prop changes, so callers have to pass the same
 * `actions` and `drag` objects each time.
 */
import { Check, GripVertical, Pencil } from 'lucide-react';
import { memo, type ReactNode } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, codeLabel } from '#app/foundation/ui/badge.tsx';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { GOAL_HORIZONS, TASK_PRIORITIES, TASK_STATUSES, type Task } from './records.ts';
import type { TaskDrag } from './use-task-drag.ts';

type TaskRowProps = {
  task: Task;
  actions: { edit: (task: Task) => unknown; setStatus: (task: Task, status: string) => Promise<unknown> };
  /**
   * Shared by the status box and "Done", as both write the status of this task.
   */
  isSaving: boolean;
  drag: TaskDrag['actions'];
  /**
   * 'dragged', 'target' or null. Being a plain value, it lets `memo` skip the rows whose part
   * stays the same while the pointer moves over the list.
   */
  dragPart: ReturnType<TaskDrag['partOf']>;
  /** A new order is on its way. */
  isMoving: boolean;
  mark: RowMark;
  /** The editor, when it is open. */
  children: ReactNode;
};

export const TaskRow = memo(function TaskRow(props: TaskRowProps) {
  const { task, actions, isSaving, drag, dragPart, isMoving, mark, children } = props;
  const { id, title, status, priority, goalHorizon, assignedTo, createdBy, dueDate, completedAt } = task;
  // Shown in this order. Empty entries drop out before the rest is joined, so no separator stands
  // alone: without an assignee the line begins with "Created:".
  const facts = [
    assignedTo?.fullName,
    `Created: ${createdBy?.fullName ?? ''}`,
    formatDate(dueDate),
    formatDate(completedAt),
  ];
  // `mark` is spread first, so the drag handlers and the class name written after it win over
  // props of the same name.
  return (
    <li
      {...mark}
      onDragOver={(event) => drag.over(event, id)}
      onDrop={(event) => drag.drop(event, id)}
      className={classNames(
        'rounded-xl border border-slate-200 bg-white px-3 py-2.5',
        dragPart === 'dragged' && 'opacity-40',
        dragPart === 'target' && 'ring-2 ring-sky-500',
      )}
    >
      <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
        <span
          role="img"
          title="Drag to move task"
          aria-label="Drag to move task"
          draggable={!isMoving}
          onDragStart={(event) => drag.start(event, id)}
          onDragEnd={drag.end}
          className="-mx-1 cursor-grab rounded p-1 text-slate-400 hover:text-slate-700 phone:hidden"
        >
          <GripVertical className="size-4" aria-hidden />
        </span>
        <div className="min-w-0 flex-1 basis-64 phone:basis-full">
          <p className="flex flex-wrap items-center gap-1.5">
            <Badge tone={toneOf(priority)}>{codeLabel(priority, TASK_PRIORITIES)}</Badge>
            <Badge tone="sky">{codeLabel(goalHorizon, GOAL_LABELS)}</Badge>
            <span className="min-w-0 break-words font-medium">{title}</span>
          </p>
          <p className="mt-1 break-words text-slate-500 text-xs">{facts.filter(Boolean).join(' · ')}</p>
        </div>
        <div className="flex flex-wrap items-center gap-2 phone:w-full">
          <Button small onClick={() => actions.edit(task)} aria-label={`Edit ${title}`}>
            <Pencil className="size-3.5" aria-hidden /> Edit
          </Button>
          <CodeSelect
            ariaLabel={`Status of ${title}`}
            value={status}
            table={TASK_STATUSES}
            isSaving={isSaving}
            onPick={(picked) => actions.setStatus(task, picked)}
            className="w-32"
          />
          <Button
            small
            disabled={status === 'DONE'}
            busy={isSaving}
            onClick={() => actions.setStatus(task, 'DONE')}
            aria-label={`Done: ${title}`}
            className="phone:ml-auto"
          >
            <Check className="size-3.5" aria-hidden /> Done
          </Button>
        </div>
      </div>
      {children}
    </li>
  );
});

/**
 * Gives each horizon the same shape as the other code tables, with one fixed tone. It is built
 * once when the module loads; standing below the component does no harm, since it is read only
 * when a row is drawn.
 */
const GOAL_LABELS = Object.fromEntries(
  Object.entries(GOAL_HORIZONS).map(([code, { label }]) => [code, { label, tone: 'sky' as const }]),
);

/**
 * Looks at own keys only, so a code that the table lacks gets 'grey', even one like 'toString'
 * that every object inherits.
 */
function toneOf(priority: string) {
  return Object.hasOwn(TASK_PRIORITIES, priority)
    ? TASK_PRIORITIES[priority as keyof typeof TASK_PRIORITIES].tone
    : 'grey';
}
