/*
 * Checks the texts that `flowCardInfo` and `flowCardName` derive for a card, against one pipe that
 * gathers the edge cases. The tests only read that pipe, so they can share it.
 */
import { expect, test } from 'vitest';
import { phase, rule, sampleContext, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { flowCardInfo, flowCardName } from './flow-card-info.ts';

const people = [{ id: 'u1', fullName: 'Asha Menon' }];
const field = { id: 'f', label: 'Plate', type: 'text' as const, required: true };
/**
 * The same field twice gives "2 to fill in", as entries are counted, not distinct ids. The 12.5
 * hours of `cut` give no warning because only whole numbers do.
 */
const pipe = samplePipe({
  customPhases: [
    phase('finish', 'IN_PRODUCTION', {
      main: true,
      ownerRole: 'DISPATCH',
      approvalRole: 'ACCOUNTS',
      fields: [field, field],
    }),
    phase('cut', 'IN_PRODUCTION'),
  ],
  lateAfterHours: { PENDING_APPROVAL: 48, DELIVERED: 48, cut: 12.5 },
  removedPhases: ['CANCELLED'],
  automations: [
    rule('a', 'cut', { action: 'task', assigneeId: 'gone' }),
    rule('b', 'cut', { action: 'task', assigneeId: 'u1', event: 'late' }),
    rule('c', 'cut', { enabled: false }),
    rule('d', 'cut', { notify: 'ADMIN' }),
    rule('e', 'finish', {}),
  ],
});
const ctx = sampleContext({ counts: { cut: 1, CANCELLED: 3 } });
const info = (id: string) => flowCardInfo(pipe, ctx, id, people);

// Both built-in stages have 48 hours set, yet only PENDING_APPROVAL warns: for DELIVERED it is
// `canWarnLate` that refuses.
test.each([
  ['PENDING_APPROVAL', ['Accounts', 'Warns after 48 h'], null],
  ['DELIVERED', ['Dispatch and Inhouse'], null],
  ['finish', ['Counts as In Production', 'Done by Dispatch', '2 to fill in'], 'Accounts'],
  ['cut', ['Done by Production and Inhouse'], null],
])('what the card of %s tells', (id, facts, approval) => {
  expect(info(id)).toMatchObject({ facts, approval });
});

// Rule `a` names an unknown user and falls back to "someone", `b` reads as late although its
// action is a task, and `c` is off.
test('the actions that are on', () => {
  expect(info('cut').chips.map(({ text }) => text)).toEqual(['Task for someone', 'Late alert', 'Tell Admins']);
  expect(info('finish').chips.map(({ text }) => text)).toEqual(['Tell the team']);
});

test.each([
  ['cut', true, 'Label of cut, your step, 1 order. Press Enter to change it. Alt with the up or down arrow moves it.'],
  ['finish', true, 'Label of finish, your own stage, 0 orders. Press Enter to change it.'],
  ['CANCELLED', false, 'Cancelled, built-in stage, hidden from the board. Press Enter for details.'],
])('the name of %s for a screen reader', (id, editing, name) => {
  expect(flowCardName(info(id), editing)).toBe(name);
});
