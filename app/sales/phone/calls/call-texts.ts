import { CALL_DIRECTION_LABELS, type CallRow, type Matches } from '#app/sales/phone/records.ts';

/** Days and times are those of the device here, as in the phone's own call list. */
const day = { weekday: 'short', day: 'numeric', month: 'short' } as const;
const dayWriter = new Intl.DateTimeFormat('en-IN', day);
const dayYearWriter = new Intl.DateTimeFormat('en-IN', { ...day, year: 'numeric' });
const timeWriter = new Intl.DateTimeFormat('en-IN', { hour: 'numeric', minute: '2-digit' });

const DAY_MS = 86_400_000;

/** "Today", "Yesterday", "Tue, 8 Dec"; with the year when it is another one. */
export function dayLabel(at: number, now = Date.now()): string {
  if (Number.isNaN(at)) return 'Day not known';
  const daysAgo = Math.round((midnightOf(now) - midnightOf(at)) / DAY_MS);
  if (daysAgo === 0) return 'Today';
  if (daysAgo === 1) return 'Yesterday';
  const isThisYear = new Date(at).getFullYear() === new Date(now).getFullYear();
  return (isThisYear ? dayWriter : dayYearWriter).format(at);
}

function midnightOf(instant: number): number {
  return new Date(instant).setHours(0, 0, 0, 0);
}

export function formatCallTime(at: number): string {
  return Number.isNaN(at) ? '' : timeWriter.format(at);
}

/** "2m 05s", "45s"; nothing for a call without talk. */
export function formatDuration(seconds: number): string {
  if (!(seconds > 0)) return '';
  const minutes = Math.floor(seconds / 60);
  const rest = Math.floor(seconds % 60);
  return minutes > 0 ? `${minutes}m ${String(rest).padStart(2, '0')}s` : `${rest}s`;
}

export function callTitle(row: CallRow, matches: Matches): string {
  return row.contactName || matches.get(row.phone)?.name || row.rawNumber || 'Unknown number';
}

export function callLine({ direction, at, durationSec, agentName }: CallRow, hasAgent: boolean): string {
  const parts = [CALL_DIRECTION_LABELS[direction], formatCallTime(at), formatDuration(durationSec)];
  return [...parts, hasAgent && agentName].filter(Boolean).join(' · ');
}

/** The name in the CRM, where the phone's contacts have another one. */
export function otherName(crmName: string | undefined, contactName: string): string {
  const plain = (name: string) => name.trim().toLowerCase();
  return crmName && contactName && plain(crmName) !== plain(contactName) ? `CRM: ${crmName}` : '';
}

type DayOfCalls = {
  /** Stays the same when newer calls come: a recording that is being listened to goes on. */
  key: string;
  label: string;
  rows: CallRow[];
};

/** Calls under the heading of their day, in the order in which they come. */
export function groupByDay(rows: readonly CallRow[], now = Date.now()): DayOfCalls[] {
  const groups: DayOfCalls[] = [];
  for (const row of rows) {
    const label = dayLabel(row.at, now);
    const last = groups.at(-1);
    if (last?.label === label) last.rows.push(row);
    else {
      // Two groups can have the same day, where a phone's clock was wrong.
      const count = groups.filter((group) => group.label === label).length;
      groups.push({ key: `${label} ${count}`, label, rows: [row] });
    }
  }
  return groups;
}

const SENDING_MS = 30 * 60_000;

/** Why a call has no recording; nothing for one that has. */
export function recordingHint(row: CallRow, isInCrm: boolean, now = Date.now()): string {
  const { hasRecording, direction, durationSec, serverId, at } = row;
  if (hasRecording) return '';
  const isOutgoing = direction === 'OUTGOING';
  if (durationSec > 0 && (isOutgoing || direction === 'INCOMING')) {
    if (serverId === null && !isInCrm) return 'Not in CRM · recordings are kept only for leads and customers';
    const endedAt = at + durationSec * 1000;
    return now - endedAt <= SENDING_MS ? 'Recording on its way' : 'No recording received from the phone';
  }
  return isOutgoing ? 'Not connected · nothing to record' : 'Not answered · nothing to record';
}
