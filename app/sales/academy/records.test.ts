/*
 * Pins down how loosely shaped answers of the service become topics, choices and progress, and how
 * topics are grouped and counted.
 */
import { expect, test } from 'vitest';
import { questionOptions, readAcademy, readTopic } from './records.ts';
import { groupTopics, passedPercent } from './topic-groups.ts';

const BOTH = { en: ['Yes', 'No'], hi: ['हाँ', 'नहीं'] };

// Lists for each language, a bare list and the JSON text of either are all read; what holds no
// list gives no choices.
test.each([
  [BOTH, 'hi', BOTH.hi],
  [JSON.stringify(BOTH), 'hi', BOTH.hi],
  [JSON.stringify(BOTH), 'en', BOTH.en],
  [{ en: BOTH.en }, 'hi', BOTH.en],
  [BOTH.en, 'hi', BOTH.en],
  [JSON.stringify(BOTH.en), 'hi', BOTH.en],
  ['Yes, No', 'en', []],
  ['7', 'en', []],
  [null, 'en', []],
] as const)('of %j the choices in "%s" are %j', (options, language, expected) => {
  expect(questionOptions({ options }, language)).toEqual(expected);
});

test('a bare list tells by itself what is passed, and an object by its progress too', () => {
  const topics = [{ id: 1, isCompleted: true }, { id: 2, quizPassed: true }, { id: 3 }];
  expect(readAcademy(topics)).toMatchObject({ passed: new Set(['1', '2']), streak: 0, totalPoints: 0 });
  // Progress can add a pass but not take one away: topic 2 stays passed by its own field, 3 passes
  // by progress, and 9 is left out as no such topic was sent.
  const progress = { 2: { quizPassed: false }, 3: { quizPassed: true }, 9: { quizPassed: true } };
  expect(readAcademy({ topics, progress, streak: 4 })).toMatchObject({ passed: new Set(['1', '2', '3']), streak: 4 });
  expect(readAcademy({})).toMatchObject({ topics: [], totalPoints: 0 });
  expect(() => readAcademy(null as never)).toThrow();
});

test('groups stand by their number, and one of eight topics is 13 percent', () => {
  // The ids are the places 0 to 7. Sorted as text, group 10 would come before 2.
  const topics = [10, 2, 1, 2, 1, 1, 1, 1].map((groupNumber, id) => readTopic({ id, groupNumber }));
  expect(groupTopics(topics).map(([group, { length }]) => [group, length])).toEqual([
    [1, 5],
    [2, 2],
    [10, 1],
  ]);
  // One of eight is 12.5, rounded up.
  expect(passedPercent({ topics, passed: new Set(['3']), streak: 0, totalPoints: 0 })).toBe(13);
  // No topics must give 0, not the `NaN` of 0 / 0.
  expect(passedPercent({ topics: [], passed: new Set(), streak: 0, totalPoints: 0 })).toBe(0);
});

test('takeaways can be a JSON text, and an unknown difficulty is that of beginners', () => {
  expect(readTopic({ keyPoints: '["Listen"]', difficulty: 'EXPERT' })).toMatchObject({
    keyPoints: ['Listen'],
    difficulty: 'BEGINNER',
  });
  // Plain text that isn't JSON gives no takeaways.
  expect(readTopic({ keyPoints: 'Listen' }).keyPoints).toEqual([]);
});
