import { request } from '#app/foundation/service/request.ts';
import { type MachineReading, readReadings, type SentReading } from './records.ts';

export const READINGS = '/machine-readings';

/** The readings as they stand now, beside the page's own load, which hides all else while it runs; null when it fails. */
export async function readStoredReadings(): Promise<MachineReading[] | null> {
  const answer = await request<SentReading[]>(READINGS, { on401: 'refuse' });
  return answer.ok && Array.isArray(answer.body) ? readReadings(answer.body) : null;
}
