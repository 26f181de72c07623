/*
 * Checks the pure parts of the certificate pages without a browser page or a service: laying
 * certificates on a sheet, reading and adding fields, previewing sample rows, choosing how a
 * preview file is shown and counting progress. Most cases sit in tables whose last entries are the
 * expected results, so a new case is a new row.
 */
import { describe, expect, it } from 'vitest';
import { fitCertificatesOnSheet } from './fit-sheet.ts';
import { asShownDocument, previewValues } from './preview.ts';
import { batchProgress } from './progress.ts';
import { type CertificateField, DEFAULT_CERTIFICATE_SHEET, normalizeCertificateFields } from './records.ts';
import { newField } from './template-draft.ts';

describe('fitCertificatesOnSheet', () => {
  // Turning needs a strict gain. 5 by 3.5 fits 2 by 4 upright and 3 by 3 turned, and 9 beats 8; 4
  // by 6 fits four either way and isn't turned. A side of 0, or margins that use up the sheet,
  // must give zeros instead of an endless count.
  it.each([
    // The certificate, what differs from the usual sheet, and how many lie across, down, and turned.
    [[11.5, 8.5], {}, [1, 2, false]],
    [[11.5, 17.5], {}, [1, 1, false]],
    // As many fit turned, and so they stay upright.
    [[4, 6], {}, [2, 2, false]],
    [[5, 3.5], {}, [3, 3, true]],
    [[5, 3.5], { allowRotation: false }, [2, 4, false]],
    [[11.6, 8.5], { allowRotation: false }, [0, 2, false]],
    [[5.7, 2], {}, [2, 8, false]],
    // The computed room is a hair less than 11.4.
    [[11.4, 16.2], { sheetWidthIn: 11.7, sheetHeightIn: 16.5, marginIn: 0.15 }, [1, 1, false]],
    [[1, 1], { marginIn: 6 }, [0, 0, false]],
    [[0, 8.5], {}, [0, 0, false]],
  ] as const)('lays %j with %j', ([width, height], changes, [cols, rows, rotated]) => {
    const fit = fitCertificatesOnSheet({ ...DEFAULT_CERTIFICATE_SHEET, ...changes }, width, height);
    expect(fit).toMatchObject({ cols, rows, perSheet: cols * rows, rotated });
  });

  it('places them from the top left margin on, row by row, and never more than can be drawn', () => {
    // Places 2 and 3 are the end of the first row and the start of the second. Turned, each takes
    // 3.5 by 5 with a gap of 0.1, so x is 0.25 + 2 × 3.6 = 7.45 and the next y is 0.25 + 5.1 =
    // 5.35.
    expect(fitCertificatesOnSheet(DEFAULT_CERTIFICATE_SHEET, 5, 3.5).slots.slice(2, 4)).toEqual([
      { x: 7.45, y: 0.25 },
      { x: 0.25, y: 5.35 },
    ]);
    // The count stays true while the list of places stops at 500.
    const tiny = fitCertificatesOnSheet({ ...DEFAULT_CERTIFICATE_SHEET, gapIn: 0 }, 0.01, 0.01);
    expect([tiny.perSheet > 1_000_000, tiny.slots.length]).toEqual([true, 500]);
  });
});

it('reads what the service leaves out of a field, and the names with units before the others', () => {
  // Here xIn as a text wins over x, while y has no rival and is taken as it is. The zero width,
  // the zero font size and the empty colour give way to defaults just as the absent height does.
  const [field] = normalizeCertificateFields([{ key: 'name', xIn: '2.5', x: 9, y: 3, w: 0, fontSizePt: 0, color: '' }]);
  expect(field).toMatchObject({ x: 2.5, y: 3, w: 1, h: 0.3, fontSizePt: 18, color: '#111111', align: 'left' });
});

it('gives a new field a key that no other has, though its label may come again', () => {
  const size = { w: 11.5, h: 8.5 };
  const fields: CertificateField[] = [];
  for (let count = 0; count < 3; count++) fields.push(newField(fields, size));
  expect(fields.map(({ key }) => key)).toEqual(['field_1', 'field_2', 'field_3']);
  // Without the first field two are left, so the label counts up to "Field 3" again. The key
  // field_3 is still taken and gets a further number.
  expect(newField(fields.slice(1), size)).toMatchObject({ label: 'Field 3', key: 'field_3_2' });
});

it('previews the sample rows one after another and begins again', () => {
  const field = newField([], { w: 1, h: 1 });
  const sampleRows = [{ Name: 'Asha' }, { Name: 7 }, { Name: null }];
  // Three rows and four turns: turn 3 is back at the first row. A number is shown as text and null
  // as nothing.
  const shown = [0, 1, 2, 3].map((turn) => previewValues({ sampleRows }, [field], { field_1: 'Name' }, turn).field_1);
  expect(shown).toEqual(['Asha', '7', '', 'Asha']);
  expect(previewValues({ sampleRows: [] }, [field], {}, 1)).toEqual({ field_1: '' });
  // A column without a heading is none that a field was given.
  expect(previewValues({ sampleRows: [{ '': '17' }] }, [field], { field_1: '' }, 0)).toEqual({ field_1: '' });
});

// The content decides before the declared type: anything with the PDF mark is shown as a PDF, even
// when sent as HTML. Other HTML and SVG, which could run scripts, give no document at all, and a
// plain image keeps its type.
it.each([
  ['%PDF-1.4', 'application/octet-stream', 'application/pdf'],
  ['<script>%PDF-</script>', 'text/html', 'application/pdf'],
  ['<script>steal()</script>', 'text/html', undefined],
  ['<svg onload="steal()"/>', 'image/svg+xml', undefined],
  ['a picture', 'image/png', 'image/png'],
])('shows the preview %j, sent as %s, as %s', async (content, type, shownAs) => {
  expect((await asShownDocument(new Blob([content], { type })))?.type).toBe(shownAs);
});

// Failed rows count as done: 30 + 10 of 40 is 100 %, and 12 + 1 is 32.5 %, rounded to 33. Without
// any rows it is 0 % and not finalizing, though none are left to do.
it.each([
  [40, 30, 10, 100, true],
  [40, 12, 1, 33, false],
  [0, 0, 0, 0, false],
])(
  'of %i rows with %i made and %i failed %i %% are done',
  (rowsTotal, rowsGenerated, rowsFailed, percent, isFinalizing) => {
    const status = { id: '1', status: 'PROCESSING', errorMessage: null, rowsTotal, rowsGenerated, rowsFailed } as const;
    expect(batchProgress(status)).toMatchObject({ percent, isFinalizing });
  },
);
