import { indiaDay } from '#app/foundation/text/dates.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { type PaperPurchaseOrder, type PaperUnit, SHEETS_PER_REAM } from '#app/production/paper-inventory/records.ts';
import { totalBill } from './bill.ts';

/** A purchase as it is being typed. */
export type PurchaseEntry = {
  invoiceNumber: string;
  /** Only an order that has one sends it back. */
  invoiceImagePath: string;
  /** Null in a new one until a date is chosen: it is of the day on which it is typed in. */
  billDate: string | null;
  supplierId: string;
  notes: string;
  transportCharges: string;
  lines: PurchaseLine[];
};

export type PurchaseLine = {
  /** Tells the rows of the form apart. */
  key: string;
  paperName: string;
  gsm: string;
  quality: string;
  /** Comes from an invoice or from the stored order. */
  sizeInches: string;
  unit: PaperUnit;
  unitQuantity: string;
  sheetsPerUnit: string;
  ratePerUnit: string;
  pressId: string;
};

let lastKey = 0;

export function newLine(line: Partial<PurchaseLine> = {}): PurchaseLine {
  return {
    paperName: '',
    gsm: '',
    quality: '',
    sizeInches: '',
    unit: 'REAM',
    unitQuantity: '',
    sheetsPerUnit: String(SHEETS_PER_REAM),
    ratePerUnit: '',
    pressId: '',
    ...line,
    key: String(++lastKey),
  };
}

export function changeLine(line: PurchaseLine, change: Partial<PurchaseLine>): PurchaseLine {
  const sheetsPerUnit = change.unit === 'REAM' ? { sheetsPerUnit: String(SHEETS_PER_REAM) } : undefined;
  return { ...line, ...change, ...sheetsPerUnit };
}

/** What the form starts with: an order that is to be changed, or nothing yet. */
export function startEntry(order: PaperPurchaseOrder | null): PurchaseEntry {
  const lines = order?.items.map(({ id: _, totalSheets: __, press, ...item }, index) => ({
    ...item,
    key: `stored ${index}`,
    unitQuantity: String(item.unitQuantity),
    sheetsPerUnit: String(item.sheetsPerUnit),
    ratePerUnit: String(item.ratePerUnit ?? ''),
    pressId: press.id,
  }));
  return {
    invoiceNumber: order?.invoiceNumber ?? '',
    invoiceImagePath: order?.invoiceImagePath ?? '',
    billDate: order ? order.billDate.slice(0, 10) || indiaDay(order.createdAt) : null,
    supplierId: order?.supplier?.id ?? '',
    notes: order?.notes ?? '',
    transportCharges: String(order?.transportCharges ?? ''),
    lines: lines?.length ? lines : [newLine()],
  };
}

export const FUTURE_BILL = 'Bill date cannot be in the future';

/** The first thing that is wrong with a purchase, or null when it can be sent. */
export function findFault({ billDate, lines }: PurchaseEntry, today: string): string | null {
  if (billDate && billDate > today) return FUTURE_BILL;
  for (const [index, line] of lines.entries()) {
    const fault = findLineFault(line);
    if (fault) return `Row ${index + 1}: ${fault}`;
  }
  return null;
}

function findLineFault(line: PurchaseLine): string | null {
  if (!line.paperName.trim()) return 'Paper name is required';
  if (readNumber(line.gsm) === null) return 'Valid GSM is required';
  if (!line.quality) return 'Quality is required';
  if (readNumber(line.unitQuantity) === null) return 'Valid quantity is required';
  if (line.unit === 'PACKET' && readNumber(line.sheetsPerUnit) === null) {
    return 'Sheets per packet is required for Packet unit';
  }
  return line.pressId ? null : 'Please select a press';
}

/** What is sent. An order is sent whole: what is left out is empty from then on. */
export function purchaseBody(entry: PurchaseEntry) {
  const { transport, bill } = totalBill(entry.lines, entry.transportCharges);
  return {
    invoiceNumber: entry.invoiceNumber || undefined,
    invoiceImagePath: entry.invoiceImagePath || undefined,
    supplierId: entry.supplierId || undefined,
    notes: entry.notes || undefined,
    transportCharges: transport,
    // Sums of broken rates end in a long tail of digits.
    totalBillAmount: bill > 0 ? Number(bill.toFixed(2)) : undefined,
    billDate: entry.billDate || null,
    items: entry.lines.map((line) => ({
      paperName: line.paperName,
      gsm: readNumber(line.gsm),
      quality: line.quality,
      sizeInches: line.sizeInches || undefined,
      unit: line.unit,
      unitQuantity: readNumber(line.unitQuantity),
      sheetsPerUnit: line.unit === 'PACKET' ? readNumber(line.sheetsPerUnit) : SHEETS_PER_REAM,
      ratePerUnit: readNumber(line.ratePerUnit) ?? undefined,
      pressId: line.pressId,
    })),
  };
}
