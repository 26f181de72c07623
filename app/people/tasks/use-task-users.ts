import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { TASKS_FALLBACK_BASE_URL } from '#app/foundation/settings.ts';

/** A login account of the staff. */
export type TaskUser = { id: string; fullName: string; email: string; role: string };

/** The staff that a task can be given to, and that the other screens about people choose from. */
export function useTaskUsers({ enabled = true } = {}) {
  return useServiceData('/tasks/users', {
    enabled,
    accept: asPlainList<TaskUser>,
    on401: 'refuse',
    secondAddress: TASKS_FALLBACK_BASE_URL,
  });
}
