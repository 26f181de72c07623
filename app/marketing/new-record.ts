import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';

/** What the forms for something new have in common; see `useSendNew`. */

/**
 * Whether a record holds what was sent to make it. Only texts, numbers and marks are compared; of lists and records the
 * service may make something else.
 */
export function holdsSent(record: object, sent: object): boolean {
  const stored = record as Record<string, unknown>;
  return Object.entries(sent)
    .filter(([, value]) => value !== undefined && (value === null || typeof value !== 'object'))
    .every(([name, value]) => plainText(stored[name]) === plainText(value));
}

/** The service gives a day as an instant. */
function plainText(value: unknown): string {
  return String(value ?? '')
    .trim()
    .replace(/^(\d{4}-\d\d-\d\d)T.*/, '$1');
}

/** Why what stands in the form isn't stored. */
export function notStoredText(sent: FailedAnswer | { arrived: object }, otherwise: string): string {
  if ('status' in sent) return failureText(sent, otherwise);
  return "Your first try has arrived after all. What you have changed since hasn't been sent: send it as another one, or change the first.";
}
