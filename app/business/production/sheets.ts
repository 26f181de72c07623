import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** A press sheet of GET /production/sheets, printed `quantity` times, with the order items that share it. */
export type PrintSheet = {
  id: string;
  /** May begin with "Sheet No:". */
  sheetNo: string;
  gsm: number;
  /** One of `PAPER_QUALITIES`. */
  quality: string;
  quantity: number;
  /** Null while the planned quantity stands. */
  actualPrintedQuantity: number | null;
  /** "18x23" */
  sizeInches: string;
  /** "SINGLE_SIDE" or "DOUBLE_SIDE": see `sheetSidesLabel`. */
  printing: string;
  /** One of `SHEET_STATUSES`. */
  status: string;
  /** "AUTO" when the service made it. */
  createdBySource: string;
  areaSqInches: number;
  usedAreaSqInches: number;
  items: PrintSheetItem[];
  stageVendors: SheetStageVendor[];
  createdAt: string;
  /** When it came into its present status. */
  updatedAt: string;
};

/** An order item's place on a sheet. */
export type PrintSheetItem = {
  id: string;
  /** How many copies of the item stand on the sheet. */
  multiple: number;
  /** The pieces that the item gets from this sheet. */
  quantityOnSheet: number;
  /** An instant, or none. */
  dueDate: string | null;
  orderItem: {
    id: string;
    itemProductionStage: string;
    product: { name: string; sizeInches: string; gsm: string };
    order: {
      orderNumber: string;
      orderDate: string;
      customer: { businessName: string };
      salesAgent: { fullName: string };
    };
  };
};

/** Outside work on a whole sheet. */
export type SheetStageVendor = {
  id: string;
  /** One of `SHEET_WORK_STAGES`. */
  stage: string;
  vendorId: string;
  vendor: { name: string };
  cost: number;
  description: string;
};

/** The service has named the time of creation in several ways. */
type SentSheet = Partial<PrintSheet> & { created_at?: string; createdOn?: string; createdDate?: string };

/** A sheet as its type says, whatever the service left out. */
export function readPrintSheet(sheet: SentSheet): PrintSheet {
  const quantity = readAmount(sheet.quantity) ?? 0;
  return {
    id: readText(sheet.id),
    sheetNo: readText(sheet.sheetNo),
    gsm: readAmount(sheet.gsm) ?? 0,
    quality: readText(sheet.quality),
    quantity,
    actualPrintedQuantity: readAmount(sheet.actualPrintedQuantity),
    sizeInches: readText(sheet.sizeInches),
    printing: readText(sheet.printing),
    status: readText(sheet.status),
    createdBySource: readText(sheet.createdBySource),
    areaSqInches: readAmount(sheet.areaSqInches) ?? 0,
    usedAreaSqInches: readAmount(sheet.usedAreaSqInches) ?? 0,
    items: readRecords(sheet.items).map((item) => readSheetItem(item, quantity)),
    stageVendors: readRecords(sheet.stageVendors).map(readStageVendor),
    createdAt: readText(sheet.createdAt || sheet.created_at || sheet.createdOn || sheet.createdDate),
    updatedAt: readText(sheet.updatedAt),
  };
}

/** A sheet's number without the "Sheet No:" that some carry. */
export function sheetNoText(sheetNo: string): string {
  return sheetNo.replace(/^\s*sheet\s*no\s*:\s*/i, '').trim();
}

function readSheetItem(item: Partial<PrintSheetItem>, sheetQuantity: number): PrintSheetItem {
  const { orderItem } = item;
  const multiple = readAmount(item.multiple) ?? 0;
  return {
    id: readText(item.id),
    multiple,
    quantityOnSheet: readAmount(item.quantityOnSheet) ?? multiple * sheetQuantity,
    dueDate: readText(item.dueDate) || null,
    orderItem: {
      id: readText(orderItem?.id),
      itemProductionStage: readText(orderItem?.itemProductionStage),
      product: {
        name: readText(orderItem?.product?.name),
        sizeInches: readText(orderItem?.product?.sizeInches),
        gsm: readText(orderItem?.product?.gsm),
      },
      order: {
        orderNumber: readText(orderItem?.order?.orderNumber),
        orderDate: readText(orderItem?.order?.orderDate),
        customer: { businessName: readText(orderItem?.order?.customer?.businessName) },
        salesAgent: { fullName: readText(orderItem?.order?.salesAgent?.fullName) },
      },
    },
  };
}

function readStageVendor(entry: Partial<SheetStageVendor>): SheetStageVendor {
  return {
    id: readText(entry.id),
    stage: readText(entry.stage),
    vendorId: readText(entry.vendorId),
    vendor: { name: readText(entry.vendor?.name) },
    cost: readAmount(entry.cost) ?? 0,
    description: readText(entry.description),
  };
}
