/*
 * Checks a reply on its way from the typed form to the service and back into words. The first two
 * tables feed rows to buildReplyDetails: those that are sent, then those that wait with a message.
 * The later tests cover the one-line summary, the WhatsApp texts, unknown vocabulary, and a
 * corrected reply against the one already saved.
 */
import { expect, test } from 'vitest';
import { type DialerResult, notInterestedReasonLabel, outcomeLabel } from './dialer.ts';
import { buildReplyDetails, describeReplyProducts, EMPTY_PRODUCT_ROW } from './replies.ts';
import { standingReply } from './saved-reply.ts';
import { fillRateListMessage, productsWhatsAppMessage } from './whatsapp-texts.ts';

/**
 * A field that is left out is an empty string, as in EMPTY_PRODUCT_ROW.
 */
const row = (productId: string, quantity = '', rate = '') => ({ productId, quantity, rate });

// ' 500 ' is read as 500, and a rate of 0 is kept. BUSY and TRUST drop their products unchecked,
// even a quantity of 2.5. QUANTITY doesn't read the rate, so 'old' becomes null and no error. RATE
// is content with a product alone.
test.each([
  ['INTERESTED', '', [EMPTY_PRODUCT_ROW], {}],
  ['INTERESTED', '', [row('p', ' 500 ', '0')], { products: [{ productId: 'p', quantity: 500, rate: 0 }] }],
  ['BUSY', '', [row('p', '2.5')], {}],
  ['NOT_INTERESTED', 'TRUST', [row('p', '5')], { notInterestedReason: 'TRUST' }],
  [
    'NOT_INTERESTED',
    'QUANTITY',
    [row('p', '5', 'old')],
    { notInterestedReason: 'QUANTITY', products: [{ productId: 'p', quantity: 5, rate: null }] },
  ],
  [
    'NOT_INTERESTED',
    'RATE',
    [row('p')],
    { notInterestedReason: 'RATE', products: [{ productId: 'p', quantity: null, rate: null }] },
  ],
] as const)('the reply %s %s with %j is sent', (outcome, reason, rows, value) => {
  expect(buildReplyDetails(outcome, reason, rows)).toEqual({ ok: true, value });
});

// The number in a message counts filled rows only: the empty row before the one with quantity 5 is
// skipped, so it says "Product 1". A quantity of ' ' doesn't make a row filled.
test.each([
  ['NOT_INTERESTED', '', [row('p', '5')], 'Choose why the customer is not interested.'],
  ['NOT_INTERESTED', 'RATE', [EMPTY_PRODUCT_ROW], 'Choose the product the customer asked about.'],
  ['NOT_INTERESTED', 'QUANTITY', [row('', ' ')], 'Choose the product and quantity the customer asked about.'],
  ['NOT_INTERESTED', 'QUANTITY', [row('p')], 'Product 1: enter the quantity (whole number).'],
  ['INTERESTED', '', [EMPTY_PRODUCT_ROW, row('', '5')], 'Product 1: choose the product.'],
  ['INTERESTED', '', [row('p'), row('q', '2.5')], 'Product 2: enter the quantity (whole number).'],
  ['INTERESTED', '', [row('p', '0')], 'Product 1: enter the quantity (whole number).'],
  ['INTERESTED', '', [row('p', '5', '1.2.3')], 'Product 1: rate must be a number.'],
  ['INTERESTED', '', [row('p', '5', '-1')], 'Product 1: rate must be a number.'],
] as const)('the reply %s %s with %j waits', (outcome, reason, rows, error) => {
  expect(buildReplyDetails(outcome, reason, rows)).toEqual({ ok: false, error });
});

// 100,000 is grouped as 1,00,000, and a null quantity or rate leaves out its part of the text. In
// the message a blank name becomes "Sir/Madam", and an empty phone number leaves no gap in the
// signature.
test('products are told in one line, and offered in a message', () => {
  const quoted = { productId: 'p', quantity: 100_000, rate: 0.5 };
  const bare = { productId: 'q', quantity: null, rate: null };
  expect(
    describeReplyProducts([
      { ...quoted, productName: 'Card' },
      { ...bare, productName: '' },
    ]),
  ).toBe('Card × 1,00,000 @ ₹0.5, Product');
  expect(
    productsWhatsAppMessage(
      [
        { ...quoted, name: 'Card' },
        { ...bare, name: 'Box' },
      ],
      { name: ' ', agent: 'Ravi', agentPhone: '' },
    ),
  ).toBe(`Dear Sir/Madam,

Thank you for your time on the call. As discussed:
• Card — 1,00,000 pcs @ ₹0.5/pc
• Box

Please let me know if you'd like to go ahead or need any changes.

— Ravi, Quenvale`);
});

// In the replacement text of String.replace, `$&` stands for the match, so this name would come
// out garbled if it were passed there as a plain string. {rate} is no placeholder and stays as
// written.
test('a rate list takes every name as it is written', () => {
  const customer = { name: ' A$&B ', business: '', agent: 'Ravi', agentPhone: '98' };
  expect(fillRateListMessage('{name}, {name} of {business}: {agent} {agentPhone} {rate}', customer)).toBe(
    'A$&B, A$&B of : Ravi 98 {rate}',
  );
});

test('words that a newer service adds are shown as they come', () => {
  expect([outcomeLabel('NOT_ANSWERED'), outcomeLabel('ON_HOLD')]).toEqual(['Not answered', 'ON_HOLD']);
  expect([
    notInterestedReasonLabel('RATE'),
    notInterestedReasonLabel('NO_TIME'),
    notInterestedReasonLabel(null),
  ]).toEqual(['Rate problem', 'NO_TIME', '']);
});

/**
 * The corrected reply as it was sent; the cases below vary the saved call against it.
 */
const SENT: DialerResult = {
  number: '9700010001',
  startedAt: '2027-01-01T05:00:00.000Z',
  durationSec: 40,
  answered: true,
  outcome: 'NOT_INTERESTED',
  notInterestedReason: 'RATE',
  note: 'Wants a lower rate',
};

// The second entry is a part of the expected sentence, or empty where nothing may be said. A
// trailing space in the note and an undefined callbackAt count as no difference.
test.each<[Partial<DialerResult> | null, string]>([
  // What a service says that doesn't send the call back.
  [null, ''],
  [{}, ''],
  [{ ...SENT, note: 'Wants a lower rate ' }, ''],
  [{ ...SENT, callbackAt: undefined }, ''],
  [{ outcome: 'INTERESTED' }, 'its reply stands: Interested. What stands here'],
  [{ ...SENT, note: 'Later' }, 'its reply stands: Not interested · Rate problem · "Later". What stands here'],
])('of a call that is saved as %j a corrected reply says "%s"', (saved, expected) => {
  const said = standingReply(SENT, saved);
  // toContain('') passes for every string, so an expected silence needs the exact comparison.
  if (expected) expect(said).toContain(expected);
  else expect(said).toBe('');
});
