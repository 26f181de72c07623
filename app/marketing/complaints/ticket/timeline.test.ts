/*
 * Pins down the order of `timelineOf` and the names it gives to actors.
 */
import { expect, test } from 'vitest';
import type { ComplaintComment } from '#app/marketing/complaints/records.ts';
import { timelineOf } from './timeline.ts';

test('the oldest comes first, a change of status before a comment, and strangers are the system', () => {
  // Three entries share this instant, so their order rests on the sort being stable and on status
  // changes being listed before comments.
  const at = '2027-01-01T10:00:00Z';
  const comment = (id: string, createdAt: string): ComplaintComment => ({
    id,
    createdAt,
    authorName: 'Ritu',
    visibility: 'INTERNAL',
    message: id,
  });
  // The older comment is passed second, so passing it through unsorted would fail.
  const entries = timelineOf(
    {
      comments: [comment('same time', at), comment('first', '2026-12-31T10:00:00Z')],
      statusLogs: [
        { id: 'a', createdAt: at, toStatus: 'OPEN', changedById: 'gone' },
        { id: 'b', createdAt: at, toStatus: 'ASSIGNED', changedById: 'user-1' },
      ],
    },
    [{ id: 'user-1', fullName: 'Asha Menon', role: 'ADMIN' }],
  );
  // 'gone' matches nobody in the staff list and becomes "System", while 'user-1' is found.
  expect(entries.map((entry) => (entry.kind === 'status' ? entry.actor : entry.comment.message))).toEqual([
    'first',
    'System',
    'Asha Menon',
    'same time',
  ]);
});
