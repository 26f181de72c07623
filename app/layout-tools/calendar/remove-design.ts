import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { designPath } from './designs.ts';

/** Takes a design from the service. Gives what went wrong, or an empty text. */
export async function removeDesign(calendarId: string, slot: string, reload: () => unknown): Promise<string> {
  const answer = await request(designPath(calendarId, slot), { method: 'DELETE' });
  if (answer.ok || answer.isLost) await reload();
  return answer.ok ? '' : writeFailureText(answer);
}
