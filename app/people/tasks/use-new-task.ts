import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { request } from '#app/foundation/service/request.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { TASKS_FALLBACK_BASE_URL } from '#app/foundation/settings.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showFailure } from '#app/foundation/ui/messages/show-failure.ts';
import type { Task } from './records.ts';
import { fillForm, type TaskForm } from './task-form.ts';

/** Creates a task, also after a lost answer only once. Tells whether what stands in the form is stored. */
export function useNewTask(isBegun: boolean, reload: () => void) {
  const sendNew = useSendNew<Task, TaskForm>({
    isBegun,
    list: OWN_TASKS,
    isSent: (task, form) => holdsSent(fillForm(task), form),
  });
  return async (form: TaskForm): Promise<boolean> => {
    const { description, dueDate, ...rest } = form;
    const json = { ...rest, ...(description && { description }), ...(dueDate && { dueDate }) };
    const sent = await sendNew(form, () => request('/tasks', { json, on401: 'refuse' }));
    if (sent.ok || sent.arrived || sent.isLost) reload();
    if (sent.ok) return true;
    if (!sent.arrived) showFailure(sent, 'Could not create task', form.title);
    else showMessage(`Your first try has arrived: "${sent.arrived.title}". What you changed since then was not sent.`);
    return false;
  };
}

/** All that the signed-in user has created: the list on the screen lacks what was given to somebody else. */
const OWN_TASKS = {
  reload: () =>
    readRows<Task[], Task>('/tasks?view=created&status=ALL', asList, { secondAddress: TASKS_FALLBACK_BASE_URL }),
};
