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

type Nested<Item> = { [Field in keyof Item]?: (value: Item[Field]) => Item[Field] };

/**
 * A record that is only shown, as it was sent: a record or list where a text or number belongs is left out, since no page
 * can draw it. `nested` reads the fields that are meant to hold such:
 *
 *     accept: (rows: Import[]) => asList(rows).map((row) => readPlain(row, { by: readPlain, files: readPlainList }))
 */
export function readPlain<Item extends object | null | undefined>(
  item: Item,
  nested: Nested<NonNullable<Item>> = {},
): Item {
  if (!item) return item;
  const fields: Record<string, unknown> = { ...item };
  for (const [name, value] of Object.entries(fields)) {
    if (value !== null && typeof value === 'object' && !Object.hasOwn(nested, name)) delete fields[name];
  }
  for (const [name, read] of Object.entries(nested) as [string, (value: unknown) => unknown][]) {
    fields[name] = read(fields[name]);
  }
  return fields as Item;
}

export function readPlainList<Item extends object>(value: readonly Item[] | null | undefined): Item[] {
  return readRecords(value).map((entry) => readPlain(entry));
}

export function readTexts(value: unknown): string[] {
  return Array.isArray(value) ? value.map(readText) : [];
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
