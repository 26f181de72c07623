/**
 * Whether a record holds what was sent to make it, or to change it: how a write finds out after a lost answer. Only texts,
 * numbers and marks are compared; of lists and records the service may make something else.
 */
export function holdsSent(record: object, sent: object): boolean {
  const stored = record as Record<string, unknown>;
  return Object.entries(sent)
    .filter(([, value]) => value !== undefined && (value === null || typeof value !== 'object'))
    .every(([name, value]) => plainDay(stored[name]) === plainDay(value));
}

/** The service gives a day as an instant. */
function plainDay(value: unknown): string {
  return plainText(value).replace(/^(\d{4}-\d\d-\d\d)T.*/, '$1');
}

/** What was typed or sent, however the service writes it: "1,000.50" comes back as 1000.5, and an empty text as none. */
export function plainText(value: unknown): string {
  const text = String(value ?? '').trim();
  if (!/^-?(\d+|\d{1,3}(,\d{2,3})*,\d{3})(\.\d*)?$/.test(text)) return text;
  return text.replaceAll(',', '').replace(/\.0*$|(\.\d*[1-9])0+$/, '$1');
}
