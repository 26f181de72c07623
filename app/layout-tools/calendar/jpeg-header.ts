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
  let at = 2;
  while (jpeg[at] === 0xff) {
    const code = jpeg[at + 1] ?? 0;
    if (code >= BASELINE && code <= LAST_FRAME && !NO_FRAMES.includes(code)) {
      const components = jpeg[at + 9] ?? 0;
      const samplings = Array.from({ length: components }, (_, index) => jpeg[at + 11 + 3 * index]);
      return code === BASELINE && components > 0 && samplings.every((sampling) => sampling === 0x11);
    }
    at += 2 + (((jpeg[at + 2] ?? 0) << 8) | (jpeg[at + 3] ?? 0));
  }
  return false;
}
