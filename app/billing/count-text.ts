/*
 * Joins a formatted count and its word, adding "s" for every count but 1, so 0 gives "0
 * estimates".
 */
import { formatNumber } from '#app/foundation/text/money.ts';

/** "1 estimate", "12 estimates" */
export function countText(count: number, word: string): string {
  return `${formatNumber(count)} ${word}${count === 1 ? '' : 's'}`;
}
