/*
 * Pins down how the flat list of phases becomes lanes and moves, what a save writes, and how an
 * automatic action reads as a sentence. The first two tests rest on the order of phases in
 * `samplePipe`, so a change there changes their results. The save test takes an answer through
 * `normalizePipe`, an edit and `cleanPipe`.
 */
import { expect, test } from 'vitest';
import { buildLanes, laneOf, laneTail, moveTargets } from './phases.ts';
import { cleanPipe, normalizePipe } from './pipe.ts';
import { phase, rule, samplePipe } from './sample-pipe.ts';
import { describeRule } from './vocabulary.ts';

// `finish` has `main` and opens a lane, so `gloss` behind it lands there, while `cut` and `fold`
// before it stay with the built-in stage.
test('an own stage takes the steps behind it', () => {
  const pipe = samplePipe();
  const lanes = buildLanes(pipe, ['PENDING_APPROVAL', 'IN_PRODUCTION']);
  expect(lanes.map(({ key, own, steps }) => [key, own, ...steps])).toEqual([
    ['PENDING_APPROVAL', false, 'proof'],
    ['IN_PRODUCTION', false, 'cut', 'fold'],
    ['finish', true, 'gloss'],
  ]);
  expect(['cut', 'gloss', 'finish', 'IN_PRODUCTION'].map((id) => laneOf(pipe, id))).toEqual([
    'IN_PRODUCTION',
    'finish',
    'finish',
    'IN_PRODUCTION',
  ]);
  // The tail is that of the lane, not of the whole stage: `fold`, although `gloss` comes later in
  // production. A lane without steps gives its own key.
  expect([laneTail(pipe, 'IN_PRODUCTION'), laneTail(pipe, 'APPROVED')]).toEqual(['fold', 'APPROVED']);
});

test('moves stay in the group of a stage, in its order', () => {
  // `proof` belongs to another stage and drops out. An empty list means no moves at all, while
  // `finish`, without an entry, reaches its whole group.
  const pipe = samplePipe({ moveTo: { cut: ['gloss', 'proof', 'IN_PRODUCTION'], fold: [] } });
  expect(moveTargets(pipe, 'cut')).toEqual(['IN_PRODUCTION', 'gloss']);
  expect(moveTargets(pipe, 'fold')).toEqual([]);
  expect(moveTargets(pipe, 'finish')).toEqual(['IN_PRODUCTION', 'cut', 'fold', 'gloss']);
});

test('what is saved is clean, whole, and carries what only the service knows', () => {
  const film = { id: 'f', label: ' Film ', type: 'select' as const, required: true };
  const fields = [{ ...film, options: [' Matt', 'Gloss', '', 'Gloss'] }];
  // `theme` stands for a key that `PipeConfig` doesn't know; it has to survive the round trip.
  const received = { customPhases: [phase('a', 'APPROVED', { label: ' Film ', fields })], theme: 'dark' };
  const draft = normalizePipe(received);
  draft.automations = [rule('r', 'a', { action: 'whatsapp', customerText: '  ' })];
  expect(cleanPipe(draft)).toEqual({
    theme: 'dark',
    customPhases: [
      phase('a', 'APPROVED', { label: 'Film', fields: [{ ...film, label: 'Film', options: ['Matt', 'Gloss'] }] }),
    ],
    automations: [rule('r', 'a', { action: 'whatsapp', customerText: null })],
    moveTo: {},
    lateAfterHours: {},
    removedPhases: [],
  });
  // `normalizePipe` clones what it gets, so neither the edit nor the cleaning reaches the received
  // object.
  expect(received.customPhases[0]?.label).toBe(' Film ');
});

// The odd cases have a wording too: a missing action counts as telling a team, an unknown team
// shows its key, and an unknown user becomes "someone".
test.each([
  [rule('r', 'x', { event: 'late', notify: 'ADMIN' }), 'When an order waits too long in Lamination, tell Admins'],
  [rule('r', 'x', { action: undefined }), 'When an order arrives in Lamination, tell the team that works on this step'],
  [rule('r', 'x', { notify: 'NIGHT_SHIFT' }), 'When an order arrives in Lamination, tell NIGHT_SHIFT'],
  [
    rule('r', 'x', { action: 'task', assigneeId: 'u1' }),
    'When an order arrives in Lamination, create a task for Asha Menon',
  ],
  [
    rule('r', 'x', { action: 'task', assigneeId: 'gone' }),
    'When an order arrives in Lamination, create a task for someone',
  ],
])('an automatic action in words', (automation, sentence) => {
  expect(describeRule(automation, 'Lamination', [{ id: 'u1', fullName: 'Asha Menon' }])).toBe(sentence);
});
