import type { DesignFile } from '#app/business/orders/orders.ts';
import type { ItemVariation } from '#app/business/orders/product-details.tsx';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { type ClubbingJobWork, readJobWork } from './job-works.ts';

/** An order as production sees it: GET /production/orders and /production/clubbing/orders. */
export type ProductionOrder = {
  id: string;
  orderNo: string;
  customerName: string;
  customerPhone: string;
  salesAgentName: string;
  /** An instant. */
  orderDate: string;
  notes: string;
  items: ProductionItem[];
  /** Its items couldn't be read: nobody knows what is to be done of it. */
  isUnread?: boolean;
};

export type ProductionItem = {
  id: string;
  productName: string;
  categoryName: string;
  /** With them, even none, the item is shown by `ProductDetails`. Items of older orders lack the list. */
  variations: ItemVariation[] | null;
  quantity: number | null;
  /** Takes the place of `quantity` where sheets are filled. */
  effectiveQuantity: number | null;
  sku: string;
  /** One of `PRODUCTION_CATEGORIES`; null while none is assigned. */
  productionCategory: string | null;
  /** One of `ITEM_PRODUCTION_STAGES`, or one that a newer service knows. */
  itemProductionStage: string;
  /** The customer's instructions. */
  artworkNotes: string;
  /** For `resolveItemSpecs`, as are size, GSM and sides. */
  productionNotes: string;
  size: string;
  gsm: string;
  sides: string;
  designFiles: DesignFile[];
  /** When its processing is to be done: an instant, or none. */
  processingFollowUpDate: string | null;
  /** Only in the clubbing orders. */
  jobWorks: ClubbingJobWork[];
};

/** An order as its type says. The service leaves out what it doesn't know; here that is an empty text or list. */
export function readProductionOrder(order: Partial<ProductionOrder>): ProductionOrder {
  return {
    id: readText(order.id),
    orderNo: readText(order.orderNo),
    customerName: readText(order.customerName),
    customerPhone: readText(order.customerPhone),
    salesAgentName: readText(order.salesAgentName),
    orderDate: readText(order.orderDate),
    notes: readText(order.notes),
    items: readRecords(order.items).map(readItem),
    isUnread: order.isUnread === true || !Array.isArray(order.items),
  };
}

function readItem(item: Partial<ProductionItem>): ProductionItem {
  return {
    id: readText(item.id),
    productName: readText(item.productName),
    categoryName: readText(item.categoryName),
    variations: Array.isArray(item.variations) ? readRecords(item.variations).map(readVariation) : null,
    quantity: readAmount(item.quantity),
    effectiveQuantity: readAmount(item.effectiveQuantity),
    sku: readText(item.sku),
    productionCategory: readText(item.productionCategory) || null,
    itemProductionStage: readText(item.itemProductionStage),
    artworkNotes: readText(item.artworkNotes),
    productionNotes: readText(item.productionNotes),
    size: readText(item.size),
    gsm: readText(item.gsm),
    sides: readText(item.sides),
    designFiles: readRecords(item.designFiles).map(readDesignFile),
    processingFollowUpDate: readText(item.processingFollowUpDate) || null,
    jobWorks: readRecords(item.jobWorks).map(readJobWork),
  };
}

function readVariation({ label, value }: Partial<ItemVariation>): ItemVariation {
  return { label: readText(label), value: readText(value) };
}

function readDesignFile({ filename, originalName, size }: Partial<DesignFile>): DesignFile {
  return { filename: readText(filename), originalName: readText(originalName), size: readAmount(size) ?? 0 };
}
