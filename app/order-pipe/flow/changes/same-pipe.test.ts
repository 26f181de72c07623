/*
 * Checks the comparison of a stored pipe with the one that was sent, given the pipe before it.
 */
import { expect, test } from 'vitest';
import { phase, rule, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { holdsPipe } from './same-pipe.ts';

test('a pipe is stored with what the service adds, but not with what was taken out of it', () => {
  const check = { approvalRole: 'ADMIN' };
  const before = samplePipe({ customPhases: [phase('cut', 'APPROVED', check)], lateAfterHours: { cut: 4 } });
  const sent = samplePipe({ customPhases: [phase('cut', 'APPROVED')], automations: [rule('r', 'cut')] });
  // `createdAt` and `revision` are in neither the sent pipe nor the earlier one, so they pass as
  // additions.
  const stored = { ...sent, automations: [rule('r', 'cut', { createdAt: '2026-01-01' })], revision: 7 };
  expect(holdsPipe(stored, sent, before)).toBe(true);
  // Hours and approval were in `before` and not in `sent`, so their return means that the change
  // wasn't stored.
  expect(holdsPipe({ ...stored, lateAfterHours: { cut: 4 } }, sent, before)).toBe(false);
  expect(holdsPipe({ ...stored, customPhases: [phase('cut', 'APPROVED', check)] }, sent, before)).toBe(false);
});
