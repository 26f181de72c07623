import type { SalesTopic } from '../academy/records.ts';

/** What a tip is about, and by which words the topics on it are found. The first family that fits a tip decides. */
const TIP_TOPIC_FAMILIES: readonly { triggers: readonly string[]; titleWords: readonly string[] }[] = [
  { triggers: ['rapport', 'trust', 'intro'], titleWords: ['rapport', 'introduction', 'trust'] },
  {
    triggers: ['spin', 'need', 'discovery', 'question', 'situation', 'problem'],
    titleWords: ['spin', 'need', 'discover', 'question'],
  },
  {
    triggers: ['bant', 'budget', 'authority', 'timeline', 'qualify'],
    titleWords: ['bant', 'budget', 'qualify', 'authority'],
  },
  {
    triggers: ['objection', 'price', 'cost', 'expensive', 'handling'],
    titleWords: ['objection', 'handling', 'price'],
  },
  { triggers: ['clos', 'deal', 'commit'], titleWords: ['clos', 'deal', 'commit'] },
  { triggers: ['follow', 'next call', 'callback'], titleWords: ['follow', 'next'] },
  { triggers: ['presentation', 'product', 'feature'], titleWords: ['present', 'product', 'feature'] },
];

export type TopicTitles = Pick<SalesTopic, 'id' | 'titleEn' | 'titleHi'>;

/** Where a tip can be learnt: its topic in the academy, or else the academy itself. */
export function topicLinkForTip(tip: string, topics: readonly TopicTitles[]): string {
  const holdsAny = (text: string, words: readonly string[]) => words.some((word) => text.toLowerCase().includes(word));
  const family = TIP_TOPIC_FAMILIES.find(({ triggers }) => holdsAny(tip, triggers));
  const topic =
    family &&
    topics.find(({ titleEn, titleHi }) => holdsAny(titleEn, family.titleWords) || holdsAny(titleHi, family.titleWords));
  return topic ? `/sales-learning?topicId=${encodeURIComponent(topic.id)}` : '/sales-learning';
}
