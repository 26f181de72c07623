import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { parseStored } from '#app/foundation/storage/safe-storage.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

export type Language = 'en' | 'hi';

export const TOPIC_DIFFICULTY_LABELS = {
  BEGINNER: { label: 'Beginner', tone: 'green' },
  INTERMEDIATE: { label: 'Intermediate', tone: 'amber' },
  ADVANCED: { label: 'Advanced', tone: 'red' },
  PRO: { label: 'Pro', tone: 'violet' },
} as const satisfies BadgeTable;

type TopicDifficulty = keyof typeof TOPIC_DIFFICULTY_LABELS;

export type TopicQuestion = {
  questionEn: string;
  questionHi: string;
  /** One list for both languages, or a list for each, or a JSON text of either. `questionOptions` reads it. */
  options: unknown;
  correctIndex: number;
  explanationEn: string;
  explanationHi: string;
};

/** A lesson with its quiz. The list may lack all that only the reader shows. */
export type SalesTopic = {
  id: string;
  orderIndex: number;
  groupNumber: number;
  titleEn: string;
  titleHi: string;
  difficulty: TopicDifficulty;
  estimatedMins: number;
  isLocked: boolean;
  quizPassed: boolean;
  isCompleted: boolean;
  sourceBook: string;
  contentEn: string;
  contentHi: string;
  /** What to say on calls; can be empty. */
  scriptEn: string;
  scriptHi: string;
  keyPoints: string[];
  questions: TopicQuestion[];
};

export type Academy = {
  topics: SalesTopic[];
  /** The ids of the topics whose quiz the learner has passed. */
  passed: ReadonlySet<string>;
  /** In whole days. */
  streak: number;
  totalPoints: number;
};

type SentTopics = readonly object[];
type SentAcademy = {
  topics?: SentTopics;
  progress?: Record<string, { quizPassed?: boolean } | null> | null;
  streak?: number;
  totalPoints?: number;
};

/** Also of a service that sends the bare list of topics, and so knows neither points nor streak. */
export function readAcademy(body: SentTopics | SentAcademy): Academy {
  if (body === null || typeof body !== 'object') throw new TypeError('The answer holds no topics.');
  const { topics: sent, progress, streak, totalPoints }: SentAcademy = 'length' in body ? { topics: body } : body;
  const topics = readRecords(sent).map(readTopic);
  const isPassed = ({ id, quizPassed, isCompleted }: SalesTopic) =>
    quizPassed || isCompleted || progress?.[id]?.quizPassed === true;
  return {
    topics,
    passed: new Set(topics.filter(isPassed).map(({ id }) => id)),
    streak: readAmount(streak) ?? 0,
    totalPoints: readAmount(totalPoints) ?? 0,
  };
}

export function readTopic(sent: Partial<Record<keyof SalesTopic, unknown>>): SalesTopic {
  const difficulty = readText(sent.difficulty);
  return {
    id: readText(sent.id),
    orderIndex: readAmount(sent.orderIndex) ?? 0,
    groupNumber: readAmount(sent.groupNumber) ?? 0,
    titleEn: readText(sent.titleEn),
    titleHi: readText(sent.titleHi),
    difficulty: Object.hasOwn(TOPIC_DIFFICULTY_LABELS, difficulty) ? (difficulty as TopicDifficulty) : 'BEGINNER',
    estimatedMins: readAmount(sent.estimatedMins) ?? 0,
    isLocked: sent.isLocked === true,
    quizPassed: sent.quizPassed === true,
    isCompleted: sent.isCompleted === true,
    sourceBook: readText(sent.sourceBook),
    contentEn: readText(sent.contentEn),
    contentHi: readText(sent.contentHi),
    scriptEn: readText(sent.scriptEn),
    scriptHi: readText(sent.scriptHi),
    keyPoints: readTexts(readJsonText(sent.keyPoints)),
    questions: readRecords(sent.questions as TopicQuestion[]),
  };
}

/** What can be chosen, in a language; the English answers stand in for missing ones. */
export function questionOptions({ options }: Pick<TopicQuestion, 'options'>, language: Language): string[] {
  const read = readJsonText(options);
  if (Array.isArray(read) || read === null || typeof read !== 'object') return readTexts(read);
  const lists = read as Partial<Record<Language, unknown>>;
  return readTexts(lists[language] ?? lists.en);
}

function readJsonText(value: unknown): unknown {
  return typeof value === 'string' ? parseStored(value) : value;
}
