/*
 * Collects a new task in local state and sends it through useNewTask. What is typed stays apart
 * from the form that is shown and sent, which adds a default assignee. After a successful creation
 * the typed text is reset and the phone panel closes.
 */
import { Plus, X } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Form } from '#app/foundation/ui/form.tsx';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { AssigneeBox, DetailsBox, DueDateBox, GoalBox, PriorityBox, TitleBox } from './task-boxes.tsx';
import { hasTitle, NEW_TASK, type TaskForm } from './task-form.ts';
import { useNewTask } from './use-new-task.ts';
import type { TaskUser } from './use-task-users.ts';

type NewTaskProps = {
  users: TaskUser[];
  /** Who gets the task unless somebody else is chosen. */
  ownId: string;
  onCreated: () => void;
};

/** The panel for a new task. Phones keep it behind a button, with what was typed. */
export function NewTask({ users, ownId, onCreated }: NewTaskProps) {
  const [typed, setTyped] = useState(NEW_TASK);
  const [isOpen, setIsOpen] = useState(false);
  // An empty assignee falls back to ownId, then to the first user, then to empty. It needs ||
  // because the unset value is an empty string, which ?? would keep.
  const form = { ...typed, assignedToId: typed.assignedToId || ownId || users[0]?.id || '' };
  // Compares what was typed and not the filled form, or the default assignee alone would count as
  // a begun task.
  const isBegun = isChanged(NEW_TASK, typed);
  useLeaveGuard(isBegun, "The new task hasn't been created yet.");
  const createTask = useNewTask(isBegun, onCreated);
  // Merges into the latest state, so two changes before the next render don't overwrite each
  // other.
  const onChange = (change: Partial<TaskForm>) => setTyped((latest) => ({ ...latest, ...change }));
  // Hides the captions visually on wide screens. AssigneeBox doesn't pass the class on, so its
  // caption stays visible.
  const box = { form, onChange, className: 'desk:[&>label]:sr-only' };
  const Glyph = isOpen ? X : Plus;

  const create = async () => {
    // Without a title nothing is sent. When createTask gives a falsy result, the text and the open
    // panel stay for another try.
    if (!hasTitle(form) || !(await createTask(form))) return;
    setTyped(NEW_TASK);
    setIsOpen(false);
  };

  return (
    <>
      <Button tone="primary" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)} className="desk:hidden">
        <Glyph className="size-4" aria-hidden />
        {isOpen ? 'Close new task' : 'New task'}
      </Button>
      <Form
        onSubmit={create}
        className={classNames(
          'flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3',
          !isOpen && 'phone:hidden',
        )}
      >
        <h2 className="font-semibold text-base">New task</h2>
        <TitleBox {...box} placeholder="Task title" />
        <DetailsBox {...box} rows={3} placeholder="Details, role, outcome, or weekly goal" />
        <AssigneeBox {...box} users={users} hint="Defaults to the user currently using ERP." />
        <PriorityBox {...box} />
        <GoalBox {...box} />
        <DueDateBox {...box} />
        <Button type="submit" tone="primary">
          Create task
        </Button>
      </Form>
    </>
  );
}
