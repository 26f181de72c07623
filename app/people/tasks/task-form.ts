import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { GOAL_HORIZONS, TASK_PRIORITIES, type Task } from './records.ts';
import type { TaskUser } from './use-task-users.ts';

/** What is typed of a task; `dueDate` is a day or empty. */
export type TaskForm = Pick<Task, 'title' | 'priority' | 'goalHorizon'> & {
  description: string;
  assignedToId: string;
  dueDate: string;
};

export const NEW_TASK: TaskForm = {
  title: '',
  description: '',
  assignedToId: '',
  priority: 'NORMAL',
  goalHorizon: 'WEEKLY',
  dueDate: '',
};

export function fillForm(task: Task): TaskForm {
  const { title, priority, goalHorizon } = task;
  return {
    title,
    description: task.description ?? '',
    assignedToId: task.assignedTo?.id ?? '',
    priority,
    goalHorizon,
    dueDate: task.dueDate?.slice(0, 10) ?? '',
  };
}

/** What was changed, as it is sent: what others change in the task meanwhile stays. */
export function changedFields(before: TaskForm, edited: TaskForm): Partial<TaskForm> {
  const changed = Object.entries(edited).filter(([name, value]) => value !== before[name as keyof TaskForm]);
  return Object.fromEntries(changed.map(([name, value]) => [name, value.trim()]));
}

/** Says so when the title is missing. */
export function hasTitle({ title }: TaskForm): boolean {
  if (title.trim()) return true;
  showMessage('Task title is required');
  return false;
}

/** The least pressing first. */
export const PRIORITY_CHOICES = Object.entries(TASK_PRIORITIES).map(toChoice).reverse();
export const GOAL_CHOICES = Object.entries(GOAL_HORIZONS).map(toChoice);

function toChoice([value, { label, caption }]: [string, { label: string; caption: string }]) {
  return { value, label: `${label} - ${caption}` };
}

export function userChoices(users: readonly TaskUser[]) {
  return users.map(({ id, fullName, role }) => ({
    value: id,
    label: `${fullName} (${String(role).replaceAll('_', ' ')})`,
  }));
}
