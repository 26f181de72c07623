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
