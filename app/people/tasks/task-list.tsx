import { useState } from 'react';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { useGrowingList } from '#app/foundation/ui/use-growing-list.ts';
import type { Task } from './records.ts';
import { TaskEditor } from './task-editor.tsx';
import { fillForm, type TaskForm } from './task-form.ts';
import { TaskRow } from './task-row.tsx';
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
  const [edited, setEdited] = useState<{ task: Task; form: TaskForm } | null>(null);
  const drag = useTaskDrag(desk.isMoving, (draggedId, ontoId) => desk.move(visible, draggedId, ontoId));
  // A reload or a filter may take the task away while somebody writes in it.
  const isOut = edited && !visible.some(({ id }) => id === edited.task.id);
  const { shown, end } = useGrowingList(isOut ? [edited.task, ...visible] : visible, filter);

  const edit = async (task: Task) => {
    if (edited?.task.id === task.id) return;
    const isChanged = edited && JSON.stringify(edited.form) !== JSON.stringify(fillForm(edited.task));
    const question = `What you changed in "${edited?.task.title}" isn't saved.`;
    const yes = 'Discard';
    if (isChanged && !(await askQuestion(question, { title: 'Edit another task?', yes, danger: true }))) return;
    setEdited({ task, form: fillForm(task) });
  };

  return (
    <>
      <ul aria-label="Tasks" className="flex flex-col gap-2">
        {shown.map((task) => (
          <TaskRow
            key={task.id}
            task={task}
            drag={drag}
            isSaving={desk.isSaving(task.id)}
            onStatus={(status) => desk.setStatus(task.id, status)}
            onEdit={() => edit(task)}
          >
            {edited?.task.id === task.id && (
              <TaskEditor
                form={edited.form}
                users={desk.users}
                onChange={(form) => setEdited({ task: edited.task, form })}
                onSave={(form) => desk.update(task.id, form)}
                onClose={() => setEdited((latest) => (latest?.task.id === task.id ? null : latest))}
              />
            )}
          </TaskRow>
        ))}
      </ul>
      <div ref={end} />
    </>
  );
}
