/*
 * Checks how a typed draft becomes an audience and a request body. Both tests start from one
 * filled draft and change single fields, so each expectation shows the effect of those fields
 * alone.
 */
import { expect, test } from 'vitest';
import { audienceOf, campaignBody, EMPTY_CAMPAIGN } from './campaign-draft.ts';

const draft = { ...EMPTY_CAMPAIGN, name: 'Diwali', templateId: 'template-1' };

// The starting draft has the week filter on, so it must be switched off to reach the null case.
test('only filters that are set make an audience', () => {
  expect(audienceOf({ ...draft, createdThisWeek: false })).toBeNull();
  expect(audienceOf({ ...draft, createdThisWeek: false, city: 'Pune' })).toEqual({
    name: 'Diwali Audience',
    filters: { city: 'Pune' },
  });
  expect(audienceOf(draft)).toEqual({
    name: 'Diwali Audience',
    description: 'Contacts created from Monday 12:00 AM IST onwards',
    filters: { createdThisWeek: true },
  });
});

// Covers three readings at once: an empty box, spaces around a number, and a minus sign.
test('an empty number is sent as 0, and no audience as none', () => {
  expect(campaignBody({ ...draft, dailyLimit: '', cooldownDays: ' 7 ', priority: '-1' })).toEqual({
    name: 'Diwali',
    dailyLimit: 0,
    cooldownDays: 7,
    priority: -1,
    steps: [{ templateId: 'template-1', stepOrder: 1, delayHours: 0 }],
  });
  expect(campaignBody(draft, 'segment-1')).toMatchObject({ segmentId: 'segment-1', dailyLimit: 10_000 });
});
