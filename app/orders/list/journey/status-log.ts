/*
 * Turns the logs of an order into the journey that is shown, and works out who must act next.
 * Loaded logs pass through readLogs; readJourney then divides them into status, payment and sheet
 * entries and words the sheet ones. nextStep takes the unfiltered logs instead, because an
 * approval may stand in an entry that the journey leaves out. The tables at the end give codes
 * their colours, with a fallback for unknown ones.
 */
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { codeText, type OrderStatus } from '#app/business/orders/vocabularies.ts';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { type BadgeTone, entryOf } from '#app/foundation/ui/badge.tsx';

/** Something that happened to an order, as the service wrote it down. */
export type StatusLog = {
  id: string;
  fromStatus?: string | null;
  toStatus: string;
  changedBy: string;
  changedAt: string;
  reason?: string | null;
  /** What happened, where `metadata` doesn't say. */
  type?: string | null;
  metadata?: StatusLogDetails | null;
};

/** What is known of a payment, or of the press sheet that an item was put on. */
export type StatusLogDetails = {
  eventType?: string | null;
  amount?: number | string | null;
  method?: string | null;
  sheetNo?: string | number | null;
  productName?: string | null;
  quantityOnSheet?: number | null;
  multiple?: number | null;
  sheetQuantity?: number | null;
  actualPrintedQuantity?: number | null;
  sheetSize?: string | null;
  sheetGsm?: number | string | null;
  sheetPrinting?: string | null;
  itemStage?: string | null;
  /**
   * Read only where itemStage is empty.
   */
  orderItemStage?: string | null;
  /** The work that the sheet goes through. */
  stage?: string | null;
  vendorName?: string | null;
  vendorInvoiceNo?: string | null;
  stageVendors?: { stage?: string | null; vendorName?: string | null; invoiceNo?: string | null }[] | null;
  fromSheetStatus?: string | null;
  sheetStatus?: string | null;
};

/**
 * Every key but PAYMENT_RECORDED counts as a sheet event, in SheetEventType as in isSheetEvent,
 * whatever its kind says. A sheet key added here gets the reason as its line, and a grey badge
 * unless SHEET_TONES names it.
 */
export const STATUS_LOG_EVENT_TYPES = {
  PAYMENT_RECORDED: { kind: 'payment', label: 'Payment' },
  SHEET_ASSIGNED: { kind: 'sheet', label: 'Sheet Assigned' },
  SHEET_STATUS_CHANGED: { kind: 'sheet', label: 'Sheet Stage' },
  SHEET_CURRENT_STATUS: { kind: 'sheet', label: 'Current Sheet' },
  SHEET_STAGE_VENDOR_ASSIGNED: { kind: 'sheet', label: 'Stage Vendor' },
} as const;

export type SheetEventType = Exclude<keyof typeof STATUS_LOG_EVENT_TYPES, 'PAYMENT_RECORDED'>;

/** An entry with what it tells of. */
export type JourneyEntry = { kind: 'status' | 'payment'; log: StatusLog } | SheetEntry;

export type SheetEntry = { kind: 'sheet'; log: StatusLog; event: SheetEventType; line: string; details: string[] };

/** The entries to show. What happened to single items is left out. */
export function readJourney(logs: readonly StatusLog[]): JourneyEntry[] {
  // Filled while the map below runs, so the result depends on the order of logs: the first in the
  // list gets the full description, whatever its date.
  const toldSheets = new Set<string>();
  return logs
    .filter(({ reason }) => !reason?.startsWith('Item:'))
    .map((log): JourneyEntry => {
      const { metadata, type } = log;
      if (metadata?.eventType === 'PAYMENT_RECORDED') return { kind: 'payment', log };
      // With || an empty eventType gives way to type as well, not only a missing one.
      const event = metadata?.eventType || type;
      if (!isSheetEvent(event)) return { kind: 'status', log };

      // A sheet is described once, however many entries tell of it.
      const sheet = metadata?.sheetNo ? String(metadata.sheetNo) : null;
      // Entries without a sheet number can't be matched, so each of them counts as first. Numbers
      // are compared as text: for 12, '12' and 7 this is true, false, true.
      const isFirst = sheet === null || !toldSheets.has(sheet);
      if (sheet !== null) toldSheets.add(sheet);
      const details = [...(isFirst ? describeSheet(metadata ?? {}) : []), ...describeWork(metadata ?? {}, event)];
      return { kind: 'sheet', log, event, line: sheetLine(log, event), details };
    });
}

function isSheetEvent(event: string | null | undefined): event is SheetEventType {
  // Object.hasOwn keeps inherited names out: 'toString' would pass a check with the in operator,
  // though it is no key of the table.
  return Boolean(event && event !== 'PAYMENT_RECORDED' && Object.hasOwn(STATUS_LOG_EVENT_TYPES, event));
}

/**
 * Assignments and vendor entries are worded from metadata and leave the reason unused. The other
 * events have only their reason, or an empty line that isn't drawn.
 */
function sheetLine({ reason, metadata }: StatusLog, event: SheetEventType): string {
  if (event === 'SHEET_ASSIGNED') {
    // Without a sheet number the text would end in a space, which trim takes off.
    return `${metadata?.productName || 'Item'} assigned to sheet ${metadata?.sheetNo ?? ''}`.trim();
  }
  if (event === 'SHEET_STAGE_VENDOR_ASSIGNED') {
    return `${codeText(metadata?.stage)} assigned to ${metadata?.vendorName || 'vendor'}`;
  }
  return reason ?? '';
}

function describeSheet(details: StatusLogDetails): string[] {
  return parts({
    Item: details.productName,
    'Qty on sheet': details.quantityOnSheet,
    Multiple: details.multiple,
    'Sheet qty': details.sheetQuantity,
    'Printed qty': details.actualPrintedQuantity,
    'Sheet size': details.sheetSize,
    GSM: details.sheetGsm,
    Printing: details.sheetPrinting && codeText(details.sheetPrinting),
  });
}

function describeWork(details: StatusLogDetails, event: SheetEventType): string[] {
  const itemStage = details.itemStage || details.orderItemStage;
  // The line of such an entry names both already.
  const isNamed = event === 'SHEET_STAGE_VENDOR_ASSIGNED';
  return parts({
    'Item stage': itemStage && codeText(itemStage),
    'Work stage': isNamed ? null : details.stage && codeText(details.stage),
    Vendor: isNamed ? null : details.vendorName,
    Invoice: details.vendorInvoiceNo,
  });
}

/**
 * Keeps the order in which the caller wrote the labels. Zero is a value and stays: { Multiple: 0,
 * GSM: '' } gives ['Multiple: 0'].
 */
function parts(values: Record<string, string | number | null | undefined>): string[] {
  return Object.entries(values)
    .filter(([, value]) => value !== null && value !== undefined && value !== '')
    .map(([label, value]) => `${label}: ${value}`);
}

/** Who has to act next for an order that waits at one of the dispatch steps. */
export type NextStep = 'accounts-approve' | 'dispatch-books' | 'submit-for-approval';

/**
 * Null means that the order waits at no dispatch step. The logs must be complete and fresh: if the
 * approval is missing from them, an approved order that isn't a sample comes out as
 * 'submit-for-approval'.
 */
export function nextStep(
  { status, isSample }: Pick<OrderListRow, 'status' | 'isSample'>,
  logs: readonly StatusLog[],
): NextStep | null {
  if (status === 'PENDING_DISPATCH_APPROVAL') return 'accounts-approve';
  if (status !== 'READY_FOR_DISPATCH') return null;
  // One such move is enough, even if it was logged for a single item. An order that came to
  // READY_FOR_DISPATCH straight from IN_PRODUCTION has none.
  const isApproved = logs.some(
    ({ fromStatus, toStatus }) => fromStatus === 'PENDING_DISPATCH_APPROVAL' && toStatus === 'READY_FOR_DISPATCH',
  );
  return isSample || isApproved ? 'dispatch-books' : 'submit-for-approval';
}

/**
 * SHEET_STATUS_CHANGED isn't listed, so its badge takes the grey fallback.
 */
const SHEET_TONES: Record<string, BadgeTone> = {
  PRINTING: 'blue',
  PROCESSING: 'amber',
  READY_FOR_DISPATCH: 'green',
  DONE: 'green',
  SHEET_ASSIGNED: 'indigo',
  SHEET_CURRENT_STATUS: 'slate',
  SHEET_STAGE_VENDOR_ASSIGNED: 'violet',
};

/** For a kind of sheet entry, and for a sheet's status. */
export function sheetEventTone(code: string): BadgeTone {
  return entryOf(code, SHEET_TONES) ?? 'grey';
}

type StepLook = { tone: BadgeTone; dot: string };

/**
 * Typed over OrderStatus, so a new status needs a look before this compiles. Badge and dot may
 * differ: READY_FOR_DISPATCH has a purple badge and a green dot.
 */
const STEPS: Record<OrderStatus, StepLook> = {
  PENDING_APPROVAL: { tone: 'grey', dot: 'bg-slate-400' },
  APPROVED: { tone: 'blue', dot: 'bg-blue-500' },
  IN_PRODUCTION: { tone: 'grey', dot: 'bg-slate-400' },
  READY_FOR_DISPATCH: { tone: 'purple', dot: 'bg-green-500' },
  PENDING_DISPATCH_APPROVAL: { tone: 'green', dot: 'bg-green-500' },
  PARTIALLY_DISPATCHED: { tone: 'green', dot: 'bg-green-500' },
  DISPATCHED: { tone: 'green', dot: 'bg-green-500' },
  DELIVERED: { tone: 'grey', dot: 'bg-slate-400' },
  CANCELLED: { tone: 'grey', dot: 'bg-slate-400' },
  DRAFT: { tone: 'grey', dot: 'bg-slate-400' },
};

/** For an order's status, and for the dot beside it on the line. */
export function stepLook(status: string): StepLook {
  return entryOf(status, STEPS) ?? STEPS.DRAFT;
}

/** The journey as it is loaded. */
export const readLogs = (logs: StatusLog[]) => asList(logs).map((log) => readPlain(log, { metadata: readDetails }));

const readDetails = (details: StatusLog['metadata']) => readPlain(details, { stageVendors: readPlainList });
