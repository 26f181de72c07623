import { lastTenDigits } from './phones.ts';

/** The entries of a list typed with commas, without empty ones. */
export function splitList(text: string): string[] {
  return text
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean);
}

/** The label of a code in a table of choices; a code that the table lacks reads as it is. */
export function labelOf(choices: readonly { value: string; label: string }[], code: string | null | undefined): string {
  return choices.find(({ value }) => value === code)?.label ?? code ?? '';
}

/**
 * Whether any text of a record holds what is searched, in capital letters or not, and a phone number however it is
 * written. What is no text holds nothing.
 */
export function someHolds(texts: readonly unknown[], wanted: string): boolean {
  const inLowerCase = wanted.toLowerCase();
  const isPhone = /^\d{10}$/.test(wanted);
  return texts.some(
    (text) =>
      typeof text === 'string' &&
      (text.toLowerCase().includes(inLowerCase) || (isPhone && lastTenDigits(text) === wanted)),
  );
}

/** The entries by what `keyOf` gives for each: groups and entries in the order in which they come. */
export function groupBy<Key, Entry>(entries: Iterable<Entry>, keyOf: (entry: Entry) => Key): Map<Key, Entry[]> {
  const groups = new Map<Key, Entry[]>();
  for (const entry of entries) {
    const key = keyOf(entry);
    const group = groups.get(key);
    if (group) group.push(entry);
    else groups.set(key, [entry]);
  }
  return groups;
}
