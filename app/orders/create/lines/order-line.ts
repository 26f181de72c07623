import type { CustomValues } from '#app/business/orders/custom-fields.ts';
import type { OwnFieldValues } from '#app/business/products/records.ts';

/** A product line while the order is written. */
export type OrderEntryLine = {
  /** Tells the lines of this screen apart. */
  id: number;
  /** What the details come to; empty while several products fit, or none was looked for. */
  productId: string;
  /** Empty on lines that began with a product: theirs is the product's. */
  categoryId: string;
  sizeInches: string;
  /** 0 means none. */
  gsm: number;
  paperType: string;
  /** Empty means any. */
  sides: string;
  /** What someone typed into the category's own fields, by their ids. */
  variationValues: OwnFieldValues;
  /** The ids of the details that someone typed or chose, the newest last. All others follow the product. */
  typedDetails: readonly string[];
  quantity: number;
  /** Someone has given it: the 1 of a blank line is only a beginning. */
  hasQuantity: boolean;
  /** Rupees for one. */
  unitPrice: number;
  lineTotal: number;
  /** The amount was typed before there was a quantity, which then sets the rate. */
  isAmountFirst: boolean;
  specialInstructions: string;
  customFields: CustomValues;
  offerCodeId: string;
  /** The order's offer added or priced it, and it stays as it is. */
  fromOffer: boolean;
};

export function blankLine(id: number): OrderEntryLine {
  return {
    id,
    productId: '',
    categoryId: '',
    sizeInches: '',
    gsm: 0,
    paperType: '',
    sides: 'SINGLE_SIDE',
    variationValues: {},
    typedDetails: [],
    quantity: 1,
    hasQuantity: false,
    unitPrice: 0,
    lineTotal: 0,
    isAmountFirst: false,
    specialInstructions: '',
    customFields: {},
    offerCodeId: '',
    fromOffer: false,
  };
}

/** The lines with new ones behind them, which are blank but for these details. */
export function addLines(
  lines: readonly OrderEntryLine[],
  added: readonly Partial<OrderEntryLine>[],
): OrderEntryLine[] {
  const lastId = Math.max(0, ...lines.map(({ id }) => id));
  const newLines = added.map((details, index) => ({
    ...blankLine(lastId + 1 + index),
    hasQuantity: Boolean(details.quantity),
    ...details,
  }));
  return [...lines, ...newLines];
}

export function withQuantity(line: OrderEntryLine, quantity: number): OrderEntryLine {
  const { isAmountFirst, lineTotal, unitPrice } = line;
  const price = isAmountFirst ? { unitPrice: rateOf(lineTotal, quantity) } : { lineTotal: quantity * unitPrice };
  return { ...line, quantity, hasQuantity: quantity > 0, ...price };
}

export function withRate(line: OrderEntryLine, unitPrice: number): OrderEntryLine {
  return { ...line, unitPrice, lineTotal: line.quantity * unitPrice, isAmountFirst: false };
}

export function withAmount(line: OrderEntryLine, lineTotal: number): OrderEntryLine {
  return { ...line, lineTotal, unitPrice: rateOf(lineTotal, line.quantity), isAmountFirst: !line.hasQuantity };
}

function rateOf(lineTotal: number, quantity: number): number {
  return quantity > 0 ? lineTotal / quantity : 0;
}

export function lineAmount({ lineTotal, quantity, unitPrice }: OrderEntryLine): number {
  return lineTotal || quantity * unitPrice;
}

/** To whole paise. */
export function orderTotal(lines: readonly OrderEntryLine[]): number {
  return Math.round(lines.reduce((total, line) => total + lineAmount(line), 0) * 100) / 100;
}

/** The `data-entry` of one of the line's boxes: the focus finds them by it. */
export function lineEntry({ id }: OrderEntryLine, box: string): string {
  return `line-${id}-${box}`;
}
