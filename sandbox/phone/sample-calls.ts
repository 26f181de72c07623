import type { CallDirection, CallLogEntry, PhoneContact } from '#app/foundation/native/call-manager-plugin.ts';

const HOUR_MS = 3_600_000;

/** With leads, customers, contacts that nobody has called yet, and numbers that are in no list; the newest first. */
const CALLS: [hoursAgo: number, number: string, direction: CallDirection, durationSec: number, name?: string][] = [
  [0.3, '+91 97000 10001', 'OUTGOING', 154],
  [0.7, '+919700010002', 'MISSED', 0],
  [1.5, '98200 12345', 'INCOMING', 62, 'Sharma ji'],
  [2.5, '09811122233', 'OUTGOING', 0],
  [3, '+91 99000 00040', 'OUTGOING', 35],
  [4, '1909', 'INCOMING', 12],
  [23, '+91 98111 22233', 'REJECTED', 0],
  [26, '+91 97000 10004', 'OUTGOING', 421],
  [27, '+91 98111 22233', 'BLOCKED', 0],
  [49, '+91 98670 54321', 'INCOMING', 95],
  [75, '+91 97000 10001', 'INCOMING', 8],
];

/** A morning of calls and the days before. Within an hour it gives the same times, as a phone's log does. */
export function sampleCallLog(): CallLogEntry[] {
  const hour = Math.floor(Date.now() / HOUR_MS) * HOUR_MS;
  return CALLS.map(([hoursAgo, number, type, duration, name = '']) => ({
    number,
    type,
    name,
    duration,
    date: hour - Math.round(hoursAgo * HOUR_MS),
  }));
}

/** Some are leads or customers. */
export const sampleContacts = (): PhoneContact[] => [
  { id: '1', name: 'Aarti (sarees)', numbers: ['+91 97000 10001', '020 2567 8901'] },
  { id: '2', name: 'Amma', numbers: ['98450 11223'] },
  { id: '3', name: '', numbers: ['+91 98111 22233'] },
  { id: '4', name: 'Sharma ji', numbers: ['98200 12345'] },
  { id: '5', name: 'Courier office', numbers: [] },
];
