/*
 * Pins down the sentences that people read when an edit is refused or a pipe can't be saved. The
 * first half calls the single checks directly, with small pipes built to sit right at a limit or
 * just past it. The second half lays changes over the sample pipe and context, runs the whole
 * validation and compares the issues in their exact order. The sample pipe itself gives no issues,
 * so what a row reports comes from that row's changes.
 */
import { describe, expect, test } from 'vitest';
import type { PhaseField, PipeConfig, PipeContext } from '#app/order-pipe/records/pipe.ts';
import { phase, rule, sampleContext, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { checkCanAdd, checkCanHide, checkMoveIn, checkStepName, removalBlock } from './checks.ts';
import { validatePipe } from './validate-pipe.ts';

/**
 * Ids are built from the parent and an index, so calls for different parents can be joined in one
 * pipe without duplicate ids.
 */
const many = (count: number, parent: string) =>
  Array.from({ length: count }, (_, index) => phase(`${parent}-${index}`, parent));

const ctx = sampleContext();

test.each([
  ['  ', 'Give the step a name.'],
  ['x'.repeat(41), 'Keep the name to 40 characters or fewer.'],
  [` ${'x'.repeat(40)} `, null],
  ['Two\nlines', "The name can't contain line breaks."],
  [' in production ', '"in production" is already used. Pick a different name.'],
  ['label of FOLD', '"label of FOLD" is already used. Pick a different name.'],
  ['Label of cut', null],
])('the name %j', (name, expected) => {
  // The name is checked as that of the step `cut`, which is why "Label of cut" is free while
  // "label of FOLD" clashes in spite of its capitals.
  expect(checkStepName(samplePipe(), ctx, name, 'cut')).toBe(expected);
});

describe('room for steps', () => {
  // Approved is exactly at its limit and Delivered is hidden, while the pipe as a whole has room:
  // 10 of 40 steps.
  const full = samplePipe({ customPhases: many(10, 'APPROVED'), removedPhases: ['DELIVERED'] });
  // Four groups of ten reach the limit of 40 for the whole pipe, so even an empty stage must
  // refuse a step.
  const whole = samplePipe({ customPhases: ['A', 'B', 'C', 'D'].flatMap((key) => many(10, key)) });

  test.each([
    [full, 'CANCELLED', "Steps can't be added after Cancelled."],
    [full, 'DELIVERED', 'Show this stage again before adding steps to it.'],
    [full, 'APPROVED', 'A stage can hold at most 10 of your own steps.'],
    [full, 'IN_PRODUCTION', null],
    [whole, 'IN_PRODUCTION', 'A pipe can have at most 40 of your own steps.'],
  ])('%#', (pipe, stage, expected) => {
    expect(checkCanAdd(pipe, stage)).toBe(expected);
  });

  test('for what moves in', () => {
    // Nine steps in Approved leave room for one: moving `cut` in makes 10, moving `finish` and
    // `gloss` in would make 11.
    const almost = samplePipe({ customPhases: [...many(9, 'APPROVED'), ...samplePipe().customPhases] });
    expect(checkMoveIn(almost, ctx, ['cut'], 'APPROVED')).toBeNull();
    expect(checkMoveIn(almost, ctx, ['finish', 'gloss'], 'APPROVED')).toBe(
      'Approved would have more than 10 of your own steps.',
    );
    // `gloss` is saved and has orders, so it blocks the move even though `finish`, which comes
    // first in the list, does not. `fold` has orders counted but isn't among the saved steps.
    const busy = sampleContext({ savedStepIds: ['cut', 'gloss'], counts: { gloss: 2, fold: 5 } });
    expect(checkMoveIn(samplePipe(), busy, ['finish', 'gloss'], 'APPROVED')).toBe(
      '2 orders are in Label of gloss. Move them out before moving it to another stage.',
    );
    // Added since the last save, so no order can be in it.
    expect(checkMoveIn(samplePipe(), busy, ['fold'], 'APPROVED')).toBeNull();
    // The target stage is judged before the phases that move, so the refusal speaks of Cancelled.
    expect(checkMoveIn(samplePipe(), busy, ['fold'], 'CANCELLED')).toBe("Steps can't go into Cancelled.");
  });
});

test.each([
  ['IN_PRODUCTION', {}, "This stage can't be hidden."],
  ['APPROVED', { customPhases: many(1, 'APPROVED') }, 'Remove the steps inside this stage first.'],
  ['DELIVERED', { removedPhases: ['CANCELLED'] }, 'Delivered or Cancelled must stay on the board.'],
  ['CANCELLED', {}, null],
  ['PENDING_DISPATCH_APPROVAL', {}, '1 order is waiting for Accounts here. Approve or reject it first.'],
] satisfies [string, Partial<PipeConfig>, string | null][])('hiding %s', (stage, details, expected) => {
  // The one waiting order is there for every row, yet it stops only the hiding of the stage in
  // which it waits.
  expect(checkCanHide(samplePipe(details), sampleContext({ counts: { PENDING_DISPATCH_APPROVAL: 1 } }), stage)).toBe(
    expected,
  );
});

test('a step with orders in it stays', () => {
  // Each step misses something different: `cut` is saved and has an order, `fold` is saved but
  // empty, and `gloss` has an order but isn't saved.
  const busy = sampleContext({ savedStepIds: ['cut', 'fold'], counts: { cut: 1, gloss: 1 } });
  expect(removalBlock(busy, 'cut')).toBe('1 order is in this step. Move it out first.');
  expect([removalBlock(busy, 'fold'), removalBlock(busy, 'gloss')]).toEqual([null, null]);
});

describe('what keeps a pipe from being saved', () => {
  // The details are spread last, so a row can replace any default; two fields without a label of
  // their own would clash as "Size".
  const field = (details: Partial<PhaseField>): PhaseField => ({
    id: details.id ?? 'f',
    label: 'Size',
    type: 'text',
    required: false,
    ...details,
  });
  const withFields = (...fields: PhaseField[]) => ({ customPhases: [phase('cut', 'IN_PRODUCTION', { fields })] });
  // The rule is always `r` on the step `cut`, so its issues are expected under `cut` with the rule
  // id `r`.
  const withRule = (details: object, more: Partial<PipeConfig> = {}) => ({
    ...more,
    automations: [rule('r', 'cut', details)],
  });

  test('nothing at first', () => {
    // The baseline for the table below: if the sample had an issue of its own, it would turn up in
    // the other rows as well.
    expect(validatePipe(samplePipe(), ctx)).toEqual([]);
  });

  // A row holds a title, changes to the pipe, changes to the context and the expected issues. In
  // the first, 11 and 30 steps make 41, which breaks the total limit and that of both stages. In
  // the row of late hours, 2000 is still within the limit and 12.5 isn't whole; -1 and 0 go
  // unreported because those ids can't be late at all. In the last row `empty` is gone too, but
  // has no orders and so gives no issue.
  test.each<[string, Partial<PipeConfig>, Partial<PipeContext>, (string | null | undefined)[][]]>([
    [
      'too many steps, and in one stage',
      { customPhases: [...many(11, 'APPROVED'), ...many(30, 'IN_PRODUCTION')] },
      {},
      [
        [null, 'A pipe can have at most 40 of your own steps.'],
        ['APPROVED', '"Approved" holds more than 10 of your own steps.'],
        ['IN_PRODUCTION', '"In Production" holds more than 10 of your own steps.'],
      ],
    ],
    [
      'a stage that takes none, and a team that is none',
      { customPhases: [phase('a', 'CANCELLED', { ownerRole: 'ADMIN' })] },
      {},
      [
        ['a', "This step is in a stage that can't hold steps."],
        ['a', 'Pick who works on this step.'],
      ],
    ],
    [
      'an approval without a way on',
      { customPhases: [phase('a', 'APPROVED'), phase('b', 'APPROVED', { approvalRole: 'ADMIN' })] },
      {},
      [
        [
          'b',
          'This needs approval, so add a step after it in Approved for approved orders to move to, or turn approval off.',
        ],
      ],
    ],
    [
      'fields that repeat, and a choice of nothing',
      withFields(field({ id: 'a' }), field({ id: 'b', label: ' size ', type: 'select', options: [' '] })),
      {},
      [
        ['cut', 'b', '"size" is listed twice.'],
        ['cut', 'b', 'Add at least one choice.'],
      ],
    ],
    [
      'hidden stages',
      { removedPhases: ['DELIVERED', 'IN_PRODUCTION', 'CANCELLED'], customPhases: many(1, 'DELIVERED') },
      {},
      [
        ['DELIVERED', 'Remove the steps inside this stage before hiding it.'],
        ['IN_PRODUCTION', "This stage can't be hidden."],
        [null, 'Delivered or Cancelled must stay on the board.'],
      ],
    ],
    [
      'late hours, but not those that mean nothing',
      { lateAfterHours: { cut: 12.5, fold: 2000, DELIVERED: -1, gone: 0 } },
      {},
      [['cut', 'Use a whole number of hours from 1 to 2000.']],
    ],
    [
      'an action without its step',
      { automations: [rule('r', 'gone')] },
      {},
      [[null, 'r', "An automatic action points at a step that's no longer on the board. Delete it."]],
    ],
    [
      'a late action on a stage where nothing can be late',
      { automations: [rule('r', 'DELIVERED', { event: 'late' })], lateAfterHours: { DELIVERED: 5 } },
      {},
      [['DELIVERED', 'r', 'Set the warning time above first.']],
    ],
    [
      'a task for somebody who has left',
      withRule({ action: 'task', assigneeId: 'u9', dueHours: 800 }),
      { activeUserIds: ['u1'] },
      [
        ['cut', 'r', 'That person is no longer active. Pick someone else.'],
        ['cut', 'r', 'Use a whole number of hours from 1 to 720.'],
      ],
    ],
    ['a task while nobody is known yet', withRule({ action: 'task', assigneeId: 'u9' }), {}, []],
    [
      'a message of two lines, or to nobody',
      {
        automations: [rule('r', 'cut', { action: 'whatsapp', customerText: 'a\nb' }), rule('s', 'cut', { notify: '' })],
      },
      {},
      [
        ['cut', 'r', 'Keep the message to 60 characters on one line.'],
        ['cut', 's', 'Pick a team to tell.'],
      ],
    ],
    [
      'a removed step that orders have come into',
      {},
      { savedStepIds: ['gone', 'empty'], counts: { gone: 2 } },
      [[null, 'A removed step still has 2 orders in it. Undo the removal or move them out first.']],
    ],
  ])('%s', (_, details, context, expected) => {
    // The changes replace whole properties of the sample, so a row that sets `customPhases` has
    // none of the sample's steps unless it lists them.
    const issues = validatePipe(samplePipe(details), sampleContext(context));
    // Only undefined parts are dropped. A null step id stays, which tells an issue of the whole
    // pipe from one of a phase.
    expect(
      issues.map(({ stepId, fieldId, ruleId, message }) =>
        [stepId, fieldId ?? ruleId, message].filter((part) => part !== undefined),
      ),
    ).toEqual(expected);
  });
});
