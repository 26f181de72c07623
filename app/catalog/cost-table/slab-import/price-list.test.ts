import { expect, test } from 'vitest';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { parseAmountCell, readPriceList } from './price-list.ts';
import { sampleFile } from './sample-files.ts';

const products = sampleProducts();

/** The slabs of the first line, each as "from–to amount". */
function slabs(text: string, kind: 'cost' | 'rate' = 'rate') {
  return readPriceList(parseCsv(text), products, kind)?.lines[0]?.slabs.map((slab) => {
    const amount = 'rateAmount' in slab ? slab.rateAmount : slab.unitPrice;
    return `${slab.minQuantity}–${slab.maxQuantity ?? ''} ${amount}`;
  });
}

test('a cost list gives prices of one unit, a rate list whole amounts', () => {
  const text = 'PRODUCT CODE,DESCRIPTION,1000,2000,5000\nst3x2-90gsm-viny,Sticker,"₹1,200",,"4,000/-"';
  expect(slabs(text, 'cost')).toEqual(['1000–4999 1.2', '5000– 0.8']);
  expect(slabs(text, 'rate')).toEqual(['1000–4999 1200', '5000– 4000']);
  expect(slabs('SKU,3\nSAMPLE-KIT,1000', 'cost')).toEqual(['3– 333.3333']);
});

test.each([
  [
    'headings that hold a number are quantities, in any order',
    '5000,Qty 700,GST 18%,0.4,2.5',
    '5,4,3,2,1',
    '3 18 700 5000',
  ],
  ['commas group, a point divides', '"1,000",1.000', '2,1', '1 1000'],
])('%s', (_, headings, amounts, quantities) => {
  const starts = slabs(`sku,${headings}\nSAMPLE-KIT,${amounts}`)?.map((slab) => slab.split('–')[0]);
  expect(starts?.join(' ')).toBe(quantities);
});

test('of two columns for one quantity the first with an amount counts, and no slab ends before it starts', () => {
  expect(slabs('SKU,1000,"1,000",2000\nSAMPLE-KIT,50,60,90')).toEqual(['1000–1999 50', '2000– 90']);
  expect(slabs('SKU,1000,"1,000",2000\nSAMPLE-KIT,,60,90')).toEqual(['1000–1999 60', '2000– 90']);
});

test('the product code wins over the SKU column; without either, or without a quantity, nothing is read', () => {
  expect(slabs('SKU,product_code,10\nnothing,SAMPLE-KIT,5')).toEqual(['10– 5']);
  expect(readPriceList([['CODE', '1000']], products, 'cost')).toBeNull();
  expect(readPriceList([['SKU', 'PRICE']], products, 'cost')).toBeNull();
  expect(readPriceList([], products, 'cost')).toBeNull();
});

test('lines that cannot be sent are named as written', () => {
  const rows = parseCsv('SKU,1000\nabc-1,5\n,5\nsample-kit,0\nSAMPLE-KIT,7');
  const list = readPriceList(rows, products, 'cost');
  expect(list?.skipped).toEqual(['abc-1: product SKU not found', 'sample-kit: no valid cost values']);
  expect(list?.lines).toHaveLength(1);
});

test.each([
  ['₹ 1,250/-', 1250],
  ['1.5e3', 1500],
  ['.5', 0.5],
  ['', null],
  ['0', null],
  ['-5', null],
  ['12 pcs', null],
  ['0x10', null],
  ['1e999', null],
])('an amount cell "%s" is %s', (text, amount) => {
  expect(parseAmountCell(text)).toBe(amount);
});

test('the sample files hold round amounts, and import as they are', () => {
  const amounts = (kind: 'cost' | 'rate') =>
    parseCsv(sampleFile(products, kind)).map((row) => row.slice(2, 7).join(' '));
  expect(amounts('cost')).toEqual([
    '700 1000 1500 2000 3000',
    '490.00 700.00 1050.00 1400.00 ',
    '525.00 750.00 1125.00 1500.00 ',
    '560.00 800.00 1200.00 1600.00 ',
  ]);
  expect(amounts('rate').slice(1)).toEqual(Array(3).fill('770 1100 1650 2200 '));
  expect(sampleFile([], 'cost')).toMatch(/^"PRODUCT CODE","DESCRIPTION","700",.*"50000"$/);
  expect(slabs(sampleFile(products, 'cost'), 'cost')).toEqual([
    '700–999 0.7',
    '1000–1499 0.7',
    '1500–1999 0.7',
    '2000– 0.7',
  ]);
});
