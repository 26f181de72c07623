import { isCmyk } from './jpeg-header.ts';

/** Whether a design is a CMYK photo that is also among the others. Chosen twice, it comes as two files. */
export async function isCmykPhotoAmong(design: Blob, others: readonly Blob[]): Promise<boolean> {
  const alike = others.filter(({ size }) => size === design.size);
  if (alike.length === 0) return false;
  const bytes = await bytesOf(design);
  if (!isCmyk(bytes)) return false;
  for (const other of alike) {
    const otherBytes = await bytesOf(other);
    if (bytes.every((byte, index) => byte === otherBytes[index])) return true;
  }
  return false;
}

async function bytesOf(file: Blob): Promise<Uint8Array> {
  return new Uint8Array(await file.arrayBuffer());
}
