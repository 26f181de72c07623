/**
 * For records that a whole screen is made of: a field that is missing or of another kind reads as an empty one, and the
 * rest of its record still shows.
 */

export function readText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

/** Also of a decimal text, as databases write amounts. */
export function readAmount(value: unknown): number | null {
  const number = typeof value === 'number' || readText(value).trim() ? Number(value) : Number.NaN;
  return Number.isFinite(number) ? number : null;
}

/** The records of a list, without what is none. */
export function readRecords<Item extends object>(value: readonly Item[] | null | undefined): Item[] {
  return Array.isArray(value) ? value.filter((entry) => entry !== null && typeof entry === 'object') : [];
}
