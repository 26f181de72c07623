const JUST_NOW_MS = 120_000;

/**
 * Whether a record was made a moment ago. Finds in a list, read anew, what was sent there and whose answer got lost:
 *
 *     tickets.find((ticket) => ticket.subject === subject && wasJustSent(ticket.createdAt));
 */
export function wasJustSent(createdAt: string): boolean {
  return Math.abs(Date.now() - Date.parse(createdAt)) < JUST_NOW_MS;
}
