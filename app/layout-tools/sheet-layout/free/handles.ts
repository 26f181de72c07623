import { type FreeLayer, layerAt, MIN_SIZE_IN, movedBy, wholeFrame } from './layers.ts';

/** The points by which a layer is resized or trimmed, named after the compass, in the order in which they are tried. */
export const RESIZE_HANDLES = ['nw', 'n', 'ne', 'e', 'se', 's', 'sw', 'w'] as const;
export type Handle = (typeof RESIZE_HANDLES)[number];

export type Tool = 'select' | 'crop' | 'fill';

const POINTER_SHAPES: Record<Handle, string> = {
  n: 'ns-resize',
  s: 'ns-resize',
  e: 'ew-resize',
  w: 'ew-resize',
  ne: 'nesw-resize',
  sw: 'nesw-resize',
  nw: 'nwse-resize',
  se: 'nwse-resize',
};

export function handlePoint({ xIn, yIn, wIn, hIn }: FreeLayer, handle: Handle): { x: number; y: number } {
  const across = handle.includes('w') ? 0 : handle.includes('e') ? 1 : 0.5;
  const down = handle.includes('n') ? 0 : handle.includes('s') ? 1 : 0.5;
  return { x: xIn + across * wIn, y: yIn + down * hIn };
}

export function handleAt(layer: FreeLayer, x: number, y: number, tolerance: number): Handle | undefined {
  return RESIZE_HANDLES.find((handle) => {
    const point = handlePoint(layer, handle);
    return Math.abs(point.x - x) <= tolerance && Math.abs(point.y - y) <= tolerance;
  });
}

/** The shape of the pointer over a point of the sheet. */
export function pointerShape(
  layers: readonly FreeLayer[],
  selected: FreeLayer | undefined,
  tool: Tool,
  x: number,
  y: number,
  tolerance: number,
): string {
  const isOverLayer = layerAt(layers, x, y) !== undefined;
  if (tool === 'fill') return isOverLayer ? 'cell' : 'default';
  const handle = selected && handleAt(selected, x, y, tolerance);
  if (handle) return POINTER_SHAPES[handle];
  return isOverLayer ? 'move' : 'default';
}

/** What the pointer does to a layer: `handle` is absent in a move. */
export type Grip = { kind: 'move' } | { kind: 'resize' | 'crop'; handle: Handle };

/** The layer as it is after the pointer has gone so far from where it took hold of it. */
export function dragged(start: FreeLayer, grip: Grip, dx: number, dy: number, keepsProportions: boolean): FreeLayer {
  if (grip.kind === 'move') return movedBy(start, dx, dy);
  if (grip.kind === 'crop') return trimmed(start, grip.handle, dx, dy);
  return resized(start, grip.handle, dx, dy, keepsProportions);
}

function resized(start: FreeLayer, handle: Handle, dx: number, dy: number, keepsProportions: boolean): FreeLayer {
  const { xIn, yIn } = start;
  let wIn = start.wIn + pull(handle, 'w', 'e', dx);
  let hIn = start.hIn + pull(handle, 'n', 's', dy);
  if (handle.length === 2 && keepsProportions) {
    const scale = Math.max(wIn / start.wIn, hIn / start.hIn);
    wIn = start.wIn * scale;
    hIn = start.hIn * scale;
  }
  wIn = Math.max(MIN_SIZE_IN, wIn);
  hIn = Math.max(MIN_SIZE_IN, hIn);
  return {
    ...start,
    xIn: handle.includes('w') ? xIn + start.wIn - wIn : xIn,
    yIn: handle.includes('n') ? yIn + start.hIn - hIn : yIn,
    wIn,
    hIn,
  };
}

function pull(handle: Handle, back: string, on: string, distance: number): number {
  if (handle.includes(on)) return distance;
  return handle.includes(back) ? -distance : 0;
}

/** The picture stays where it is on the sheet; only its window changes. */
function trimmed(start: FreeLayer, handle: Handle, dx: number, dy: number): FreeLayer {
  const whole = wholeFrame(start);
  const { l, t, r, b } = start.crop;
  const across = dx / whole.wIn;
  const down = dy / whole.hIn;
  const leastAcross = MIN_SIZE_IN / whole.wIn;
  const leastDown = MIN_SIZE_IN / whole.hIn;
  const crop = {
    l: handle.includes('w') ? trim(l + across, 1 - r - leastAcross) : l,
    t: handle.includes('n') ? trim(t + down, 1 - b - leastDown) : t,
    r: handle.includes('e') ? trim(r - across, 1 - l - leastAcross) : r,
    b: handle.includes('s') ? trim(b - down, 1 - t - leastDown) : b,
  };
  return {
    ...start,
    crop,
    xIn: whole.xIn + crop.l * whole.wIn,
    yIn: whole.yIn + crop.t * whole.hIn,
    wIn: whole.wIn * (1 - crop.l - crop.r),
    hIn: whole.hIn * (1 - crop.t - crop.b),
  };
}

function trim(share: number, most: number): number {
  return Math.max(0, Math.min(share, most));
}
