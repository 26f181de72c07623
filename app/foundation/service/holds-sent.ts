/**
 * Whether a record holds what was sent to make it, or to change it: how a write finds out after a lost answer. Only texts,
 * numbers and marks are compared; of lists and records the service may make something else.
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
