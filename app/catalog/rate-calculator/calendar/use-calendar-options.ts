/*
 * Loads the sizes, pages and tinning choices of the calendar form and brings each answer into one
 * shape before the form sees it.
 */
import type { CalendarOptions } from '#app/catalog/rate-calculator/records.ts';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';

/** The choices of the calendar form. A failed reload keeps the last ones. */
export function useCalendarOptions() {
  const load = useServiceData('/rate-calculator/calendar/options', { accept: readOptions, on401: 'refuse' });
  // An old error is hidden while a reload runs. An error with a cause is treated as having no HTTP
  // status, so it gets the text that asks for a refresh.
  return {
    options: load.data ?? null,
    error: load.isReloading || !load.error ? null : whyNotLoaded(load.error.cause ? null : load.error.status),
    reload: () => void load.reload(),
  };
}

function readOptions({ sizes, pages, tinning }: CalendarOptions): CalendarOptions {
  return {
    sizes: asList(sizes).map((size) => readPlain(size, { papers: readPlainList })),
    pages: asPlainList(pages),
    tinning: asPlainList(tinning),
  };
}

function whyNotLoaded(status: number | null): string {
  return status === null
    ? 'Unable to load calendar options. Please refresh.'
    : `Failed to load calendar options (HTTP ${status}).`;
}
