/*
 * Pins how counts become shares, which path a period asks for, and what is refused or filled in
 * when an answer is read.
 */
import { expect, test } from 'vitest';
import { agentStatsPath, readAgentStats, shareOfCalls } from './agent-stats.ts';

// 1 of 8 is 12.5 and rounds up to 13%; 1 of 250 is 0.4, which rounds to 0 and shows as <1%.
test.each([
  [33, 100, '33%'],
  [1, 250, '<1%'],
  [1, 8, '13%'],
  [0, 8, ''],
  [3, 0, ''],
  [null, 8, ''],
])('%s of %s calls are %j', (value, calls, share) => {
  expect(shareOfCalls(value, calls)).toBe(share);
});

test.each([
  ['7d', '2027-01-01', '', '/dialer/agent-stats?period=7d'],
  ['custom', '2027-01-01', '2027-01-01', '/dialer/agent-stats?period=custom&from=2027-01-01&to=2027-01-01'],
  ['custom', '2027-01-02', '2027-01-01', null],
  ['custom', '', '2027-01-01', null],
] as const)('%s from %j to %j asks for %j', (period, from, to, path) => {
  expect(agentStatsPath(period, from, to)).toBe(path);
});

test('an answer without agents is a failed load, and a missing count no zero', () => {
  expect(() => readAgentStats({} as never)).toThrow();
  // The 0 of `busy` must survive, while the absent `callback` becomes null; null totals must not
  // throw.
  const [row] = readAgentStats({ agents: [{ agentId: 'a', busy: 0 }], totals: null } as never).agents;
  expect([row?.agentName, row?.busy, row?.callback]).toEqual(['', 0, null]);
});
