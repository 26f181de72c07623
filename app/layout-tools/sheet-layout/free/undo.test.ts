/*
 * Checks the undo history with plain numbers as its states, so each state names its own step.
 */
import { expect, test } from 'vitest';
import { amend, commit, redo, undo, undoable } from './undo.ts';

test('twenty steps can be undone, and redone until something else is changed', () => {
  let history = undoable(0);
  // Leaves 21 as the present with 1 to 20 behind it; 0 has dropped out. The last five undos
  // therefore change nothing.
  for (let step = 1; step <= 21; step++) history = commit(history, step);
  for (let step = 1; step <= 25; step++) history = undo(history);
  expect(history.now).toBe(1);
  history = redo(redo(history));
  expect(history.now).toBe(3);
  history = commit(history, 100);
  expect(redo(history).now).toBe(100);
  expect(undo(history).now).toBe(3);
});

test('one drag of thirty moves is one step', () => {
  let history = commit(undoable(0), 1);
  for (let move = 2; move <= 30; move++) history = amend(history, move);
  expect(undo(history).now).toBe(0);
  expect(redo(undo(history)).now).toBe(30);
});
