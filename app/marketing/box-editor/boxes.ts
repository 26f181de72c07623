/** The place of a field on its background, from the top left corner. Each editor has a unit of its own for it. */
export type Box = { x: number; y: number; w: number; h: number };

export type PlacedField = Box & {
  /** Unique in its template. What is printed in the field is found by it. */
  key: string;
  label: string;
};

export type Size = { w: number; h: number };

/**
 * Where a dragged field comes to lie: moved, it stays in the area; resized, it keeps its top left corner. A field larger
 * than the area sticks to its left and upper edge.
 */
export function dragBox(
  start: Box,
  grip: 'move' | 'resize',
  [dx, dy]: readonly [dx: number, dy: number],
  { area, smallest }: { area: Size; smallest: Size },
): Box {
  const { x, y, w, h } = start;
  if (grip === 'move') {
    return { x: Math.max(0, Math.min(area.w - w, x + dx)), y: Math.max(0, Math.min(area.h - h, y + dy)), w, h };
  }
  return {
    x,
    y,
    w: Math.max(smallest.w, Math.min(area.w - x, w + dx)),
    h: Math.max(smallest.h, Math.min(area.h - y, h + dy)),
  };
}

/** Where a field comes to lie in an area that has become smaller: it is moved, and cut down only where it must be. */
export function bringInside(box: Box, area: Size): Box {
  const w = Math.min(box.w, area.w);
  const h = Math.min(box.h, area.h);
  return { x: Math.max(0, Math.min(box.x, area.w - w)), y: Math.max(0, Math.min(box.y, area.h - h)), w, h };
}

/**
 * Two colleagues may each add a field to one template, and both get the same key. Then the own field takes the next free
 * one, or only one of the two would be stored.
 */
export function withFreeKeys<Field extends PlacedField>(
  edited: readonly Field[],
  before: readonly Field[],
  latest: readonly Field[],
): Field[] {
  const known = before.map(({ key }) => key);
  const taken = [...edited, ...latest].map(({ key }) => key);
  return edited.map((field) => {
    const other = latest.find(({ key }) => key === field.key);
    // One that is the same came by an earlier save, whose answer got lost.
    if (!other || known.includes(field.key) || JSON.stringify(other) === JSON.stringify(field)) return field;
    const key = fieldKeyFrom(field.key, taken);
    taken.push(key);
    return { ...field, key };
  });
}

/** "Client Name!" becomes "client_name", and with that taken "client_name_2". */
export function fieldKeyFrom(text: string, taken: readonly string[]): string {
  const key =
    text
      .toLowerCase()
      .replace(/[^a-z0-9]+/g, '_')
      .replace(/^_|_$/g, '') || 'field';
  let free = key;
  for (let count = 2; taken.includes(free); count++) free = `${key}_${count}`;
  return free;
}
