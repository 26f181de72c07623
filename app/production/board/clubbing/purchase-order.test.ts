import { expect, test } from 'vitest';
import { writePurchaseOrder } from './purchase-order.ts';

/**
 * The phone has a plus, blanks and a dash, and the files have a size, so that the test can see
 * these removed.
 */
const PURCHASE: Parameters<typeof writePurchaseOrder>[0] = {
  order: { orderNo: 'QV-7', customerName: 'Patel & Sons' },
  item: {
    productName: 'Visiting Card',
    size: '3.5x2',
    gsm: '300',
    sides: 'DOUBLE_SIDE',
    quantity: 1000,
    artworkNotes: 'Round cut · Corner: Round',
    designFiles: [
      { filename: 'a1.pdf', originalName: 'front.pdf', size: 10 },
      { filename: 'b2.pdf', originalName: 'back.pdf', size: 20 },
    ],
  },
  vendor: { name: 'Om Offset', phone: '+91 98330-11001', email: 'orders@omoffset.test' },
  job: { poNumber: 'PO-12', description: 'Lamination', dueDate: '2027-03-07' },
};

test('a purchase order, to the character', () => {
  const { subject, body, vendorPhone, designFiles } = writePurchaseOrder(PURCHASE);
  expect(subject).toBe('PO #PO-12 — Visiting Card | Order #QV-7');
  expect(vendorPhone).toBe('919833011001');
  // `toEqual` would fail on a leftover `size`, so this also proves that just the two names are
  // passed on.
  expect(designFiles).toEqual([
    { filename: 'a1.pdf', originalName: 'front.pdf' },
    { filename: 'b2.pdf', originalName: 'back.pdf' },
  ]);
  // The whole body is compared, so blank lines and the padding before each colon count as well.
  expect(body).toBe(`Dear Om Offset,

Please find the Purchase Order details for PO #PO-12:

Customer       : Patel & Sons

────────────────────────────────
PO Number      : PO-12
Order #        : QV-7
Product        : Visiting Card
Size           : 3.5x2
GSM            : 300
Sides          : Double Side
Quantity       : 1000
Instructions   : Round cut · Corner: Round
────────────────────────────────

Description    : Lamination
Schedule Date  : 07 Mar 2027

Design Files   : 2 file(s) attached

Kindly confirm receipt and expected delivery date.

Regards,
Quenvale Team
purchase@quenvale.test`);
});

test('a purchase order of which little is known', () => {
  const draft = writePurchaseOrder({
    ...PURCHASE,
    order: { orderNo: 'QV-7', customerName: '' },
    item: {
      productName: 'Visiting Card',
      size: '',
      gsm: '',
      sides: '',
      quantity: null,
      artworkNotes: '',
      designFiles: [],
    },
    vendor: { name: '' },
    job: { poNumber: '', description: 'Job Work', dueDate: null },
  });
  // `toMatchObject` checks just the fields named here; subject and body follow on their own.
  expect(draft).toMatchObject({ to: '', vendorPhone: '', vendorName: 'Vendor', quantity: '—', designFiles: [] });
  // With no PO number the order number stands in for it, so QV-7 appears twice.
  expect(draft.subject).toBe('PO #QV-7 — Visiting Card | Order #QV-7');
  expect(draft.body).toContain('Dear Vendor,\n');
  expect(draft.body).toContain('Customer       : —\n');
  // The separator comes right after the quantity: without notes there is no line for instructions,
  // not even an empty one.
  expect(draft.body).toContain(`Quantity       : —\n${'─'.repeat(32)}`);
  // The line for the files is gone but the blank lines around it stay, which gives three line
  // breaks in a row.
  expect(draft.body).toContain('Schedule Date  : Not specified\n\n\nKindly confirm');
});
