/*
 * Loads the tasks of one view together with the staff, and sends changes and new orders to the
 * service. Writes go through `sendChoice` with a `wasDone` check, which reloads the list and
 * compares it with what was sent. An accepted change replaces its row in the loaded list, while a
 * new order is shown before it is sent and put back if that fails. What the screen gets is sorted
 * and filtered from that one list on every render.
 */
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readPlain, readText } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { TASKS_FALLBACK_BASE_URL } from '#app/foundation/settings.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import { dropTask, numberTasks, placeTasks, sortTasks } from './order.ts';
import { matchesStatus, type StatusFilter, type Task, type TaskView } from './records.ts';
import { fillForm, type TaskForm } from './task-form.ts';
import { useTaskUsers } from './use-task-users.ts';

/** Where the tasks of a view are asked for. */
export function tasksPath(view: TaskView, status: StatusFilter): string {
  return `/tasks?${new URLSearchParams({ view, status })}`;
}

/** The tasks of a view, whom they can be given to, and everything that is done to them. */
export function useTasks(view: TaskView, status: StatusFilter, user: StoredUser | null | undefined) {
  // The path holds view and status, so another filter asks for another address.
  const list = useServiceData(tasksPath(view, status), {
    accept: asTasks,
    remember: 'until-write',
    secondAddress: TASKS_FALLBACK_BASE_URL,
  });
  const staff = useTaskUsers();
  const { run, isBusy } = useBusy();
  // Filtered here as well, because an updated task is put into the loaded list whatever its new
  // status is. One set to DONE thus vanishes at once from a filter that doesn't match DONE.
  const tasks = sortTasks(list.data ?? []).filter((task) => matchesStatus(task.status, status));

  const found = staff.data ?? [];
  // The signed-in user is put first if the staff list lacks them. Until that list has loaded they
  // are the only choice.
  const users = !user || found.some(({ id }) => id === user.id) ? found : [user, ...found];

  const reload = () => {
    list.reload();
    staff.reload();
  };

  // Resolves to true only if the service accepted the change. A failure has been shown by then, so
  // callers needn't show it again.
  const update = async (
    id: string,
    changes: Partial<TaskForm> & { status?: string },
    onAccepted?: () => void,
  ): Promise<boolean> => {
    // Tells from a fresh list whether the change is stored. A task that is still listed must hold
    // the sent values. One that is missing counts as changed only if its new status doesn't match
    // the filter; after a mere change of title, a missing task proves nothing.
    const wasDone = async () => {
      const { data, isSuccess } = await list.reload();
      const task = data?.find((other) => other.id === id);
      const hasLeft = changes.status !== undefined && !matchesStatus(changes.status, status);
      return isSuccess && (task ? holdsSent({ ...task, ...fillForm(task) }, changes) : hasLeft);
    };
    const answer = await sendChoice<Task | null>(`/tasks/${encodeURIComponent(id)}`, {
      json: changes,
      on401: 'refuse',
      wasDone,
    });
    if (answer.ok) onAccepted?.();
    const updated = answer.ok ? answer.body : null;
    // The answer is used only if it holds this very task. Accepted without one, the list is loaded
    // again instead. A failure that has no status and isn't marked as lost leaves the list as it
    // is.
    if (updated?.id === id) list.change((all) => all.map((task) => (task.id === id ? updated : task)));
    // A refusal may mean that the task is gone.
    else if (answer.ok || answer.status !== null || answer.isLost) list.reload();
    const title = list.data?.find((task) => task.id === id)?.title;
    if (!answer.ok) showFailure(inOwnWords(answer), 'Could not update task', title);
    return answer.ok;
  };

  return {
    tasks,
    users,
    /** Nobody knows yet how many there are. */
    isUnknown: list.data === undefined,
    isLoading: list.isLoading,
    isReloading: list.isReloading || staff.isReloading,
    hasFailed: list.error !== null || staff.error?.status === null,
    reload,

    update,
    /** Marks the row as busy meanwhile. `onLeave` is called before the task leaves the list, if it does. */
    setStatus: (id: string, newStatus: string, onLeave: () => void) =>
      run(id, () => update(id, { status: newStatus }, matchesStatus(newStatus, status) ? undefined : onLeave)),
    isSaving: isBusy,

    isMoving: isBusy('order'),
    // All moves share the key 'order', which `isMoving` asks for; a status change runs under the
    // id of its task.
    move: (visible: readonly Task[], droppedId: string, ontoId: string) =>
      run('order', async () => {
        // Works on all tasks of the view as well as the visible ones. Without a result nothing is
        // changed or sent.
        const taskIds = dropTask(tasks, visible, droppedId, ontoId);
        if (!taskIds) return;
        // Has to be taken before the new order is placed, as a failed save puts these numbers
        // back.
        const before = new Map(tasks.map(({ id, orderIndex }) => [id, orderIndex]));
        list.change((all) => placeTasks(all, numberTasks(taskIds)));
        // Compares only the ids that were sent, so a task added meanwhile doesn't matter: sent b,
        // a and stored b, x, a counts as done. If one of the sent tasks is gone, it doesn't.
        const wasDone = async () => {
          const { data, isSuccess } = await list.reload();
          const stored = sortTasks(data ?? []).map(({ id }) => id);
          return (
            isSuccess &&
            isSame(
              stored.filter((id) => taskIds.includes(id)),
              taskIds,
            )
          );
        };
        const answer = await sendChoice('/tasks/reorder', { json: { taskIds }, on401: 'refuse', wasDone });
        if (answer.ok) return;
        // Only the order goes back: what else has changed in the tasks meanwhile stays.
        list.change((all) => placeTasks(all, before));
        list.reload();
        const ownWords = 'Could not save task order';
        showMessage(failureText(inOwnWords(answer), ownWords, ownWords), { title: 'Task order' });
      }),
  };
}

/** These refusals are told in the screen's words, except that one is signed out. */
function inOwnWords(answer: FailedAnswer): FailedAnswer {
  return answer.status === 401 ? answer : { ...answer, message: '' };
}

/**
 * Title and due date stand after the spread so that their `readText` values replace those from
 * `readPlain`.
 */
function asTasks(body: Task[]): Task[] {
  return asList(body).map((task) => ({
    ...readPlain(task, { assignedTo: readPlain, createdBy: readPlain }),
    title: readText(task.title),
    dueDate: readText(task.dueDate),
  }));
}
