/*
 * Runs each choice through both `nextNumberPath` and `callingText`, so that the request and the
 * text shown agree on whether the day counts.
 */
import { expect, test } from 'vitest';
import { type CallingChoice, callingText, nextNumberPath } from './next-number.ts';

/**
 * Months count from 0, so this is half past midnight on 1 March 2027, local time. The day before
 * lies in another month: 2027-02-28.
 */
const NOW = new Date(2027, 2, 1, 0, 30);

test.each<[Partial<CallingChoice>, path: string, text: string]>([
  [{ addedOn: 'TODAY' }, '', 'All (follow-ups, new leads, not contacted, then reserved)'],
  [
    { list: 'RESERVED_LEADS', addedOn: 'YESTERDAY' },
    '?list=RESERVED_LEADS&importedOn=2027-02-28',
    'Reserved leads · added yesterday',
  ],
  [
    { list: 'RESERVED_LEADS', addedOn: 'DATE', addedOnDate: '2027-01-31', agentId: 'u&1' },
    '?asAgentId=u%261&list=RESERVED_LEADS&importedOn=2027-01-31',
    'Reserved leads · added 2027-01-31',
  ],
  [{ list: 'BUSY', addedOn: 'TODAY' }, '?list=BUSY', 'Busy (last call)'],
])('%j asks for /dialer/next%s', (choice, path, text) => {
  const whole: CallingChoice = { list: 'ALL', addedOn: 'ANY', addedOnDate: '', agentId: '', ...choice };
  expect(nextNumberPath(whole, NOW)).toBe(`/dialer/next${path}`);
  expect(callingText(whole)).toBe(text);
});
