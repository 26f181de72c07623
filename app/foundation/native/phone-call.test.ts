import { expect, test } from 'vitest';
import { followUpWait } from './phone-call.ts';

const now = Date.parse('2027-01-05T12:00:00+05:30');
const endedAgo = (seconds: number, duration = 30) => ({ date: now - 1000 * (seconds + duration), duration });

test.each([
  { what: 'no calls', calls: [], waitSec: null },
  { what: 'ended three minutes ago', calls: [endedAgo(180)], waitSec: null },
  { what: 'ended a minute ago', calls: [endedAgo(60)], waitSec: 90 },
  { what: 'the earliest of those ahead', calls: [endedAgo(10), endedAgo(180), endedAgo(100)], waitSec: 50 },
  { what: 'dated a month ahead', calls: [endedAgo(-30 * 24 * 3600)], waitSec: 600 },
])('looks again 150 s after a call: $what', ({ calls, waitSec }) => {
  expect(followUpWait(calls, now)).toBe(waitSec === null ? null : 1000 * waitSec);
});
