/*
 * Turns one row of the order list, as the service sent it, into a complete `OrderListRow`, with
 * its items, design files and merged draft. Each value passes through a reader for its kind, so
 * that the code behind it needs no checks of its own. The result is built field by field: whatever
 * isn't named here is dropped, and a new field of the type has to be added here too.
 */
import type { MergedDraft, OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import type { ItemDispatchStatus } from '#app/business/orders/vocabularies.ts';
import { readAmount, readPlainList, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** A row of the order list as its type says, whatever the service left out. */
export function readOrderRow(row: OrderListRow): OrderListRow {
  // Amounts with `?? 0` count as zero when missing. Those without it, such as the margin and the
  // quoted courier charge, stay empty, so that "not known" can be told from a real 0. The flags
  // hold only for a true boolean: a 1 or the text "true" gives false.
  return {
    id: readText(row.id),
    orderNo: readText(row.orderNo),
    date: readText(row.date),
    status: readText(row.status),
    customerName: readText(row.customerName),
    customerPhone: readText(row.customerPhone),
    shippingAddress: readText(row.shippingAddress),
    salesAgentName: readText(row.salesAgentName),
    products: readText(row.products),
    itemDetails: readRecords(row.itemDetails).map(readItem),
    items: readRecords(row.items).map(({ id, designFiles }) => ({
      id: readText(id),
      designFiles: readRecords(designFiles).map(({ filename, originalName, size }) => ({
        filename: readText(filename),
        originalName: readText(originalName),
        size: readAmount(size) ?? 0,
      })),
    })),
    totalAmount: readAmount(row.totalAmount) ?? 0,
    advancePaid: readAmount(row.advancePaid) ?? 0,
    balanceDue: readAmount(row.balanceDue) ?? 0,
    marginPct: readAmount(row.marginPct),
    commissionTotal: readAmount(row.commissionTotal),
    commissionPctOfSale: readAmount(row.commissionPctOfSale) ?? 0,
    isTest: row.isTest === true,
    isParcelBooking: row.isParcelBooking === true,
    isSample: row.isSample === true,
    readyItemsCount: readAmount(row.readyItemsCount) ?? 0,
    totalItemsCount: readAmount(row.totalItemsCount) ?? undefined,
    courierChargeQuoted: readAmount(row.courierChargeQuoted),
    alreadyDispatchedValue: readAmount(row.alreadyDispatchedValue) ?? 0,
    parcelCourierCharge: readAmount(row.parcelCourierCharge),
    parcelPaymentType: readText(row.parcelPaymentType),
    cancellationRequestedAt: readText(row.cancellationRequestedAt),
    cancellationReason: readText(row.cancellationReason),
    draft: row.draft ? readDraft(row.draft) : undefined,
  };
}

function readItem(item: OrderListItem): OrderListItem {
  // An item without a quantity or line total gets 0, while a missing `gsm` stays empty, as a
  // weight of 0 would be a false statement.
  return {
    id: readText(item.id),
    productName: readText(item.productName),
    categoryName: readText(item.categoryName),
    size: readText(item.size),
    gsm: readAmount(item.gsm),
    paper: readText(item.paper),
    sides: readText(item.sides),
    quantity: readAmount(item.quantity) ?? 0,
    lineTotal: readAmount(item.lineTotal) ?? 0,
    itemProductionStage: readText(item.itemProductionStage),
    dispatchStatus: readText(item.dispatchStatus) as ItemDispatchStatus,
    cancelledAt: readText(item.cancelledAt),
    // An empty list says more than none: the item's category has details, and this item has nothing in them.
    variations: item.variations ? readPlainList(item.variations) : null,
    artworkNotes: readText(item.artworkNotes),
  };
}

/**
 * Called only for a row that has a draft; the others keep `draft` undefined. The original total
 * may stay empty, but the quantities and line totals of the original items fall back to 0.
 */
function readDraft({ mergedInto, originalTotal, originalItems }: MergedDraft): MergedDraft {
  return {
    mergedInto: readText(mergedInto),
    originalTotal: readAmount(originalTotal),
    originalItems: readRecords(originalItems).map(({ productName, productionNotes, quantity, lineTotal }) => ({
      productName: readText(productName),
      productionNotes: readText(productionNotes),
      quantity: readAmount(quantity) ?? 0,
      lineTotal: readAmount(lineTotal) ?? 0,
    })),
  };
}
