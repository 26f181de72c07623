/*
 * Turns an order, its item, the vendor and the stored job into the draft that sendVendorDraft
 * sends. Gaps are filled first, and the filled values go both into the letter and into the
 * separate fields, so the two can't differ. It sends nothing and changes none of its input.
 */
import type { DesignFile } from '#app/business/orders/orders.ts';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { PURCHASE_DESK_EMAIL } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { digitsOf } from '#app/foundation/text/phones.ts';
import type { ClubbingJobWork } from '#app/production/records/job-works.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** The purchase order of one item, which the service sends on to the vendor. */
export type VendorDraft = {
  /** The vendor's e-mail address; empty for one who has none. */
  to: string;
  subject: string;
  body: string;
  /** Only digits; empty for a vendor without a phone. */
  vendorPhone: string;
  vendorName: string;
  orderNo: string;
  poNumber: string;
  productName: string;
  size: string;
  gsm: string;
  sides: string;
  /**
   * Text and not a number, because an unknown quantity is a dash.
   */
  quantity: string;
  scheduleDate: string;
  designFiles: Pick<DesignFile, 'filename' | 'originalName'>[];
};

type PurchaseOrder = {
  order: Pick<ProductionOrder, 'orderNo' | 'customerName'>;
  item: Pick<ProductionItem, 'productName' | 'size' | 'gsm' | 'sides' | 'quantity' | 'artworkNotes' | 'designFiles'>;
  vendor: Pick<Vendor, 'name' | 'phone' | 'email'>;
  /** As it is stored: the vendor reads what the business goes by. */
  job: Pick<ClubbingJobWork, 'poNumber' | 'description' | 'dueDate'>;
};

export function writePurchaseOrder({ order, item, vendor, job }: PurchaseOrder): VendorDraft {
  const { orderNo } = order;
  // An empty PO number falls back to the order number, in the subject as well as in the body.
  const poNumber = job.poNumber || orderNo;
  const { productName } = item;
  const vendorName = vendor.name || 'Vendor';
  const size = item.size || '—';
  const gsm = item.gsm || '—';
  // A known code gets its wording, an unknown one is printed as it is, and an empty one becomes a
  // dash.
  const sides = SIDES.get(item.sides) ?? (item.sides || '—');
  // Compared with null, so that a quantity of 0 is still printed as 0.
  const quantity = item.quantity === null ? '—' : String(item.quantity);
  const scheduleDate = formatDate(job.dueDate, 'day month year') || 'Not specified';
  // Trimmed before it is tested, so notes of blanks alone add no line.
  const instructions = item.artworkNotes.trim();
  // Copies two fields by name, which keeps the rest of a file's record out of the draft.
  const designFiles = item.designFiles.map(({ filename, originalName }) => ({ filename, originalName }));

  // An empty string is a blank line here, whereas an empty array that is spread leaves no line at
  // all. The optional lines depend on that difference.
  const body = [
    `Dear ${vendorName},`,
    '',
    `Please find the Purchase Order details for PO #${poNumber}:`,
    '',
    line('Customer', order.customerName || '—'),
    '',
    SEPARATOR,
    line('PO Number', poNumber),
    line('Order #', orderNo),
    line('Product', productName),
    line('Size', size),
    line('GSM', gsm),
    line('Sides', sides),
    line('Quantity', quantity),
    ...(instructions ? [line('Instructions', instructions)] : []),
    SEPARATOR,
    '',
    line('Description', job.description),
    line('Schedule Date', scheduleDate),
    '',
    ...(designFiles.length > 0 ? [line('Design Files', `${designFiles.length} file(s) attached`)] : []),
    '',
    'Kindly confirm receipt and expected delivery date.',
    '',
    'Regards,',
    'Quenvale Team',
    PURCHASE_DESK_EMAIL,
  ].join('\n');

  return {
    to: vendor.email ?? '',
    subject: `PO #${poNumber} — ${productName} | Order #${orderNo}`,
    body,
    vendorPhone: digitsOf(vendor.phone),
    vendorName,
    orderNo,
    poNumber,
    productName,
    size,
    gsm,
    sides,
    quantity,
    scheduleDate,
    designFiles,
  };
}

const SIDES = new Map([
  ['SINGLE_SIDE', 'Single Side'],
  ['DOUBLE_SIDE', 'Double Side'],
]);

const SEPARATOR = '─'.repeat(32);

function line(label: string, value: string): string {
  // Pads the label to 15 characters so that the colons line up: `Customer` gets 7 blanks and
  // `Schedule Date` 2. A label longer than 15 isn't cut and would push its colon out of line.
  return `${label.padEnd(15)}: ${value}`;
}
