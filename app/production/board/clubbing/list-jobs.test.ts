/*
 * Checks with one order of five items which lists each item stands in, and which of its jobs is
 * shown there.
 */
import { expect, test } from 'vitest';
import { readProductionOrder } from '#app/production/records/orders.ts';
import { listJobs } from './list-jobs.ts';

test('an item stands where its jobs put it, with the job that the list is about', () => {
  // `as never` lets these few fields pass for a full record.
  const job = (id: string, status: string) => ({ id, status }) as never;
  const item = (id: string, jobWorks: never[], itemProductionStage = 'PROCESSING') =>
    ({ id, jobWorks, itemProductionStage }) as never;
  const order = readProductionOrder({
    items: [
      item('waits', []),
      item('at the first', [job('a', 'PENDING')]),
      item('at the second', [job('b', 'COMPLETED'), job('c', 'IN_PROGRESS'), job('d', 'COMPLETED')]),
      item('back', [job('e', 'COMPLETED')]),
      item('ready', [job('f', 'COMPLETED')], 'READY_FOR_DISPATCH'),
    ],
  });
  const rows = (list: Parameters<typeof listJobs>[1]) =>
    listJobs([order], list).map((row) => [row.item.id, row.job?.id]);
  expect(rows('unassigned')).toEqual([['waits', undefined]]);
  // Job `c` counts here although `b` stands before it, since the search goes by status.
  expect(rows('in-progress')).toEqual([
    ['at the first', 'a'],
    ['at the second', 'c'],
  ]);
  // `b` and not `d`, because the first completed job wins; `ready` is left out for its stage.
  expect(rows('received')).toEqual([
    ['at the second', 'b'],
    ['back', 'e'],
  ]);
});
