/*
 * Builds complete rows from partial ones, field by field, so a property that isn't named here
 * never reaches the tab. The exported readers take whole rows, pass nested lists through
 * `readRecords` and hand each entry to the reader for its kind of line. Sums fall back to 0, but
 * costs, margins and the advance keep whatever `readAmount` gives for a missing value, so that
 * "unknown" stays apart from a real zero.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import type {
  CancellationRow,
  ChangedLine,
  LineCost,
  NewLine,
  OrderReceipt,
  PendingApprovalOrder,
  PendingOrderLine,
  UpsellLine,
  UpsellRow,
} from './records.ts';

/** The rows of this tab as their types say, whatever the service left out. */

export function readPendingOrder(order: Partial<PendingApprovalOrder>): PendingApprovalOrder {
  // Flags are compared with `true`, so a missing flag, or a text such as "true", counts as false.
  // `advancePct` has no fallback to 0, unlike the sums above it: a missing share must not look
  // like an order on which nothing was paid.
  return {
    id: readText(order.id),
    orderNo: readText(order.orderNo),
    isTest: order.isTest === true,
    orderDate: readText(order.orderDate),
    customerName: readText(order.customerName),
    customerPhone: readText(order.customerPhone),
    customerGstNumber: readText(order.customerGstNumber),
    customerAddress: readText(order.customerAddress),
    salesAgentName: readText(order.salesAgentName),
    notes: readText(order.notes),
    totalAmount: readAmount(order.totalAmount) ?? 0,
    totalPaid: readAmount(order.totalPaid) ?? 0,
    balanceDue: readAmount(order.balanceDue) ?? 0,
    advancePct: readAmount(order.advancePct),
    hasPendingPayments: order.hasPendingPayments === true,
    items: readRecords(order.items).map(readOrderLine),
    payments: readRecords(order.payments).map(readReceipt),
  };
}

function readOrderLine(line: Partial<PendingOrderLine>): PendingOrderLine {
  // A line without an offer gets null instead of an offer made of empty texts, so that a plain
  // check for the offer still tells the two apart.
  const { offerCode } = line;
  return {
    ...readFigures(line),
    categoryName: readText(line.categoryName),
    variations: readRecords(line.variations).map(({ label, value }) => ({
      label: readText(label),
      value: readText(value),
    })),
    artworkNotes: readText(line.artworkNotes),
    productDescription: readText(line.productDescription),
    sku: readText(line.sku),
    offerCode: offerCode
      ? {
          code: readText(offerCode.code),
          description: readText(offerCode.description),
          offerType: readText(offerCode.offerType),
          discountAmount: readAmount(offerCode.discountAmount),
        }
      : null,
    ...readSpecs(line),
    paper: readText(line.paper),
    productionNotes: readText(line.productionNotes),
  };
}

function readReceipt(receipt: Partial<OrderReceipt>): OrderReceipt {
  return {
    id: readText(receipt.id),
    date: readText(receipt.date),
    method: readText(receipt.method),
    accountName: readText(receipt.accountName),
    referenceNumber: readText(receipt.referenceNumber),
    notes: readText(receipt.notes),
    amount: readAmount(receipt.amount) ?? 0,
    verificationStatus: readText(receipt.verificationStatus),
  };
}

/**
 * Anything but an exact `true` in `isWholeOrder` makes the request read as one for some of the
 * lines.
 */
export function readCancellation(row: Partial<CancellationRow>): CancellationRow {
  return {
    ...readHead(row),
    isWholeOrder: row.isWholeOrder === true,
    items: readRecords(row.items).map(({ productName, quantity, lineTotal }) => ({
      productName: readText(productName),
      quantity: readAmount(quantity) ?? 0,
      lineTotal: readAmount(lineTotal) ?? 0,
    })),
    amountAffected: readAmount(row.amountAffected) ?? 0,
    reason: readText(row.reason),
  };
}

/**
 * The three lists need a reader each: lines that stay have an id, changed lines also have their
 * former figures, and new lines have no id yet.
 */
export function readUpsell(row: Partial<UpsellRow>): UpsellRow {
  return {
    ...readHead(row),
    orderStatus: readText(row.orderStatus),
    addedAmount: readAmount(row.addedAmount) ?? 0,
    newTotal: readAmount(row.newTotal) ?? 0,
    verifiedPaid: readAmount(row.verifiedPaid) ?? 0,
    hasPendingPayments: row.hasPendingPayments === true,
    existingItems: readRecords(row.existingItems).map(readUpsellLine),
    itemChanges: readRecords(row.itemChanges).map(readChangedLine),
    newItems: readRecords(row.newItems).map(readNewLine),
  };
}

/**
 * Takes either kind of request, so the compiler lets it read just the fields that both types have.
 * A field of one kind belongs in that kind's own reader.
 */
function readHead(row: Partial<CancellationRow | UpsellRow>) {
  return {
    id: readText(row.id),
    orderNo: readText(row.orderNo),
    customerName: readText(row.customerName),
    salesAgentName: readText(row.salesAgentName),
    orderTotal: readAmount(row.orderTotal) ?? 0,
    requestedByName: readText(row.requestedByName),
    requestedAt: readText(row.requestedAt),
  };
}

function readUpsellLine(line: Partial<UpsellLine>): UpsellLine {
  return { itemId: readText(line.itemId), ...readFigures(line), ...readSpecs(line) };
}

/**
 * A changed line is an upsell line plus its former figures. Those fall back to 0, so a line of 500
 * without `fromQuantity` reads as a change from 0 to 500.
 */
function readChangedLine(line: Partial<ChangedLine>): ChangedLine {
  return {
    ...readUpsellLine(line),
    fromQuantity: readAmount(line.fromQuantity) ?? 0,
    fromUnitPrice: readAmount(line.fromUnitPrice) ?? 0,
    fromLineTotal: readAmount(line.fromLineTotal) ?? 0,
    itemProductionStage: readText(line.itemProductionStage),
    isFree: line.isFree === true,
  };
}

function readNewLine(line: Partial<NewLine>): NewLine {
  return { ...readFigures(line), productionNotes: readText(line.productionNotes), isFree: line.isFree === true };
}

/**
 * Order lines and upsell lines come through here too, because their types share these fields with
 * `NewLine`. The three cost figures stay without a fallback: a cost of 0 would claim that the line
 * costs nothing, while a missing one means that no slab covers it.
 */
function readFigures(
  line: Partial<NewLine>,
): LineCost & Pick<NewLine, 'productName' | 'quantity' | 'unitPrice' | 'lineTotal'> {
  return {
    productName: readText(line.productName),
    quantity: readAmount(line.quantity) ?? 0,
    unitPrice: readAmount(line.unitPrice) ?? 0,
    lineTotal: readAmount(line.lineTotal) ?? 0,
    costTotal: readAmount(line.costTotal),
    costPerUnit: readAmount(line.costPerUnit),
    marginPct: readAmount(line.marginPct),
  };
}

/** What isn't made of paper has 0 GSM. */
function readSpecs({ sizeInches, gsm, sides }: Partial<UpsellLine>) {
  // `||` and not `??`, because 0 has to become empty as well: 300 goes on to `readText` as it is,
  // while 0 turns into '' and `specsText` then leaves the GSM part out.
  return { sizeInches: readText(sizeInches), gsm: readText(gsm || ''), sides: readText(sides) };
}
