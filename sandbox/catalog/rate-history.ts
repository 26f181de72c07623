/*
 * Keeps the saved quotes of the rate calculator and hands out quotation numbers. The routes share
 * one list in which the newest quote comes first: saving puts an entry at the front, listing cuts
 * from the front, and deleting takes one out in place. Asking for a number and saving a quote are
 * separate requests, and nothing ties the two together.
 */
import { randomUUID } from 'node:crypto';
import type { QuotationHistoryEntry } from '#app/catalog/rate-calculator/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { RATE_KEEPERS } from './master-rates.ts';

/** The saved quotes, newest first. */
export function sampleQuotationHistory(): QuotationHistoryEntry[] {
  // The samples differ on purpose of their shapes: with and without a quotation text, with an
  // empty breakdown, and with null for the multiplier, the price per piece or the input. Where a
  // multiplier is given, the total is the subtotal times it, as in 673.2 × 2.5 = 1683, and 1683 /
  // 2000 pieces gives 0.8415 each. New samples belong in order of age, because no route sorts the
  // list.
  return [
    {
      id: 'quote-4',
      calcType: 'reverse',
      product: 'sticker',
      qty: 2000,
      customer: 'Lakeview Stationers',
      job: '',
      breakdown: [
        { label: 'Sticker sheets', amount: 612 },
        { label: 'Half cutting', amount: 61.2 },
      ],
      subtotal: 673.2,
      total: 1683,
      perPiece: 0.8415,
      multiplier: 2.5,
      createdAt: instant(0, 11),
      inputParams: {
        product: 'sticker',
        quotationNumber: 'QT-1048',
        quotationText: [
          'Quotation No: QT-1048',
          'Customer: Lakeview Stationers',
          'Product: sticker',
          'Quantity: 2,000',
          '',
          'Product Details:',
          'Sticker Size: 2 x 3 inch',
          'Sticker Type: Plain',
          'Half Cutting: Yes (10%)',
          'Die Cutting: No',
          '',
          'Total Quote: ₹1,683.00',
          'Per Piece: ₹0.84',
          '',
          'Notes:',
          '- Shipping Charges Extra',
        ].join('\n'),
      },
    },
    {
      id: 'quote-3',
      calcType: 'calendar',
      product: 'Calendar',
      qty: 1000,
      customer: 'Heron Tiles',
      job: 'New year gift',
      breakdown: [
        { label: 'Paper', amount: 9840 },
        { label: 'Plates', amount: 4200 },
        { label: 'Printing', amount: 4200 },
        { label: 'Tinning', amount: 2500 },
      ],
      subtotal: 20740,
      total: 37332,
      perPiece: 37.332,
      multiplier: 1.8,
      createdAt: instant(2, 15),
      // A text as it was written before the notes became one line.
      inputParams: {
        product: 'calendar',
        quotationNumber: 'QT-1047',
        quotationText: [
          'Quotation No: QT-1047',
          'Customer: Heron Tiles',
          'Product: Calendar',
          'Quantity: 1,000',
          '',
          'Product Details:',
          'Calendar Size: 11×17"',
          'Parent Sheet: 18×23"',
          'Pricing Multiplier: 1.8',
          '',
          'Total Quote: ₹37,332.00',
          'Calculation Note: paper + plates + printing + tinning',
          '',
          'Notes:',
          '- Final amount includes margin and GST as calculated.',
          '- Artwork/design, delivery or special finishing can be confirmed separately if applicable.',
        ].join('\r\n'),
      },
    },
    {
      id: 'quote-2',
      calcType: 'reverse',
      product: 'letterhead',
      qty: 1000,
      customer: '',
      job: '',
      breakdown: [],
      subtotal: 0,
      total: 5480,
      perPiece: 5.48,
      multiplier: null,
      createdAt: instant(9, 12),
      inputParams: { product: 'letterhead', fsize: 'A4' },
    },
    {
      id: 'quote-1',
      calcType: 'forward',
      product: '',
      qty: 0,
      customer: 'Cedar Clinic',
      job: 'Prescription pads',
      breakdown: [{ label: 'Paper', amount: 2050 }],
      subtotal: 2050,
      total: 3690,
      perPiece: null,
      multiplier: 1.8,
      createdAt: instant(220, 17),
      inputParams: null,
    },
  ];
}

export const rateHistory: Family = (on, store) => {
  const entries = store.use(sampleQuotationHistory);
  // Matches the highest number among the samples, so the first one handed out is QT-1049. The
  // counter lives in this closure and not in the store.
  let lastNumber = 1048;

  on('GET', '/rate-calculator/next-quotation-number', () => {
    // The number is used up by the request itself, so one whose quote is never saved leaves a gap.
    lastNumber += 1;
    return { number: `QT-${lastNumber}` };
  });
  // Without a limit the latest 50 are sent; a limit above the length of the list gives the whole
  // list.
  on('GET', '/rate-calculator/history', ({ query }) => entries.slice(0, Number(query.get('limit') ?? 50)));
  on('POST', '/rate-calculator/history', ({ body }) => {
    // The total is the one field that is checked; the rest of the body is saved as it was sent.
    if (typeof body?.total !== 'number') throw new Refusal(400, 'A quote needs its total.');
    // The id and the time come after the spread so that they replace any that the client sent.
    const entry: QuotationHistoryEntry = { ...body, id: randomUUID(), createdAt: new Date().toISOString() };
    // Adding at the front keeps the newest first, which the cut in the listing relies on.
    entries.unshift(entry);
    return entry;
  });
  on(
    'DELETE',
    '/rate-calculator/history/:id',
    ({ params }) => {
      const index = entries.findIndex(({ id }) => id === params.id);
      // This has to come before the `splice`, where an index of -1 would remove the last entry,
      // the oldest quote.
      if (index === -1) throw new Refusal(404, 'This quote was deleted already.');
      entries.splice(index, 1);
    },
    RATE_KEEPERS,
  );
};
