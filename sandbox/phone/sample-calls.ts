import type { CallDirection, CallLogEntry, PhoneContact } from '#app/foundation/native/call-manager-plugin.ts';
import { instant } from '#sandbox/sample-times.ts';

/** With leads, customers, contacts that nobody has called yet, and numbers that are in no list; the newest first. */
const CALLS: [
  daysAgo: number,
  hour: number,
  number: string,
  direction: CallDirection,
  durationSec: number,
  name?: string,
][] = [
  [0, 11.7, '+91 97000 10001', 'OUTGOING', 154],
  [0, 11.3, '+919700010002', 'MISSED', 0],
  [0, 10.5, '98200 12345', 'INCOMING', 62, 'Sharma ji'],
  [0, 9.7, '09811122233', 'OUTGOING', 0],
  [0, 9.2, '+91 99000 00040', 'OUTGOING', 35],
  [0, 9, '1909', 'INCOMING', 12],
  [1, 17, '+91 98111 22233', 'REJECTED', 0],
  [2, 16, '+91 97000 10004', 'OUTGOING', 421],
  [2, 15.5, '+91 98111 22233', 'BLOCKED', 0],
  [2, 11, '+91 98670 54321', 'INCOMING', 95],
  [3, 12, '+91 97000 10001', 'INCOMING', 8],
];

/** A morning of calls and the days before. Another phone's calls may all be somewhat later. */
export function sampleCallLog(laterMinutes = 0): CallLogEntry[] {
  return CALLS.map(([daysAgo, hour, number, type, duration, name = '']) => ({
    number,
    type,
    name,
    duration,
    date: Date.parse(instant(daysAgo, hour + laterMinutes / 60)),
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
