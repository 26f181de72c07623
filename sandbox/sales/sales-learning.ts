/*
 * Serves the lessons and records which quizzes a user has passed. Progress, locks, points and
 * streak are not stored: the topic list derives them from the passed quizzes at each request, so a
 * completed quiz shows in the next one.
 */
import { addDays, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleUser } from '#sandbox/users.ts';
import { sampleTopics } from './sample-topics.ts';

const POINTS_OF_A_TOPIC = 25;

type PassedQuiz = { userId: string; topicId: string; at: string };

/** The first topic is behind the sales agent since yesterday. */
const samplePassedQuizzes = (): PassedQuiz[] => [
  { userId: sampleUser('ritu').id, topicId: 'topic-1', at: instant(1, 16) },
];

/** Lessons and quizzes for the sales staff. The next group opens when the one before is passed. */
export const salesLearning: Family = (on, store) => {
  const topics = store.use(sampleTopics);
  const passedQuizzes = store.use(samplePassedQuizzes);

  const find = (id: string | undefined) => {
    const topic = topics.find((candidate) => candidate.id === id);
    if (!topic) throw new Refusal(404, 'This topic no longer exists.');
    return topic;
  };

  on('GET', '/sales-learning/topics', ({ user }) => {
    const passed = passedQuizzes.filter(({ userId }) => userId === user.id);
    // Locks look at all topics of lower groups: with only topic-1 passed, topic-2 is open, but
    // group 2 stays locked until topic-2 is passed too.
    const isPassed = (topicId: string) => passed.some((quiz) => quiz.topicId === topicId);
    return {
      topics: topics.map(({ contentEn: _, contentHi: __, questions: ___, ...listed }) => ({
        ...listed,
        isLocked: topics.some(({ id, groupNumber }) => groupNumber < listed.groupNumber && !isPassed(id)),
      })),
      progress: Object.fromEntries(passed.map(({ topicId }) => [topicId, { quizPassed: true, topicRead: true }])),
      streak: streakOf(new Set(passed.map(({ at }) => indiaDay(at)))),
      totalPoints: passed.length * POINTS_OF_A_TOPIC,
    };
  });

  on('GET', '/sales-learning/topics/:id', ({ params }) => find(params.id));

  on('POST', '/sales-learning/topics/:id/complete', ({ params, body, user }) => {
    const { id, questions } = find(params.id);
    // Answers are compared by position and strictly, so a missing one, or "1" for 1, fails the
    // quiz.
    if (!questions.every(({ correctIndex }, index) => body?.answers?.[index] === correctIndex)) {
      throw new Refusal(400, 'Not every answer is right.');
    }
    // One entry for each user and topic: points are counted by entries, and the first passing date
    // stays.
    if (!passedQuizzes.some((quiz) => quiz.userId === user.id && quiz.topicId === id)) {
      passedQuizzes.push({ userId: user.id, topicId: id, at: new Date().toISOString() });
    }
    return { passed: true };
  });
};

/** The days in a row, up to today or yesterday. */
function streakOf(days: ReadonlySet<string>): number {
  let day = indiaToday();
  // A day without a quiz so far does not end the streak: passes yesterday and the day before still
  // give 2. If yesterday is missing too, the result is 0.
  if (!days.has(day)) day = addDays(day, -1);
  let streak = 0;
  for (; days.has(day); day = addDays(day, -1)) streak++;
  return streak;
}
