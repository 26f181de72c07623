/*
 * Runs the edit history with a made-up clock, so that merging, undo, redo and the limit on its
 * length can be tested without waiting. Each change hides a stage with a numbered name, which
 * makes `removedPhases` a record of the changes that a draft contains.
 */
import { expect, test } from 'vitest';
import { samplePipe } from '#app/order-pipe/records/sample-pipe.ts';
import { setStageHidden } from './change-pipe.ts';
import { beginHistory, changeDraft, type DraftHistory, redoChange, undoChange } from './draft-history.ts';

const original = samplePipe();
/** A change after each of these waits, which leaves its number in the pipe. */
const changeAfter = (waits: number[], history = beginHistory(original)): DraftHistory => {
  // Must be far above the merge time: a fresh history has `changedAt` 0, and only a large first
  // time makes the first change a step of its own.
  let now = 1_000_000;
  return waits.reduce((latest, wait, index) => {
    now += wait;
    return changeDraft(latest, setStageHidden(latest.draft, `change ${index}`, true), now);
  }, history);
};
const repeat = (times: number, step: (history: DraftHistory) => DraftHistory, history: DraftHistory) =>
  Array.from({ length: times }).reduce<DraftHistory>(step, history);

test('quick changes are one step back', () => {
  // The changes at 0, 300 and 600 ms merge; the last comes 900 ms later, beyond the 700 that
  // merge.
  const changed = changeAfter([0, 300, 300, 900]);
  expect(undoChange(changed).draft.removedPhases).toEqual(['change 0', 'change 1', 'change 2']);
  const back = repeat(2, undoChange, changed);
  expect(JSON.stringify(back.draft)).toBe(JSON.stringify(original));
  expect(repeat(2, redoChange, back).draft).toEqual(changed.draft);
});

test('a change right after an undo is a step of its own, and ends the way forth', () => {
  const undone = undoChange(changeAfter([0, 900]));
  const changed = changeDraft(undone, original, 1_000_901);
  expect(changed.redo).toEqual([]);
  expect(undoChange(changed).draft).toEqual(undone.draft);
});

test('the way back is a hundred steps long', () => {
  // Of 150 undos only 100 find an entry and the other 50 change nothing, so the first 50 changes
  // remain.
  const back = repeat(150, undoChange, changeAfter(Array(150).fill(1000)));
  expect(back.draft.removedPhases).toHaveLength(50);
});
