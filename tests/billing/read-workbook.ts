import { readFile } from 'node:fs/promises';
import { inflateRawSync } from 'node:zlib';
import type { Download } from '@playwright/test';

/** The first sheet of a saved workbook, row by row: texts as they stand, numbers and days as the file holds them. */
export async function readWorkbook(download: Download): Promise<string[][]> {
  const file = await readFile(await download.path());
  const texts = partsOf(readEntry(file, 'xl/sharedStrings.xml'), 'si').map((text) => text.replace(/<[^>]*>/g, ''));
  return partsOf(readEntry(file, 'xl/worksheets/sheet1.xml'), 'row').map((row) =>
    [...row.matchAll(/<c ([^>]*?)(?:\/>|>(.*?)<\/c>)/g)].map(([, attributes = '', content = '']) => {
      const value = content.replace(/<[^>]*>/g, '');
      return attributes.includes('t="s"') ? (texts[Number(value)] ?? '') : value;
    }),
  );
}

function partsOf(xml: string, tag: string): string[] {
  return [...xml.matchAll(new RegExp(`<${tag}(?: [^>]*)?(?:/>|>(.*?)</${tag}>)`, 'gs'))].map(([, part]) => part ?? '');
}

/** A workbook is a zip file; its directory stands at the end, and says where each entry begins. */
function readEntry(file: Buffer, name: string): string {
  const directory = file.indexOf('PK\x01\x02', 0, 'latin1');
  for (let at = directory; file.readUInt32LE(at) === 0x02014b50; ) {
    const [nameLength, extraLength, noteLength] = [28, 30, 32].map((offset) => file.readUInt16LE(at + offset));
    const size = 46 + (nameLength ?? 0);
    if (file.toString('utf8', at + 46, at + size) === name) {
      const start = file.readUInt32LE(at + 42);
      const data = start + 30 + file.readUInt16LE(start + 26) + file.readUInt16LE(start + 28);
      const content = file.subarray(data, data + file.readUInt32LE(at + 20));
      return (file.readUInt16LE(at + 10) === 0 ? content : inflateRawSync(content)).toString('utf8');
    }
    at += size + (extraLength ?? 0) + (noteLength ?? 0);
  }
  throw new Error(`The workbook has no ${name}`);
}
