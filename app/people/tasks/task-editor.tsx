/*
 * Lays out the shared task boxes as a form with Cancel and Save. The draft belongs to the caller:
 * changes go up through onChange, and onSave takes no argument because the caller already has the
 * text.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { AssigneeBox, DetailsBox, DueDateBox, GoalBox, PriorityBox, TitleBox } from './task-boxes.tsx';
import { hasTitle, type TaskForm } from './task-form.ts';
import type { TaskUser } from './use-task-users.ts';

type TaskEditorProps = {
  form: TaskForm;
  onChange: (change: Partial<TaskForm>) => void;
  users: TaskUser[];
  /**
   * Runs after the title check has passed. Closing after a save is up to the caller, as this form
   * calls onClose from Cancel alone.
   */
  onSave: () => Promise<unknown>;
  onClose: () => void;
};

/** The boxes of one task, in its row. */
export function TaskEditor({ form, onChange, users, onSave, onClose }: TaskEditorProps) {
  const box = { form, onChange };
  // With a blank title hasTitle shows its message and the submit ends with false, without a call
  // of onSave. Otherwise the promise of onSave is returned to Form.
  return (
    <Form
      onSubmit={async () => hasTitle(form) && onSave()}
      className="mt-3 grid gap-3 border-slate-100 border-t pt-3 xl:grid-cols-2"
    >
      <TitleBox {...box} placeholder="Task subject" />
      <PriorityBox {...box} />
      <DetailsBox {...box} className="xl:col-span-2" rows={2} placeholder="Task details" />
      <AssigneeBox {...box} users={users} />
      <GoalBox {...box} />
      <DueDateBox {...box} />
      <div className="flex items-end justify-end gap-2">
        <Button onClick={onClose}>Cancel</Button>
        <Button type="submit" tone="primary">
          Save
        </Button>
      </div>
    </Form>
  );
}
