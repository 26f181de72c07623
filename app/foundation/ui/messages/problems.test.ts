/*
 * Checks the shared list of problems through its public functions: how reports merge, how the list
 * stays at ten, how problems expire and how they are summed up in one line. The list, its timers
 * and its readers live in the module, so they outlast a test and are emptied after each one. The
 * version isn't set back, so a test may only compare it with a value it read itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  addProblem,
  dismissAllProblems,
  dismissProblem,
  getProblems,
  getProblemsVersion,
  subscribeProblems,
  summarizeProblems,
} from './problems.ts';

beforeEach(() => {
  vi.useFakeTimers();
});

// Dismissed while the clock is still fake, so that each timer is cleared by the clock that made
// it.
afterEach(() => {
  dismissAllProblems();
  vi.useRealTimers();
});

const keys = () => getProblems().map(({ key }) => key);

test('reports of one key merge: counts and recipients add up, the first words and place stay', () => {
  const first = { kind: 'server', title: 'First', detail: 'Once', warning: 'Look first', adminDetail: 'E1' };
  addProblem({ key: 'a', recipients: ['Asha'], ...first });
  addProblem({ key: 'b', kind: 'server', title: 'Other' });
  addProblem({
    key: 'a',
    kind: 'x',
    title: 'Later',
    adminDetail: 'E2',
    recipients: ['Ravi', 'Asha'],
    saveFailed: true,
  });
  // Without `saveFailed` this report counts as false, yet the earlier true stays. The counts make
  // 1 + 1 + 2 = 4.
  addProblem({ key: 'a', kind: 'x', title: 'Later', count: 2 });

  expect(keys()).toEqual(['a', 'b']);
  expect(getProblems()[0]).toEqual({ key: 'a', recipients: ['Asha', 'Ravi'], count: 4, saveFailed: true, ...first });
});

test('the eleventh key pushes out the one reported first, with its timer', () => {
  addProblem({ key: '0', kind: 'server', title: '0', ttlMs: 20_000 });
  for (let key = 1; key <= 9; key++) addProblem({ key: `${key}`, kind: 'server', title: `${key}` });
  // Merging keeps the place in the list, so "0" is still the first to go.
  addProblem({ key: '0', kind: 'server', title: 'merged just now' });
  addProblem({ key: '10', kind: 'server', title: '10' });
  expect(keys()).toEqual(['1', '2', '3', '4', '5', '6', '7', '8', '9', '10']);

  addProblem({ key: '0', kind: 'server', title: 'new, and to stay' });
  // Well past the 20 seconds of the first "0", whose timer would otherwise dismiss this new one.
  vi.advanceTimersByTime(60_000);
  expect(keys()).toContain('0');
});

test('a problem goes by itself, counted from its last report', () => {
  const report = { key: 'a', kind: 'server', title: 'A', ttlMs: 20_000 };
  addProblem(report);
  vi.advanceTimersByTime(15_000);
  addProblem(report);
  // 34,999 ms after the first report, but one short of 20,000 after the second.
  vi.advanceTimersByTime(19_999);
  expect(keys()).toEqual(['a']);
  vi.advanceTimersByTime(1);
  expect(keys()).toEqual([]);
});

test('readers hear of changes only, and dismissals are no new reports', () => {
  const onChange = vi.fn();
  const unsubscribe = subscribeProblems(onChange);
  addProblem({ key: 'a', kind: 'server', title: 'A' });
  const version = getProblemsVersion();
  const list = getProblems();

  dismissProblem('unknown');
  expect(onChange).toHaveBeenCalledTimes(1);
  // The very same array, not just an equal one.
  expect(getProblems()).toBe(list);

  dismissProblem('a');
  expect(onChange).toHaveBeenCalledTimes(2);
  expect(getProblemsVersion()).toBe(version);

  unsubscribe();
  addProblem({ key: 'b', kind: 'server', title: 'B' });
  expect(onChange).toHaveBeenCalledTimes(2);
});

test.each([
  [[{ kind: 'server', count: 1 }], 'No. 0'],
  [[{ kind: 'whatsapp', count: 3 }], 'No. 0 (×3)'],
  [
    [
      { kind: 'whatsapp', count: 2 },
      { kind: 'whatsapp', count: 3 },
    ],
    '5 WhatsApp messages not sent',
  ],
  [
    [
      { kind: 'server', count: 4 },
      { kind: 'whatsapp', count: 3 },
    ],
    '2 problems',
  ],
])('%j reads as "%s"', (reports, summary) => {
  // The index as key keeps the reports of a case from merging.
  for (const [index, report] of reports.entries()) addProblem({ key: `${index}`, title: `No. ${index}`, ...report });
  expect(summarizeProblems(getProblems())).toBe(summary);
});
