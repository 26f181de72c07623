import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { designPath } from './designs.ts';
import { findAsset } from './records.ts';
import type { Calendars } from './use-calendars.ts';

/** Takes a design from the service. Gives what went wrong, or an empty text. The lists are to be read anew then. */
export async function removeDesign(calendarId: string, slot: string, reload: Calendars['reload']): Promise<string> {
  const answer = await request(designPath(calendarId, slot), {
    method: 'DELETE',
    wasDone: async () => {
      const calendars = await reload();
      const calendar = calendars?.find(({ id }) => id === calendarId);
      return calendars !== undefined && !findAsset(calendar, slot);
    },
  });
  return answer.ok ? '' : writeFailureText(answer);
}
