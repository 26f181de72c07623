/*
 * Checks that `readText` tells the encoding by the bytes alone, puts ₹ back only where they don't
 * prove UTF-8, and answers with a problem instead of throwing.
 */
import { expect, test } from 'vitest';
import { readText } from './read-file.ts';

/** A file of these bytes, each written as the character of its number. */
const fileOf = (bytes: string) => new Blob([Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))]);

// In the first row "?5" stays, since multi-byte characters prove UTF-8; the third is pure ASCII
// and may be either, so its "?500" becomes "₹500".
test.each([
  ['UTF-8', '\xEF\xBB\xBFname,rate\nCaf\xC3\xA9,\xE2\x82\xB95\nIs it?,?5', 'name,rate\nCafé,₹5\nIs it?,?5'],
  ['Windows-1252', 'name,rate\nRaj\x92s Caf\xE9,"?1,200"', 'name,rate\nRaj’s Café,"₹1,200"'],
  [
    'either of them',
    'a,b,c\r\n?500, ? 1200.00 , ? -   \r\nHow many? 500,What? -,?',
    'a,b,c\r\n₹500, ₹ 1200.00 , ₹ -   \r\nHow many? 500,What? -,?',
  ],
  ['nothing', '', ''],
])('reads a file in %s', async (_, bytes, text) => {
  expect(await readText(fileOf(bytes))).toEqual({ text });
});

test('a workbook or photo is no text, and a file that has gone is none either', async () => {
  const workbook = await readText(fileOf('PK\x03\x04\x14\x00\x06\x00'));
  expect(workbook).toEqual({ problem: expect.stringContaining('This file is no text.') });
  // An own `arrayBuffer` hides the one of `Blob`, so the read itself fails.
  const gone = Object.assign(new Blob(), { arrayBuffer: () => Promise.reject(new Error('NotReadableError')) });
  expect(await readText(gone)).toEqual({ problem: expect.stringContaining('Could not read') });
});
