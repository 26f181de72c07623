import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** How paper is sold. */
export const PAPER_UNITS = {
  REAM: { label: 'Ream', short: 'ream' },
  PACKET: { label: 'Packet', short: 'pkt' },
} as const;

export type PaperUnit = keyof typeof PAPER_UNITS;

/** A ream is the same everywhere. A packet holds what its maker puts into it. */
export const SHEETS_PER_REAM = 500;

/** Paper bought from a supplier. Each line of it lies at a press. */
export type PaperPurchaseOrder = {
  id: string;
  poNumber: string;
  supplier: { id: string; name: string } | null;
  invoiceNumber: string;
  /** Where the service keeps a picture of the invoice; empty without one. */
  invoiceImagePath: string;
  /** Begins with the day; may be empty. */
  billDate: string;
  createdAt: string;
  notes: string;
  transportCharges: number | null;
  /** Paper and transport. */
  totalBillAmount: number | null;
  /** "RECEIVED", "DRAFT", or what else the service says. */
  status: string;
  /** The owner has checked the bill. Nothing of it changes then. */
  isVerified: boolean;
  items: PaperPurchaseItem[];
};

export type PaperPurchaseItem = {
  id: string;
  paperName: string;
  gsm: string;
  /** One of `PAPER_QUALITIES`. */
  quality: string;
  sizeInches: string;
  unit: PaperUnit;
  unitQuantity: number;
  sheetsPerUnit: number;
  ratePerUnit: number | null;
  totalSheets: number;
  press: { id: string; name: string };
};

/** The paper of one press. */
export type PressStatement = {
  pressId: string;
  pressName: string;
  pressPhone: string;
  /** Below 0 when more was printed than bought. */
  totalSheets: number;
  totalBoughtSheets: number;
  totalUsedSheets: number;
  items: PressStockRow[];
};

/** One kind of paper at one press. */
export type PressStockRow = {
  gsm: string;
  quality: string;
  boughtSheets: number;
  usedSheets: number;
  balanceSheets: number;
  /** As the service writes it. */
  balanceReams: string;
};

/** Paper that came to a press or was printed there. */
export type PaperTransaction = {
  id: string;
  createdAt: string;
  press: { name: string };
  gsm: string;
  quality: string;
  /** One of `PAPER_TRANSACTION_TYPES`; anything else is an adjustment. */
  transactionType: string;
  /** Below 0 when paper has left. */
  sheets: number;
  balanceAfter: number;
  notes: string;
};

export const PAPER_TRANSACTION_TYPES: BadgeTable = {
  PURCHASE: { label: 'Purchase IN', tone: 'green' },
  PRINTING_DEDUCTION: { label: 'Print OUT', tone: 'red' },
};

/** Sticker sheets that came into the office's own stock or were used there. */
export type StickerStockTransaction = {
  id: string;
  createdAt: string;
  /** One of `STICKER_STOCK_TYPES`; anything else is an adjustment. */
  transactionType: string;
  sheets: number;
  balanceAfter: number;
  /** The job or order that used them. */
  referenceId: string;
  notes: string;
};

export const STICKER_STOCK_TYPES: BadgeTable = {
  STOCK_IN: { label: 'Stock In', tone: 'green' },
  USED: { label: 'Used', tone: 'red' },
};

export function readPurchaseOrders(answer: Partial<PaperPurchaseOrder>[]): PaperPurchaseOrder[] {
  return asList(answer).map((order) => ({
    id: readText(order.id),
    poNumber: readText(order.poNumber),
    supplier: order.supplier ? { id: readText(order.supplier.id), name: readText(order.supplier.name) } : null,
    invoiceNumber: readText(order.invoiceNumber),
    invoiceImagePath: readText(order.invoiceImagePath),
    billDate: readText(order.billDate),
    createdAt: readText(order.createdAt),
    notes: readText(order.notes),
    transportCharges: readAmount(order.transportCharges),
    totalBillAmount: readAmount(order.totalBillAmount),
    status: readText(order.status),
    isVerified: order.isVerified === true,
    items: readRecords(order.items).map(readPurchaseItem),
  }));
}

function readPurchaseItem(item: Partial<PaperPurchaseItem>): PaperPurchaseItem {
  return {
    id: readText(item.id),
    paperName: readText(item.paperName),
    gsm: readText(readAmount(item.gsm)),
    quality: readText(item.quality),
    sizeInches: readText(item.sizeInches),
    unit: item.unit === 'PACKET' ? 'PACKET' : 'REAM',
    unitQuantity: readAmount(item.unitQuantity) ?? 0,
    sheetsPerUnit: readAmount(item.sheetsPerUnit) ?? 0,
    ratePerUnit: readAmount(item.ratePerUnit),
    totalSheets: readAmount(item.totalSheets) ?? 0,
    press: { id: readText(item.press?.id), name: readText(item.press?.name) },
  };
}

export function readStatements(answer: Partial<PressStatement>[]): PressStatement[] {
  return asList(answer).map((statement) => ({
    pressId: readText(statement.pressId),
    pressName: readText(statement.pressName),
    pressPhone: readText(statement.pressPhone),
    totalSheets: readAmount(statement.totalSheets) ?? 0,
    totalBoughtSheets: readAmount(statement.totalBoughtSheets) ?? 0,
    totalUsedSheets: readAmount(statement.totalUsedSheets) ?? 0,
    items: readRecords(statement.items).map((row) => ({
      gsm: readText(row.gsm),
      quality: readText(row.quality),
      boughtSheets: readAmount(row.boughtSheets) ?? 0,
      usedSheets: readAmount(row.usedSheets) ?? 0,
      balanceSheets: readAmount(row.balanceSheets) ?? 0,
      balanceReams: readText(row.balanceReams),
    })),
  }));
}

export function readPaperTransactions(answer: Partial<PaperTransaction>[]): PaperTransaction[] {
  return asList(answer).map((movement) => ({
    ...readMovement(movement),
    press: { name: readText(movement.press?.name) },
    gsm: readText(movement.gsm),
    quality: readText(movement.quality),
  }));
}

export function readStickerTransactions(answer: Partial<StickerStockTransaction>[]): StickerStockTransaction[] {
  return asList(answer).map((movement) => ({ ...readMovement(movement), referenceId: readText(movement.referenceId) }));
}

/** What the movements of both stocks have. */
type Movement = Omit<StickerStockTransaction, 'referenceId'>;

function readMovement(movement: Partial<Movement>): Movement {
  return {
    id: readText(movement.id),
    createdAt: readText(movement.createdAt),
    transactionType: readText(movement.transactionType),
    sheets: readAmount(movement.sheets) ?? 0,
    balanceAfter: readAmount(movement.balanceAfter) ?? 0,
    notes: readText(movement.notes),
  };
}
