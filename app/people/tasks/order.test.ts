/*
 * Checks the sorting of tasks and the whole way of a drop: the new order of ids, their numbering,
 * and the sorting that must give the same order back.
 */
import { expect, test } from 'vitest';
import { dropTask, numberTasks, placeTasks, sortTasks } from './order.ts';
import type { Task } from './records.ts';

/**
 * Carries just the fields that sorting and placing read, hence the cast.
 */
const task = (id: string, orderIndex: number, createdAt = '2027-01-01T05:00:00Z') =>
  ({ id, orderIndex, createdAt }) as Task;
const FOUR = [task('1', 10), task('2', 20), task('3', 30), task('4', 40)];
const ids = (tasks: readonly Task[]) => tasks.map(({ id }) => id).join('');

test('tasks of one place stand with the newer first', () => {
  const sorted = sortTasks([task('old', 5), task('new', 5, '2027-01-02T05:00:00Z'), task('first', 1)]);
  expect(sorted.map(({ id }) => id)).toEqual(['first', 'new', 'old']);
});

// In the third case the slots of 1, 3 and 4 are refilled with 4, 1 and 3, while the hidden 2 stays
// second: 4213.
test.each([
  ['down', '1', '3', '1234', '2314'],
  ['up', '4', '2', '1234', '1423'],
  ['past a hidden one, which keeps its place', '4', '1', '134', '4213'],
  ['onto itself', '2', '2', '1234', null],
  ['onto a hidden one', '1', '2', '134', null],
])('a task dropped %s', (_, dropped, onto, shown, expected) => {
  // Looking for an id inside a string works because the ids are single characters.
  const visible = FOUR.filter(({ id }) => shown.includes(id));
  const order = dropTask(FOUR, visible, dropped, onto);
  expect(order?.join('') ?? null).toBe(expected);
  if (order) expect(ids(sortTasks(placeTasks(FOUR, numberTasks(order))))).toBe(expected);
});
