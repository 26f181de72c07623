import type { Picture, PixelSize } from '#app/layout-tools/image-kit/pictures.ts';
import { flipped, ownPoint, type Rectangle, type Turn, turnedBy } from '#app/layout-tools/image-kit/turning.ts';
import type { PrintSize } from '../design-sizes.ts';
import type { SheetSpec } from '../sheets.ts';

/** One placed design. Its visible window is stretched over a rectangle of the sheet, which may reach beyond its edges. */
export type FreeLayer = {
  id: string;
  name: string;
  bmp: Picture;
  /** The picture itself stays as it is: another one for each turn would soon fill the memory. */
  turn: Turn;
  crop: Crop;
  /** The window's top left corner, from that of the sheet. */
  xIn: number;
  yIn: number;
  wIn: number;
  hIn: number;
};

/** How much is trimmed from each side as it is shown, as fractions of the whole picture. */
export type Crop = { l: number; t: number; r: number; b: number };

/** Places and sizes in inches. */
type Frame = Pick<FreeLayer, 'xIn' | 'yIn' | 'wIn' | 'hIn'>;

export const NO_CROP: Crop = { l: 0, t: 0, r: 0, b: 0 };
/** Smaller ones could no longer be taken hold of. */
export const MIN_SIZE_IN = 0.1;
const ENTRY_DPI = 300;

/** Where a new design lies: as large as at 300 DPI, or as fits, each a little beside the one before. */
export function entryFrame({ width, height }: Picture, sheet: SheetSpec, layersBefore: number): Frame {
  const fit = Math.min(1, sheet.usableW / (width / ENTRY_DPI), sheet.usableH / (height / ENTRY_DPI));
  const wIn = (width / ENTRY_DPI) * fit;
  const hIn = (height / ENTRY_DPI) * fit;
  const corner = sheet.marginIn + (layersBefore % 8) * 0.25;
  return {
    xIn: Math.min(corner, sheet.widthIn - wIn),
    yIn: Math.min(corner, sheet.heightIn - hIn),
    wIn,
    hIn,
  };
}

export function isCropped({ crop }: FreeLayer): boolean {
  return crop.l > 0 || crop.t > 0 || crop.r > 0 || crop.b > 0;
}

/** Where the whole picture would lie without its crop. */
export function wholeFrame({ crop, xIn, yIn, wIn, hIn }: FreeLayer): Frame {
  const fullW = wIn / (1 - crop.l - crop.r);
  const fullH = hIn / (1 - crop.t - crop.b);
  return { xIn: xIn - crop.l * fullW, yIn: yIn - crop.t * fullH, wIn: fullW, hIn: fullH };
}

/** The visible window in pixels of the picture, or of a smaller form of it, before they are turned. */
export function windowOf({ turn, crop }: Pick<FreeLayer, 'turn' | 'crop'>, { width, height }: PixelSize): Rectangle {
  const [oneX, oneY] = ownPoint(turn, crop.l, crop.t);
  const [otherX, otherY] = ownPoint(turn, 1 - crop.r, 1 - crop.b);
  return {
    x: Math.min(oneX, otherX) * width,
    y: Math.min(oneY, otherY) * height,
    width: Math.abs(otherX - oneX) * width,
    height: Math.abs(otherY - oneY) * height,
  };
}

export function withoutCrop(layer: FreeLayer): FreeLayer {
  return { ...layer, crop: NO_CROP, ...wholeFrame(layer) };
}

/** Null when there is no such size. */
export function withSize(layer: FreeLayer, { wIn, hIn }: PrintSize): FreeLayer | null {
  if (!(wIn > 0 && hIn > 0)) return null;
  return { ...layer, wIn: Math.max(MIN_SIZE_IN, wIn), hIn: Math.max(MIN_SIZE_IN, hIn) };
}

export function centred(layer: FreeLayer, { widthIn, heightIn }: SheetSpec): FreeLayer {
  return { ...layer, xIn: (widthIn - layer.wIn) / 2, yIn: (heightIn - layer.hIn) / 2 };
}

export function movedBy(layer: FreeLayer, dx: number, dy: number): FreeLayer {
  return { ...layer, xIn: layer.xIn + dx, yIn: layer.yIn + dy };
}

/** The layer after a quarter turn about its centre. */
export function turnedLayer(layer: FreeLayer, clockwise: boolean): FreeLayer {
  const { crop, xIn, yIn, wIn, hIn } = layer;
  return {
    ...layer,
    turn: turnedBy(layer.turn, clockwise ? 90 : -90),
    crop: clockwise ? { l: crop.b, t: crop.l, r: crop.t, b: crop.r } : { l: crop.t, t: crop.r, r: crop.b, b: crop.l },
    xIn: xIn + (wIn - hIn) / 2,
    yIn: yIn + (hIn - wIn) / 2,
    wIn: hIn,
    hIn: wIn,
  };
}

export function flippedLayer(layer: FreeLayer, horizontal: boolean): FreeLayer {
  const { l, t, r, b } = layer.crop;
  const crop = horizontal ? { l: r, t, r: l, b } : { l, t: b, r, b: t };
  return { ...layer, turn: flipped(layer.turn, horizontal), crop };
}

/** One place up the pile, or down; the same list when the layer is there already. */
export function stacked(layers: readonly FreeLayer[], id: string, by: 1 | -1): readonly FreeLayer[] {
  const from = layers.findIndex((layer) => layer.id === id);
  const layer = layers[from];
  const neighbour = layers[from + by];
  return layer && neighbour ? layers.with(from, neighbour).with(from + by, layer) : layers;
}

export function layerAt(layers: readonly FreeLayer[], x: number, y: number): FreeLayer | undefined {
  return layers.findLast(({ xIn, yIn, wIn, hIn }) => x >= xIn && x <= xIn + wIn && y >= yIn && y <= yIn + hIn);
}

/** The pixel of the picture that lies under a point of the sheet. No later turn or move makes it another one. */
export function pixelAt(layer: FreeLayer, x: number, y: number): { column: number; row: number } {
  const whole = wholeFrame(layer);
  const pixel = (share: number, count: number) => Math.min(count - 1, Math.max(0, Math.floor(share * count)));
  const [across, down] = ownPoint(layer.turn, (x - whole.xIn) / whole.wIn, (y - whole.yIn) / whole.hIn);
  return { column: pixel(across, layer.bmp.width), row: pixel(down, layer.bmp.height) };
}
