/*
 * Checks what a drag would do at a point of the diagram, and what is said once it is dropped. One
 * layout is built for the whole file from a sample pipe with Delivered hidden, and points are
 * taken from its boxes rather than written as fixed numbers. The first table covers drops without
 * a problem and points where nothing happens, the second covers refusals, and the last test covers
 * the messages of the drop functions. The fixtures are shared, so a test must not change them.
 */
import { expect, test } from 'vitest';
import { type DragSource, dropStage, dropStep, pickMoveTarget } from '#app/order-pipe/flow/drag/drop.ts';
import { buildLanes, findPhase } from '#app/order-pipe/records/phases.ts';
import type { CustomPhase } from '#app/order-pipe/records/pipe.ts';
import { rule, sampleContext, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { findDropTarget } from './drop-target.ts';
import { layoutFlow } from './layout-flow.ts';

const config = samplePipe({
  removedPhases: ['DELIVERED'],
  automations: [rule('r', 'cut')],
  moveTo: { cut: ['fold'] },
});
/**
 * The one order in proof is what makes moving that step to another stage a refusal further down.
 */
const ctx = sampleContext({ savedStepIds: ['proof'], counts: { proof: 1 } });
const layout = layoutFlow({
  lanes: buildLanes(config, ['PENDING_APPROVAL', 'IN_PRODUCTION', 'DELIVERED']),
  removedPhases: config.removedPhases,
  hasRail: true,
  heights: new Map(),
  editing: true,
});
/**
 * A point 50 to the right of the card's left edge, at half its height and moved down by "below".
 * An id without a card gives x 50 and y 0 instead of an error, so a mistyped id shows up as a
 * missing hint.
 */
const centre = (id: string, below = 0) => {
  const box = layout.nodes.get(id);
  return { x: (box?.x ?? 0) + 50, y: (box?.y ?? 0) + (box?.h ?? 0) / 2 + below };
};
const onRail = { x: 300, y: (layout.rail?.y ?? 0) + 5 };
const step = (id: string): DragSource => ({ kind: 'step', id, label: id });
const finish: DragSource = { kind: 'stage', id: 'finish', label: 'finish' };
const action: DragSource = { kind: 'rule', id: 'r', label: 'Tell the team' };
/**
 * An empty "to" stands for a move that is still being drawn; a filled one is an existing move
 * whose end is dragged.
 */
const move = (from: string, to = ''): DragSource => ({ kind: 'arrow', from, to, label: '' });

test.each<[string, DragSource, { x: number; y: number }, object | null]>([
  [
    'a step over the first of another lane',
    step('cut'),
    centre('gloss', -1),
    { lane: 'finish', index: 0, steps: ['gloss'] },
  ],
  ['a step under it', step('cut'), centre('gloss'), { lane: 'finish', index: 1, steps: ['gloss'] }],
  ['a step on itself', step('cut'), centre('cut'), { lane: 'IN_PRODUCTION', index: 0, steps: ['fold'] }],
  ['a step too high', step('cut'), { ...centre('gloss'), y: 59 }, null],
  ['a step beside the picture', step('cut'), { x: 5000, y: 300 }, null],
  ['an own stage high above a lane', finish, { ...centre('proof'), y: -900 }, { after: 'PENDING_APPROVAL' }],
  ['an own stage on itself', finish, centre('gloss'), null],
  ['an action on another card', action, centre('gloss'), { to: 'gloss' }],
  ['an action on Cancelled', action, onRail, { to: 'CANCELLED' }],
  ['an action on its own card', action, centre('cut'), null],
  ['the end of a move on another card', move('cut', 'fold'), centre('gloss'), { to: 'gloss' }],
  ['the end of a move where it was', move('cut', 'fold'), centre('fold'), null],
])('%s', (_, source, point, place) => {
  // In this table null stands for no place. As the problem has to be null as well, a refused drop
  // can't pass for a point where nothing happens. The first two rows differ by 1 in height: just
  // above the middle of gloss gives index 0, exactly on it gives index 1.
  const hint = findDropTarget({ config, ctx, layout }, source, point);
  expect(hint?.problem ?? null).toBeNull();
  expect(hint?.place ?? null).toEqual(place);
});

test.each<[DragSource, { x: number; y: number }, string]>([
  [step('cut'), onRail, "Steps can't go into Cancelled."],
  [{ kind: 'new', label: 'New step' }, centre('DELIVERED'), 'Show Delivered again before putting steps in it.'],
  [step('proof'), centre('cut'), '1 order is in Label of proof. Move it out before moving it to another stage.'],
  [finish, centre('DELIVERED'), 'Show Delivered again first.'],
  [action, centre('DELIVERED'), 'Show Delivered again before giving it automatic actions.'],
  [move('cut'), centre('proof'), 'Moves only go between steps that count as In Production.'],
  [move('cut'), centre('fold'), 'Orders in Label of cut can already go to Label of fold.'],
])('%j is refused', (source, point, problem) => {
  expect(findDropTarget({ config, ctx, layout }, source, point)?.problem).toBe(problem);
});

test('what is said of a drop', () => {
  const cut = { id: 'cut', label: 'Cut' };
  const own = { id: 'finish', label: 'Finish' };
  expect(dropStep(config, ctx, cut, { lane: 'IN_PRODUCTION', index: 0 })).toBeNull();
  // A step of another stage stands between them in the list.
  const mixed = { ...config, customPhases: ['cut', 'proof', 'fold'].map((id) => findPhase(config, id) as CustomPhase) };
  // The index counts the lane's own steps without the dragged one. Without fold the lane holds cut
  // alone, so index 1 means after cut, where fold already is. The proof step between them in the
  // list must not turn this into a change.
  expect(dropStep(mixed, ctx, { id: 'fold', label: 'Fold' }, { lane: 'IN_PRODUCTION', index: 1 })).toBeNull();
  expect(dropStep(config, ctx, cut, { lane: 'finish', index: 0 })?.message).toBe('Cut moved. Undo puts it back.');
  expect(dropStep(config, ctx, cut, { lane: 'PENDING_APPROVAL', index: 0 })?.message).toBe(
    'Cut moved to Pending Approval with its settings. It now counts as Pending Approval.',
  );
  // Finish already counts as In Production, so this message leaves the counting out; the next drop
  // changes the stage and has to mention it.
  expect(dropStage(config, ctx, own, 'IN_PRODUCTION').message).toBe('Finish now comes after In Production.');
  expect(dropStage(config, ctx, own, 'PENDING_APPROVAL').message).toBe(
    'Finish now comes after Pending Approval and counts as Pending Approval.',
  );
  expect(pickMoveTarget(config, ctx, 'cut', 'proof')).toEqual({
    message: 'Moves only go between steps that count as the same stage. Label of cut counts as In Production.',
  });
  // Gloss stands in another lane, but its own stage counts as In Production, so the move is
  // allowed and is added behind the existing target.
  expect(pickMoveTarget(config, ctx, 'cut', 'gloss')).toMatchObject({
    config: { moveTo: { cut: ['fold', 'gloss'] } },
    message: 'Orders in Label of cut can now go to Label of gloss.',
  });
});
