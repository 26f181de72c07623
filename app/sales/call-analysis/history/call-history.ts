/*
 * Turns a history filter into the service path, and saved calls into display times and spreadsheet
 * rows. The path also serves the history page as the filter's identity: two filters with the same
 * path ask for the same calls.
 */
import type { CsvValue } from '#app/foundation/text/csv.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';
import type { SavedCall } from '../records.ts';

/** Which saved calls are listed; an empty text leaves its part open. */
export type HistoryFilter = { agentName: string; from: string; to: string; grade: string };

export const NO_FILTER: HistoryFilter = { agentName: '', from: '', to: '', grade: '' };

export function historyPath(filter: HistoryFilter): string {
  // Empty values are dropped, so a filter with just grade 'A' asks with grade=A alone.
  const query = new URLSearchParams(Object.entries(filter).filter(([, value]) => value));
  return withQuery('/call-analysis', query);
}

export function callTime({ createdAt }: SavedCall): string {
  return formatDate(createdAt, 'day month year time', 'device');
}

/** The table for a spreadsheet. */
export function historyRows(calls: readonly SavedCall[]): CsvValue[][] {
  // Headings and values are matched by position alone, so a new column must go into both lists at
  // the same place.
  return [
    ['Date', 'Agent', 'Customer', 'Call Type', 'Duration', 'Score', 'Grade', 'Transcript'],
    ...calls.map((call) => [
      callTime(call),
      call.agentName,
      call.customerName,
      call.callType,
      call.duration,
      call.overallScore,
      call.grade,
      call.hasRealTranscript ? 'Real audio' : 'Simulated',
    ]),
  ];
}
