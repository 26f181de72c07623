import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { readCalendars, readSizes } from './read-calendars.ts';

/** The calendars and sizes of the business. */
export function useCalendars() {
  const calendars = useServiceData('/sticker-sheet/calendars', { accept: readCalendars });
  const sizes = useServiceData('/sticker-sheet/calendar-sizes', { accept: readSizes });
  /** Gives the calendars, unless they couldn't be read. */
  const reload = async () => {
    const [loaded] = await Promise.all([calendars.reload(), sizes.reload()]);
    return loaded.isSuccess ? loaded.data : undefined;
  };
  return { calendars, sizes, reload };
}

export type Calendars = ReturnType<typeof useCalendars>;
