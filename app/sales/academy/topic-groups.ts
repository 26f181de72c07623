import { groupBy } from '#app/foundation/text/lists.ts';
import type { Academy, SalesTopic } from './records.ts';

/** The groups by their number; inside a group the topics keep their order. */
export function groupTopics(topics: readonly SalesTopic[]): [groupNumber: number, topics: SalesTopic[]][] {
  const groups = groupBy(topics, ({ groupNumber }) => groupNumber);
  return [...groups].sort(([one], [other]) => one - other);
}

export function passedPercent({ topics, passed }: Academy): number {
  return topics.length === 0 ? 0 : Math.round((passed.size / topics.length) * 100);
}
