/*
 * Pins down how a coaching tip finds its academy topic and how a transcript is split, counted and
 * timed. The cases are tables of input and expected output, so a new rule usually needs just a new
 * row.
 */
import { expect, test } from 'vitest';
import { topicLinkForTip } from './tip-links.ts';
import { callDurationText, countWords, hasSpeakers, speakerBlocks } from './transcript.ts';

/**
 * The id 'a&b' is there to prove that ids are encoded in the link, and 'need' has just a Hindi
 * title to prove that those are searched too.
 */
const TOPICS = [
  { id: 'a&b', titleEn: 'The art of Closing', titleHi: '' },
  { id: 'price', titleEn: 'Price objections', titleHi: '' },
  { id: 'need', titleEn: '', titleHi: 'SPIN सवाल' },
  { id: 'late', titleEn: 'Discover the need', titleHi: '' },
];

// The first tip also names the price, yet must lead to 'need'. A null stands for the plain academy
// link.
test.each([
  ['Ask a question before you name the price', 'need'],
  ['Handle the PRICE calmly', 'price'],
  ['Try to close sooner', 'a%26b'],
  ['Agree on the budget', null],
  ['Speak slower', null],
])('"%s" is learnt in %s', (tip, id) => {
  expect(topicLinkForTip(tip, TOPICS)).toBe(id ? `/sales-learning?topicId=${id}` : '/sales-learning');
  expect(topicLinkForTip(tip, [])).toBe('/sales-learning');
});

// Rounding comes before the split into minutes: 119.6 becomes 120 and reads 2:00, not 1:60.
test.each([
  [61.4, '1:01'],
  [119.6, '2:00'],
  [59.6, '1:00'],
  [0, 'Unknown'],
  [Number.NaN, 'Unknown'],
  [Number.POSITIVE_INFINITY, 'Unknown'],
])('%s seconds are %s', (duration, text) => {
  expect(callDurationText({ duration })).toBe(text);
});

test('a transcript falls into what each said', () => {
  const text = 'Agent: Hello\nthere\r\n\r\nCustomer: Who is it?\n\n\n\n(noise)\n';
  expect(speakerBlocks(text)).toEqual([
    { speaker: '🎤 Agent', text: 'Hello\nthere' },
    { speaker: '👤 Customer', text: 'Who is it?' },
    { speaker: null, text: '(noise)' },
  ]);
  // The speaker labels count as words: six spoken ones plus "Agent:" and "Customer:" make 8.
  expect(countWords(text)).toBe(8);
  expect([hasSpeakers(text), hasSpeakers('The agent: hello')]).toEqual([true, false]);
});
