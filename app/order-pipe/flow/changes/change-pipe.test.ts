/*
 * Pins down how the pipe editing functions reorder, move, copy and remove own phases, and what
 * happens to the moves, hours, fields and automatic actions bound to them. Most order checks go
 * through `shape`, which turns the lanes of a stage into a short string. The shared sample pipe is
 * reused throughout, which works only because each change gives a new record. Where an id has to
 * be predictable, the tests pass 'new' in place of a generated one.
 */
import { describe, expect, test } from 'vitest';
import { buildLanes, findPhase, moveTargets } from '#app/order-pipe/records/phases.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';
import { phase, rule, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import {
  addStep,
  editField,
  moveField,
  moveStageAcross,
  moveStepAcross,
  placeStage,
  placeStep,
  removeStep,
  setMoveTarget,
  setStageHidden,
  shiftStep,
} from './change-pipe.ts';

/** The own phases in their order, those of other lanes behind a bar: "cut fold | finish gloss". */
function shape(pipe: PipeConfig, stage = 'IN_PRODUCTION'): string {
  const lanes = buildLanes(pipe, [stage]);
  // The lane of the built-in stage leaves out its key, so without steps it is an empty string and
  // the result starts with " | ".
  return lanes.map(({ key, own, steps }) => [...(own ? [key] : []), ...steps].join(' ')).join(' | ');
}

const pipe = samplePipe();

// Compares the serialised text, so a change deep inside a nested list would show as well.
test('the change leaves the given record as it is', () => {
  const before = JSON.stringify(pipe);
  addStep(pipe, 'IN_PRODUCTION', 'cut', 'New');
  moveStageAcross(pipe, 'finish', 'APPROVED');
  setMoveTarget(pipe, 'cut', 'fold', false);
  expect(JSON.stringify(pipe)).toBe(before);
});

describe('a new step', () => {
  test.each([
    ['IN_PRODUCTION', 'new cut fold | finish gloss'],
    ['cut', 'cut new fold | finish gloss'],
    ['gloss', 'cut fold | finish gloss new'],
  ])('stands behind %s', (after, expected) => {
    // Given the built-in stage itself as the anchor, the step becomes the first one; given a
    // phase, it comes right behind it.
    expect(shape(addStep(pipe, 'IN_PRODUCTION', after, 'x', 'new'))).toBe(expected);
  });

  test('is reached from everywhere in its stage, also where moves were chosen', () => {
    // An empty list is a choice too: `fold` leads nowhere, unlike `finish`, which has no entry and
    // so reaches its whole stage.
    const chosen = samplePipe({ moveTo: { cut: ['fold'], fold: [] } });
    const next = addStep(chosen, 'IN_PRODUCTION', 'gloss', ' Packing ', 'new', { approvalRole: 'ADMIN' });
    expect(next.moveTo).toEqual({
      IN_PRODUCTION: ['cut', 'fold', 'finish', 'gloss', 'new'],
      cut: ['fold', 'new'],
      fold: ['new'],
      finish: ['IN_PRODUCTION', 'cut', 'fold', 'gloss', 'new'],
      gloss: ['IN_PRODUCTION', 'cut', 'fold', 'finish', 'new'],
      new: ['IN_PRODUCTION', 'cut', 'fold', 'finish', 'gloss'],
    });
    expect(findPhase(next, 'new')).toEqual(phase('new', 'IN_PRODUCTION', { label: 'Packing', approvalRole: 'ADMIN' }));
  });
});

// The index counts the steps left once the moved one is out. For `cut` at 99 only `fold` remains,
// so the index is cut to 1 and `cut` lands behind `fold`. At 0 or below, the lane key itself is
// the anchor.
test.each([
  ['fold', 'IN_PRODUCTION', 0, 'fold cut | finish gloss'],
  ['cut', 'IN_PRODUCTION', 99, 'fold cut | finish gloss'],
  ['cut', 'finish', -3, 'fold | finish cut gloss'],
  ['gloss', 'IN_PRODUCTION', 0, 'gloss cut fold | finish'],
  // Another stage, an own stage, and what is no lane.
  ['cut', 'APPROVED', 0, 'cut fold | finish gloss'],
  ['finish', 'IN_PRODUCTION', 0, 'cut fold | finish gloss'],
  ['cut', 'fold', 0, 'cut fold | finish gloss'],
])('%s placed in %s at %i', (id, lane, index, expected) => {
  expect(shape(placeStep(pipe, id, lane, index))).toBe(expected);
});

// `toBe` asks for the same object, so an equal copy would fail. `cut` would go to place -1 and
// `fold` to place 2 of 2, while `finish` is a lane and not a step in one.
test('a step shifts within its lane, and at its end gives the very same record', () => {
  expect(shape(shiftStep(pipe, 'cut', 1))).toBe('fold cut | finish gloss');
  expect(shiftStep(pipe, 'cut', -1)).toBe(pipe);
  expect(shiftStep(pipe, 'fold', 1)).toBe(pipe);
  expect(shiftStep(pipe, 'finish', 1)).toBe(pipe);
});

test('a step that moves into another stage keeps its settings and loses its moves', () => {
  const fields = [{ id: 'f', label: 'Plate', type: 'text' as const, required: true }];
  const before = samplePipe({
    customPhases: [phase('cut', 'IN_PRODUCTION', { fields, ownerRole: 'INHOUSE' }), phase('fold', 'IN_PRODUCTION')],
    moveTo: { fold: ['cut'] },
    lateAfterHours: { cut: 12 },
    automations: [rule('r1', 'cut'), rule('r2', 'fold'), rule('r3', 'cut')],
  });
  const after = moveStepAcross(before, 'cut', 'APPROVED', 0, 'new');
  expect(findPhase(after, 'new')).toEqual({ ...before.customPhases[0], id: 'new', parent: 'APPROVED' });
  expect(findPhase(after, 'cut')).toBeUndefined();
  expect(after.lateAfterHours).toEqual({ new: 12 });
  // The rules of the old step are removed and copied to the end with their own ids, hence `r2`
  // comes first.
  expect(after.automations.map(({ id, phaseId }) => [id, phaseId])).toEqual([
    ['r2', 'fold'],
    ['r1', 'new'],
    ['r3', 'new'],
  ]);
  // `fold` loses its target and does not gain the new id, because the step now belongs to another
  // stage. APPROVED had no own phases here, so it and the step reach just each other.
  expect(after.moveTo).toEqual({ fold: [], APPROVED: ['new'], new: ['APPROVED'] });
});

describe('an own stage', () => {
  const two = samplePipe({
    customPhases: [
      ...pipe.customPhases,
      phase('pack', 'IN_PRODUCTION', { main: true }),
      phase('tape', 'IN_PRODUCTION'),
    ],
  });

  // The stage goes behind the last step of the target lane, not behind its key. In the last row
  // `gloss` belongs to the moved block itself, so nothing changes.
  test.each([
    ['pack', 'IN_PRODUCTION', 'cut fold | pack tape | finish gloss'],
    ['finish', 'pack', 'cut fold | pack tape | finish gloss'],
    ['finish', 'gloss', 'cut fold | finish gloss | pack tape'],
  ])('%s goes with its steps behind %s', (id, lane, expected) => {
    expect(shape(placeStage(two, id, lane))).toBe(expected);
  });

  test('goes before all others when its built-in stage has no steps', () => {
    // Drops the phases before `finish`, which leaves the first lane empty.
    const bare = samplePipe({ customPhases: two.customPhases.slice(3) });
    expect(shape(placeStage(bare, 'pack', 'IN_PRODUCTION'))).toBe(' | pack tape | finish gloss');
  });

  test('takes its steps along into another built-in stage, all under new ids', () => {
    const after = moveStageAcross(two, 'finish', 'PENDING_APPROVAL');
    // The sample already has one phase in PENDING_APPROVAL, and the moved ones stand behind it.
    // Their ids are generated, so labels are compared.
    const moved = after.customPhases.filter(({ parent }) => parent === 'PENDING_APPROVAL').slice(1);
    expect(moved.map(({ label, main }) => [label, main])).toEqual([
      ['Label of finish', true],
      ['Label of gloss', undefined],
    ]);
    // Five phases of the sample and two added here make 7; the move replaces two and loses none,
    // and a repeated id would lower the number.
    expect(new Set(after.customPhases.map(({ id }) => id)).size).toBe(7);
    expect(shape(after)).toBe('cut fold | pack tape');
  });

  // With `finish` gone no lane starts there, so `gloss` joins the steps before it.
  test('leaves its steps behind when it is removed', () => {
    expect(shape(removeStep(pipe, 'finish'))).toBe('cut fold gloss');
  });
});

test('a move taken away leaves the others, also where none was chosen before', () => {
  const after = setMoveTarget(pipe, 'cut', 'fold', false);
  expect(after.moveTo).toEqual({ cut: ['IN_PRODUCTION', 'finish', 'gloss'] });
  // Switching the move on again appends `fold` to the stored list, yet `moveTargets` gives the
  // same order as before.
  expect(moveTargets(setMoveTarget(after, 'cut', 'fold', true), 'cut')).toEqual(moveTargets(pipe, 'cut'));
});

test('fields change their place and kind', () => {
  const field = (id: string) => ({ id, label: id, type: 'select' as const, required: false, options: ['A'] });
  const before = samplePipe({ customPhases: [phase('cut', 'IN_PRODUCTION', { fields: ['a', 'b', 'c'].map(field) })] });
  const fieldsOf = (config: PipeConfig) => config.customPhases[0]?.fields ?? [];
  // An index past the end puts the field last: without `a` two fields remain, and 9 is cut to 2.
  expect(fieldsOf(moveField(before, 'cut', 'a', 9)).map(({ id }) => id)).toEqual(['b', 'c', 'a']);
  expect(fieldsOf(moveField(before, 'cut', 'c', 0)).map(({ id }) => id)).toEqual(['c', 'a', 'b']);
  // The choices go when the kind is no longer a select.
  expect(fieldsOf(editField(before, 'cut', 'b', { type: 'text' }))[1]).toEqual({
    id: 'b',
    label: 'b',
    type: 'text',
    required: false,
  });
});

test('a hidden stage loses its automatic actions for good', () => {
  const before = samplePipe({ automations: [rule('r1', 'DELIVERED'), rule('r2', 'cut')] });
  // Hidden twice on purpose: the stage must still be listed only once.
  const hidden = setStageHidden(setStageHidden(before, 'DELIVERED', true), 'DELIVERED', true);
  expect(hidden.removedPhases).toEqual(['DELIVERED']);
  // Showing the stage again does not bring `r1` back.
  const shown = setStageHidden(hidden, 'DELIVERED', false);
  expect([shown.removedPhases, shown.automations.map(({ id }) => id)]).toEqual([[], ['r2']]);
});
