const JFIF = [0x4a, 0x46, 0x49, 0x46, 0x00];

/** Writes into a JPEG how many dots it has to the inch, by which others know its size on paper. */
export function withDensity(jpeg: Uint8Array<ArrayBuffer>, dpi: number): Uint8Array<ArrayBuffer> {
  const density = Math.min(65_535, Math.max(1, Math.round(dpi)));
  const perInch = [0x01, density >> 8, density & 0xff, density >> 8, density & 0xff];
  const hasHeader = jpeg[2] === 0xff && jpeg[3] === 0xe0 && JFIF.every((byte, index) => jpeg[6 + index] === byte);
  if (hasHeader) {
    const copy = jpeg.slice();
    copy.set(perInch, 13);
    return copy;
  }
  const header = [0xff, 0xe0, 0x00, 0x10, ...JFIF, 0x01, 0x01, ...perInch, 0x00, 0x00];
  const written = new Uint8Array(jpeg.length + header.length);
  written.set(jpeg.subarray(0, 2));
  written.set(header, 2);
  written.set(jpeg.subarray(2), 2 + header.length);
  return written;
}

const BASELINE = 0xc0;
/** Beside it, frames have the codes up to this, but for three that mean something else. */
const LAST_FRAME = 0xcf;
const NO_FRAMES = [0xc4, 0xc8, 0xcc];

/** Whether it is a baseline JPEG with its colours as fine as its light, as presses want it. */
export function isFineBaseline(jpeg: Uint8Array): boolean {
  const frame = findFrame(jpeg);
  return frame?.code === BASELINE && frame.samplings.every((sampling) => sampling === 0x11);
}

/** Whether it is a JPEG in the four colours of a press. */
export function isCmyk(file: Uint8Array): boolean {
  return findFrame(file)?.samplings.length === 4;
}

/** How a JPEG is packed, and how finely each of its colours; null for what is no JPEG. */
function findFrame(jpeg: Uint8Array): { code: number; samplings: (number | undefined)[] } | null {
  let at = 2;
  while (jpeg[at] === 0xff) {
    const code = jpeg[at + 1] ?? 0;
    if (code >= BASELINE && code <= LAST_FRAME && !NO_FRAMES.includes(code)) {
      const samplings = Array.from({ length: jpeg[at + 9] ?? 0 }, (_, index) => jpeg[at + 11 + 3 * index]);
      return { code, samplings };
    }
    // Any number of these may stand before a code.
    if (code === 0xff) at += 1;
    else at += 2 + (((jpeg[at + 2] ?? 0) << 8) | (jpeg[at + 3] ?? 0));
  }
  return null;
}
