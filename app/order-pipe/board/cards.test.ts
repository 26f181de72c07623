/*
 * Checks the texts on the cards, the rights that `cardRights` derives and how `readBoard` treats
 * odd records. The small builders fill in just what the functions under test read and cast the
 * rest, so a test that reaches for another property must supply it.
 */
import { describe, expect, test } from 'vitest';
import type { PipeBoard, PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';
import { readBoard } from '#app/order-pipe/records/read-board.ts';
import { phase, samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { cardRights } from './card-rights.ts';
import { decisionText, lateText, shownText, timeText } from './card-texts.ts';

const HOUR = 3_600_000;
const now = Date.parse('2026-03-07T12:00:00Z');
const card = (details: Partial<PipeCard> = {}) => ({ id: 'o', enteredPhaseAt: '', ...details }) as PipeCard;
const column = (details: Partial<PipeColumn> = {}) =>
  ({ key: 'cut', isEnd: false, cards: [], ...details }) as PipeColumn;

// Whole hours are rounded down: one millisecond short of 24 hours is still 23h, and 50 hours make
// 2d. A negative age, as when the device's clock is behind, counts as under an hour.
test.each([
  [-5 * HOUR, 'here under 1h'],
  [HOUR - 1, 'here under 1h'],
  [24 * HOUR - 1, 'here 23h'],
  [50 * HOUR, 'here 2d'],
])('an order that came %i ms ago', (ago, expected) => {
  const came = card({ enteredPhaseAt: new Date(now - ago).toISOString() });
  expect(timeText(came, column(), now)).toBe(expected);
  // The day is formatted in the device's time zone, so it can differ between machines. Only its
  // shape and the month are checked.
  expect(timeText(came, column({ isEnd: true }), now)).toMatch(/^\d\d Mar$/);
});

test('what is late among the cards that were sent', () => {
  const cards = [true, false, true].map((isLate) => card({ isLate }));
  // The plus needs two things: more orders than were sent (9 against 3), and a late card in the
  // last place.
  expect(lateText(column({ cards, count: 9 }))).toBe('2+ late');
  expect(lateText(column({ cards, count: 3 }))).toBe('2 late');
  // The last card sent is on time here, so no plus appears although 9 orders stand in the column.
  expect(lateText(column({ cards: cards.slice(0, 2), count: 9 }))).toBe('1 late');
  expect(lateText(column({ cards: cards.slice(1, 2), count: 9 }))).toBeNull();
  expect(shownText(column({ cards, count: 9 }))).toBe('Showing 3 of 9 (longest waiting first)');
  expect(shownText(column({ cards, count: 9, isEnd: true }))).toBe('Showing 3 of 9 (most recent first)');
});

test.each([
  [{ kind: 'SENT_BACK', fromLabel: 'Check' }, 'Sent back from Check: '],
  [{ kind: 'SENT_BACK', fromLabel: 'Check', by: 'Asha', note: 'Torn' }, 'Sent back from Check by Asha: Torn'],
  [{ kind: 'APPROVED', fromLabel: 'Check', by: 'Asha' }, 'Approved in Check by Asha'],
])('the decision %j', (decision, expected) => {
  expect(decisionText(decision)).toBe(expected);
});

describe('what can be done with a card', () => {
  // By default nobody may move or approve anything, so each case grants just the right it names.
  // `elsewhere` is a target that belongs to none of the phases set up here.
  const board = (details: Partial<PipeBoard>): PipeBoard => ({
    columns: [],
    config: samplePipe({
      customPhases: [
        phase('cut', 'IN_PRODUCTION'),
        phase('check', 'IN_PRODUCTION', { approvalRole: 'PRODUCTION' }),
        phase('pack', 'IN_PRODUCTION'),
      ],
      moveTo: { cut: ['check'], check: ['pack', 'cut', 'elsewhere'], IN_PRODUCTION: ['cut'] },
    }),
    moves: [],
    movableFrom: [],
    isAdmin: false,
    role: 'PRODUCTION',
    ...details,
  });

  // The three lists are the moves, the approvals and the returns, in that order. `check` has an
  // approval role, so the right to move alone gives nothing there. With the right to approve,
  // `pack` comes later and is an approval, while `cut` is earlier and `elsewhere` has no place in
  // the chain, so both are returns.
  test.each<[string, Partial<PipeBoard>, [string[], string[], string[]]]>([
    ['cut', {}, [[], [], []]],
    ['cut', { movableFrom: ['cut'] }, [['check'], [], []]],
    // Unlike the editor, the card offers no moves where none are written down.
    ['pack', { movableFrom: ['pack'] }, [[], [], []]],
    ['IN_PRODUCTION', { movableFrom: ['IN_PRODUCTION'] }, [['cut'], [], []]],
    ['check', { movableFrom: ['check'] }, [[], [], []]],
    ['check', { approvableFrom: ['check'] }, [[], ['pack'], ['cut', 'elsewhere']]],
  ])('in %s with %j', (key, rights, expected) => {
    const { moveTargets, approveTargets, sendBackTargets } = cardRights(board(rights), column({ key }));
    expect([moveTargets, approveTargets, sendBackTargets]).toEqual(expected);
  });
});

test('one odd record leaves the rest of the board', () => {
  // The null column is dropped, the number 7 becomes text, the missing label and count are filled
  // in, and the answer that is an object is left out.
  const odd = {
    columns: [null, { key: 'A', cards: [{ id: 7, customerName: null, decision: [], fieldValues: { f: {} } }] }],
  };
  expect(readBoard(odd as unknown as PipeBoard)).toMatchObject({
    columns: [{ key: 'A', label: '', count: 1, cards: [{ id: '7', customerName: '', fieldValues: {} }] }],
    config: { customPhases: [], moveTo: {} },
  });
  // Without a list of columns there is no board to rescue, so reading it fails as a whole.
  expect(() => readBoard({ columns: null } as unknown as PipeBoard)).toThrow();
});
