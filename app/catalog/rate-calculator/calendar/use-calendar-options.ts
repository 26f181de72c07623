import type { CalendarOptions } from '#app/catalog/rate-calculator/records.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** The choices of the calendar form. A failed reload keeps the last ones. */
export function useCalendarOptions() {
  const load = useServiceData<CalendarOptions>('/rate-calculator/calendar/options', { on401: 'refuse' });
  return {
    options: load.data ?? null,
    error: load.isReloading || !load.error ? null : failureText(load.error.cause ? null : load.error.status),
    reload: () => void load.reload(),
  };
}

function failureText(status: number | null): string {
  return status === null
    ? 'Unable to load calendar options. Please refresh.'
    : `Failed to load calendar options (HTTP ${status}).`;
}
