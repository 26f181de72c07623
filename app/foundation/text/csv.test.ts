import { expect, test } from 'vitest';
import { parseCsv, writeCsv } from './csv.ts';

test.each([
  ['commas, line ends and quotes inside quotes', '"a,b","c\r\nd","e ""f"""', [['a,b', 'c\r\nd', 'e "f"']]],
  ['a quote in the middle of a field', 'a"b,c"d', [['ab,cd']]],
  ['a quote that is never closed', 'a,"b\nc', [['a', 'b\nc']]],
  ['every kind of line end, and blank rows', 'a\r\nb\rc\n\n , \nd', [['a'], ['b'], ['c'], ['d']]],
  [
    'spaces and a byte-order mark',
    '\uFEFFcode , qty\n 1 ,',
    [
      ['code', 'qty'],
      ['1', ''],
    ],
  ],
  ['nothing', '', []],
])('reads %s', (_, text, expected) => {
  expect(parseCsv(text)).toEqual(expected);
});

test('quotes that count only at the start of a field leave inches alone', () => {
  const text =
    '\uFEFF"name", "city"\nRao 12" Boards,Pune\n"Shah, ""Sons"" & Co",""\n"4, Station Road\nNear ""Gate""",Surat';
  expect(parseCsv(text, { quotesAtStart: true })).toEqual([
    ['name', 'city'],
    ['Rao 12" Boards', 'Pune'],
    ['Shah, "Sons" & Co', ''],
    ['4, Station Road\nNear "Gate"', 'Surat'],
  ]);
});

test('what is written reads the same', () => {
  const rows = [
    ['Name', 'Note'],
    ['Rao, Vikram', '12" box\nurgent'],
    ['=SUM(A1)', ''],
  ];
  expect(parseCsv(writeCsv(rows))).toEqual(rows);
  expect(writeCsv([['a"b', 5, null]], '\r\n')).toBe('"a""b","5",""');
});
