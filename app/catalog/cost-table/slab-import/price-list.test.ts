/*
 * Checks how the text of a price list becomes slabs, running parseCsv and readPriceList together
 * so that quoting and separators are covered too. The helper read folds a result into short
 * strings, which the table of cases compares as a whole. The remaining tests cover unit prices,
 * unusable headings, and sample files that must import with nothing skipped.
 */
import { expect, test } from 'vitest';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { type PriceListKind, readPriceList } from './price-list.ts';
import { sampleFile } from './sample-files.ts';

/**
 * The codes that the cases expect to be sent must be among these, as unknown ones are skipped.
 */
const products = sampleProducts();

/** What a list sends, each line as "code from–to amount …", what it skips, and the headings that it asks about. */
function read(text: string, kind: PriceListKind = 'rate') {
  const list = readPriceList(parseCsv(text), products, kind);
  // A null list stays null, which the test of unusable headings expects.
  return (
    list && {
      sent: list.lines.map(({ code, slabs }) => {
        const ranges = slabs.map((slab) => {
          // Only a rate slab has rateAmount, so its presence tells the two kinds apart.
          const amount = 'rateAmount' in slab ? slab.rateAmount : slab.unitPrice;
          // An open end leaves nothing after the dash: 4000 from 5000 units on reads "5000– 4000".
          return `${slab.minQuantity}–${slab.maxQuantity ?? ''} ${amount}`;
        });
        return [code, ...ranges].join(' ');
      }),
      skipped: list.skipped,
      asked: list.otherHeadings,
    }
  );
}

const NEEDS_QUOTES = 'cells and headings don\'t fit. Amounts such as "1,200" need quotes';

type Case = [list: string, text: string, expected: { sent?: string[]; skipped?: string[]; asked?: string[] }];

// Among the lines typed without quotes, "SAMPLE-KIT,₹1,200" has three cells under four headings,
// so its length shows nothing wrong; ₹1 followed by 200 gives it away. ₹700 followed by ₹900
// passes, as the second cell starts with a sign.
test.each<Case>([
  [
    'as a spreadsheet saves it',
    `Product_Code,DESCRIPTION,Qty. 500,1000 pcs,"5,000","1,00,000 Nos",SKU
st3x2-90gsm-viny,"Sticker, 3 x 2",Rs. 700,"₹1,200.50","4,000/-","₹1,00,000 /-",7
SAMPLE-KIT,Kit,,1000,₹ -,–,7
EN9X4-90GSM,12" envelope,0,0.00,,,7`,
    {
      sent: ['st3x2-90gsm-viny 500–999 700 1000–4999 1200.5 5000–99999 4000 100000– 100000', 'SAMPLE-KIT 1000– 1000'],
      skipped: ['EN9X4-90GSM: no valid rate values'],
    },
  ],
  [
    'pasted from a sheet',
    'SKU\t1000\t5,000\nSAMPLE-KIT\t₹1,200\t₹4,000\n',
    { sent: ['SAMPLE-KIT 1000–4999 1200 5000– 4000'] },
  ],
  [
    'whose headings are written as amounts',
    'SKU,500.0,1000.00,"5,000.00",10.000\nSAMPLE-KIT,500,900,4000,5000',
    { sent: ['SAMPLE-KIT 500–999 500 1000–4999 900 5000– 4000'], asked: ['10.000'] },
  ],
  [
    'with other numbers in its headings',
    `SKU,500-999,1K,GST 18%,1000,1.5,"12,50",2027 rate,Size 2
SAMPLE-KIT,450,900,18,1000,1,2,3,4`,
    { sent: ['SAMPLE-KIT 1000– 1000'], asked: ['500-999', '1K', 'GST 18%', '1.5', '12,50', '2027 rate', 'Size 2'] },
  ],
  [
    'with words, wrong commas and signs for amounts',
    `SKU,1000,5000
ST3X2-90GSM-VINY,1200,On request
SAMPLE-KIT,"12,5",4000
EN9X4-90GSM,-5,4000
none-1,x,y
,5,5`,
    {
      skipped: [
        'ST3X2-90GSM-VINY: "On request" for 5000 is no amount',
        'SAMPLE-KIT: "12,5" for 1000 is no amount',
        'EN9X4-90GSM: "-5" for 1000 is no amount',
        'none-1: product SKU not found',
      ],
    },
  ],
  [
    'typed without quotes',
    `SKU,1000,5000,10000
ST3X2-90GSM-VINY,₹1,200,₹4,000
SAMPLE-KIT,₹1,200
EN9X4-90GSM,₹700,₹900`,
    {
      sent: ['EN9X4-90GSM 1000–4999 700 5000– 900'],
      skipped: [`ST3X2-90GSM-VINY: ${NEEDS_QUOTES}`, `SAMPLE-KIT: ${NEEDS_QUOTES}`],
    },
  ],
  [
    'with a product twice',
    'SKU,1000\nSAMPLE-KIT,500\nEN9X4-90GSM,900\nsample-kit,700',
    {
      sent: ['EN9X4-90GSM 1000– 900'],
      skipped: ['SAMPLE-KIT: stands in the list more than once', 'sample-kit: stands in the list more than once'],
    },
  ],
  [
    'with a quantity twice: the first amount counts',
    'SKU,1000,"1,000",2000\nSAMPLE-KIT,50,60,90\nEN9X4-90GSM,,60,90',
    { sent: ['SAMPLE-KIT 1000–1999 50 2000– 90', 'EN9X4-90GSM 1000–1999 60 2000– 90'] },
  ],
])('a list %s', (_, text, expected) => {
  // A case names only what isn't empty; for the rest, the defaults check that nothing was sent,
  // skipped or asked about.
  expect(read(text)).toEqual({ sent: [], skipped: [], asked: [], ...expected });
});

test('a cost list gives prices of one unit', () => {
  // Amounts are divided by their column's quantity and rounded to four places: 1000 / 3 gives
  // 333.3333, and 1250 / 1000 gives 1.25.
  expect(read('SKU,3,1000\nSAMPLE-KIT,1000,"₹ 1,250/-"', 'cost')?.sent).toEqual([
    'SAMPLE-KIT 3–999 333.3333 1000– 1.25',
  ]);
});

// The first two lack a code column, the last two a quantity, since a range such as 500-999 isn't
// one.
test.each(['', 'CODE,1000', 'SKU,PRICE', 'SKU,500-999'])('nothing is read under the headings "%s"', (header) => {
  expect(read(`${header}\nSAMPLE-KIT,5`)).toBeNull();
});

test('the sample files hold round amounts, and import as they are', () => {
  // Skips code and description and takes five quantity columns. Only four are filled, hence the
  // trailing space in the product rows.
  const amounts = (kind: PriceListKind) => parseCsv(sampleFile(products, kind)).map((row) => row.slice(2, 7).join(' '));
  expect(amounts('cost')).toEqual([
    '700 1000 1500 2000 3000',
    '490.00 700.00 1050.00 1400.00 ',
    '525.00 750.00 1125.00 1500.00 ',
    '560.00 800.00 1200.00 1600.00 ',
  ]);
  // Rates don't vary by row: 700 * 11 / 10 is 770 for each product.
  expect(amounts('rate').slice(1)).toEqual(Array(3).fill('770 1100 1650 2200 '));
  expect(sampleFile([], 'cost')).toMatch(/^"PRODUCT CODE","DESCRIPTION","700",.*"50000"$/);
  const { sent, skipped, asked } = read(sampleFile(products, 'cost'), 'cost') ?? {};
  // The first row costs 0.7 a unit, as 490 / 700 shows. The slab from 2000 stays open because the
  // later columns are empty.
  expect(sent?.[0]).toBe(`${products[0]?.sku} 700–999 0.7 1000–1499 0.7 1500–1999 0.7 2000– 0.7`);
  expect([skipped, asked]).toEqual([[], []]);
});
