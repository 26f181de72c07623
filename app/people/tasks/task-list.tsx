/*
 * Lists the task rows and lets one at a time be edited in place. The visible tasks pass through
 * useDecidedRows and then useGrowingList before they become rows. The opened task is kept here and
 * its text in a draft, and the two have to change together, which open sees to. Saving sends the
 * changed fields through the desk and closes the editor after success.
 */
import { useState } from 'react';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import { useDraft } from '#app/foundation/ui/forms/use-edit.ts';
import { useGrowingList } from '#app/foundation/ui/lists/use-growing-list.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useDecidedRows } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { TASK_STATUSES, type Task } from './records.ts';
import { TaskEditor } from './task-editor.tsx';
import { changedFields, fillForm, NEW_TASK } from './task-form.ts';
import { TaskRow } from './task-row.tsx';
import { useSteady } from './use-steady.ts';
import { useTaskDrag } from './use-task-drag.ts';
import type { useTasks } from './use-tasks.ts';

type TaskListProps = {
  visible: readonly Task[];
  desk: ReturnType<typeof useTasks>;
  /** Changes with what the list is narrowed by. */
  filter: string;
};

/** The rows, one of which can be open in the editor. */
export function TaskList({ visible, desk, filter }: TaskListProps) {
  // Keeps the task itself and not just its id, so the row can still be drawn after the task has
  // left the visible ones.
  const [opened, setOpened] = useState<Task | null>(null);
  const drag = useTaskDrag((draggedId, ontoId) => desk.move(visible, draggedId, ontoId));
  // A reload or a filter may take the task away while somebody writes in it.
  const isOut = opened && !visible.some(({ id }) => id === opened.id);
  // An opened task that dropped out is put first, which keeps its row and editor in the list.
  const decided = useDecidedRows(isOut ? [opened, ...visible] : visible);
  const { shown, end } = useGrowingList(decided.rows, filter);

  // Prefers the desk's present version of the opened task, and falls back to the kept one when the
  // desk no longer has it.
  const latest = desk.tasks.find(({ id }) => id === opened?.id) ?? opened;
  const unsaved = `What you changed in the task "${latest?.title}" isn't saved.`;
  // Hooks must run on each render, so NEW_TASK fills the draft while no task is open.
  const draft = useDraft(latest ? fillForm(latest) : NEW_TASK, unsaved);
  // Drops the old draft along with the switch, so its text isn't carried into the next task.
  const open = (task: Task | null) => {
    draft.drop();
    setOpened(task);
  };
  const edit = async (task: Task) => {
    // Pressing edit on the open row again must neither ask nor discard what was typed.
    if (opened?.id === task.id) return;
    const ask = () => askQuestion(unsaved, { title: 'Edit another task?', yes: 'Discard', danger: true });
    if (!draft.isChanged || (await ask())) open(task);
  };
  const save = async ({ id }: Task) => {
    const changes = changedFields(draft.before, draft.edited);
    // Without changes it closes and sends nothing; a falsy result of the update leaves the editor
    // open. It calls close through actions, because the close of this render would still compare
    // with the task opened when the save began.
    if (Object.keys(changes).length === 0 || (await desk.update(id, changes))) actions.close(id);
  };
  // Another task may have been opened while this one was saved.
  const close = (id: string) => opened?.id === id && open(null);
  // The row is kept with the task as it was before the change, marked with the label of the new
  // status.
  const setStatus = (task: Task, status: string) =>
    desk.setStatus(task.id, status, () => decided.keep(task, codeLabel(status, TASK_STATUSES)));
  const actions = useSteady({ edit, close, setStatus });

  return (
    <>
      <ul aria-label="Tasks" className="flex flex-col gap-2">
        {shown.map((task) => (
          <TaskRow
            key={task.id}
            task={task}
            actions={actions}
            isSaving={desk.isSaving(task.id)}
            drag={drag.actions}
            dragPart={drag.partOf(task.id)}
            isMoving={desk.isMoving}
            mark={decided.markOf(task.id)}
          >
            {opened?.id === task.id && (
              <TaskEditor
                form={draft.form}
                users={desk.users}
                onChange={draft.change}
                onSave={() => save(task)}
                onClose={() => open(null)}
              />
            )}
          </TaskRow>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}
